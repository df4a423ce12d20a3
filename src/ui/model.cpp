#include "ui/model.h"

namespace quenza {

bool CCVxModel::initWithFile(std::string_view file) {
  if (model_) return false;
  model_ = VxModel::Model(file);
  return model_ != nullptr;
}

void CCVxModel::draw() {
  if (!model_) return;
  onBeforeDraw();
  params_.color = getColorWithOpacity();
  model_->DrawAnimateMesh(params_);
  onAfterDraw();
}

void CCVxModel::drawShadow(const Mat4& projection) const {
  constexpr VxColorB kShadow{0, 0, 0, 80};
  if (!model_) return;
  model_->DrawAnimateMesh({.view = params_.view,
                           .transform = projection * params_.transform,
                           .color = kShadow * getColorWithOpacity(),
                           .silhouette = true});
}

}  // namespace quenza
