/*
 * Builds the table of the high/low game and handles the player's choices. After init has loaded
 * the table and the skin, InitBonusGame fills in the player, the past cards and a first stake;
 * button commands then change the stake or send a guess or a stop. Sending a choice only locks the
 * controls: the outcome comes in through SetBettingResult, which leads to the next round or to the
 * end. The chosen stake is shared state, from which the highlighted row and the amounts are drawn.
 */
#include "result/bonus/bonus_game.h"
#include <algorithm>
#include "board/in_game_data.h"
#include "board/pieces/object_player.h"
#include "engine/actions.h"
#include "game/ui_hud.h"
#include "net/net.h"
#include "result/result_art.h"
#include "state/global.h"
#include "state/sprite_files.h"
#include "state/util.h"
#include "ui/command_table.h"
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

// Relies on the low stake having the smallest id and the high one the largest. An id below low
// becomes high, an id above high becomes low, and those between pass unchanged.
OptionId wrapped(OptionId bet) {
  if (bet < OptionId::BonusBetLow) return OptionId::BonusBetHigh;
  return bet > OptionId::BonusBetHigh ? OptionId::BonusBetLow : bet;
}

std::string shortText(int64_t number) { return cUtil::NumToAccountMoney(number, global().getMoneyPartition()); }

}  // namespace

bool BonusGame::init() {
  m_PopLasvegas = CCVxPopupX::simplePopup(kBonusGameFile, "Gamebg");
  // The other methods use the table without checking it, so a missing layout has to fail here.
  if (!m_PopLasvegas) return false;
  m_PopLasvegas->adjustUINodeToPivot(true);
  m_PopLasvegas->setCommandTarget(this, &BonusGame::OnCommand);
  m_PopLasvegas->m_bClaimOutsideTouch = true;
  addChild(m_PopLasvegas, kPopupDepth);
  showMultiplier(0);
  // Comes last because skins look up their places in the table through control().
  initSkin();
  return true;
}

void BonusGame::InitBonusGame(const SScBettingMacau& start) {
  // Seat and ownership are set first, since the Enable methods below read m_IsMyPlay to keep a
  // watcher's buttons disabled, and showPlayer and armWarning read the seat.
  m_PNum = global().GetPNum_ByServPN(start.serverSeat);
  m_IsMyPlay = m_PNum == kMySeat;
  EnableHighLowBtn(true);
  EnableStopBtn(false);
  EnableBetBtn(true);
  m_PopLasvegas->setControlsVisible({"<scene>1stWin", "<scene>2ndWin", "<scene>3rdWin"}, false);
  showPlayer();
  UpdateSmallCard(start);
  // If the local player's cash does not cover the middle stake, m_BettingType keeps its default,
  // the low one. On a watcher's screen the stake may differ from the player's until
  // SetBettingResult corrects it.
  UpdateBattingMoney(OptionId::BonusBetMiddle);
  armWarning();
  // With a tick every two seconds, the countdown from 10 reaches 0 after 20 seconds. It then stays
  // there until endRound resets it.
  schedule(&BonusGame::timerTick, kCountdownStepSeconds);

  darkenGame();
  setScale(0);
  runAction(result_art::popIn());
}

void BonusGame::showPlayer() {
  const cPlayer* player = global().GetPlayerInfo(m_PNum);
  if (!player) return;
  // choose sends this number along with the choice.
  m_UserNum = player->user.userNumber;
  const std::string name = player->user.nickname.str();
  m_PopLasvegas->setText("<text>userID", name);

  Node* face = control("<_layer>playerImg");
  const CObjectPlayer* piece = inGame().getObjectPlayer(m_PNum);
  if (face && piece) face->addChild(piece->getFaceSpr(face->boundingBox().size, "hud_R"));

  if (m_IsMyPlay) return;
  if (auto* banner = CCVxUILayerEx::simpleUI(m_PopLasvegas->getLayoutFile(), "UserGame")) {
    banner->setText("<text>userName", name);
    addChild(banner, kBannerDepth);
  }
}

void BonusGame::UpdateSmallCard(const SScBettingMacau& start) {
  Node* column = control("<_layer>beforeCard");
  for (int i = 0; column && i < SScBettingMacau::kHistoryLength; ++i) {
    const char* scene = isHighCard(start.history[i]) ? "HistoryIcon_Back" : "HistoryIcon_Front";
    CCVxSpriteACT* icon = CCVxSpriteACT::spriteSceneWithFile(kBonusGameFile, scene);
    if (!icon) return;
    // Rows are 26 apart, starting at the column's origin: entry 0 lies at 0 and entry 2 at 52.
    icon->setPosition(0, kHistoryRowHeight * static_cast<float>(i));
    column->addChild(icon);
  }
}

void BonusGame::showMultiplier(int roundsWon) {
  // The factor doubles with each round won: 0 gives Num2, 1 gives Num4 and 2 gives Num8. The
  // opening Num2 does not play its animation.
  CCVxSpriteACT* sprite = CCVxSpriteACT::spriteMultiSceneWithFile(kBonusGameFile, formatText("Num%d", 2 << roundsWon));
  if (sprite && roundsWon > 0) sprite->playAnimation();
  m_PopLasvegas->setControlChild("<_layer>multi", sprite);
}

void BonusGame::armWarning() {
  if (const CUIHud* panel = panelOf(m_PNum)) armWarningBar(control(kTimerControl), panel->getRemainingTurnTime());
}

void BonusGame::timerTick() {
  if (m_TimeCount > 0) m_PopLasvegas->setText("<_imgNum>timer", shortText(--m_TimeCount));
}

void BonusGame::OnCommand(Node* sender, const std::string& command) {
  // Built once and shared by all instances, which works because the instance is handed over at
  // dispatch.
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
  // Locks everything before sending, so that a second press cannot send another choice for the
  // same round.
  EnableBetBtn(false);
  EnableHighLowBtn(false);
  EnableStopBtn(false);
  removeWarningBar();
  cNet::sharedClass()->SendCS_BETTING_MACAU(m_UserNum, choice, static_cast<int>(m_BettingType),
                                            choice != BetChoice::Stop);
}

void BonusGame::UpdateBattingMoney(OptionId bet) {
  // A stake above the local player's cash leaves the former choice in place. The rows and amounts
  // are redrawn either way, and SetBettingResult relies on that when it sets the stake itself.
  if (global().GetOptionData(wrapped(bet)) <= myPlayer().state.cash) m_BettingType = wrapped(bet);
  showStakes();
  showNextPrize(0);
}

// A stake button's normal look is the highlight of the chosen row, which stays when the rows are locked.
void BonusGame::showStakes() {
  for (const StakeRow& row : kStakeRows) {
    const bool chosen = row.bet == m_BettingType;
    if (const CCVxMenuItemSprite* button = m_PopLasvegas->button(row.button)) {
      // Only the normal image marks the choice, so the disabled one is hidden in every row, chosen
      // or not.
      if (Node* look = button->getDisabledImage()) look->setIsVisible(false);
      if (Node* look = button->getNormalImage()) look->setIsVisible(chosen);
    }
    if (auto* digits = m_PopLasvegas->control<cImgNumber>(row.digits)) {
      digits->initWithFile(kBonusDigitsFile, chosen ? "num" : "numOff", true);
      digits->SetText(shortText(global().GetOptionData(row.bet)));
    }
  }
}

std::string BonusGame::prizeText(int64_t amount) {
  return cUtil::NumToKorAccountMoney(amount, /*decimals=*/4, /*letters=*/true);
}

void BonusGame::UpdateGainMoney(int64_t amount) { m_PopLasvegas->setText("<_imgNum>prize", prizeText(amount)); }

void BonusGame::showNextPrize(int roundsWon) {
  // A stake of 1000 after two wins gives 1000 * 4 = 4000 won and 8000 as the next prize. Before
  // the first win the won amount reads 0, while the prize is already 2 * 1000.
  const int64_t won = global().GetOptionData(m_BettingType) * (1 << std::min(roundsWon, kBonusGameRounds));
  m_PopLasvegas->setText("<_imgNum>won", prizeText(roundsWon > 0 ? won : 0));
  UpdateGainMoney(2 * won);
}

void BonusGame::EnableHighLowBtn(bool on) {
  for (const std::string_view button : {kHighButton, kLowButton}) {
    m_PopLasvegas->setControlEnabled(button, on && m_IsMyPlay);
    m_PopLasvegas->setControlCosts(button, on);  // Each round is a bet of its own.
  }
}

void BonusGame::EnableStopBtn(bool on) { m_PopLasvegas->setControlEnabled(kStopButton, on && m_IsMyPlay); }

void BonusGame::EnableBetBtn(bool on) {
  for (const StakeRow& row : kStakeRows) m_PopLasvegas->setControlEnabled(row.button, on && m_IsMyPlay);
  showStakes();
}

Node* BonusGame::control(std::string_view name) const { return m_PopLasvegas->getControl(name); }

CCVxSpriteACT* BonusGame::playIn(Node* parent, std::string_view multiScene) {
  CCVxSpriteACT* sprite = parent ? result_art::playOnce(multiScene, kBonusGameFile) : nullptr;
  if (sprite) parent->addChild(sprite);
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
  // The sprite already loops while it is invisible, so it fades in mid-motion after the delay of
  // one second.
  sprite->setOpacity(0);
  sprite->runAction(act::sequence(act::delay(kReturnDelaySeconds), act::fadeIn(kReturnFadeSeconds)));
}

}  // namespace quenza
