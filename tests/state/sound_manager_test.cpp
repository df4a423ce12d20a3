/*
 * Checks the sound tables and the sound manager against the real mixer. One test decodes the
 * listed files and measures their level; the others choose, stop and pause music or set volumes,
 * then ask Audio what is current. Choice and playback are separate: a tune chosen while music is
 * off is remembered and starts later.
 */
#include <SDL_mixer.h>
#include <gmock/gmock.h>

#include "base/files.h"
#include "engine/audio.h"
#include "tests/support/log_capture.h"
#include "tests/support/state_fixture.h"

namespace quenza {
namespace {

using testing::EndsWith;

class Sounds : public StateFixture {
 protected:
  cSoundManager& sounds = *cSoundManager::sharedClass();
};

// The loudest sample of the decoded file; 0 when it does not decode.
int peakOf(const std::string& file) {
  const std::unique_ptr<Mix_Chunk, decltype(&Mix_FreeChunk)> chunk(
      Mix_LoadWAV(VxFileUtils::FindFileBySearchPath(file).c_str()), Mix_FreeChunk);
  if (!chunk) return 0;
  // The mixer converts to the format of the open device, so this reading holds while that is
  // 16-bit. Negative peaks are not measured.
  const auto* samples = reinterpret_cast<const int16_t*>(chunk->abuf);
  return *std::max_element(samples, samples + chunk->alen / sizeof(int16_t));
}

TEST_F(Sounds, EveryIdDecodesAudiblyWithoutClipping) {
  // The device must be closed before it can be reopened in the format that peakOf expects. The
  // dummy driver needs no sound hardware.
  Audio::shared().end();
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  ASSERT_EQ(Mix_OpenAudio(16'000, AUDIO_S16SYS, 1, 512), 0) << Mix_GetError();
  const auto wellLevelled = testing::AllOf(testing::Gt(4'000), testing::Lt(24'000));
  // A missing id makes at() throw, which fails the test as well.
  for (int id = 1; id <= 9; ++id) EXPECT_THAT(peakOf(sounds.getBGMTable().at(BGM{id})), wellLevelled) << id;
  for (int id = 1; id <= 63; ++id) EXPECT_THAT(peakOf(sounds.getSETable().at(SE{id})), wellLevelled) << id;
  Mix_CloseAudio();
}

TEST_F(Sounds, MusicChosenWhileOffPlaysWhenSwitchedOn) {
  sounds.SetBGMOn(false);
  playMusic(BGM::LuckyBox);
  EXPECT_EQ(Audio::shared().currentMusic(), "");
  sounds.SetBGMOn(true);
  EXPECT_THAT(Audio::shared().currentMusic(), EndsWith("lobbyscene.mp3"));
  EXPECT_EQ(Mix_FadingMusic(), MIX_FADING_IN);

  sounds.StopBGM();
  playMusic(BGM::LuckyBox);
  EXPECT_EQ(Audio::shared().currentMusic(), "") << "the current tune is not started again";
  // StopBGM silences the tune but keeps it chosen, which is why resuming brings it back.
  sounds.ResumeBGM();
  EXPECT_THAT(Audio::shared().currentMusic(), EndsWith("lobbyscene.mp3"));
}

TEST_F(Sounds, MusicGoesOnWhereItWasPaused) {
  // Static, because the mixer takes a plain function pointer and the lambda can capture nothing. A
  // pause that halted the music would raise the count.
  static int ends = 0;
  playMusic(BGM::LuckyBox);
  Mix_HookMusicFinished([] { ++ends; });
  sounds.PauseBGM();
  sounds.ResumeBGM();
  Mix_HookMusicFinished(nullptr);
  EXPECT_EQ(ends, 0);
  EXPECT_TRUE(sounds.IsPlayBGM());
}

TEST_F(Sounds, ClampsVolumesRestoresThemAndLogsUnknownIds) {
  sounds.SetBGMVolum(1.7f);
  sounds.SetSEVolum(0);
  EXPECT_EQ(Audio::shared().getMusicVolume(), 1.0f);
  EXPECT_EQ(Audio::shared().getEffectsVolume(), 0.1f);
  // Changed behind the manager's back, so that Init has to restore the manager's own values, 1.0
  // and the effects' floor of 0.1.
  Audio::shared().setMusicVolume(0.5f);
  Audio::shared().setEffectsVolume(0.5f);
  sounds.Init();
  EXPECT_EQ(Audio::shared().getMusicVolume(), 1.0f);
  EXPECT_EQ(Audio::shared().getEffectsVolume(), 0.1f);

  const LogCapture log;
  // The table ends at 63, so this id is logged and not played.
  playEffect(SE::FirstScripted);
  EXPECT_THAT(log.lines, testing::ElementsAre(EndsWith("Error Not Exist SE 64")));
}

}  // namespace
}  // namespace quenza
