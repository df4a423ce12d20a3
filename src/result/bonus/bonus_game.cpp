#include "result/bonus/bonus_game.h"
#include <algorithm>
#include "board/in_game_data.h"
#include "board/pieces/object_player.h"
#include "engine/actions.h"
#include "game/ui_hud.h"
#include "net/net.h"
#include "state/global.h"
#include "state/util.h"
#include "ui/command_table.h"
#include "ui/sprite_actions.h"
#include "widgets/img_number.h"
#include "widgets/popup_x.h"
#include "widgets/sprite_act.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

constexpr int kPopupDepth = -2;
constexpr int kBannerDepth = 2;
constexpr float kCountdownStepSeconds = 2;
constexpr float kHistoryRowHeight = 26;
constexpr float kReturnDelaySeconds = 1;
constexpr float kReturnFadeSeconds = 0.3f;

struct StakeRow {
  std::string_view button;
  std::string_view digits;
  OptionId bet;
};
constexpr std::array<StakeRow, 3> kStakeRows{{
    {"<btn>BtnBet1", "<_imgNum>bet1", OptionId::BonusBetHigh},
    {"<btn>BtnBet2", "<_imgNum>bet2", OptionId::BonusBetMiddle},
    {"<btn>BtnBet3", "<_imgNum>bet3", OptionId::BonusBetLow},
}};

OptionId wrapped(OptionId bet) {
  if (bet < OptionId::BonusBetLow) return OptionId::BonusBetHigh;
  return bet > OptionId::BonusBetHigh ? OptionId::BonusBetLow : bet;
}

std::string shortText(int64_t number) { return cUtil::NumToAccountMoney(number, global().getMoneyPartition()); }

}  // namespace

bool BonusGame::init() {
  popup_ = CCVxPopupX::simplePopup(kFile, "Gamebg");
  if (!popup_) return false;
  popup_->adjustUINodeToPivot(true);
  popup_->setCommandTarget(this, &BonusGame::OnCommand);
  popup_->m_bClaimOutsideTouch = true;
  addChild(popup_, kPopupDepth);
  showMultiplier(0);
  initSkin();
  return true;
}

void BonusGame::InitBonusGame(const SScBettingMacau& start) {
  seat_ = global().GetPNum_ByServPN(start.seat);
  isMyPlay_ = seat_ == kMySeat;
  EnableHighLowBtn(true);
  EnableStopBtn(false);
  EnableBetBtn(true);
  popup_->setControlsVisible({"<scene>1stWin", "<scene>2ndWin", "<scene>3rdWin"}, false);
  showPlayer();
  UpdateSmallCard(start);
  UpdateBattingMoney(OptionId::BonusBetMiddle);
  armWarning();
  schedule(&BonusGame::timerTick, kCountdownStepSeconds);

  darkenGame();
  setScale(0);
  runAction(act::sequence(act::scaleTo(kPopSeconds, kPopScale), act::scaleTo(kPopSeconds, 1)));
}

void BonusGame::showPlayer() {
  const cPlayer* player = global().GetPlayerInfo(seat_);
  if (!player) return;
  serverSeat_ = player->serverSeat;
  const std::string name = player->user.nickname.str();
  popup_->setText("<text>userID", name);

  Node* face = control("<_layer>playerImg");
  const CObjectPlayer* piece = inGame().getObjectPlayer(seat_);
  if (face && piece) face->addChild(piece->getFaceSpr(face->boundingBox().size, "hud_R"));

  if (isMyPlay_) return;
  if (auto* banner = CCVxUILayerEx::simpleUI(popup_->getLayoutFile(), "UserGame")) {
    banner->setText("<text>userName", name);
    addChild(banner, kBannerDepth);
  }
}

void BonusGame::UpdateSmallCard(const SScBettingMacau& start) {
  Node* column = control("<_layer>beforeCard");
  for (int i = 0; column && i < SScBettingMacau::kHistoryLength; ++i) {
    const char* scene = isHighCard(start.history[i]) ? "HistoryIcon_Back" : "HistoryIcon_Front";
    CCVxSpriteACT* icon = CCVxSpriteACT::spriteSceneWithFile(kFile, scene);
    if (!icon) return;
    icon->setPosition(0, kHistoryRowHeight * static_cast<float>(i));
    column->addChild(icon);
  }
}

void BonusGame::showMultiplier(int roundsWon) {
  CCVxSpriteACT* sprite = CCVxSpriteACT::spriteMultiSceneWithFile(kFile, formatText("Num%d", 2 << roundsWon));
  if (sprite && roundsWon > 0) sprite->playAnimation();
  popup_->setControlChild("<_layer>multi", sprite);
}

void BonusGame::armWarning() {
  if (const CUIHud* panel = panelOf(seat_)) armWarningBar(control(kTimerControl), panel->getRemainingTurnTime());
}

void BonusGame::timerTick() {
  if (timeCount_ > 0) popup_->setText("<_imgNum>timer", shortText(--timeCount_));
}

void BonusGame::OnCommand(Node* sender, const std::string& command) {
  static const CommandTable<BonusGame> kCommands{
      {kHighButton, &BonusGame::choose, BetChoice::High},
      {kLowButton, &BonusGame::choose, BetChoice::Low},
      {kStopButton, &BonusGame::choose, BetChoice::Stop},
      {kStakeRows[0].button, &BonusGame::UpdateBattingMoney, kStakeRows[0].bet},
      {kStakeRows[1].button, &BonusGame::UpdateBattingMoney, kStakeRows[1].bet},
      {kStakeRows[2].button, &BonusGame::UpdateBattingMoney, kStakeRows[2].bet},
  };
  kCommands.dispatch(this, sender, command);
}

void BonusGame::choose(BetChoice choice) {
  EnableBetBtn(false);
  EnableHighLowBtn(false);
  EnableStopBtn(false);
  removeWarningBar();
  cNet::sharedClass()->SendCS_BETTING_MACAU(serverSeat_, choice, static_cast<int>(bettingType_),
                                            choice != BetChoice::Stop);
}

void BonusGame::UpdateBattingMoney(OptionId bet) {
  if (global().GetOptionData(wrapped(bet)) <= myPlayer().state.cash) bettingType_ = wrapped(bet);
  showStakes();
  showNextPrize(0);
}

// A stake button's normal look is the highlight of the chosen row, which stays when the rows are locked.
void BonusGame::showStakes() {
  for (const StakeRow& row : kStakeRows) {
    const bool chosen = row.bet == bettingType_;
    if (const CCVxMenuItemSprite* button = popup_->button(row.button)) {
      if (Node* look = button->getDisabledImage()) look->setIsVisible(false);
      if (Node* look = button->getNormalImage()) look->setIsVisible(chosen);
    }
    if (auto* digits = popup_->control<cImgNumber>(row.digits)) {
      digits->initWithFile(kDigitsFile, chosen ? "num" : "numOff", true);
      digits->SetText(shortText(global().GetOptionData(row.bet)));
    }
  }
}

void BonusGame::UpdateGainMoney(int64_t amount) {
  popup_->setText("<_imgNum>prize", cUtil::NumToKorAccountMoney(amount, 4, true));
}

void BonusGame::showNextPrize(int roundsWon) {
  UpdateGainMoney(global().GetOptionData(bettingType_) * (2 << std::min(roundsWon, kBonusGameRounds)));
}

void BonusGame::EnableHighLowBtn(bool on) {
  for (const std::string_view button : {kHighButton, kLowButton}) popup_->setControlEnabled(button, on && isMyPlay_);
}

void BonusGame::EnableStopBtn(bool on) { popup_->setControlEnabled(kStopButton, on && isMyPlay_); }

void BonusGame::EnableBetBtn(bool on) {
  for (const StakeRow& row : kStakeRows) popup_->setControlEnabled(row.button, on && isMyPlay_);
  showStakes();
}

Node* BonusGame::control(std::string_view name) const { return popup_->getControl(name); }

CCVxSpriteACT* BonusGame::playIn(Node* parent, std::string_view multiScene) {
  CCVxSpriteACT* sprite = parent ? CCVxSpriteACT::spriteMultiSceneWithFile(kFile, multiScene) : nullptr;
  if (!sprite) return nullptr;
  sprite->playAnimation();
  parent->addChild(sprite);
  return sprite;
}

CCVxSpriteACT* BonusGame::loopIn(Node* parent, std::string_view multiScene) {
  CCVxSpriteACT* sprite = playIn(parent, multiScene);
  if (sprite) sprite->m_bLoop = true;
  return sprite;
}

void BonusGame::bringBack(std::string_view holder, std::string_view multiScene) {
  CCVxSpriteACT* sprite = loopIn(control(holder), multiScene);
  if (!sprite) return;
  sprite->setOpacity(0);
  sprite->runAction(act::sequence(act::delay(kReturnDelaySeconds), act::fadeIn(kReturnFadeSeconds)));
}

}  // namespace quenza
