#include "render/device.h"

#include "render/font_face.h"
#include "render/glyph_cache.h"
#include "render/vx_model.h"
#include "render/vx_sprite.h"

namespace quenza {

VxRender* VxRender::Singleton() {
  static VxRender render;
  return &render;
}

bool VxRender::Initialize() { return FontFace::initLibrary(); }

void VxRender::Cleanup() {
  VxSprite::PurgeCache();
  VxModel::PurgeCache();
  FontFace::purgeCache();
  GlyphCache::shared().clear();
}

VxResManager* VxResManager::Singleton() {
  static VxResManager manager;
  return &manager;
}

void VxResManager::ProcessDeviceLost() { ++generation_; }

void VxResManager::ProcessDeviceRestore() { RestoreResource(); }

// Other textures come back as they were. Glyphs are made anew, since the new surface may have another density.
void VxResManager::RestoreResource() { GlyphCache::shared().clear(); }

}  // namespace quenza
