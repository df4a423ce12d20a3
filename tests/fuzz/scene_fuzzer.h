// Hands damaged messages of every id that any screen reads to the whole running game. Each starts from the last
// genuine message of its id, or else from zeros, which most records take for sound.
//
// The game can start only once in a process, so inputs build on each other: to repeat a finding, repeat the run with
// its -seed.
#pragma once

#include <set>

#include "shell/scene_manager.h"
#include "state/global.h"
#include "tests/fuzz/damage.h"
#include "tests/support/match_journey.h"

namespace quenza {

// A screen that is never shown, and so only hears the messages.
class Eavesdropper : public cSceneBase {
 public:
  static constexpr SCENE kId{99};
  QZ_SCREEN(Eavesdropper, kId)

  void OnReceive(Packet& packet) override {
    if (listening) heard.emplace_back(packet.plainBytes());
  }

  static inline bool listening = true;
  static inline std::vector<Message> heard;
};

class SceneFuzzer : public MatchJourney {
 public:
  void start() {
    setLogSink([](LogLevel, std::string_view) {});
    options.checkJni = false;
    launch();
    shellHooks().sceneFactories[Eavesdropper::kId] = Eavesdropper::scene;
    logIn();
    arrive();
    Eavesdropper::listening = false;
    for (const Message& message : Eavesdropper::heard) genuine_.insert_or_assign(message.id(), message);
    learnIds();
    place_ = currentSceneId();
  }

  void feed(FuzzedDataProvider input) {
    const MessageId id = ids_[input.ConsumeIntegralInRange<size_t>(0, ids_.size() - 1)];
    // Else few messages would find the game still in the place under test.
    if (leadAway_.contains({place_, id}) && inputs_ < kInputsPerVisit - kLastInputs) return;

    const bool wasInPlace = isInPlace();
    receive(damagedMessage(id, input));
    if (++inputs_ % kInputsPerFrame == 0) step();
    if (wasInPlace && !isInPlace()) {
      leadAway_.emplace(place_, id);
      inputs_ = std::max(inputs_, kInputsPerVisit - kLastInputs);
    }
    if (inputs_ >= kInputsPerVisit) visitAgain();
  }

 protected:
  // From the hub to the place under test.
  virtual void arrive() = 0;
  // Back to it from wherever the messages have led, without the server's help.
  virtual void comeBack() = 0;
  virtual bool isInPlace() { return currentSceneId() == place_; }

  static void receive(const Message& message) {
    Packet packet = message.packet();
    sceneManager().RecvPacketProcess(packet);
  }

  void show(SCENE id) {
    changeScene(id);
    sleep(kSceneChangeMs);
  }

  void rememberSeats() {
    room_ = *global().getRoomInfo();
    for (int seat = 0; seat < kMaxSeats; ++seat) players_[seat] = *global().GetPlayerInfo(seat);
  }

  void restoreSeats() {
    *global().getRoomInfo() = room_;
    global().setMyPosPNum(players_[kMySeat].serverSeat);
    for (int seat = 0; seat < kMaxSeats; ++seat) *global().GetPlayerInfo(seat) = players_[seat];
  }

 private:
  static constexpr int kInputsPerFrame = 4;
  static constexpr int kInputsPerVisit = 300;
  static constexpr int kLastInputs = 30;
  static constexpr int kAftermathMs = 1500;  // for what the messages have put off
  static constexpr int kSceneChangeMs = 500;
  static constexpr int16_t kIdLimit = 10'000;
  static constexpr size_t kBodySize = 16'384;  // more than any record of a fixed size

  Message damagedMessage(MessageId id, FuzzedDataProvider& input) const {
    std::vector<uint8_t> body(kBodySize);
    if (const auto known = genuine_.find(id); known != genuine_.end() && input.ConsumeBool())
      body.insert(body.begin(), known->second.body().begin(), known->second.body().end());
    damage(body, input);
    return {id, body};
  }

  void visitAgain() {
    sleep(kAftermathMs);
    comeBack();
    place_ = currentSceneId();
    inputs_ = 0;
  }

  // Whoever tries to read a message without any bytes logs that it was dropped.
  void learnIds() {
    bool dropped = false;
    const LogSink quiet = setLogSink([&](LogLevel, std::string_view line) { dropped |= line.starts_with("Dropped"); });
    for (int16_t number = 1; number < kIdLimit; ++number) {
      Packet empty(MessageId{number}, {});
      sceneManager().RecvPacketProcess(empty);
      if (std::exchange(dropped, false)) ids_.push_back(empty.id());
    }
    setLogSink(quiet);
  }

  void TestBody() override {}
  [[noreturn]] void fail(const std::string& message) override { throw host::DriverError(message + '\n' + dump()); }

  std::vector<MessageId> ids_;
  SCENE place_ = SCENE::None;
  std::set<std::pair<SCENE, MessageId>> leadAway_;
  std::map<MessageId, Message> genuine_;
  int inputs_ = 0;  // of this visit
  ROOMINFO room_{};
  std::array<cPlayer, kMaxSeats> players_;
};

}  // namespace quenza

// The game starts before libFuzzer sets its signal handlers, which then pass the VM's own faults on to it.
#define QZ_SCENE_FUZZER(Class)                                                        \
  static std::optional<Class> fuzzer;                                                 \
  extern "C" int LLVMFuzzerInitialize(int*, char***) {                                \
    fuzzer.emplace().start();                                                         \
    std::atexit([] { fuzzer.reset(); });                                              \
    return 0;                                                                         \
  }                                                                                   \
  extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) { \
    fuzzer->feed({data, size});                                                       \
    return 0;                                                                         \
  }
