/*
 * Reads triangle meshes from JSON and draws them with fixed-function GL amid the flat scene.
 * Parsing reads everything first and judges the document once at the end, so the drawing code can
 * rely on matching arrays, valid indices and rising keys. To draw, the vertex colours are tinted,
 * the pose is interpolated from the keys for the tick, and a scoped object sets up matrices, light
 * and depth around the single draw call. Parsed models are shared through a cache and do not
 * change afterwards.
 */
#include "render/vx_model.h"

#include <GLES/gl.h>

#include <algorithm>
#include <glm/common.hpp>
#include <glm/gtc/type_ptr.hpp>

#include "base/files.h"
#include "base/log.h"
#include "render/file_cache.h"
#include "render/json_value.h"
#include "render/rehearsal.h"
#include "render/renderer.h"

namespace quenza {
namespace {

constexpr int kVersion = 1;

FileCache<const VxModel>& cache() {
  static FileCache<const VxModel> files;
  return files;
}

std::vector<Vec3> readVectors(JsonValue json) {
  const std::vector<float> numbers = json.numbers();
  // A failed requirement does not stop the reading. The helpers return what they can, and Parse()
  // rejects the document at the end.
  json.require(numbers.size() % 3 == 0);
  std::vector<Vec3> vectors;
  for (std::size_t i = 0; i + 3 <= numbers.size(); i += 3)
    vectors.emplace_back(numbers[i], numbers[i + 1], numbers[i + 2]);
  return vectors;
}

Vec3 readVector(JsonValue json) {
  const std::vector<Vec3> vectors = readVectors(json);
  // An absent or empty vector is allowed and means zero; more than one triple is not.
  return json.require(vectors.size() <= 1) && !vectors.empty() ? vectors.front() : Vec3{0};
}

VxModelTiming readTiming(JsonValue root) {
  constexpr int kLimit = 30'000;  // The product of any two fits an int.
  // Not-a-number fails both comparisons, so it is rejected too.
  const auto fits = [](auto value) { return value >= 0 && value <= kLimit; };
  const VxModelTiming timing{root["ticksPerFrame"].integer(), root["frameRate"].number(), root["firstFrame"].integer(),
                             root["lastFrame"].integer()};
  root.require(fits(timing.ticksPerFrame) && fits(timing.frameRate) && fits(timing.firstFrame) &&
               fits(timing.lastFrame));
  return timing;
}

// Whole numbers from 0 up to, but not including, `limit`.
template <class Number>
std::vector<Number> readBelow(JsonValue json, std::size_t limit) {
  std::vector<Number> numbers;
  for (const JsonValue item : json.items()) {
    const int number = item.integer();
    // A negative number turns into a huge one in the cast, so this one test covers both ends of
    // the range.
    if (item.require(static_cast<std::size_t>(number) < limit)) numbers.push_back(static_cast<Number>(number));
  }
  return numbers;
}

std::vector<VxColorB> readColors(JsonValue json) {
  const auto bytes = readBelow<std::uint8_t>(json, 256);
  std::vector<VxColorB> colors;
  for (std::size_t i = 0; i + 4 <= bytes.size(); i += 4)
    colors.push_back({bytes[i], bytes[i + 1], bytes[i + 2], bytes[i + 3]});
  return colors;
}

// Depth scales with the plane, or a scaled node would bend the normals and change the lighting.
Mat4 toSpace(const Mat3& m) {
  // The root of the area factor: a uniform scale of 2 has the determinant 4 and gives a depth of
  // 2, while 2 by 8 gives 4. The absolute value keeps mirrored nodes from taking the root of a
  // negative number.
  const float depth = std::sqrt(std::abs(m.a * m.d - m.b * m.c));
  return {m.a, m.b, 0, 0, m.c, m.d, 0, 0, 0, 0, depth, 0, m.tx, m.ty, 0, 1};
}

void switchOn(const VxLight& light) {
  // The fourth component 0 makes this a direction rather than a place. GL transforms it by the
  // matrix that is current at the call.
  const GLfloat direction[] = {light.direction.x, light.direction.y, light.direction.z, 0};
  const GLfloat ambient[] = {light.ambient, light.ambient, light.ambient, 1};
  const GLfloat white[] = {1, 1, 1, 1};
  glLightfv(GL_LIGHT0, GL_POSITION, direction);
  glLightfv(GL_LIGHT0, GL_AMBIENT, ambient);
  glLightfv(GL_LIGHT0, GL_DIFFUSE, white);
  // Colour material lets the vertex colours stand for the surface, and normalising undoes the
  // effect of scaled matrices on the length of the normals.
  for (const GLenum feature : {GL_LIGHTING, GL_LIGHT0, GL_COLOR_MATERIAL, GL_NORMALIZE}) glEnable(feature);
}

// The GL state of one mesh; flat drawing gets its own back at the end of the scope.
class MeshState {
 public:
  MeshState(const VxMeshParams& params, const Mat4& pose) {
    Renderer& renderer = Renderer::shared();
    // Quads gathered so far must be drawn first, both to stay beneath the model and to escape the
    // state set below.
    renderer.flush();
    glLoadMatrixf(glm::value_ptr(toSpace(renderer.transform()) * params.view));
    // The light goes between the two matrices: after the view, whose space it lives in, and before
    // the model's own transform, which would otherwise turn the light along with the mesh.
    if (params.light) switchOn(*params.light);
    glMultMatrixf(glm::value_ptr(params.transform * pose));
    // With all triangles at one depth, the test lets only the first through.
    glDepthRangef(0, params.silhouette ? 0 : 1);
    if (params.depthTest || params.silhouette) {
      // Models are ordered among themselves like any node; depth only sorts the triangles of one.
      glClear(GL_DEPTH_BUFFER_BIT);
      glEnable(GL_DEPTH_TEST);
    }
    glEnable(GL_CULL_FACE);
    glDisable(GL_TEXTURE_2D);
    glDisableClientState(GL_TEXTURE_COORD_ARRAY);
    glEnableClientState(GL_COLOR_ARRAY);
    glEnableClientState(GL_NORMAL_ARRAY);
  }
  MeshState(const MeshState&) = delete;
  MeshState& operator=(const MeshState&) = delete;

  ~MeshState() {
    for (const GLenum feature : {GL_LIGHTING, GL_DEPTH_TEST, GL_CULL_FACE}) glDisable(feature);
    glDisableClientState(GL_NORMAL_ARRAY);
    // The renderer's transform went into GL's matrix for the mesh alone; flat drawing expects the
    // identity there.
    glLoadIdentity();
  }
};

}  // namespace

std::shared_ptr<const VxModel> VxModel::Model(std::string_view file) {
  return cache().get(file, [](const std::string& path) {
    const auto text = VxFileUtils::GetFileData(path);
    if (!text) logMissing("model {}", path);
    auto model = text ? Parse(*text, path) : std::nullopt;
    return model ? std::make_shared<const VxModel>(std::move(*model)) : nullptr;
  });
}

std::optional<VxModel> VxModel::Parse(std::string_view json, std::string_view name) {
  constexpr std::size_t kMaxVertices = 65536;
  JsonDocument document(json);
  const JsonValue root = document.root();
  VxModel model;
  model.positions_ = readVectors(root["positions"]);
  model.normals_ = readVectors(root["normals"]);
  model.colors_ = readColors(root["colors"]);
  model.timing_ = readTiming(root);
  for (const JsonValue key : root["keys"].items()) {
    const float frame = key["frame"].number();
    // Frames must rise strictly: poseAt() searches the keys by bisection and divides by the
    // distance between neighbours.
    key.require(model.keys_.empty() || frame > model.keys_.back().frame);
    model.keys_.push_back({frame, readVector(key["position"]), readVector(key["rotation"]) * toRadians(1.0f)});
  }
  const std::size_t count = model.positions_.size();
  // Each index must name an existing vertex and fit 16 bits, since GL reads the arrays at these
  // places unchecked. With 3 vertices, 0 to 2 are allowed.
  model.indices_ = readBelow<std::uint16_t>(root["indices"], std::min(count, kMaxVertices));
  // One index addresses positions, normals and colours alike, so the three must be equally long.
  // At least one vertex is needed for the bounds below.
  root.require(root["version"].integer() == kVersion && count > 0 && model.normals_.size() == count &&
               model.colors_.size() == count && model.indices_.size() % 3 == 0);
  if (document.malformed()) {
    logError("The model file {} is malformed", name);
    return std::nullopt;
  }

  model.min_ = model.max_ = model.positions_.front();
  for (const Vec3& position : model.positions_) {
    model.min_ = glm::min(model.min_, position);
    model.max_ = glm::max(model.max_, position);
  }
  return model;
}

void VxModel::PurgeCache() { cache().clear(); }

void VxModel::WarmUp() {
  // Taken from the back, so the silhouette comes first and the lit model second.
  static std::vector<VxMeshParams> cold{{.light = VxLight{}}, {.silhouette = true}};
  // A rehearsal draws no meshes, so going on would use up an entry without any program being
  // compiled.
  if (cold.empty() || ScopedRehearsal::isActive()) return;
  VxModel speck;
  speck.positions_ = {{0, 0, 0}, {1, 0, 0}, {0, 1, 0}};
  speck.normals_.assign(3, {0, 0, 1});
  speck.colors_.assign(3, {0, 0, 0, 0});
  speck.indices_ = {0, 1, 2};
  const ScopedTransform scaled(Mat3::MakeScale({2, 2}));  // as on a board; an unscaled model has a program of its own
  speck.DrawAnimateMesh(cold.back());
  cold.pop_back();
}

Mat4 VxModel::poseAt(unsigned tick) const {
  if (keys_.empty()) return kIdentity4;
  // With 4 ticks per frame and first frame 0, tick 6 is frame 1.5. A file that gives 0 ticks is
  // treated as having 1.
  const float frame = static_cast<float>(timing_.firstFrame) +
                      static_cast<float>(tick) / static_cast<float>(std::max(timing_.ticksPerFrame, 1));
  // Finds the first key after the frame. Between keys at 1 and 3, frame 1.5 gives a share of 0.25.
  // Before the first key or from the last one on, both ends are the same key, so the pose holds
  // still and nothing is divided by zero.
  const auto next = std::ranges::upper_bound(keys_, frame, {}, &Key::frame);
  const Key& from = next == keys_.begin() ? *next : *std::prev(next);
  const Key& to = next == keys_.end() ? from : *next;
  const float share = &from == &to ? 0 : (frame - from.frame) / (to.frame - from.frame);
  return makeTranslation(glm::mix(from.position, to.position, share)) *
         makeRotation(glm::mix(from.rotation, to.rotation, share));
}

void VxModel::DrawAnimateMesh(const VxMeshParams& params, unsigned tick) const {
  if (params.color.a == 0 || ScopedRehearsal::isActive()) return;
  // GL reads this copy through a bare pointer during the draw call, so it must live until then.
  // The model itself is shared and stays untouched.
  std::vector<VxColorB> colors = colors_;
  for (VxColorB& color : colors) color = (color * params.color).premultiplied();

  // Must stay a named variable: its destructor restores the flat state only after the triangles
  // are drawn.
  const MeshState state(params, poseAt(tick));
  glVertexPointer(3, GL_FLOAT, 0, positions_.data());
  glNormalPointer(GL_FLOAT, 0, normals_.data());
  glColorPointer(4, GL_UNSIGNED_BYTE, 0, colors.data());
  glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(indices_.size()), GL_UNSIGNED_SHORT, indices_.data());
}

}  // namespace quenza
