// A node that shows one 3D model inside the flat scene. Subclasses move it through its transform, and light it or
// give it a shadow in their draw step.
#pragma once

#include <memory>
#include <optional>
#include <string_view>

#include "render/vx_model.h"
#include "ui/node.h"

namespace quenza {

class CCVxModel : public CCVxNode {
 public:
  QZ_CREATOR(CCVxModel, modelWithFile, initWithFile)
  bool initWithFile(std::string_view file);

  // Null before a model is loaded.
  const VxModel* getModel() const { return model_.get(); }
  void setTransform(const Mat4& transform) { params_.transform = transform; }
  const Mat4& getTransform() const { return params_.transform; }
  void setDepthTest(bool on) { params_.depthTest = on; }
  // The space that the model, its light and its shadow stand in, such as a tilt that shows the ground from above.
  void setView(const Mat4& view) { params_.view = view; }
  void setLight(const std::optional<VxLight>& light) { params_.light = light; }

  void draw() override;

 protected:
  virtual void onBeforeDraw() {}
  virtual void onAfterDraw() {}

  // Draws the model in translucent black, flattened by `projection` (see vxGenPlaneShadowMatrix).
  void drawShadow(const Mat4& projection) const;

 private:
  std::shared_ptr<const VxModel> model_;
  VxMeshParams params_;
};

}  // namespace quenza
