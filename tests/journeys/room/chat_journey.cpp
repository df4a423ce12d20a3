// Chat in the room and on the board: masking, quick phrases, muting and reports.
#include "engine/key_value_store.h"
#include "tests/journeys/room/room_journey.h"

namespace quenza {
namespace {

// Bob is a second client in the room. His lines go through the server like anyone's, so masking,
// muting and the log are tested on real messages.
class Chat : public RoomJourney {
 protected:
  void meetBob() {
    enterRoom();
    seatBob();
    waitText("Bob");
  }

  void bobSays(std::string text) { bob->send(CCS_CHATDATA{.kind = ChatKind::Line, .text = std::move(text)}); }
};

TEST_F(Chat, LinesAreMaskedAndCanBeMuted) {
  meetBob();
  bobSays("Hi there, shall we?");
  tap("<btn>chat");
  // The line break sends the text. The forbidden word is found in capitals too and loses all five
  // letters to stars.
  type("You IDIOT, Bob\n");
  waitText("] You *****, Bob");
  EXPECT_TRUE(shows("[Bob] Hi there"));
  settleAndShoot("chat");
  tap("<btn>autokey");
  tap("<btn>send");
  waitText(tr("s2183"));
  settleAndShoot("bubbles");

  // A line that arrives while the player is in another scene must be in the log on return.
  tap("<btn>idchange");
  waitScene(SCENE::Inventory);
  bobSays("Are you there?");
  sleep(kSettleMs);
  back();
  waitScene(SCENE::Room);
  tap("<btn>chat");
  waitText("[Bob] Are you there?");
  tap("<btn>cancle");

  tap("<btn>chatreject");
  bobSays("Unheard");
  // Gives the line time to arrive while chat is still muted. Afterwards the older lines are back,
  // but the muted one is not delivered late.
  sleep(kSettleMs);
  tap("<btn>disable_chat");
  tap("<btn>yesBtn");
  waitText("[Bob] Hi there");
  EXPECT_FALSE(shows("Unheard"));
}

TEST_F(Chat, OwnPhrasesAreCheckedStoredAndDeleted) {
  // Opens the file anew on each call, so it sees what was written to disk and not what the running
  // client remembers.
  const auto stored = [this] { return KeyValueStore(home.path() + "preferences.json").getString("UserMacroChat_1"); };
  enterRoom();
  tap("<btn>chat");
  tap("<btn>add_macro");
  tap("<btn>field2");
  type("idiot");
  tap("<btn>ok");
  waitText(tr("s1974"));
  tap("<btn>okBtn");
  tap("<btn>field2");
  type("Roll on!");
  settleAndShoot("phrases");
  tap("<btn>ok");
  EXPECT_EQ(stored(), "Roll on!");
  tap("<btn>complete");
  tap("<btn>Qautokey");
  EXPECT_EQ(textOf("<text>chat"), "Roll on!");

  tap("<btn>Qcahtadd");
  tap("<btn>close2");
  tap("<btn>yesBtn");
  EXPECT_EQ(stored(), "");

  // Here the phrase is stored by complete alone, without ok.
  tap("<btn>field2");
  type("Well done!");
  tap("<btn>complete");
  EXPECT_EQ(stored(), "Well done!");
}

TEST_F(Chat, APhraseOfAnEarlierRunIsOffered) {
  KeyValueStore earlierRun(home.path() + "preferences.json");
  earlierRun.setString("UserMacroChat_1", "Roll on!");
  // The phrase must be on disk before the client enters the room and looks for it.
  earlierRun.flush();
  enterRoom();
  tap("<btn>chat");
  tap("<btn>Qautokey");
  EXPECT_EQ(textOf("<text>chat"), "Roll on!");
}

TEST_F(Chat, ReportQuotesTheLogAndHoldsBackTheNextForThirtySeconds) {
  meetBob();
  tap("<btn>chat");
  // Nobody has said anything yet, so there is nothing to quote and only a notice appears.
  tap("<btn>112");
  waitText(tr("s2257"));
  tap("<btn>okBtn");
  bobSays("Buy gold");
  waitText("[Bob] Buy gold");
  tap("<btn>112");
  tap("<btn>112slot");
  settleAndShoot("report");
  tap("<btn>112slot");
  tap("<btn>yesBtn");
  waitText(tr("s2175"));
  const auto request = server().lastRequest<CCS_CHAT_REPORT>();
  EXPECT_EQ(+request->report.reason, 6);
  // The log joins the speaker and the line with brackets and colons, without the player's own
  // lines.
  EXPECT_EQ(request->log, "Bob:[Buy gold[:");
  tap("<btn>okBtn");

  // After 27 seconds the next report is still refused; 4 more take it past thirty.
  sleep(27'000);
  tap("<btn>112");
  waitText(tr("s2263"));
  tap("<btn>okBtn");
  sleep(4000);
  tap("<btn>112");
  waitFor("<btn>112slot");
}

TEST_F(Chat, TheBoardHasItsOwnPhrasesAndNoReports) {
  startGame();
  tap("<btn>chatting");
  tap("<btn>autokey");
  EXPECT_FALSE(enabled("<btn>112"));
  settleAndShoot("board_chat");
  tap("<btn>send");
  waitText(tr("s2299"));
}

}  // namespace
}  // namespace quenza
