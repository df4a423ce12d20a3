// The panel in the middle of the board: the prize, the turns left and the game clock.
#include <algorithm>

#include "board/board_context.h"
#include "board/board_sprites.h"
#include "state/global.h"
#include "state/sprite_files.h"
#include "ui/node_helpers.h"
#include "ui/sprite_actions.h"
#include "widgets/popup_x.h"

namespace quenza {
namespace {

using namespace board_context;

constexpr auto kTurnControl = "<_imgNum>turn";
constexpr Vec2 kPanelPosition{510, 525};
constexpr int kPanelDepth = 900;
constexpr float kFadeSeconds = 0.2f;
constexpr int kSecondsPerMinute = 60;

}  // namespace

void CObjectBoard::createPrizePanel() {
  // The start record may hold an earlier game's. It counts once the game turns out to be under way.
  global().getEtcRoomInfo()->prizeMoney = startingMoney() * global().getRoomInfo()->playersInGame;
  setSecondsLeft(global().GetOptionData(OptionId::TimeLimitSeconds));
  prizePanel_ = overlay(kAlarmFile, "boardWinMoney");
  if (!prizePanel_) return;
  prizePanel_->setPosition(kPanelPosition);
  addChild(prizePanel_, kPanelDepth);
  prizePanel_->setText(kTurnControl, moneyText(global().GetOptionData(OptionId::TurnLimit)));
  BOARD_CHANGE_PANNEL_GAINMONEY(0, this);
  BOARD_CHANGE_PANNEL_TIME(0, this);
}

void CObjectBoard::hidePrizePanel() {
  if (prizePanel_) prizePanel_->getUIRoot()->runAction(CCVxRecurseFadeTo::actionWithDuration(kFadeSeconds, 0));
}

void CObjectBoard::restorePrizePanel() {
  if (!prizePanel_ || getChildByTag(BoardTag::DarkBackdrop)) return;
  Node* root = prizePanel_->getUIRoot();
  if (root->getOpacity() != kOpaque) ccvxRecursiveSetOpacity(root, kOpaque);
}

// Digit images are made anew for each text, and would show through a panel that is faded out.
void CObjectBoard::setPrizePanelText(std::string_view control, std::string_view text) {
  if (!prizePanel_) return;
  prizePanel_->setText(control, text);
  ccvxRecursiveSetOpacity(prizePanel_->getControl(control), prizePanel_->getUIRoot()->getOpacity());
}

void CObjectBoard::refreshTotalGameMoney(int64_t amount) { setPrizePanelText("<text>money_text", moneyText(amount)); }

void CObjectBoard::BOARD_CHANGE_PANNEL_GAINMONEY(int delay, CStateMachine* sender) {
  if (defer(Command::BoardChangePannelGainmoney, &CObjectBoard::BOARD_CHANGE_PANNEL_GAINMONEY, delay, sender)) return;
  refreshTotalGameMoney(global().getEtcRoomInfo()->prizeMoney);
}

void CObjectBoard::BOARD_CHANGE_PANNEL_TURN(int delay, CStateMachine* sender) {
  if (defer(Command::BoardChangePannelTurn, &CObjectBoard::BOARD_CHANGE_PANNEL_TURN, delay, sender)) return;
  setPrizePanelText(kTurnControl, moneyText(global().getRoomInfo()->turnsLeft));
}

void CObjectBoard::BOARD_CHANGE_PANNEL_TIME(int delay, CStateMachine* sender) {
  if (defer(Command::BoardChangePannelTime, &CObjectBoard::BOARD_CHANGE_PANNEL_TIME, delay, sender)) return;
  const int64_t left = getSecondsLeft();
  setPrizePanelText("<_imgNum>time", formatText("%d:%02d", left / kSecondsPerMinute, left % kSecondsPerMinute));
}

void CObjectBoard::limitTimeCallbak() {
  setSecondsLeft(std::max<int64_t>(getSecondsLeft() - 1, 0));
  BOARD_CHANGE_PANNEL_TIME(0, this);
}

}  // namespace quenza
