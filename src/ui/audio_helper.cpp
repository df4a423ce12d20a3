/*
 * Turns file names into paths with FindFileBySearchPath and hands them to the shared Audio object.
 * The switches hold back only the starting of music and effects; preloading and unloading go
 * through even while muted, so sounds can be made ready before they are switched on.
 */
#include "ui/audio_helper.h"

#include "base/files.h"

namespace quenza {

CCVxAudioHelper* CCVxAudioHelper::sharedHelper() {
  static CCVxAudioHelper helper;
  return &helper;
}

void CCVxAudioHelper::playBackgroundMusic(std::string_view file, bool loop) {
  if (musicOn_) Audio::shared().playMusic(VxFileUtils::FindFileBySearchPath(file), loop);
}

void CCVxAudioHelper::preloadBackgroundMusic(std::string_view file) {
  Audio::shared().preloadMusic(VxFileUtils::FindFileBySearchPath(file));
}

// While effects are off the path is not looked up either, and the request is not kept for later.
EffectId CCVxAudioHelper::playEffect(std::string_view file, bool loop) {
  return effectsOn_ ? Audio::shared().playEffect(VxFileUtils::FindFileBySearchPath(file), loop) : kMutedEffect;
}

void CCVxAudioHelper::preloadEffect(std::string_view file) {
  Audio::shared().preloadEffect(VxFileUtils::FindFileBySearchPath(file));
}

void CCVxAudioHelper::unloadEffect(std::string_view file) {
  Audio::shared().unloadEffect(VxFileUtils::FindFileBySearchPath(file));
}

}  // namespace quenza
