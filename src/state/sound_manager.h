// Music and sound effects by name, under the player's switches and volumes. Screens use playEffect() and playMusic().
#pragma once

#include <map>
#include <string>
#include <string_view>

#include "base/property.h"
#include "base/shared.h"
#include "state/sound_id.h"

namespace quenza {

class cSoundManager : public Shared<cSoundManager> {
 public:
  cSoundManager();

  // Applies the stored settings and fills the tables of files.
  void Init();
  void Load();

  // The setters save the settings. Volumes stay within 0.1 to 1.
  bool GetBGMOn() const;
  bool GetSEOn() const;
  float GetBGMVolum() const;
  float GetSEVolum() const;
  void SetBGMOn(bool on);
  void SetSEOn(bool on);
  void SetBGMVolum(float volume);
  void SetSEVolum(float volume);
  void SetBGMVolumUp() { SetBGMVolum(GetBGMVolum() + kVolumeStep); }
  void SetBGMVolumDown() { SetBGMVolum(GetBGMVolum() - kVolumeStep); }
  void SetSEVolumUp() { SetSEVolum(GetSEVolum() + kVolumeStep); }
  void SetSEVolumDown() { SetSEVolum(GetSEVolum() - kVolumeStep); }

  // While music is off, the tune is only remembered for when it is switched on.
  void PlayBGM(BGM music, bool loop, bool skipIfSame);
  void StopBGM();
  void PauseBGM();
  void ResumeBGM();
  void RewindBGM();
  bool IsPlayBGM() const;
  bool getWillBGM() const { return willPlayMusic_; }
  QZ_PROPERTY(BGM, CurBGM, BGM::None);

  void PlaySE(SE sound, bool loop = false);
  void PlaySE(std::string_view path, bool loop = false);
  void StopSE();

  std::map<SE, std::string>& getSETable() { return effectFiles_; }
  const std::map<BGM, std::string>& getBGMTable() const { return musicFiles_; }

 private:
  static constexpr float kVolumeStep = 0.1f;

  std::map<BGM, std::string> musicFiles_;
  std::map<SE, std::string> effectFiles_;
  bool willPlayMusic_ = false;
};

inline void playEffect(SE sound) { cSoundManager::sharedClass()->PlaySE(sound); }
// Plays one of the `takes` effects that begin at `first`.
void playRandomEffect(SE first, int takes);
// Loops the tune, and lets it go on if it is the current one.
inline void playMusic(BGM music) { cSoundManager::sharedClass()->PlayBGM(music, true, true); }

}  // namespace quenza
