// Shows the picture at a web address once it has arrived, or the default picture when there is none to be had.
#pragma once

#include <string>
#include <string_view>

#include "engine/layer.h"

namespace quenza {

class Sprite;

class CUrlImageLayer : public Layer {
 public:
  static constexpr int kPictureTag = 1;

  QZ_NODE(CUrlImageLayer)
  // Adds a picture that fills the content size of `holder`, such as a layout's photo control. Null without a holder.
  static CUrlImageLayer* addTo(Node* holder, std::string_view url);

  // An empty address shows the default picture at once.
  void setImageUrl(std::string_view url);
  const std::string& getImageUrl() const { return url_; }
  // The picture is scaled uniformly to fit, and stands at the lower left. Also sets the content size.
  void setTargetSize(Size size);
  Size getTargetSize() const { return targetSize_; }
  // Shows the picture from the cache; false when the cache has none.
  bool CreateUrlImage();

  void setIsVisible(bool visible) override;

 private:
  void updateFrame();
  void showDefaultPicture();
  void show(Sprite* picture);
  void fitPicture();

  std::string url_;
  int polls_ = 0;
  Size targetSize_;
};

}  // namespace quenza
