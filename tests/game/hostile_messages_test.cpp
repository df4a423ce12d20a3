// The messages of a game, cut short, with impossible numbers, or sent when no game runs.
#include <climits>
#include <cstring>

#include "protocol/game/start_records.h"
#include "tests/game/message_stage.h"
#include "tests/support/log_capture.h"

namespace quenza {
namespace {

using Body = std::vector<uint8_t>;

// Makes one message of each listed record type from a value-initialised record, in the order of
// the list.
template <class... Records>
std::vector<Message> blank() {
  return {Records{}...};
}

// Blank records are sound: they name the first seat and the first square.
const std::vector<Message>& boardMessages() {
  // Built at the first call and then shared by the tests, so callers that need more messages copy
  // the list.
  static const auto messages =
      blank<SScGameState, SScTurnChange, SScOrderCardsOffered, SScOrderCardPicked, SScTurnOwner, SScThrowOffer,
            SScDiceResult, SScPieceMove, SScForcedMove, SScGroupMove, SScFreeBuildOffer, SScBuildOffer,
            SScStructureChanged, SScLandChanged, SScIslandOffer, SScPieceNotice, SScTravelOffer, SScTravelResult,
            SScSellOffer, SScSquaresChanged, SScTakeoverOffer, SScSquareTakenOver, SScChanceCardOpened,
            SScHeldCardChanged, SScTaxDue, SScMonopoly, SScOlympicOffer, SScOlympicChanged, SScOlympicRemoved,
            SScPlayMoneyState, SScUserMoneyState, SScAutoPlayChanged, SScDefenceOffer, SScChanceCardUsed,
            SScCardTargetOffer, SScSellOut, SScEarthquake, SScAlienInvasion, SScCityExchange, SScCityTransfer,
            SScBlackout, SScSandstorm, SScEpidemic, SScBuffsChanged, SScFestivals, SScGameNotice, SScDiceItemUsed,
            SScBettingMacau, SScBettingMacauResult, SScCasinoGameStart, SScCasinoGameResult, SScPrizeMoney,
            SScEndThreat, SScGameRemark, SScBokbulbokCardOpen, SScBokbulbokTargetMakeStart, SScBlackHoleOffer,
            SScBlackHoleChanged, SScBankruptcy, GAMEOVERRESULT, SINGLEGAMEOVERRESULT>();
  return messages;
}

// Checks that a refused message leaves no trace. The proof has two halves: the log says the
// message was dropped, and a byte copy of the game state taken before equals one taken after.
class HostileMessages : public MessageStage {
 protected:
  void SetUp() override {
    // A fatal failure in the base only returns from the base's own SetUp. Without this check the
    // lines below would go on with a board that may not exist.
    ASSERT_NO_FATAL_FAILURE(MessageStage::SetUp());
    give(1, kRival, {Land, Villa});
    give(3, kMe, {Land, Villa});
  }

  // Whether the scene said that it dropped the message.
  bool dropped(const Message& message) {
    // Has to exist before the message is handed over, because the lines logged meanwhile are what
    // gets searched.
    const LogCapture log;
    Packet packet = message.packet();
    game().OnReceive(packet);
    return std::ranges::any_of(log.lines, [](const std::string& line) { return line.starts_with("Dropped"); });
  }

  // All that a message can change, as bytes.
  std::string snapshot() {
    std::string bytes;
    // Copies the bytes of the object itself, so anything it refers to by pointer is compared by
    // address and not by content.
    const auto add = [&bytes](const auto& value) { bytes.append(reinterpret_cast<const char*>(&value), sizeof value); };
    add(*global().getRoomInfo());
    add(*global().getEtcRoomInfo());
    add(game().getGameOver());
    // The number of children gives away a popup or layer that was added.
    add(game().getChildren().size());
    for (int seat = 0; seat < kMaxSeats; ++seat) {
      add(player(seat).user);
      add(player(seat).state);
      // A seat without a piece adds nothing, so a piece that appears or vanishes changes the
      // length of the result.
      if (const CObjectPlayer* piece = inGame().getObjectPlayer(seat)) add(piece->m_syncPos);
    }
    for (const CObjectBlock* each : inGame().squares()) {
      add(each->getStructInfo());
      add(each->getState());
    }
    return bytes;
  }

  void expectDroppedWhole(const Message& message) {
    const std::string before = snapshot();
    EXPECT_TRUE(dropped(message)) << "message " << toNumber(message.id()) << " of " << message.body().size();
    // Compared inside EXPECT_TRUE, since EXPECT_EQ would print both byte strings on a failure.
    EXPECT_TRUE(snapshot() == before) << "message " << toNumber(message.id());
  }
};

TEST_F(HostileMessages, AShortOneIsDroppedWhole) {
  auto messages = blank<SScGameStart, SScRoomGameStart, CSC_RESULT_PLAYER_EXP_RANKSCORE, AccountValueNotice>();
  std::ranges::copy(boardMessages(), std::back_inserter(messages));
  messages.push_back(CSC_CHATDATA{.text = "Good luck"});
  for (const Message& whole : messages) {
    const size_t size = whole.body().size();
    // A body of 9 bytes is tried with 0, 4 and 8 of them. The size is unsigned, so an empty body
    // would make size - 1 wrap around.
    for (const size_t length : {size_t{0}, size / 2, size - 1})
      expectDroppedWhole({whole.id(), whole.body().first(length)});
  }
}

TEST_F(HostileMessages, OneThatNamesNoSeatOrSquareIsDroppedWhole) {
  constexpr int kBeyond = 32;
  const stSTRUCT_INFO sound = city(kThird);
  // Seats run from 0 to kMaxSeats - 1, so this owner is the first number that is no seat. The rest
  // of the record is like the sound one.
  const stSTRUCT_INFO ownerless = city(kMaxSeats);
  SScSquaresChanged sale{.serverSeat = kRival};
  // Square 1 belongs to the seller, so its record counts and the bad owner has to stop the sale.
  sale.squares[1] = ownerless;
  SScEpidemic epidemic{.attacker = kMe, .owner = kRival};
  // The sound entry comes before the bad one. A handler that applied squares while still checking
  // them would change square 1 and be caught by the snapshot.
  epidemic.squares[1] = {true, sound};
  epidemic.squares[3] = {true, ownerless};
  SScGameState state{.positions{5, 5, 5}};
  state.squares[3] = ownerless;
  // Besides numbers out of range there is kEmpty, a valid seat number at which nobody sits, and a
  // cash amount at the limit of its type.
  const Message messages[]{
      state,
      SScOrderCardPicked{.serverSeat = kMaxSeats},
      SScPieceMove{.serverSeat = kMe, .square = kBeyond},
      SScPieceMove{.serverSeat = kEmpty, .square = 1},
      SScForcedMove{.serverSeat = kMe, .square = -1},
      SScBuildOffer{kMe, kBeyond},
      SScBuildOffer{kEmpty, 1},
      SScStructureChanged{kMe, -1, sound},
      SScStructureChanged{kMe, 1, ownerless},
      SScLandChanged{kMe, kBeyond, sound},
      SScTravelResult{kMe, -2},
      SScSquareTakenOver{kMe, kRival, kBeyond},
      SScSquareTakenOver{kMaxSeats, kRival, 1},
      SScDefenceOffer{.serverSeat = kMe, .card = ChanceCard::Angel, .square = kBeyond, .toll = 5},
      SScChanceCardOpened{kMe, static_cast<ChanceCard>(kChanceCardCount)},
      SScOlympicChanged{kMe, kBeyond, sound},
      SScCityExchange{kMe, kRival, 1, sound, kBeyond, sound},
      SScFestivals{{1, 3, kBeyond}},
      SScBlackHoleChanged{1, kBeyond},
      SScPlayMoneyState{kMe, 5, kRival, INT64_MAX, 5},
      SScUserMoneyState{.serverSeat = -1, .prizeMoney = 5},
      SScBankruptcy{kEmpty},
      SScEndThreat{kMe, kBeyond},
      sale,
      epidemic,
  };
  // The board is not reopened in between; each message is expected to leave it as it was.
  for (const Message& message : messages) expectDroppedWhole(message);
}

TEST_F(HostileMessages, AStartThatCannotBePlayedIsDroppedWhole) {
  using Spoiler = void (*)(RoomSnapshot&);
  // Each function spoils one value of an otherwise playable start, so a refusal can be traced to
  // that value.
  const Spoiler spoilers[]{
      [](RoomSnapshot& start) { start.room.mapKind = 99; },
      [](RoomSnapshot& start) { start.room.mapKind = -1; },
      [](RoomSnapshot& start) { start.room.stake = 99; },
      [](RoomSnapshot& start) { start.seats[kMe].cash = INT64_MIN; },
  };
  for (const Spoiler spoil : spoilers) {
    // Built anew in each round, or the damage of earlier spoilers would add up.
    RoomSnapshot start{.room{.masterUid = myUser().uid}};
    start.users[kMe] = myUser();
    spoil(start);
    // The same room is sent in both kinds of start record, and both must refuse it.
    expectDroppedWhole(SScGameStart{start});
    expectDroppedWhole(SScRoomGameStart{start});
  }
}

// The counterpart of the tests above: a bad value in a place that the message does not use must
// not cost its sound part.
TEST_F(HostileMessages, WhatIsNeverAppliedMayHoldAnything) {
  // The last slot of the square array in a message, which has more slots than the board has
  // squares.
  constexpr int kOffTheBoard = kWireSquareCount - 1;
  const stSTRUCT_INFO ownerless = city(kMaxSeats);
  SScSquaresChanged sale{.serverSeat = kRival};
  sale.squares[1] = city(kRival);
  sale.squares[3] = sale.squares[kOffTheBoard] = ownerless;  // 3 is mine
  EXPECT_FALSE(dropped(sale));
  // SetUp gave the rival land and a villa on square 1, and the sale's record has land alone. The
  // missing villa shows that the sale was carried out and not just left unreported.
  EXPECT_FALSE(IsStructBuild(record(1), Villa));

  SScEpidemic epidemic{.attacker = kMe, .owner = kRival};
  epidemic.squares[5] = epidemic.squares[kOffTheBoard] = {true, ownerless};  // 5 is free
  EXPECT_FALSE(dropped(epidemic));

  SScGameState state;
  state.squares[kOffTheBoard] = ownerless;
  EXPECT_FALSE(dropped(state));

  // A payee of -1 means that nobody is paid, so the huge payee cash is never applied.
  EXPECT_FALSE(dropped(SScPlayMoneyState{.payer = kMe, .payee = -1, .payeeCash = INT64_MAX}));
  EXPECT_FALSE(
      dropped(SScDefenceOffer{.serverSeat = kMe, .square = 1, .question = DefenceQuestion::Attack, .toll = INT64_MAX}));

  // Without a master, a start that is read leads out of the room and not to another scene.
  SScGameStart start;
  // Nobody sits in this seat, so its impossible cash does not matter.
  start.seats[kEmpty].cash = INT64_MIN;
  EXPECT_FALSE(dropped(start));
}

// Puts wild numbers at every offset near the start of each record, for my seat and for a rival's.
TEST_F(HostileMessages, NoNumberCrashesTheBoardOrIsHalfApplied) {
  // The limit applies to the end of the written number: in a long record the last offset tried is
  // 48, which covers bytes 48 to 51.
  constexpr size_t kSweptBytes = 52;
  const LogCapture quiet;
  for (const Message& whole : boardMessages()) {
    // The offset moves by single bytes, so the number also lands across two neighbouring fields.
    // With the addition on the left, a body shorter than four bytes gets no round at all, where a
    // subtraction would wrap around.
    for (size_t offset = 0; offset + sizeof(int32_t) <= std::min(whole.body().size(), kSweptBytes); ++offset) {
      for (const int32_t wild : {-2, kMaxSeats, kWireSquareCount, INT_MAX, INT_MIN}) {
        Body body(whole.body().begin(), whole.body().end());
        // Shares the wild values between two seats: kMaxSeats and INT_MAX leave a remainder of 1
        // and go to my seat, while -2 and INT_MIN go to the rival's. At offset 0 the next line
        // overwrites this choice.
        body[0] = wild % 3 == 1 ? kMe : kRival;
        std::memcpy(&body[offset], &wild, sizeof wild);
        const std::string before = snapshot();
        // A message that is accepted may change the board as it likes; the promise of no change
        // holds for dropped ones only.
        if (!dropped({whole.id(), body})) continue;
        ASSERT_TRUE(snapshot() == before) << "message " << toNumber(whole.id()) << ": " << wild << " at " << offset;
      }
      // Lets a frame pass with whatever the accepted messages have set up, as a crash may come
      // only when the board is next updated.
      step();
    }
    // Gives delayed actions time to run before the board they refer to is replaced.
    sleep(4000);
    // Popups, the end of the game and the altered board would otherwise carry over into the sweep
    // of the next record.
    game().removeLayers({GameLayer::Decision, GameLayer::Notice, GameLayer::PlayOrder, GameLayer::BonusGame});
    game().setGameOver(false);
    openBoard();
  }
}

TEST_F(HostileMessages, NoneActsWithoutAGame) {
  game().EndScene();
  step(2);
  // The rest of the test means something only once the board is really gone, so it stops here
  // otherwise.
  ASSERT_EQ(inGame().getObjectBoard(), nullptr);
  const std::string before = snapshot();
  std::vector<Message> messages = boardMessages();
  for (const MessageId id : {MessageId::RoomLeft, MessageId::TutorialFinished, MessageId::GameRefreshed}) {
    // These messages are sent with an empty body.
    messages.emplace_back(id, Body{});
  }
  for (const Message& message : messages) {
    // The result is ignored on purpose: without a game a message may be reported or passed over in
    // silence, as long as the state stays the same.
    dropped(message);
    step();
    // Stops at the first message that changes something, because later comparisons with the same
    // snapshot would fail too.
    ASSERT_TRUE(snapshot() == before) << "message " << toNumber(message.id());
  }
}

}  // namespace
}  // namespace quenza
