/*
 * Turns shapes given in the current transform's space into polygons on the logical screen and
 * gathers them in a batch. The draw methods transform and colour a shape and pass it to
 * State::add(), which cuts and fades it where the clips ask for that; flush() sends the batch to
 * GL. Scissor, projection and target surface are not recorded with the gathered polygons, so
 * pushClip(), popClip() and capture() flush before they change them. beginFrame() instead drops
 * what is waiting, and endFrame() flushes before it trims the textures.
 */
#include "render/renderer.h"

#include <GLES/gl.h>

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

#include "render/clip_stack.h"
#include "render/edge_extension.h"
#include "render/framebuffer.h"
#include "render/quad_batch.h"
#include "render/rehearsal.h"
#include "render/texture.h"

namespace quenza {
namespace {

// Models stand within this distance of the screen's plane.
constexpr float kDepthRange = 2048;
// Enough for a board with its usual popups and effects. All the artwork together is many times this.
constexpr std::size_t kTextureBudgetBytes = 56 << 20;

int rounded(float value) { return static_cast<int>(std::lround(value)); }

// With premultiplied colours, adding is blending with alpha 0: both modes share one GL state and one batch.
VxColorB vertexColor(VxColorB tint, Blend blend) {
  // Half-opaque white becomes about 128 in all four channels. Normal blending then keeps about
  // half of what lies below, while additive, with alpha 0, keeps it whole and adds 128.
  const VxColorB color = tint.premultiplied();
  return blend == Blend::Additive ? color.withAlpha(0) : color;
}

void clearSurface(VxColorB color) {
  constexpr float kFull = 255;
  // glClear obeys the scissor, so a clip still in force would leave the rest of the surface
  // uncleared.
  glDisable(GL_SCISSOR_TEST);
  glClearColor(color.r / kFull, color.g / kFull, color.b / kFull, color.a / kFull);
  glClear(GL_COLOR_BUFFER_BIT);
}

void setUpPipeline(const Viewport& viewport) {
  const Rect& pixels = viewport.pixels;
  glViewport(rounded(pixels.minX()), rounded(pixels.minY()), rounded(pixels.size.width), rounded(pixels.size.height));
  glMatrixMode(GL_PROJECTION);
  glLoadIdentity();
  const Rect shown = viewport.shown();
  // glOrthof rejects a range of no width or height, so an empty viewport keeps the identity.
  if (!shown.empty()) glOrthof(shown.minX(), shown.maxX(), shown.minY(), shown.maxY(), -kDepthRange, kDepthRange);
  glMatrixMode(GL_MODELVIEW);
  glLoadIdentity();
  glDisable(GL_DITHER);
  glEnable(GL_BLEND);
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  glEnableClientState(GL_VERTEX_ARRAY);
}

void setScissor(const Viewport& viewport, const std::optional<Rect>& clip) {
  if (!clip) return glDisable(GL_SCISSOR_TEST);
  const Rect pixels = viewport.toPixels().applyToRect(clip->intersected(viewport.shown()));
  // Rounds the edges, not the size, so that clips which share an edge meet without a gap or
  // overlap. Edges at 10.4 and 20.6 give 10 and 21, a width of 11; the rounded size of 10.2 would
  // end at 20.
  const int left = rounded(pixels.minX());
  const int bottom = rounded(pixels.minY());
  glEnable(GL_SCISSOR_TEST);
  glScissor(left, bottom, rounded(pixels.maxX()) - left, rounded(pixels.maxY()) - bottom);
}

Image readSurface(const Rect& pixels) {
  Image image(rounded(pixels.size.width), rounded(pixels.size.height));
  glReadPixels(rounded(pixels.minX()), rounded(pixels.minY()), image.width(), image.height(), GL_RGBA, GL_UNSIGNED_BYTE,
               image.pixels().data());
  // GL returns the bottom row first.
  image.flipVertically();
  return image;
}

// Undoes the premultiplying: 64 at alpha 128 becomes 127. Alpha 0 would divide by zero. Additive
// drawing raises a channel without raising alpha, so 200 at alpha 100 would give 510 and is capped
// at 255.
VxColorB unpremultiplied(VxColorB color) {
  if (color.a == 0 || color.a == 255) return color;
  const auto restore = [&](int channel) { return static_cast<std::uint8_t>(std::min(channel * 255 / color.a, 255)); };
  return {restore(color.r), restore(color.g), restore(color.b), color.a};
}

}  // namespace

// Matrices apply from left to right: the origin moves to zero, then comes the scaling and the
// shift to the surface. With origin 10 and 400 points shown on 800 pixels from pixel 100, x = 60
// becomes 50, then 200. An empty logical size would divide by zero.
Mat3 Viewport::toPixels() const {
  if (logical.empty()) return {};
  return Mat3::MakeTranslation(-origin) *
         Mat3::MakeTransform(pixels.origin, 0,
                             {pixels.size.width / logical.width, pixels.size.height / logical.height});
}

// A capture swaps only `surface`. The batch is shared, so it has to be empty both when a capture
// begins and when it ends.
struct Renderer::State {
  // What a capture sets aside while it draws on its own surface.
  struct Surface {
    Viewport viewport;
    Mat3 transform;
    ClipStack clips;
  };

  // Compares boxes only, so a slanted quad may pass although none of it shows.
  bool shows(const VxQuad2D& onScreen) const {
    return Rect::around(onScreen).intersects(surface.clips.bounds().value_or(surface.viewport.shown()));
  }

  void add(unsigned texture, const VxQuad2D& onScreen, const VxQuad2D& uv, VxColorB color) {
    const Vertex corners[] = {{onScreen[0], uv[0]}, {onScreen[1], uv[1]}, {onScreen[2], uv[2]}, {onScreen[3], uv[3]}};
    add(texture, corners, color);
  }

  // During a rehearsal every shape ends here, which keeps the batch empty. Otherwise the scissor
  // is enough for upright clips, and a polygon goes in whole unless slanted edges or a fade need
  // it cut into pieces.
  void add(unsigned texture, std::span<const Vertex> polygon, VxColorB color) {
    if (ScopedRehearsal::isActive()) return;
    const ClipStack& clips = surface.clips;
    if (!clips.hasSlantedEdges() && !clips.fades(polygon)) return batch.add(texture, polygon, color);
    for (const auto& piece : clips.fade(clips.cut(polygon))) batch.add(texture, piece, color);
  }

  void applyClip() const { setScissor(surface.viewport, surface.clips.bounds()); }

  Surface surface;
  QuadBatch batch;
};

Renderer::Renderer() : state_(std::make_unique<State>()) {}

Renderer::~Renderer() = default;

Renderer& Renderer::shared() {
  // Never destroyed: textures in other statics flush it as they die.
  static auto* const renderer = new Renderer;
  return *renderer;
}

void Renderer::beginFrame(const Viewport& viewport, VxColorB background) {
  state_->surface = {viewport, {}, {}};
  state_->batch.reset();
  setUpPipeline(viewport);
  clearSurface(background);
}

void Renderer::endFrame() {
  flush();
  // Continuing the edges needs a projection in pixels over the whole surface. The picture's own is
  // put back afterwards.
  if (const Size surface = viewport().filled; !surface.empty()) {
    setUpPipeline({{{}, surface}, surface});
    extendEdges(viewport().pixels, surface);
    setUpPipeline(viewport());
  }
  // Must follow the flush, because waiting calls know their textures only by GL name.
  Texture::trim(kTextureBudgetBytes);
}

void Renderer::flush() {
  if (state_->batch.empty()) return;
  // The waiting calls draw from these textures, so the uploads come first. An empty batch returns
  // above and waits for nothing.
  Texture::finishUploads();
  state_->batch.flush();
}

const Mat3& Renderer::transform() const { return state_->surface.transform; }

void Renderer::setTransform(const Mat3& toScreen) { state_->surface.transform = toScreen; }

const Viewport& Renderer::viewport() const { return state_->surface.viewport; }

int Renderer::drawCalls() const { return state_->batch.drawCalls(); }

bool Renderer::isVisible(const Rect& rect) const { return state_->shows(transform().applyToQuad(rect.corners())); }

void Renderer::drawQuad(const Texture& texture, const Rect& source, const VxQuad2D& quad, VxColorB tint, Blend blend) {
  if (tint.a == 0) return;
  const VxQuad2D onScreen = transform().applyToQuad(quad);
  // Comes before any use of the texture, so hidden quads neither prefetch it nor ask for its name.
  if (!state_->shows(onScreen)) return;
  if (ScopedRehearsal::isActive()) return texture.prefetch();
  const unsigned name = texture.glName();
  // The batch takes texture 0 for plain colour and would draw a solid quad.
  if (name == 0) return;

  const Size size = texture.size();
  // Source pixels become fractions of the texture: 32 to 64 in a width of 128 gives 0.25 to 0.5.
  // The source's y runs downwards, so its largest y belongs to the quad's lower corners.
  const float left = source.minX() / size.width;
  const float right = source.maxX() / size.width;
  const float top = source.minY() / size.height;
  const float bottom = source.maxY() / size.height;
  state_->add(name, onScreen, {{{left, bottom}, {right, bottom}, {right, top}, {left, top}}}, vertexColor(tint, blend));
}

void Renderer::drawTexture(const Texture& texture, const Rect& target, VxColorB tint, Blend blend) {
  drawQuad(texture, {{}, texture.size()}, target.corners(), tint, blend);
}

void Renderer::fillQuad(const VxQuad2D& quad, VxColorB color, Blend blend) {
  if (color.a != 0) state_->add(0, transform().applyToQuad(quad), {}, vertexColor(color, blend));
}

void Renderer::fillRect(const Rect& rect, VxColorB color, Blend blend) { fillQuad(rect.corners(), color, blend); }

void Renderer::drawLine(Vec2 from, Vec2 to, float width, VxColorB color) {
  // `along` is half the width long, and a quarter turn makes it `across`. From (0, 0) to (10, 0)
  // with width 4, `across` is (0, 2) and the quad spans y from -2 to 2.
  const Vec2 along = (to - from).normalized() * (width / 2);
  const Vec2 across{-along.y, along.x};
  fillQuad({from - across, to - across, to + across, from + across}, color);
}

void Renderer::drawStroke(Vec2 from, Vec2 to, float width, VxColorB color) {
  constexpr int kStepsInEnd = 8;
  // Equal points have no direction; any will do, as the two ends then form a full circle.
  const Vec2 along = (from == to ? Vec2{1, 0} : (to - from).normalized()) * (width / 2);
  const Vec2 across{-along.y, along.x};
  std::vector<Vertex> outline;
  // Walks round the outline as two half circles of 9 points each. The one at `to` swings from
  // -across over +along to +across, and side -1 turns the other about, so it starts where the
  // first left off and the polygon stays convex.
  for (const auto& [end, side] : {std::pair{to, 1.0f}, {from, -1.0f}}) {
    for (int step = 0; step <= kStepsInEnd; ++step) {
      const float angle = std::numbers::pi_v<float> * static_cast<float>(step) / kStepsInEnd;
      outline.push_back({transform().apply(end + (along * std::sin(angle) - across * std::cos(angle)) * side), {}});
    }
  }
  state_->add(0, outline, vertexColor(color, Blend::Normal));
}

void Renderer::drawOutline(const Rect& rect, float width, VxColorB color) {
  const VxQuad2D corners = rect.corners();
  for (std::size_t i = 0; i < corners.size(); ++i)
    drawLine(corners[i], corners[(i + 1) % corners.size()], width, color);
}

void Renderer::pushClip(const VxQuad2D& quad) {
  flush();
  // Stored in screen space, so a later setTransform() does not move the clip.
  state_->surface.clips.push(transform().applyToQuad(quad));
  state_->applyClip();
}

void Renderer::popClip() {
  flush();
  state_->surface.clips.pop();
  state_->applyClip();
}

void Renderer::fadeClip(Vec2 full, Vec2 gone) {
  // Needs no flush: fades are worked into polygons as they are added, so those already waiting
  // stay as they are.
  state_->surface.clips.addFade(transform().apply(full), transform().apply(gone));
}

std::optional<Image> Renderer::capture(const Rect& area, float density, const std::function<void()>& draw) {
  const Size wanted = area.size * density;
  if (wanted.width < 1 || wanted.height < 1 || std::max(wanted.width, wanted.height) > Image::kMaxSide) return {};
  const int width = rounded(wanted.width);
  const int height = rounded(wanted.height);

  // What is waiting belongs to the outer surface and must reach it before the framebuffer takes
  // over.
  flush();
  glFinish();  // A software renderer draws several surfaces at once, and keeps the textures of each for long after.
  const Framebuffer framebuffer(width, height);
  if (!framebuffer) return {};
  const Viewport own{{0, 0, width, height}, area.size, area.origin};
  State::Surface outer = std::exchange(state_->surface, {own, {}, {}});
  setUpPipeline(own);
  clearSurface({0, 0, 0, 0});
  draw();
  flush();
  Image image = readSurface(own.pixels);
  for (VxColorB& pixel : image.pixels()) pixel = unpremultiplied(pixel);

  state_->surface = std::move(outer);
  // Viewport, projection and scissor belong to the context and not to the framebuffer, so they can
  // be put back while `framebuffer` still lives.
  setUpPipeline(viewport());
  state_->applyClip();
  return image;
}

Image Renderer::readPixels() {
  flush();
  const Size surface = viewport().filled;
  Image image = readSurface(surface.empty() ? viewport().pixels : Rect{{}, surface});
  // Blending changes the surface's alpha too, but the picture is returned as opaque.
  for (VxColorB& pixel : image.pixels()) pixel.a = 255;
  return image;
}

}  // namespace quenza
