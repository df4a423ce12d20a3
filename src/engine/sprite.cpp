/*
 * Turns a texture or a file name into a sized, centre-anchored node that draws itself through the
 * shared renderer.
 */
#include "engine/sprite.h"

#include <map>

#include "render/renderer.h"
#include "render/texture.h"

namespace quenza {
namespace {

std::shared_ptr<Texture> cachedTexture(std::string_view file) {
  // Weak entries keep no texture alive: once its last user is gone, lock() yields null and the
  // file is loaded again.
  static std::map<std::string, std::weak_ptr<Texture>> cache;
  std::weak_ptr<Texture>& entry = cache[std::string(file)];
  std::shared_ptr<Texture> texture = entry.lock();
  if (!texture) entry = texture = Texture::load(file);
  return texture;
}

}  // namespace

bool Sprite::init(std::shared_ptr<Texture> texture) {
  if (!texture) return false;
  texture_ = std::move(texture);
  setContentSize(texture_->size());
  setAnchorPoint(kAnchorCenter);
  return true;
}

bool Sprite::init(std::string_view file) { return init(cachedTexture(file)); }

void Sprite::draw() { Renderer::shared().drawTexture(*texture_, contentRect(), getColorWithOpacity()); }

}  // namespace quenza
