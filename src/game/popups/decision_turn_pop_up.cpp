/*
 * Lets the players draw cards for the order of play. A tap only sends the choice; setDecidedCard()
 * records who took which card and disables it. When one card is left and the local player has
 * none, that card is chosen without a tap. At the end moveDecidedCard() looks up the first
 * player's card in the recorded takers, turns it over and sends it to that player's panel, while
 * the other cards fade. The first player therefore has to be set before that call.
 */
#include "game/popups/decision_turn_pop_up.h"

#include <algorithm>
#include <span>

#include "board/object_board.h"
#include "game/popups/popup_helpers.h"
#include "game/scene_game.h"
#include "state/global.h"
#include "ui/command_table.h"
#include "ui/sprite_actions.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

constexpr std::string_view kFile = "spr/GameWinDecisionPlayTurn.vxspr";
constexpr std::string_view kTimer = "<scene>timer";
constexpr float kFadeSeconds = 0.4f;
constexpr float kRevealSeconds = 1.4f;
constexpr float kFlightSeconds = 0.5f;
constexpr float kLandingScale = 0.2f;
// The panels' corners in the layout's space, whose origin is the top left of the screen.
constexpr std::array<Vec2, kMaxSeats> kCorners{
    {{kWorldSize.width, -kWorldSize.height}, {0, -kWorldSize.height}, {0, 0}, {kWorldSize.width, 0}}};

}  // namespace

void CDecisionTurnPopUp::set(int cardCount, int firstPlayer) {
  setCardNum(cardCount);
  setFirstPlayerPnum(firstPlayer);
  // The count is part of the layout's name, so a count outside the range opens nothing.
  if (cardCount < 1 || cardCount > kMaxSeats) return;
  if (!openLayout(PopupType::PlayOrder, kFile, "chooseCard" + std::to_string(cardCount))) return;
  layout_->m_bClaimOutsideTouch = true;
  startCountdown();
}

// It shows for the last seconds of the turn time, and ends with it.
void CDecisionTurnPopUp::startCountdown() {
  CCVxSprite* timer = layout_->sprite(kTimer);
  if (!timer) return;
  timer->stopAllActions();
  timer->stopAnimation();
  timer->setIsVisible(false);
  // With a turn time of 10 seconds and an animation of 4, the timer appears after 6. An animation
  // longer than the turn starts at once, as the delay cannot fall below 0.
  timer->runAction(act::sequence(act::delay(std::max(0.0f, sceneGame().getTurnTime() - timer->aniGetLength())),
                                 act::show(), CCVxActPlay::actionWithSceneName(timer, "timer", true)));
  if (scriptOverlayIsUp()) timer->playEndTarget(this, &CDecisionTurnPopUp::ScriptTimeOverSelect);
}

CCVxMenuItemSprite* CDecisionTurnPopUp::getCard(int card) const {
  return layout_ ? layout_->button("<btn>card" + std::to_string(card)) : nullptr;
}

void CDecisionTurnPopUp::onCommand(Node*, const std::string& command) {
  if (const auto card = matchCommand("<btn>card%d", command)) pick(*card);
}

void CDecisionTurnPopUp::pick(int card) { sceneGame().NET_DECIDED_PLAY_TURN(0, nullptr, card); }

bool CDecisionTurnPopUp::setDecidedCard(int seat, int card) {
  if (card < 0 || card >= kMaxSeats) return false;
  // Recorded before the button is looked up, so the result is kept even if the layout is not open.
  takers_[card] = seat;
  takeLastCard();
  CCVxMenuItemSprite* button = getCard(card);
  if (!button) return true;
  if (seat == kMySeat) {
    button->setDisabledSprite(CCVxSpriteACT::spriteSceneWithFile(kFile, "card_back_d1"));
    fadeTable();
  }
  button->setIsEnabled(false);
  return true;
}

void CDecisionTurnPopUp::takeLastCard() {
  // Only as many cards as there are players count, since the remaining entries of takers_ would
  // look free. The cap keeps the span within the seats.
  const auto dealt = std::span(takers_).first(std::min<size_t>(global().getRoomInfo()->playersInGame, kMaxSeats));
  // With three players and cards 0 and 2 taken by others, card 1 is picked. Once the local player
  // holds a card, the last one is left to somebody else.
  if (std::ranges::count(dealt, kFree) != 1 || std::ranges::count(dealt, kMySeat) != 0) return;
  pick(static_cast<int>(std::ranges::find(dealt, kFree) - dealt.begin()));
}

// Needs an open layout. setDecidedCard() calls it only after it has found a button, which implies
// one.
void CDecisionTurnPopUp::fadeTable() {
  if (CCVxSprite* timer = layout_->sprite(kTimer)) {
    timer->stopAllActions();
    timer->pauseAnimation();
  }
  for (const std::string_view name : {kTimer, {"<scene>bg"}, {"<text>title0"}, {"<text>title1"}}) {
    if (Node* control = layout_->getControl(name)) control->runAction(act::fadeOut(kFadeSeconds));
  }
}

void CDecisionTurnPopUp::moveDecidedCard() {
  // If the first player holds no card, the index lies past the last one, and all cards fade.
  const auto first = std::ranges::find(takers_, getFirstPlayerPnum()) - takers_.begin();
  for (int card = 0; card < kMaxSeats; ++card) {
    CCVxMenuItemSprite* button = getCard(card);
    if (!button) continue;
    if (card == first) {
      revealFirstCard(*button);
    } else {
      button->runAction(act::fadeOut(kFadeSeconds));
    }
  }
}

void CDecisionTurnPopUp::revealFirstCard(CCVxMenuItemSprite& card) {
  const bool mine = getFirstPlayerPnum() == kMySeat;
  if (auto* face = CCVxSpriteACT::spriteMultiSceneWithFile(kFile, mine ? "card_first" : "card_first_other")) {
    card.setDisabledSprite(face);
    face->playAnimation();
  }
  card.setIsEnabled(false);

  const int corner = CObjectBoard::GetGamePositionByPNum(getFirstPlayerPnum());
  // A seat without a panel corner still gets its card turned over, but the card stays where it is.
  if (corner < 0 || corner >= kMaxSeats) return;
  // The face stays readable for 1.4 seconds before the flight. Moving and shrinking take 0.5
  // seconds and the fade 0.4, so the card is gone just before it lands.
  card.runAction(act::sequence(act::delay(kRevealSeconds),
                               act::spawn(act::moveTo(kFlightSeconds, kCorners[corner]),
                                          act::scaleTo(kFlightSeconds, kLandingScale), act::fadeOut(kFadeSeconds))));
}

}  // namespace quenza
