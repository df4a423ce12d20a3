// Measures every sound file as the mixer plays it.
#include <SDL_mixer.h>
#include <gmock/gmock.h>

#include <cmath>
#include <filesystem>

#include "base/files.h"
#include "engine/audio.h"
#include "tests/support/stage.h"
#include "ui/sprite.h"

namespace quenza {
namespace {

// Used both to open the mixer and to turn sample counts into time. The filter coefficients in
// loudness() also hold for one rate only, so a change here needs new ones there.
constexpr int kRate = 44'100;
// Tunes may differ from this by 1, and effects are judged by their distance from it.
constexpr double kMusicLoudness = -19.3;

// One sound file, decoded by SDL_mixer and copied. The mixer must be open in 16-bit mono at kRate
// during construction, but the measurements afterwards need only the copy.
class Recording {
 public:
  explicit Recording(const std::string& path) {
    const std::unique_ptr<Mix_Chunk, decltype(&Mix_FreeChunk)> chunk(Mix_LoadWAV(path.c_str()), Mix_FreeChunk);
    if (!chunk) throw std::runtime_error(path + ": " + Mix_GetError());
    // Mix_LoadWAV converts to the format of the open device, which is why the bytes can be read as
    // 16-bit samples. alen counts bytes, hence the division.
    const auto* first = reinterpret_cast<const int16_t*>(chunk->abuf);
    samples_.assign(first, first + chunk->alen / sizeof(int16_t));
    // Dividing by 32768 maps the lowest sample, -32768, to exactly 1.
    for (const int sample : samples_) peak_ = std::max(peak_, std::abs(sample) / 32768.0);
    const std::unique_ptr<Mix_Music, decltype(&Mix_FreeMusic)> music(Mix_LoadMUS(path.c_str()), Mix_FreeMusic);
    seconds_ = Mix_MusicDuration(music.get());
  }

  double peakDb() const { return 20 * std::log10(peak_); }
  double startMs() const {
    // Audible means above a hundredth of the file's own peak, which is 40 dB below it. A first
    // such sample at index 441 gives 10 ms. In a wholly silent file none is found, and the result
    // is the full length.
    const auto isAudible = [this](int sample) { return std::abs(sample) > peak_ * 32768 / 100; };
    return 1000.0 * static_cast<double>(std::ranges::find_if(samples_, isAudible) - samples_.begin()) / kRate;
  }
  // The last millisecond, below the peak.
  double endDb() const {
    double loudest = 1;
    // These are the last 44 samples, so the file must have at least that many. Starting at 1
    // instead of 0 keeps the logarithm finite for a silent end: with a peak of 0.5 it gives about
    // -84 dB.
    for (const int sample : std::span(samples_).last(kRate / 1000)) loudest = std::max(loudest, std::abs(sample) * 1.0);
    return 20 * std::log10(loudest / 32768 / peak_);
  }

  // In LUFS over the loudest `seconds`, or over the whole, from two speakers that play the same.
  double loudness(double seconds) const {
    // The window shrinks to a short file, but the mean below still divides by the time asked for.
    // A sound of 0.2 s measured over 0.4 s thus counts as padded with silence and comes out 3 dB
    // lower.
    const size_t window = std::min(samples_.size(), static_cast<size_t>(seconds * kRate));
    std::vector<double> power;
    Biquad shelf{1.5308412, -2.6509800, 1.1690791, -1.6636551, 0.7125954};
    Biquad highPass{1, -2, 1, -1.9891696, 0.9891990};
    double sum = 0, most = 0;
    for (const int sample : samples_) {
      // The two filters of the LUFS measure weight the signal roughly as the ear does. They carry
      // state from sample to sample, so they are made anew for each measurement and fed in order.
      const double heard = highPass(shelf(sample / 32768.0));
      power.push_back(heard * heard);
      // A running sum spares adding up the window for every sample. With a window of 3, the fourth
      // sample makes the size 4, and the power at index 0 drops out.
      sum += power.back() - (power.size() > window ? power[power.size() - 1 - window] : 0);
      most = std::max(most, sum);
    }
    // The 2 stands for the two speakers that play the same signal, which adds 3 dB to the mono
    // power.
    return -0.691 + 10 * std::log10(2 * most / (seconds * kRate));
  }
  // As music. An effect loses the last moment of an MP3 file.
  double seconds() const { return seconds_; }

 private:
  // A second-order filter whose coefficients are already divided by a0. z1 and z2 hold what
  // earlier samples still contribute.
  struct Biquad {
    double b0, b1, b2, a1, a2, z1 = 0, z2 = 0;
    double operator()(double in) {
      const double out = b0 * in + z1;
      // z1 takes the old z2, so it has to be updated first.
      z1 = b1 * in - a1 * out + z2;
      z2 = b2 * in - a2 * out;
      return out;
    }
  };

  std::vector<int16_t> samples_;
  double peak_ = 0;
  double seconds_;
};

std::map<std::string, Recording> recordings(const std::string& folder) {
  // The game's own audio has to let go of the mixer before it is reopened in the format that
  // Recording expects. The dummy driver makes this work on a machine without a sound card.
  Audio::shared().end();
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  EXPECT_EQ(Mix_OpenAudio(kRate, AUDIO_S16SYS, 1, 512), 0) << Mix_GetError();
  std::map<std::string, Recording> found;
  const std::filesystem::path root = programFolder() + "assets/" + folder;
  for (const auto& entry : std::filesystem::recursive_directory_iterator(root)) {
    // The key is the path below the folder, such as "voice/...", which the tests use to tell kinds
    // of effects apart.
    if (entry.is_regular_file()) found.try_emplace(entry.path().lexically_relative(root), entry.path());
  }
  Mix_CloseAudio();
  return found;
}

constexpr double kHighestPeakDb = -1;

TEST(BakedSounds, TunesLoopWithoutAGapAndAreEquallyLoud) {
  for (const auto& [name, tune] : recordings("Music")) {
    SCOPED_TRACE(name);
    EXPECT_LT(tune.startMs(), 10);
    // Sixteen bars at a whole number of beats a minute, unless silence was added or the end lost.
    const double tempo = 16 * 4 * 60 / tune.seconds();
    // The 64 beats of a tune of 32 s give exactly 120 a minute. With 0.1 s of silence added the
    // result would be 119.6, which is too far from a whole number.
    EXPECT_NEAR(tempo, std::round(tempo), 0.05);
    EXPECT_LT(tune.peakDb(), kHighestPeakDb);
    EXPECT_NEAR(tune.loudness(tune.seconds()), kMusicLoudness, 1);
  }
}

TEST(BakedSounds, EffectsStartAtOnceEndInSilenceAndStandOutFromTheMusic) {
  for (const auto& [name, effect] : recordings("Sound")) {
    SCOPED_TRACE(name);
    EXPECT_LT(effect.startMs(), 10);
    EXPECT_LT(effect.peakDb(), kHighestPeakDb);
    if (name != "GameFx/macau_arrive.wav") EXPECT_LT(effect.endDb(), -30);  // which loops
    const double overMusic = effect.loudness(0.4) - kMusicLoudness;
    EXPECT_LT(overMusic, 6);
    // Voices must be 2 to 6 above the music, while other effects may lie as much as 5 below it.
    EXPECT_GT(overMusic, name.starts_with("voice/") ? 2 : -5);
  }
}

using AnimationSounds = Stage;

TEST_F(AnimationSounds, PlayWhatTheCodeAnnouncesInPicturesOnly) {
  const std::pair<const char*, const char*> announcements[] = {
      {"spr/GameStructLand.vxspr", "Land_start"},
      {"spr/GameStructLand.vxspr", "Hotel_start_2"},
      {"spr/m1/GameStructLandMark.vxspr", "LandMark_start"},
      {"spr/GameStructResort0.vxspr", "1_a_1"},
      {"spr/GameEffectGetSalary.vxspr", "Start"},
      {"spr/m1/GameEffectIsland.vxspr", "island_a_back"},
      {"spr/GameEffectText.vxspr", "ColorMonopoly"},
      {"spr/GameEffectEnd.vxspr", "Line"},
      {"spr/GameEffectFinishWarning.vxspr", "EndWarning_3"},
  };
  for (const auto& [file, name] : announcements) {
    SCOPED_TRACE(name);
    const CCVxSprite* sprite = CCVxSprite::spriteWithFile(file);
    ASSERT_TRUE(sprite);
    const auto sounds = sprite->getXSprAni()->QueryMSceneSound(sprite->getMultiSceneNo(name), 0, 1, false);
    // Stops the test on any other count, since the next line reads the first sound.
    ASSERT_EQ(sounds.size(), 1u);
    EXPECT_TRUE(VxFileUtils::IsFileExist(VxFileUtils::FindFileBySearchPath(sounds[0].file)));
  }
}

}  // namespace
}  // namespace quenza
