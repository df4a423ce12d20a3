/*
 * Tests how commands are queued, delayed and delivered, using an actor that writes down the words
 * it receives. Scribe::write defers itself with its own arguments, and on delivery it runs again
 * and appends its word. The text therefore shows what arrived and in which order.
 */
#include "board/messenger.h"

#include "board/in_game_data.h"
#include "game/scene_game.h"
#include "tests/support/state_fixture.h"

namespace quenza {
namespace {

class Scribe : public CStateMachine {
 public:
  QZ_NODE(Scribe)

  void write(int delay, CStateMachine* sender, Command id, std::string_view word) {
    // True means the command was queued or dropped. Otherwise it acts now, as it does on delivery
    // or without a delay.
    if (defer(id, &Scribe::write, delay, sender, id, word)) return;
    text += word;
    lastSender = sender;
    // The hook is emptied before it runs, so an action that writes again does not trigger itself
    // on the next delivery.
    if (auto action = std::exchange(afterWriting, nullptr)) action();
  }
  // Has the signature of write, so that OnMessage must tell the two methods apart.
  void whisper(int delay, CStateMachine* sender, Command id, std::string_view word) {
    defer(id, &Scribe::whisper, delay, sender, id, word);
  }
  void OnMessage(defaulTel* message) override {
    if (!intercepts) return CStateMachine::OnMessage(message);
    if (const auto* arguments = message->argumentsOf(&Scribe::write)) text += "[" + std::get<1>(*arguments) + "]";
  }
  // Makes even a command without delay go through the queue and so reach OnMessage.
  bool defersEveryCommand() const override { return intercepts; }

  std::string text;
  CStateMachine* lastSender = nullptr;
  std::function<void()> afterWriting;
  bool intercepts = false;
};

class MessengerTest : public StateFixture {
 protected:
  MessengerTest() { add(&messenger); }
  ~MessengerTest() override {
    CMessenger::purgeSharedClass();
    CInGameData::purgeSharedClass();
  }

  void write(int delay, std::string_view word, Command id = Command::BlockIdle) {
    scribe->write(delay, nullptr, id, word);
  }

  CMessenger& messenger = *CMessenger::sharedClass();
  RefPtr<Scribe> scribe = Scribe::node();
};

TEST_F(MessengerTest, DeliversAfterTheDelayInTheOrderOfQueueing) {
  // The numbers fit a frame of 20 milliseconds: after two frames 39 has passed, but 40 is only
  // just reached and has to wait.
  const struct {
    const char* rule;
    std::vector<int> delays;  // of "a", "b" and "c"
    int frames;
    const char* expected;
  } cases[] = {
      {"no delay acts at once", {0, -5, 1}, 0, "ab"},
      {"the due time must have passed", {39, 40, 41}, 2, "a"},
      {"within a tick the queue's order holds", {15, 10, 5}, 1, "abc"},
      {"across ticks the time does", {50, 30, 10}, 3, "cba"},
  };
  for (const auto& c : cases) {
    messenger.clear();
    scribe->text.clear();
    for (size_t i = 0; i < c.delays.size(); ++i) write(c.delays[i], std::string(1, "abc"[i]));
    step(c.frames);
    EXPECT_EQ(scribe->text, c.expected) << c.rule;
  }
}

TEST_F(MessengerTest, AHandlersOwnCommandWaitsAndItsClearEndsTheTick) {
  scribe->afterWriting = [this] { write(1, "b"); };
  write(1, "a");
  step();
  EXPECT_EQ(scribe->text, "a");

  // Here "b" is delivered first, and its hook clears the queue before "c" has its turn.
  scribe->afterWriting = [this] { messenger.clear(); };
  write(1, "c");
  step(3);
  EXPECT_EQ(scribe->text, "ab");
}

TEST_F(MessengerTest, APauseKeepsTheDelayThatWasLeft) {
  // At the pause 300 of the 400 are left, while "b" counts its 100 from the resume. After a
  // further 300 "a" is exactly due, so it takes one more step.
  write(400, "a");
  sleep(100);
  messenger.pause();
  write(100, "b");
  sleep(10'000);
  EXPECT_EQ(scribe->text, "");
  messenger.resume();
  sleep(300);
  EXPECT_EQ(scribe->text, "b");
  step();
  EXPECT_EQ(scribe->text, "ba");
}

TEST_F(MessengerTest, AnUnseenGameQueuesOnlyWhatOutlivesAResynchronisation) {
  const RefPtr<CSceneGame> game = add(CSceneGame::node());
  game->setInVisibleProcess(true);
  write(0, "a");
  // A "-" marks a command that must be dropped, so it may not turn up in the text.
  write(1, "-", Command::BoardPopStructAsk);
  write(1, "-", Command::BlockEasyRecom);
  write(1, "b", Command::PlayerBankrupt);
  write(1, "c", Command::ResultPopGameoverDefenceRp);
  write(1, "-", Command::NetDoneThrow);
  game->setInVisibleProcess(false);
  step(2);
  EXPECT_EQ(scribe->text, "abc");
  game->removeFromParent();
}

TEST_F(MessengerTest, AMessageOwnsItsTextAndSurvivesItsActors) {
  std::string word = "longer than a string keeps inline";
  scribe->write(100, Scribe::node(), Command::BlockIdle, word);
  Scribe::node()->write(100, scribe, Command::BlockIdle, "to nobody");
  // Changes the caller's text while the message waits; a message that merely pointed to it would
  // deliver the "#" signs.
  word.assign(word.size(), '#');
  sleep(120);
  EXPECT_EQ(scribe->text, "longer than a string keeps inline");
  EXPECT_EQ(scribe->lastSender, nullptr);
}

TEST_F(MessengerTest, AnActorCanReadItsCommandsInsteadOfPlayingThem) {
  scribe->intercepts = true;
  write(0, "a");
  scribe->whisper(0, nullptr, Command::BlockIdle, "another command of the same signature");
  EXPECT_EQ(scribe->text, "");
  step();
  EXPECT_EQ(scribe->text, "[a]");
}

}  // namespace
}  // namespace quenza
