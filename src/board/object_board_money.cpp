// Money on the move, and the piles that show how rich each player is.
#include <algorithm>
#include <span>

#include "board/board_context.h"
#include "board/board_sprites.h"
#include "board/in_game_data.h"
#include "board/object_block.h"
#include "protocol/game/money_records.h"
#include "rules/board_records.h"
#include "rules/map_kinds.h"
#include "state/global.h"
#include "state/sprite_files.h"
#include "ui/sprite_actions.h"
#include "widgets/img_number.h"
#include "widgets/popup_x.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

using namespace board_context;

// The shares of the starting money at which the classes above 0 begin.
constexpr std::array kClassShares{0.05f, 0.1f, 0.2f, 0.3f, 0.4f, 0.5f};
// Flying notes use the first four shares, which makes classes 0 to 4; the small piles use all six,
// for classes 0 to 6.
constexpr size_t kTopFlightClass = 4;

// Where each family begins in the notes' file.
constexpr int kDepartures = 28;
// With four seats the departures fill five sizes times five places, the bank being the fifth, so
// this family starts at 28 + 25.
constexpr int kArrivals = 53;
constexpr int kArrivalsInPot = 228;
constexpr int kDeparturesFromPot = 233;
constexpr int kBankPlace = kMaxSeats;  // after the corners
constexpr std::array kMediumPileByCorner{219, 222, 221, 220};
// Corner 1 has its medium pile at scene 222 and its large one at 226.
constexpr int kLargeAfterMedium = 4;

constexpr int kMediumPileStakes = 2;
constexpr int kLargePileStakes = 4;
constexpr float kPileFadeSeconds = 0.5f;
constexpr Color3 kPileFlash{64, 255, 255};
constexpr float kPileFlashSeconds = 0.1f;

constexpr int kNotesDepth = 901;
constexpr float kNotesSpeed = 1.2f;
// The landing is timed this long before the end of the arrival animation, measured at normal
// speed.
constexpr float kLandingLeadSeconds = 0.5f;
constexpr int kAmountDelayMs = 500;
constexpr int kGainLabelDelayMs = 2000;

constexpr int kLabelId = 1;
constexpr int kLabelSteps = 15;
constexpr float kLabelStepSeconds = 0.05f;
constexpr float kLabelBlinkSeconds = 0.02f;
constexpr float kLabelShownSeconds = 1.5f;
constexpr float kLabelLifeSeconds = 3;

constexpr int kAmountTag = 902;
constexpr Rect kAmountBox{490, 202.5f, 300, 300};
constexpr float kAmountCountSeconds = 0.13f;
constexpr float kAmountLifeSeconds = 1.5f;

bool isCorner(int corner) { return corner >= 0 && corner < kMaxSeats; }

// Counts how many shares of the starting money the amount reaches. With 1000 to start, 250 reaches
// 5, 10 and 20 percent: class 3, or with four shares reversed, class 1. Reversed classes run from
// 0 for the largest sums.
int classOf(int64_t amount, std::span<const float> shares, bool reversed) {
  const auto stake = static_cast<float>(startingMoney());
  const auto reached =
      std::ranges::count_if(shares, [&](float share) { return static_cast<float>(amount) >= stake * share; });
  return static_cast<int>(reversed ? std::ssize(shares) - reached : reached);
}

// Each size has one scene per corner and then one for the bank. With four seats, size 1 departing
// from corner 2 is 28 + 5 + 2 = 35, and from the bank 37.
int flightScene(int first, int size, int corner) {
  return first + (kBankPlace + 1) * size + (isCorner(corner) ? corner : kBankPlace);
}

// Someone at no corner counts as corner 0 here, unlike in flightScene, where the bank has a place
// of its own.
int potScene(int first, int size, int corner) { return first + size + (isCorner(corner) ? corner : 0); }

// The pot exists on the space map alone: taxes fly into it and gains come out of it. Elsewhere,
// and for other kinds of movement, the flight is plain.
FlightStyle styleOf(MoneyMoveKind kind) {
  if (global().getRoomInfo()->mapKind != kSpaceMap) return FlightStyle::Plain;
  if (kind == MoneyMoveKind::Tax) return FlightStyle::IntoPot;
  return kind == MoneyMoveKind::Gain ? FlightStyle::OutOfPot : FlightStyle::Plain;
}

CCVxSpriteACT* launchNotes(Node& board, int multiScene) {
  auto* notes = playOnce(kNotesFile, multiScene, kTableOffset);
  if (!notes) return nullptr;
  notes->m_fSpeed = kNotesSpeed;
  board.addChild(notes, kNotesDepth);
  return notes;
}

// The fade of zero length makes the label invisible at once, so it can appear as a blink. The
// whole sequence takes 1.55 seconds and ends well within the label's life of 3.
Action* labelBlink() {
  return act::sequence(CCVxRecurseFadeTo::actionWithDuration(0, 0), act::delay(kLabelBlinkSeconds / 2),
                       CCVxRecurseFadeTo::actionWithDuration(kLabelBlinkSeconds, kOpaque),
                       act::delay(kLabelShownSeconds), CCVxRecurseFadeTo::actionWithDuration(kLabelBlinkSeconds, 0));
}

}  // namespace

int CObjectBoard::GetEffectFlyMoneySprClass5(int64_t amount, bool reversed) {
  return classOf(amount, std::span(kClassShares).first(kTopFlightClass), reversed);
}

int CObjectBoard::GetEffectFlyMoneySprClass7(int64_t amount, bool reversed) {
  return classOf(amount, kClassShares, reversed);
}

void CObjectBoard::BOARD_PLAY_MONEY(int delay, CStateMachine* sender, const SScPlayMoneyState& movement) {
  if (defer(Command::BoardPlayMoney, &CObjectBoard::BOARD_PLAY_MONEY, delay, sender, movement)) return;
  if (movement.kind == MoneyMoveKind::Silent) return;
  const FlightStyle style = styleOf(movement.kind);
  if (style == FlightStyle::OutOfPot) {
    // Payment out of the pot removes the effect on the start square even when the amount is 0,
    // which is why this comes before the amount is tested.
    const CObjectBlock* start = inGame().getObjectBlock(inGame().getMapData()->startSquare);
    if (start) removeChildByTag(start->getEffectTagBase());
  }
  if (movement.amount == 0) return;
  // The record names the players by server number; the rest of this code works with seats.
  const int payer = global().GetPNum_ByServPN(movement.payer);
  const int payee = global().GetPNum_ByServPN(movement.payee);
  // This fills flight_, and the next call plays what it finds there, so the two must stay in this
  // order.
  AddMoneyEffect(payer, payee, movement.amount, style);
  BOARD_FLYING_MONEY(0, this, payer, payee, style);
}

void CObjectBoard::AddMoneyEffect(int payer, int payee, int64_t amount, FlightStyle style) {
  if (amount != 0) setEffectFlyMoney(payer, payee, amount, style);
}

void CObjectBoard::setEffectFlyMoney(int payer, int payee, int64_t amount, FlightStyle style) {
  // Reversed, so the largest sums take size 0, the first block of scenes in each family.
  const int size = GetEffectFlyMoneySprClass5(amount, true);
  const int from = GetGamePositionByPNum(payer);
  const int to = GetGamePositionByPNum(payee);
  // There is a single flight record: a second movement prepared before the first is played would
  // replace it.
  flight_ = {.payer = payer, .payee = payee, .amount = amount};
  flight_.departureScene =
      style == FlightStyle::OutOfPot ? potScene(kDeparturesFromPot, size, from) : flightScene(kDepartures, size, from);
  flight_.arrivalScene =
      style == FlightStyle::IntoPot ? potScene(kArrivalsInPot, size, to) : flightScene(kArrivals, size, to);
}

// Starts the notes and the labels of the prepared flight, and returns the seconds until the notes
// land. The payer's label comes at once, the total after 0.5 seconds and the payee's label after
// 2.
float CObjectBoard::EffectFlyMoney() {
  const int64_t amount = flight_.amount;
  launchNotes(*this, flight_.departureScene);
  arrivingNotes_ = launchNotes(*this, flight_.arrivalScene);
  BOARD_CHANGE_MONEY_HUD_EFFECT(0, this, false, GetGamePositionByPNum(flight_.payer), amount, getPayerPreviousCash());
  BOARD_CHANGE_MONEY_HUD_EFFECT(kGainLabelDelayMs, this, true, GetGamePositionByPNum(flight_.payee), amount,
                                getPayeePreviousCash());
  BOARD_FLYMONEY_AMOUNT(kAmountDelayMs, this, amount);
  const float length = arrivingNotes_ ? arrivingNotes_->aniGetLength() : 0;
  // The length is divided by the speed at which the notes play: 2.9 gives (2.9 - 0.5) / 1.2 = 2
  // seconds. Short or missing notes give 0, not a negative delay.
  return std::max(length - kLandingLeadSeconds, 0.0f) / kNotesSpeed;
}

// The arriving notes count as flying for as long as they are attached to a parent.
bool CObjectBoard::isMoneyFlying() const { return arrivingNotes_ && arrivingNotes_->getParent(); }

void CObjectBoard::BOARD_FLYING_MONEY(int delay, CStateMachine* sender, int payer, int payee, FlightStyle style) {
  if (defer(Command::BoardFlyingMoney, &CObjectBoard::BOARD_FLYING_MONEY, delay, sender, payer, payee, style)) return;
  const float landing = EffectFlyMoney();
  setNowMoneySpr(payer);
  // Has to come before the flash below, since it may be what creates the payee's small pile.
  setNowMoneySpr(payee);
  // The bank has no seat and no pile, so payments to it end without a flash.
  if (!isOccupied(payee) || !seats_[payee].smallPile) return;
  seats_[payee].smallPile->runAction(act::sequence(act::delay(landing), act::tintTo(kPileFlashSeconds, kPileFlash),
                                                   act::tintTo(kPileFlashSeconds, kNoTint)));
}

void CObjectBoard::BOARD_CHANGE_MONEY_HUD_EFFECT(int delay, CStateMachine* sender, bool gain, int corner,
                                                 int64_t amount, int64_t money) {
  if (defer(Command::BoardChangeMoneyHudEffect, &CObjectBoard::BOARD_CHANGE_MONEY_HUD_EFFECT, delay, sender, gain,
            corner, amount, money)) {
    return;
  }
  // No label appears for a payment that takes exactly all the payer had, nor for the bank, which
  // has no corner.
  if (amount == 0 || (!gain && amount == money) || !isCorner(corner)) return;
  const std::string layout = formatText(gain ? "MoneyUI_In%d" : "MoneyUI_Out%d", corner);
  CCVxPopupX* label = overlay(kMoneyLabelFile, layout);
  if (!label) return;
  if (auto* number = label->control<cImgNumber>("<_imgNum>money")) {
    // The money passed in is the cash before the movement, and the number runs from there to the
    // result: 1000 losing 300 counts down to 700 in 15 steps, over 0.75 seconds.
    number->SetAnimateNumber(money, gain ? money + amount : money - amount, kLabelStepSeconds, kLabelSteps, true);
    number->runAction(labelBlink());
  }
  label->playControl("<scene>bg");
  label->timeToSayGoodbye(kLabelLifeSeconds);
  stage().addChildWithZorderTag(label, GameLayer::Panels, kLabelId);
}

void CObjectBoard::BOARD_FLYMONEY_AMOUNT(int delay, CStateMachine* sender, int64_t amount) {
  if (defer(Command::BoardFlymoneyAmount, &CObjectBoard::BOARD_FLYMONEY_AMOUNT, delay, sender, amount)) return;
  // One total is shown at a time, so a new flight takes away the last one's number.
  removeChildWithTag(kAmountTag);
  cImgNumber* number = cImgNumber::ImgNumberWithFile(kMoneyAmountFile, "centerMoneyNum");
  if (!number) return;
  number->setPosition(kAmountBox.origin);
  number->SetNumber(moneyText(amount), 0, false, cImgNumber::TextAlignment::Center, cImgNumber::VertAlignment::Center,
                    kAmountBox.size);
  // The counting time stays 0.13 seconds, split into fewer steps for larger sums. An amount of 15
  // percent of the starting money has reversed class 2 and counts in 3 steps; the largest sums
  // take 1.
  const int steps = GetEffectFlyMoneySprClass5(amount, true) + 1;
  number->SetAnimateNumber(0, amount, kAmountCountSeconds / static_cast<float>(steps), steps, true);
  number->timeToSayGoodbye(kAmountLifeSeconds);
  addChild(number, 0, kAmountTag);
}

void CObjectBoard::setNowMoneySpr(int seat) {
  if (!isOccupied(seat)) return;
  SeatProps& props = seats_[seat];
  const int64_t cash = global().GetPlayerInfo(seat)->state.cash;
  if (cash <= 0) {
    for (auto* pile : {&props.smallPile, &props.mediumPile, &props.largePile}) {
      // The references are emptied while the old sprites are still fading, so money that arrives
      // meanwhile builds fresh piles instead of reusing vanishing ones.
      fadeAway(std::exchange(*pile, nullptr), kPileFadeSeconds);
    }
    return;
  }
  const int corner = GetGamePositionByPNum(seat);
  if (!isCorner(corner)) return;
  // Large and medium exclude each other, while the small pile stays for any cash above 0. With
  // 1000 to start, 2500 shows the medium pile, 4000 the large one.
  const bool large = cash >= kLargePileStakes * startingMoney();
  const bool medium = !large && cash >= kMediumPileStakes * startingMoney();
  large ? showPile(props.largePile, kMediumPileByCorner[corner] + kLargeAfterMedium) : removeNow(props.largePile);
  medium ? showPile(props.mediumPile, kMediumPileByCorner[corner]) : removeNow(props.mediumPile);
  // The small piles are stored by class, with one scene per corner in each. With four seats,
  // corner 1 in class 6 is scene 25, and the family ends at 27, just before the departures.
  showPile(props.smallPile, corner + kMaxSeats * GetEffectFlyMoneySprClass7(cash, false));
}

void CObjectBoard::showPile(WeakRef<CCVxSpriteACT>& pile, int multiScene) {
  // The board owns the sprite as its child and the field is a weak reference, so a pile that has
  // been removed is made anew here.
  if (!pile) {
    pile = CCVxSpriteACT::spriteWithFile(kNotesFile);
    if (!pile) return;
    pile->setPosition(kTableOffset);
    addChild(pile);
  }
  // The piles are refreshed twice a second, which must not rewind them.
  if (pile->getIndex() == multiScene) return;
  pile->setMultiScene(multiScene);
  pile->playLooping();
}

}  // namespace quenza
