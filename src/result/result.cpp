// cResult: what every result has in common, the monopoly guide, and the ways out.
#include "result/result.h"

#include <algorithm>

#include "game/scene_game.h"
#include "net/net.h"
#include "result/result_art.h"
#include "rules/game_limits.h"
#include "rules/room_rules.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "ui/command_table.h"

namespace quenza {
namespace {

// The warning bar appears at 15 seconds and the screen leaves at 25, so the bar has ten seconds to
// run.
constexpr float kWarningSeconds = 15;
constexpr float kCloseSeconds = 25;
constexpr int kFireworkRounds = 2;

bool isEasyGame() { return global().getSelectSeedType() == kEasyStake; }

void leaveRoom() { cNet::sharedClass()->SendCS_ASK_OUTROOM(); }

// Also resets the kick reason to None, which leaveRoom alone does not touch.
void leaveRoomByChoice() {
  leaveRoom();
  global().SetSelfkickUserDescription(KickReason::None);
}

// A game counts when its time is set, it is no older than the time limit, and its best-scoring
// opponent has more points than the score limit. Points equal to that limit do not count.
bool countsTowardsAbuse(const GameResultsHistory& game) {
  const GameLimits& limits = global().limits();
  if (game.time == 0 || global().getServerTime() - game.time > limits.MAX_ABUSEDEFENCE_TIME) return false;
  int64_t points = 0;
  // The unary plus hands std::max a plain value instead of a reference to the record's field.
  for (int i = 0; i < GameResultsHistory::kOpponents; ++i) points = std::max(points, +game.opponentPoints[i]);
  return points > limits.MAX_ABUSEDEFENCE_RANKSCORE;
}

}  // namespace

void cResult::beginShow() {
  scheduleOnce(&cResult::approchTimer, kWarningSeconds);
  scheduleOnce(&cResult::closeTimer, kCloseSeconds);
  result_art::tintGame(result_art::kShade, result_art::kBoardTintSeconds);
}

// m_CurResult stays null when the layout is missing, which is why approchTimer tests it.
void cResult::openMainPopup(std::string_view layout) {
  m_CurResult = CCVxPopupX::simplePopup(kResultFile, layout);
  if (!m_CurResult) return;
  m_CurResult->m_bClaimOutsideTouch = true;
  m_CurResult->adjustUINodeToPivot();
  m_CurResult->setCommandTarget(this, &cResult::OnCommand);
  addChild(m_CurResult);
}

void cResult::playOutcomeEffects() {
  if (!m_MyWinFlag) return addChild(result_art::playOnce("Effect_Lose"));
  addChild(result_art::playLooping("Effect_Win"));
  // Coins and fireworks hang under the game scene and not under this layer, so removing the layer
  // does not take them along.
  if (CCVxSpriteACT* coins = result_art::playOnce("Effect_Win_Coin")) {
    coins->setVolatilize(true);
    sceneGame().addChildWithZorderTag(coins, GameLayer::Ending);
  }
  if (CCVxSpriteACT* fireworks = result_art::playLooping("Fireworks", kEndingFile)) {
    // The fireworks loop, so they need an end: two rounds, which is 6 seconds for an animation of
    // 3.
    fireworks->timeToSayGoodbye(kFireworkRounds * fireworks->aniGetLength());
    sceneGame().addChildWithZorderTag(fireworks, GameLayer::Other);
  }
}

// Needs record_, so it is for games between people only. An ending without a monopoly gets no
// button.
void cResult::addGuideButton() {
  if (!result_art::monopolyOf(record_->endKind)) return;
  m_MonopolyBtn = result_art::createPart(m_MyWinFlag ? "guidebtn_win" : "guidebtn_lose");
  if (!m_MonopolyBtn) return;
  m_MonopolyBtn->setCommandTarget(this, &cResult::OnCommand);
  addChild(m_MonopolyBtn);
}

void cResult::OnCommand(Node* sender, const std::string& command) {
  static const CommandTable<cResult> kCommands{
      {result_art::kExitButton, &cResult::onExitButton},
      {"<btn>resultGuide", &cResult::openGuide},
  };
  playEffect(SE::Click);
  kCommands.dispatch(this, sender, command);
}

// A guide that is still open is removed first, so that two never overlap. The loser's layout has
// the suffix _L: a line monopoly opens resultguide_line for the winner and resultguide_line_L for
// the loser.
void cResult::openGuide() {
  if (m_ExpPop) m_ExpPop->removeFromParent();
  m_ExpPop = nullptr;
  const result_art::Monopoly* monopoly = record_ ? result_art::monopolyOf(record_->endKind) : nullptr;
  if (!monopoly) return;
  m_ExpPop = CCVxPopupX::simplePopup(kGuideFile, std::string(monopoly->guide) + (m_MyWinFlag ? "" : "_L"));
  if (!m_ExpPop) return;
  m_ExpPop->setCommandTarget(this, &cResult::OnExpCommand);
  m_ExpPop->adjustUINodeToPivot();
  m_ExpPop->m_bClaimOutsideTouch = true;
  addChild(m_ExpPop);
}

void cResult::OnExpCommand() {
  playEffect(SE::Click);
  if (m_ExpPop) m_ExpPop->closePopup();
  m_ExpPop = nullptr;
}

void cResult::onExitButton() {
  // The results are applied before any of the exits below is taken.
  sceneGame().applyResultData();
  if (global().getAiPlayFlag()) return leaveRoom();
  if (isEasyGame()) return leaveRoomByChoice();
  changeScene(SCENE::Room);
}

void cResult::approchTimer() {
  constexpr auto kHolder = "<layer>dTimer";
  auto* bar = m_CurResult ? result_art::playOnce("BgTimer", kTimerBarFile) : nullptr;
  if (!bar) return;
  const float width = bar->aniGetBoundingRect().size.width;
  // Only the width is fitted: a bar 300 wide in a holder of 450 is scaled by 1.5. A width of 0 is
  // skipped to avoid dividing by it.
  if (width > 0) bar->setScale(m_CurResult->getControlSize(kHolder).width / width, 1);
  m_CurResult->setControlChild(kHolder, bar);
}

// Leaves without a tap, and with one case that the exit button lacks: outside friend rooms, a hit
// in CheckAbuse takes the player out of the room instead of back to the room scene.
void cResult::closeTimer() {
  sceneGame().applyResultData();
  if (global().getAiPlayFlag() || isEasyGame()) return leaveRoomByChoice();
  if (!global().getRoomInfo()->friendRoom && CheckAbuse()) return leaveRoom();
  changeScene(SCENE::Room);
}

bool cResult::CheckAbuse() {
  // One player over the limit is enough; a count equal to the limit still passes.
  return std::ranges::any_of(global().players(), [](const cPlayer& player) {
    return FindHistroyUserCount(player.user.uid) > global().limits().MAX_ABUSEDEFENCE_PLAYCOUNT;
  });
}

int cResult::FindHistroyUserCount(int64_t uid) {
  // An empty seat would match the empty places of every game of two or three.
  if (uid == 0) return 0;
  int count = 0;
  for (const auto& entry : global().getGameHistory()) {
    if (!entry || !countsTowardsAbuse(entry->getInfo())) continue;
    // Each comparison adds 0 or 1, so a game counts once for each place that holds the uid.
    for (int i = 0; i < GameResultsHistory::kOpponents; ++i) count += entry->getInfo().opponentUids[i] == uid;
  }
  return count;
}

}  // namespace quenza
