/*
 * Keeps the saved options, the audio helper and the current tune in step. The getters read the
 * options, and the setters write them, save them and pass them on to the helper. Playing by name
 * looks the file up in tables that are filled through Init(), so that has to run first; until then
 * a name is only logged as missing.
 */
#include "state/sound_manager.h"

#include <algorithm>

#include "base/log.h"
#include "base/random.h"
#include "state/option.h"
#include "ui/audio_helper.h"

namespace quenza {
namespace {

// The lowest volume is still audible; silence is the business of the on and off switches.
constexpr float kMinVolume = 0.1f;
constexpr float kMaxVolume = 1.0f;

CCVxAudioHelper& audio() { return *CCVxAudioHelper::sharedHelper(); }

}  // namespace

cSoundManager::cSoundManager() : willPlayMusic_(audio().willPlayBackgroundMusic()) {}

void cSoundManager::Init() {
  audio().setBackgroundMusicVolume(GetBGMVolum());
  audio().setEffectsVolume(GetSEVolum());
  audio().setBGMOn(GetBGMOn());
  audio().setSEOn(GetSEOn());
  Load();
}

bool cSoundManager::GetBGMOn() const { return userOptions().getBGMOn(); }
bool cSoundManager::GetSEOn() const { return userOptions().getSEOn(); }
float cSoundManager::GetBGMVolum() const { return userOptions().getBGMVolum(); }
float cSoundManager::GetSEVolum() const { return userOptions().getSEVolum(); }

void cSoundManager::SetBGMOn(bool on) {
  userOptions().setBGMOn(on);
  audio().setBGMOn(on);
  userOptions().SaveData();
  if (on) {
    // The tune to start is usually the current one already, so skipping the same tune must be off
    // here.
    PlayBGM(m_CurBGM == BGM::None ? BGM::Lobby : m_CurBGM, true, false);
  } else if (IsPlayBGM()) {
    StopBGM();
  }
}

void cSoundManager::SetSEOn(bool on) {
  // PlaySE asks the switch only when an effect starts, so those already sounding are stopped here.
  if (!on) StopSE();
  userOptions().setSEOn(on);
  audio().setSEOn(on);
  userOptions().SaveData();
}

void cSoundManager::SetBGMVolum(float volume) {
  // Stepping down from 0.1 would give 0, which is brought back to 0.1.
  userOptions().setBGMVolum(std::clamp(volume, kMinVolume, kMaxVolume));
  userOptions().SaveData();
  // Reads the option back, so that the helper gets the clamped value and not the argument.
  audio().setBackgroundMusicVolume(GetBGMVolum());
}

void cSoundManager::SetSEVolum(float volume) {
  userOptions().setSEVolum(std::clamp(volume, kMinVolume, kMaxVolume));
  userOptions().SaveData();
  audio().setEffectsVolume(GetSEVolum());
}

void cSoundManager::PlayBGM(BGM music, bool loop, bool skipIfSame) {
  if (skipIfSame && music == m_CurBGM) return;
  // Set before the switch is asked, so that SetBGMOn can start a tune that was chosen while music
  // was off.
  m_CurBGM = music;
  if (!GetBGMOn()) return;
  const auto file = musicFiles_.find(music);
  if (file == musicFiles_.end()) return logMissing("Error Not Exist BGM {}", static_cast<int>(music));
  audio().playBackgroundMusic(file->second, loop);
}

// The current tune stays remembered, which lets ResumeBGM start it again.
void cSoundManager::StopBGM() { audio().stopBackgroundMusic(); }
void cSoundManager::PauseBGM() { audio().pauseBackgroundMusic(); }
void cSoundManager::RewindBGM() { audio().rewindBackgroundMusic(); }
bool cSoundManager::IsPlayBGM() const { return audio().isBackgroundMusicPlaying(); }

void cSoundManager::ResumeBGM() {
  // A paused tune counts as not playing, and would start over.
  willPlayMusic_ = audio().willPlayBackgroundMusic();
  if (willPlayMusic_) {
    audio().resumeBackgroundMusic();
  } else if (m_CurBGM != BGM::None) {
    PlayBGM(m_CurBGM, true, false);
  }
}

void cSoundManager::PlaySE(SE sound, bool loop) {
  if (!GetSEOn()) return;
  const auto file = effectFiles_.find(sound);
  if (file == effectFiles_.end()) return logMissing("Error Not Exist SE {}", static_cast<int>(sound));
  PlaySE(file->second, loop);
}

void cSoundManager::PlaySE(std::string_view path, bool loop) {
  if (!path.empty()) audio().playEffect(path, loop);
}

void cSoundManager::StopSE() { audio().stopAllEffects(); }

// The takes must have consecutive numbers: six takes from GuideHeart1 lie within 14 to 19.
void playRandomEffect(SE first, int takes) { playEffect(first + clientRandom().below(takes)); }

}  // namespace quenza
