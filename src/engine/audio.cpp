/*
 * Plays music and effects through SDL_mixer, opening the device only when a call first needs a
 * sound. Such a call goes through mixer(), which creates the Mixer on demand, to a cache that
 * loads the file by path, and from there to the library. Pausing, resuming or stopping the music
 * or all effects checks isOpen() instead and opens nothing. The volumes live in Audio, outside the
 * Mixer, so they survive end() and are applied again when the device reopens.
 */
#include "engine/audio.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <array>
#include <map>

#include "base/files.h"
#include "base/log.h"

namespace quenza {
namespace {

constexpr int kSampleRate = 44100;
constexpr int kStereo = 2;
constexpr int kBufferSamples = 1024;
constexpr int kEffectChannels = 24;
constexpr int kAllChannels = -1;
constexpr int kLoopForever = -1;
constexpr int kFadeInMs = 300;
// Leaves the low ids free for callers to mean "not played".
constexpr EffectId kFirstEffectId = 2;

// Maps 0 to 1 onto the mixer's 0 to 128 and cuts the fraction: 0.3 gives 38. The setters clamp
// first, because a negative volume makes SDL_mixer report the level instead of setting it.
int mixerVolume(float volume) { return static_cast<int>(volume * MIX_MAX_VOLUME); }

// Decoded files by path. A failure is remembered too, so that it is logged once.
template <class Sound, void (*freeSound)(Sound*)>
class SoundCache {
 public:
  // The entry is made before loading, so a path that failed holds null and is not tried again
  // until drop() or clear(). The cache owns the sound; callers only borrow the pointer.
  Sound* get(const std::string& path, Sound* (*load)(const char*)) {
    auto [entry, isNew] = sounds_.try_emplace(path, nullptr, freeSound);
    if (!isNew) return entry->second.get();
    if (!VxFileUtils::IsFileExist(path)) {
      logMissing("No sound file {}", path);
    } else if (Sound* sound = load(path.c_str())) {
      entry->second.reset(sound);
    } else {
      logError("Cannot decode {}: {}", path, Mix_GetError());
    }
    return entry->second.get();
  }
  void drop(const std::string& path) { sounds_.erase(path); }
  void clear() { sounds_.clear(); }

 private:
  std::map<std::string, std::unique_ptr<Sound, void (*)(Sound*)>> sounds_;
};

}  // namespace

// The open device and what is loaded for it.
class Audio::Mixer {
 public:
  // A device count of -1 means that SDL cannot list the devices, so only 0 rules out trying to
  // open one.
  Mixer() : started_(SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) {
    // ALSA fills the terminal when it is asked to open a device that does not exist.
    const bool found = started_ && SDL_GetNumAudioDevices(SDL_FALSE) != 0;
    open_ = found && Mix_OpenAudio(kSampleRate, MIX_DEFAULT_FORMAT, kStereo, kBufferSamples) == 0;
    if (open_) {
      Mix_AllocateChannels(kEffectChannels);
    } else {
      logInfo("Playing without sound: {}", SDL_GetError());
    }
  }
  ~Mixer() {
    // The sounds have to be freed while the mixer is still open, and the members' own destructors
    // would run only after this body.
    tunes.clear();
    effects.clear();
    if (open_) Mix_CloseAudio();
    if (started_) SDL_QuitSubSystem(SDL_INIT_AUDIO);
  }

  bool isOpen() const { return open_; }
  Mix_Music* music(const std::string& path) { return open_ ? tunes.get(path, Mix_LoadMUS) : nullptr; }
  Mix_Chunk* effect(const std::string& path) { return open_ ? effects.get(path, Mix_LoadWAV) : nullptr; }

  EffectId play(Mix_Chunk* chunk, bool loop) {
    // Channel -1 lets the mixer pick a free one. With all 24 busy it answers -1, and the caller
    // gets kNoEffect. The loop count is of extra repeats, so 0 plays once.
    const int channel = chunk ? Mix_PlayChannel(kAllChannels, chunk, loop ? kLoopForever : 0) : -1;
    return channel < 0 ? kNoEffect : playing_[channel] = nextId_++;
  }

  // Does nothing once another effect has taken over the channel.
  template <class Command>
  void onChannelOf(EffectId id, Command command) {
    // If effect 2 ended on channel 0 and effect 9 now plays there, id 2 is no longer found. Unused
    // slots hold 0, which equals kNoEffect, hence the separate test.
    const auto found = std::ranges::find(playing_, id);
    if (id != kNoEffect && found != playing_.end()) command(static_cast<int>(found - playing_.begin()));
  }

  SoundCache<Mix_Music, Mix_FreeMusic> tunes;
  SoundCache<Mix_Chunk, Mix_FreeChunk> effects;

 private:
  bool started_;
  bool open_ = false;
  std::array<EffectId, kEffectChannels> playing_{};
  EffectId nextId_ = kFirstEffectId;
};

Audio::Audio() = default;

// Defined here because destroying the unique_ptr needs the complete Mixer.
Audio::~Audio() = default;

Audio& Audio::shared() {
  static Audio audio;
  return audio;
}

Audio::Mixer& Audio::mixer() {
  if (!mixer_) {
    mixer_ = std::make_unique<Mixer>();
    applyVolumes();
  }
  return *mixer_;
}

bool Audio::isOpen() const { return mixer_ && mixer_->isOpen(); }

void Audio::applyVolumes() {
  if (!isOpen()) return;
  Mix_VolumeMusic(mixerVolume(musicVolume_));
  Mix_Volume(kAllChannels, mixerVolume(effectsVolume_));
}

void Audio::preloadMusic(const std::string& path) { mixer().music(path); }

void Audio::playMusic(const std::string& path, bool loop) {
  stopMusic();
  currentMusic_ = path;
  if (Mix_Music* music = mixer().music(path)) {
    // The music call counts plays, not repeats, so once is 1 here where an effect passes 0.
    Mix_FadeInMusic(music, loop ? kLoopForever : 1, kFadeInMs);
    Mix_ResumeMusic();
  }
}

void Audio::stopMusic(bool releaseData) {
  if (isOpen()) Mix_HaltMusic();
  // Needs currentMusic_ as the key, so the name is cleared only afterwards.
  if (isOpen() && releaseData) mixer_->tunes.drop(currentMusic_);
  currentMusic_.clear();
}

void Audio::pauseMusic() {
  if (isOpen()) Mix_PauseMusic();
}

void Audio::resumeMusic() {
  if (isOpen()) Mix_ResumeMusic();
}

void Audio::rewindMusic() {
  if (isOpen()) Mix_RewindMusic();
}

// Mix_PlayingMusic stays true for paused music, so the pause is asked for separately.
bool Audio::isMusicPlaying() const { return isOpen() && Mix_PlayingMusic() && !Mix_PausedMusic(); }

void Audio::setMusicVolume(float volume) {
  musicVolume_ = std::clamp(volume, 0.0f, 1.0f);
  applyVolumes();
}

void Audio::preloadEffect(const std::string& path) { mixer().effect(path); }

// Frees the chunk, which also halts a channel that is still playing it.
void Audio::unloadEffect(const std::string& path) {
  if (isOpen()) mixer_->effects.drop(path);
}

EffectId Audio::playEffect(const std::string& path, bool loop) { return mixer().play(mixer().effect(path), loop); }

void Audio::pauseEffect(EffectId id) { mixer().onChannelOf(id, Mix_Pause); }

void Audio::resumeEffect(EffectId id) { mixer().onChannelOf(id, Mix_Resume); }

void Audio::stopEffect(EffectId id) { mixer().onChannelOf(id, Mix_HaltChannel); }

void Audio::pauseAllEffects() {
  if (isOpen()) Mix_Pause(kAllChannels);
}

void Audio::resumeAllEffects() {
  if (isOpen()) Mix_Resume(kAllChannels);
}

void Audio::stopAllEffects() {
  if (isOpen()) Mix_HaltChannel(kAllChannels);
}

void Audio::setEffectsVolume(float volume) {
  effectsVolume_ = std::clamp(volume, 0.0f, 1.0f);
  applyVolumes();
}

void Audio::end() {
  stopMusic();
  mixer_.reset();
}

}  // namespace quenza
