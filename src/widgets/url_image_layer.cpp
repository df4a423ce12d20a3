/*
 * Shows a downloaded picture by polling the shared cache. Setting an address queues it if it is
 * new, and the scheduled updateFrame then asks for its state until the transfer has finished. The
 * texture becomes a child sprite that fades in, scaled to the target size. The default picture
 * stands in for an empty address, a failed picture or a long wait.
 */
#include "widgets/url_image_layer.h"

#include <algorithm>

#include "engine/actions.h"
#include "engine/sprite.h"
#include "widgets/url_image_cache.h"

namespace quenza {
namespace {

constexpr std::string_view kDefaultPicture = "DefaultPicture.png";
constexpr float kNewAddressPollSeconds = 0.1f;
constexpr float kKnownAddressPollSeconds = 0.02f;
// At 0.1 seconds a poll this is about 20 seconds for a new address; at 0.02 it is about 4 for a
// known one.
constexpr int kPollsBeforeDefault = 201;
constexpr float kFadeInSeconds = 0.2f;

}  // namespace

CUrlImageLayer* CUrlImageLayer::addTo(Node* holder, std::string_view url) {
  if (!holder) return nullptr;
  CUrlImageLayer* layer = node();
  layer->setAnchorPoint({0, 0});
  layer->setTargetSize(holder->getContentSize());
  layer->setImageUrl(url);
  holder->addChild(layer);
  return layer;
}

void CUrlImageLayer::setImageUrl(std::string_view url) {
  url_ = url;
  polls_ = 0;
  unschedule(&CUrlImageLayer::updateFrame);
  if (url_.empty()) return showDefaultPicture();

  const bool isNew = CUrlImageCache::sharedManager()->GetUrlImageInfo(url_) == UrlImageState::Unknown;
  schedule(&CUrlImageLayer::updateFrame, isNew ? kNewAddressPollSeconds : kKnownAddressPollSeconds);
}

void CUrlImageLayer::setTargetSize(Size size) {
  targetSize_ = size;
  setContentSize(size);
  fitPicture();
}

void CUrlImageLayer::setIsVisible(bool visible) {
  Layer::setIsVisible(visible);
  CreateUrlImage();
}

bool CUrlImageLayer::CreateUrlImage() {
  auto texture = CUrlImageCache::sharedManager()->textureOf(url_);
  if (!texture) return false;
  show(Sprite::node(std::move(texture)));
  return true;
}

void CUrlImageLayer::updateFrame() {
  if (CUrlImageCache::sharedManager()->GetUrlImageInfo(url_) != UrlImageState::Finished) {
    // The wait goes on behind the default picture, since this one may only be queued after a stalled host's.
    if (++polls_ == kPollsBeforeDefault) showDefaultPicture();
    return;
  }
  unschedule(&CUrlImageLayer::updateFrame);
  // From poll 201 on the default picture is already up, so a failure then must not fade it in
  // again.
  if (!CreateUrlImage() && polls_ < kPollsBeforeDefault) showDefaultPicture();
}

void CUrlImageLayer::showDefaultPicture() { show(Sprite::node(kDefaultPicture)); }

void CUrlImageLayer::show(Sprite* picture) {
  removeChildByTag(kPictureTag);
  if (!picture) return;
  picture->setAnchorPoint({0, 0});
  picture->setOpacity(0);
  addChild(picture, 0, kPictureTag);
  fitPicture();
  picture->runAction(act::fadeIn(kFadeInSeconds));
}

void CUrlImageLayer::fitPicture() {
  Node* picture = getChildByTag(kPictureTag);
  if (!picture || targetSize_.empty()) return;
  const Size size = picture->getContentSize();
  // The smaller ratio keeps the whole picture inside: 200 by 100 in a target of 100 by 100 gets
  // 0.5.
  picture->setScale(std::min(targetSize_.width / size.width, targetSize_.height / size.height));
}

}  // namespace quenza
