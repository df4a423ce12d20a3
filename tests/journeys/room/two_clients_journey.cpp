// This process and a second, scripted game meet on a server that runs on its own, in real time.
#include <fmt/format.h>
#include <gmock/gmock.h>

#include <csignal>
#include <cstdio>
#include <sstream>

#include "base/files.h"
#include "board/in_game_data.h"
#include "board/pieces/object_player.h"
#include "tests/journeys/room/room_journey.h"

namespace quenza {
namespace {

// Covers the other program's start and login and a stretch of play, none of which this process can
// hurry.
constexpr int kPatienceMs = 120'000;

// Differs from the room fixture's preferences in the last value alone, so Bea looks for another
// board than Ann.
constexpr auto kOnAnotherBoard = R"({"AppSeedOpencount": "5", "AppMatchOpencount": "5", "LastPlayMapKind": "1"})";

// startBea puts these steps in front of either script below, so each of those begins on the match
// screen.
constexpr auto kToTheMatchScreen = R"(tap <btn>brisel1
wait Loading_touch
touch 400 240
wait <btn>start
sleep 1600
tap <btn>start
tap <btn>econo
)";

// The dump comes five seconds after Bea's greeting, which is the time Ann's answer has to reach
// the screen. The test looks for that answer in the output.
constexpr auto kQuickMatchAndChat = R"(tap <btn>Match1
tap <btn>PlaySolo1
tap <btn>2p
scene 7
tap <btn>chat
type Hello from Bea
tap <btn>send
sleep 5000
dump
tap <btn>ready
scene 9
wait <btn>chatting
sleep 10000
tap <btn>roll
sleep 5000
)";

constexpr auto kInviteTheFirstFriend = R"(tap <btn>Match2
tap <btn>PlaySolo2
tap <btn>finvite
sleep 1000
tap <btn>invite
tap <btn>closeBtn#1
tap <btn>start
scene 9
wait <btn>chatting
)";

// A program in the build folder, ended with the test at the latest.
class Child {
 public:
  // The shell prints its own process id and then becomes the program through exec, which keeps the
  // id. The first line read is therefore the id to signal, and output_ has to be declared before
  // id_ for the stream to be open by then.
  explicit Child(const std::string& command)
      : output_(popen(fmt::format("echo $$; exec '{}'{}", programFolder(), command).c_str(), "r")),
        id_(std::stoi(readLine())) {}
  Child(const Child&) = delete;
  // Does nothing after finish(). Otherwise it asks the program to stop and then waits for it in
  // pclose.
  ~Child() {
    if (!output_) return;
    kill(id_, SIGTERM);
    finish();
  }

  // Keeps the line break, returns at most 255 characters, and gives an empty string once the
  // output has ended.
  std::string readLine() {
    std::array<char, 256> line{};
    return std::fgets(line.data(), line.size(), output_) ? line.data() : "";
  }
  // Clears the stream as it closes it, so the destructor neither closes it twice nor signals an id
  // that is no longer in use.
  int finish() { return pclose(std::exchange(output_, nullptr)); }

 private:
  FILE* output_;
  pid_t id_;
};

// Ann plays in this process, and logs in first.
class TwoClients : public RoomJourney {
 protected:
  // The members exist before this body runs, so the server's id line is already read. Its next
  // line holds Ann's options as a command line, and reading it waits until the server has printed
  // it.
  TwoClients() {
    std::istringstream annsCommand(practiceServer_.readLine());
    for (std::string word; annsCommand >> word;) {
      if (word == "--user") annsCommand >> options.user;
      if (word == "--cdn") annsCommand >> options.cdnUrl;
      if (word == "--platform") annsCommand >> options.platformUrl;
    }
  }

  void startBea(std::string_view fromTheMatchScreen) {
    const std::string folder = beasHome_.path();
    writeFileAtomically(folder + "steps", fmt::format("{}{}", kToTheMatchScreen, fromTheMatchScreen));
    writeFileAtomically(folder + "preferences.json", kOnAnotherBoard);
    // Only the program's output goes to the file. The id echoed before it still comes through the
    // pipe, where Child expects it.
    bea_.emplace(
        fmt::format("quenza --headless --user Bea --cdn {0} --platform {1} --home '{2}' <'{2}steps' --script - "
                    ">'{2}output' 2>&1",
                    options.cdnUrl, options.platformUrl, folder));
  }

  // What her script printed.
  std::string finishBea() {
    // Waits for her script to end, since the output file is complete only then. What she printed
    // explains a failure.
    const int status = bea_->finish();
    std::string seen = VxFileUtils::GetFileData(beasHome_.path() + "output").value_or("");
    EXPECT_EQ(status, 0) << seen;
    return seen;
  }

 private:
  // Members go in reverse order: Bea is stopped first, then her folder is removed, and the server
  // ends last.
  Child practiceServer_{"quenza-server --seed 1 --seat-wait 600 --no-events Ann Bea"};
  TempFolder beasHome_;
  std::optional<Child> bea_;
};

TEST_F(TwoClients, TheSecondToLogInInvitesTheFirst) {
  logIn();
  startBea(kInviteTheFirstFriend);
  waitText("saved you a seat", kPatienceMs);
  tap("<btn>okBtn");
  tap("<btn>ready");
  waitScene(SCENE::Game);
  EXPECT_EQ(global().GetPlayerInfo(1)->user.nickname, "Bea");
  finishBea();
}

TEST_F(TwoClients, AskForDifferentBoardsAndMeetChatAndPlayOneGame) {
  enterRoom();
  startBea(kQuickMatchAndChat);
  waitText("Hello from Bea", kPatienceMs);
  tap("<btn>chat");
  type("Welcome, says Ann");
  tap("<btn>send");
  tap("<btn>start");
  waitScene(SCENE::Game);

  bool rolled = false;
  const auto play = [&] {
    // tryTap stands on the left so that the button is tried on every pass, even after the first
    // roll.
    rolled = tryTap("<btn>roll") || rolled;
    for (const auto* button : {"<btn>card0", "<btn>ok", "<btn>use", "<btn>get", "<btn>BtnStop", "<btn>BtnHigh"}) {
      tryTap(button);
    }
    // Both pieces must have left square 0, besides Ann having rolled.
    return rolled && inGame().getObjectPlayer(0)->m_curPos != 0 && inGame().getObjectPlayer(1)->m_curPos != 0;
  };
  waitUntil(play, "both to move", kPatienceMs);
  shot("room/two_clients");
  EXPECT_THAT(finishBea(), testing::HasSubstr("Welcome, says Ann"));
}

}  // namespace
}  // namespace quenza
