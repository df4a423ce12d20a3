// One stream of music and any number of effects, MP3 or WAV. Without a sound device everything works silently.
#pragma once

#include <memory>
#include <string>

namespace quenza {

using EffectId = unsigned;
inline constexpr EffectId kNoEffect = 0;

class Audio {
 public:
  static Audio& shared();
  ~Audio();

  void preloadMusic(const std::string& path);
  void playMusic(const std::string& path, bool loop);
  void stopMusic(bool releaseData = false);
  void pauseMusic();
  void resumeMusic();
  void rewindMusic();
  bool isMusicPlaying() const;
  // The file last started and not stopped since; empty when there is none.
  const std::string& currentMusic() const { return currentMusic_; }
  void setMusicVolume(float volume);
  float getMusicVolume() const { return musicVolume_; }

  void preloadEffect(const std::string& path);
  void unloadEffect(const std::string& path);
  // kNoEffect when the file cannot be played.
  EffectId playEffect(const std::string& path, bool loop = false);
  void pauseEffect(EffectId id);
  void resumeEffect(EffectId id);
  void stopEffect(EffectId id);
  void pauseAllEffects();
  void resumeAllEffects();
  void stopAllEffects();
  void setEffectsVolume(float volume);
  float getEffectsVolume() const { return effectsVolume_; }

  // Closes the device; the next use opens it again.
  void end();

 private:
  class Mixer;

  Audio();
  Mixer& mixer();
  bool isOpen() const;
  void applyVolumes();

  std::unique_ptr<Mixer> mixer_;
  std::string currentMusic_;
  float musicVolume_ = 1;
  float effectsVolume_ = 1;
};

}  // namespace quenza
