// A rigid, coloured triangle mesh (docs/vxspr.md) that keys may move, drawn without perspective inside the flat scene.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string_view>
#include <vector>

#include "render/math.h"
#include "render/math3d.h"

namespace quenza {

// A white directional light.
struct VxLight {
  Vec3 direction{0, 0, 1};  // towards the light
  float ambient = 0;
};

struct VxMeshParams {
  Mat4 view = kIdentity4;  // the space of the light, applied before the renderer's transform
  Mat4 transform = kIdentity4;
  VxColorB color{};
  bool depthTest = true;
  bool silhouette = false;  // each pixel is drawn once, however many triangles cover it
  std::optional<VxLight> light{};
};

struct VxModelTiming {
  int ticksPerFrame = 0;
  float frameRate = 0;
  int firstFrame = 0;
  int lastFrame = 0;
};

class VxModel {
 public:
  // Looks the file up through the search paths; parsed files are shared. Null, with a log line, on failure.
  static std::shared_ptr<const VxModel> Model(std::string_view file);
  // `name` is for the log line that a malformed text gives.
  static std::optional<VxModel> Parse(std::string_view json, std::string_view name);
  static void PurgeCache();
  // A driver compiles its programs when they are first used, which can take several frames' time. This draws nothing
  // that shows, and has it compile those for a shadow at the first call and those for a lit model at the second.
  static void WarmUp();

  Vec3 boundsMin() const { return min_; }
  Vec3 boundsMax() const { return max_; }

  const VxModelTiming& timing() const { return timing_; }

  // `tick` counts from the first frame.
  void DrawAnimateMesh(const VxMeshParams& params, unsigned tick = 0) const;

 private:
  struct Key {
    float frame;
    Vec3 position;
    Vec3 rotation;  // radians
  };

  Mat4 poseAt(unsigned tick) const;

  VxModelTiming timing_;
  std::vector<Key> keys_;
  std::vector<Vec3> positions_;
  std::vector<Vec3> normals_;
  std::vector<VxColorB> colors_;
  std::vector<std::uint16_t> indices_;
  Vec3 min_{0};
  Vec3 max_{0};
};

}  // namespace quenza
