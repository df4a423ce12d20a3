// Client and server share these structs and would agree on a mistake, so the offsets are spelled out here.
#include <gtest/gtest.h>
#include <cstddef>

#include "protocol/game/card_records.h"
#include "protocol/game/money_records.h"
#include "protocol/game/result_records.h"
#include "protocol/game/side_game_records.h"
#include "protocol/game/start_records.h"
#include "protocol/game/turn_records.h"
#include "protocol/message.h"

namespace quenza {
namespace {

// Gives the three values of one table row: the field's name as text, the offset that the compiler
// chose and the offset expected. It has to be a macro because offsetof takes the names of a type
// and a member, which no function can be passed.
#define FIELD(record, field, offset) \
  { #record "::" #field, offsetof(record, field), offset }

// Inserting, widening or reordering a field moves those behind it, so a few fields spread over a
// record are enough to notice a change further up. A new field needs its offset counted by hand;
// copying the compiler's answer would prove nothing.
TEST(GameRecords, KeepTheirFieldsAtTheWireOffsets) {
  const std::tuple<const char*, size_t, size_t> fields[] = {FIELD(SScGameState, laps, 20),
                                                            FIELD(SScGameState, turnServerSeat, 1428),
                                                            FIELD(SScThrowOffer, afterDouble, 5),
                                                            FIELD(SScThrowOffer, luckySkillId, 10),
                                                            FIELD(SScDiceResult, kind, 20),
                                                            FIELD(SScDiceResult, leftIslandByCard, 27),
                                                            FIELD(SScSellOffer, loanPrice, 12),
                                                            FIELD(SScSellOffer, loansLeft, 24),
                                                            FIELD(SScUserMoneyState, cash, 12),
                                                            FIELD(SScUserMoneyState, kind, 37),
                                                            FIELD(SScUserMoneyState, prizeMoney, 46),
                                                            FIELD(SScDefenceOffer, square, 12),
                                                            FIELD(SScDefenceOffer, toll, 17),
                                                            FIELD(SScChanceCardUsed, attack, 16),
                                                            FIELD(SScCardTargetOffer, serverSeat, 4),
                                                            FIELD(SScCityExchange, secondSquare, 47),
                                                            FIELD(SScBlackHoleChanged, blackHole, 4),
                                                            FIELD(SScBettingMacauResult, betKey, 11),
                                                            FIELD(SScBettingMacauResult, stopped, 19),
                                                            FIELD(GAMEOVERUSERINFO, rank, 74),
                                                            FIELD(GAMEOVERUSERINFO, cardItemId, 88),
                                                            FIELD(GAMEOVERUSERINFO, skinItemId, 268),
                                                            FIELD(GAMEOVERUSERINFO, streaks, 288),
                                                            FIELD(GAMEOVERUSERINFO, totalAssets, 358),
                                                            FIELD(GAMEOVERUSERINFO, mvpBonus, 406),
                                                            FIELD(GAMEOVERUSERINFO, scoreChange, 422),
                                                            FIELD(GAMEOVERUSERINFO, luckySkillId, 462),
                                                            FIELD(GAMEOVERUSERINFO, showsLosingStreak, 563),
                                                            FIELD(GAMEOVERRESULT, endKind, 2288),
                                                            FIELD(SINGLEGAMEOVERRESULT, endKind, 9),
                                                            FIELD(SINGLEGAMEOVERRESULT, money, 21),
                                                            FIELD(SINGLEGAMEOVERRESULT, result, 37),
                                                            FIELD(SINGLEGAMEOVERRESULT, bonusTotal, 49),
                                                            FIELD(CSC_RESULT_PLAYER_EXP_RANKSCORE, experience, 12),
                                                            FIELD(CSC_RESULT_PLAYER_EXP_RANKSCORE, levelUpMoney, 20)};
  // EXPECT goes on after a mismatch, so one run names each field that moved. The first wrong
  // offset within a record is the place to look, since those after it usually shift by the same
  // amount.
  for (const auto& [name, actual, expected] : fields) EXPECT_EQ(actual, expected) << name;
}

TEST(GameRecords, AMoneyMovementIsTheseBytes) {
  // The values differ from one another where they can, so two swapped fields would show. 0x0102
  // has two different bytes and so reveals the byte order as well.
  const Message message = SScPlayMoneyState{1, 0x0102, kBankSeat, 3, 4, MoneyMoveKind::Tax, 0.5f, 5, 2};
  // Copied into a vector so that the comparison covers the length too and a failure prints both
  // sides.
  const std::vector<uint8_t> body(message.body().begin(), message.body().end());
  // The id is compared as a plain number because renumbering the enum would change the wire
  // without changing any name.
  EXPECT_EQ(toNumber(message.id()), 4622);
  // Numbers go low byte first: 0x0102 starts with 2, 1 and fills the eight bytes from offset 4,
  // without padding to align it. The bank's seat is -1, hence four times 255. Tax travels as a 3
  // in four bytes, and 0.5f is 0x3f000000, so its 0x3f comes last. The whole record takes 48
  // bytes.
  EXPECT_EQ(body,
            (std::vector<uint8_t>{1, 0, 0, 0, 2, 1, 0, 0, 0, 0, 0, 0, 255, 255, 255, 255,  3, 0, 0, 0, 0, 0, 0, 0,
                                  4, 0, 0, 0, 0, 0, 0, 0, 3, 0, 0, 0, 0,   0,   0,   0x3f, 5, 0, 0, 0, 2, 0, 0, 0}));
}

}  // namespace

}  // namespace quenza
