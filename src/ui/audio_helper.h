// The game's one way to the audio library. It resolves file names, and drops play requests while the music or the
// effects switch is off, as both are until the sound manager has read the settings.
#pragma once

#include <string_view>

#include "engine/audio.h"

namespace quenza {

class CCVxAudioHelper {
 public:
  // What playEffect returns while effects are off. It is never the id of a playing effect.
  static constexpr EffectId kMutedEffect = 1;

  static CCVxAudioHelper* sharedHelper();

  bool getBGMOn() const { return musicOn_; }
  void setBGMOn(bool on) { musicOn_ = on; }
  bool getSEOn() const { return effectsOn_; }
  void setSEOn(bool on) { effectsOn_ = on; }

  void playBackgroundMusic(std::string_view file, bool loop);
  void preloadBackgroundMusic(std::string_view file);
  void stopBackgroundMusic(bool releaseData = false) { Audio::shared().stopMusic(releaseData); }
  void pauseBackgroundMusic() { Audio::shared().pauseMusic(); }
  void resumeBackgroundMusic() { Audio::shared().resumeMusic(); }
  void rewindBackgroundMusic() { Audio::shared().rewindMusic(); }
  bool willPlayBackgroundMusic() const { return !Audio::shared().currentMusic().empty(); }
  bool isBackgroundMusicPlaying() const { return Audio::shared().isMusicPlaying(); }
  float getBackgroundMusicVolume() const { return Audio::shared().getMusicVolume(); }
  void setBackgroundMusicVolume(float volume) { Audio::shared().setMusicVolume(volume); }

  EffectId playEffect(std::string_view file, bool loop = false);
  void preloadEffect(std::string_view file);
  void unloadEffect(std::string_view file);
  void pauseEffect(EffectId id) { Audio::shared().pauseEffect(id); }
  void resumeEffect(EffectId id) { Audio::shared().resumeEffect(id); }
  void stopEffect(EffectId id) { Audio::shared().stopEffect(id); }
  void pauseAllEffects() { Audio::shared().pauseAllEffects(); }
  void resumeAllEffects() { Audio::shared().resumeAllEffects(); }
  void stopAllEffects() { Audio::shared().stopAllEffects(); }
  float getEffectsVolume() const { return Audio::shared().getEffectsVolume(); }
  void setEffectsVolume(float volume) { Audio::shared().setEffectsVolume(volume); }

  void end() { Audio::shared().end(); }

 private:
  bool musicOn_ = false;
  bool effectsOn_ = false;
};

}  // namespace quenza
