/*
 * Turns sprite files into shared objects and passes the global picture settings on to the
 * textures. A request goes through the cache, which parses on demand; the parser calls back for
 * each page by name, and a page normally costs only a look at its PNG header.
 */
#include "render/vx_sprite.h"

#include <atomic>

#include "base/files.h"
#include "base/log.h"
#include "render/file_cache.h"
#include "render/sprite_reader.h"
#include "render/texture.h"

namespace quenza {
namespace {

// Atomic because files may load on one thread while another changes the mode.
std::atomic<bool> lazyTextures = true;

FileCache<VxSprite>& cache() {
  static FileCache<VxSprite> files;
  return files;
}

std::shared_ptr<Texture> loadPage(const std::string& spriteFile, const std::string& name) {
  // A patch can bring the file, so it may name only what lies beside it.
  if (name.find('/') != std::string::npos) return nullptr;
  auto page = Texture::lazyPng(VxFileUtils::findBeside(spriteFile, name));
  // Decoding happens here, on the loading thread, before anyone else can see the page.
  if (page && !lazyTextures) page->prepare();
  return page;
}

std::shared_ptr<VxSprite> parse(const std::string& path) {
  const auto text = VxFileUtils::GetFileData(path);
  if (!text) return nullptr;
  auto animation = readSpriteFile(*text, [&](const std::string& name) { return loadPage(path, name); });
  if (!animation) {
    logError("The sprite file {} is malformed or lacks a page", path);
    return nullptr;
  }
  return std::make_shared<VxSprite>(path, std::move(*animation));
}

}  // namespace

VxSprite::VxSprite(std::string fileName, VxXSprAni animation)
    : fileName_(std::move(fileName)), animation_(std::move(animation)) {}

std::shared_ptr<VxSprite> VxSprite::Sprite(std::string_view file) { return cache().get(file, parse); }

void VxSprite::PurgeCache() { cache().clear(); }

// Read only while pages load, so files that are already parsed keep their pages as they are.
void VxSprite::SetLazyCreateTextureMode(bool lazy) { lazyTextures = lazy; }

bool VxSprite::GetLazyCreateTextureMode() { return lazyTextures; }

void VxSprite::SetImageRetainMode(ImageRetainMode mode) { Texture::fileModes().retain = mode; }

ImageRetainMode VxSprite::GetImageRetainMode() { return Texture::fileModes().retain; }

void VxSprite::SetQuarterSizedTextureMode(bool quarterSized) { Texture::fileModes().quarterSized = quarterSized; }

}  // namespace quenza
