// A loaded ".vxspr" file. Files are parsed once and shared; their pictures are decoded when first drawn.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "render/spr_ani.h"

namespace quenza {

enum class ImageRetainMode;

class VxSprite {
 public:
  // Looks the file up through the search paths. Null when it is missing (silently, for callers that probe) or
  // malformed (with a log line). Safe on any thread.
  static std::shared_ptr<VxSprite> Sprite(std::string_view file);
  // Forgets every parsed file, as a change of the search paths also does. Sprites in use keep theirs.
  static void PurgeCache();

  static void PushClipper(const VxQuad2D& quad) { Renderer::shared().pushClip(quad); }
  static void PopClipper() { Renderer::shared().popClip(); }

  // When off, the pictures of a file are decoded as it loads, so that its first frame does not stall.
  static void SetLazyCreateTextureMode(bool lazy);
  static bool GetLazyCreateTextureMode();
  // See Texture::FileModes.
  static void SetImageRetainMode(ImageRetainMode mode);
  static ImageRetainMode GetImageRetainMode();
  static void SetQuarterSizedTextureMode(bool quarterSized);

  VxSprite(std::string fileName, VxXSprAni animation);

  // The resolved path.
  const std::string& GetFileName() const { return fileName_; }
  const VxSheet* GetSheetBySprNo(int sheet) const { return animation_.GetSheetPt(sheet); }
  VxXSprAni& GetXSprAni() { return animation_; }
  const VxXSprAni& GetXSprAni() const { return animation_; }

 private:
  std::string fileName_;
  VxXSprAni animation_;
};

}  // namespace quenza
