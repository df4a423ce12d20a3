// From the end effect to the result screen, and the results' way into the player's records.
#include <algorithm>

#include "board/object_board.h"
#include "game/ending_art.h"
#include "game/loss_reason.h"
#include "game/scene_game.h"
#include "result/result.h"
#include "state/global.h"
#include "state/localize_manager.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/util.h"
#include "ui/sprite_actions.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

constexpr int kEndEffectMs = 1500;
constexpr int kResultDelayMs = 200;
constexpr int kWinnersId = 1;  // above the result screen

struct EndEffect {
  EndKind kind;
  const char* file;
  const char* won;
  const char* lost;  // may be null
  bool fireworksForAll;
};

// Looked up by kind. An end kind missing here, None among them, shows no banner. A null in lost
// means that the loser sees nothing, while the same name in both columns gives winner and loser
// the same banner.
constexpr EndEffect kEndEffects[] = {
    {EndKind::TripleMonopoly, kEndingFile, "Triple", "Triple_other", true},
    {EndKind::LineMonopoly, kEndingFile, "Line", "Line_other", true},
    {EndKind::TeamLineMonopoly, kEndingFile, "Line", "Line_other", true},
    {EndKind::TourismMonopoly, kEndingFile, "Tourism", "Tourism_other", true},
    {EndKind::TeamTourismMonopoly, kEndingFile, "Tourism", "Tourism_other", true},
    {EndKind::LastSurvivor, kFinishWarningFile, "EndWarning_3", nullptr, false},
    {EndKind::LimitReached, kFinishWarningFile, "EndWarning_4", "EndWarning_4", false},
};

GameType gameType() { return global().getRoomInfo()->gameType; }

// Finds the local player's row by turning its uid into a client seat. Null when no row is theirs,
// as can happen to someone who only looked on, so callers have to test it.
const GAMEOVERUSERINFO* myRow(const GAMEOVERRESULT& result) {
  const auto isMine = [](const GAMEOVERUSERINFO& row) { return global().GetPlayerPNum(row.uid) == kMySeat; };
  const auto row = std::ranges::find_if(result.rows, isMine);
  return row == result.rows.end() ? nullptr : &*row;
}

// The server's week score replaces the stored one even if it is lower, while the best score and
// the session's own week score can only rise here. The braces widen bestWeekScore, as std::max
// wants both arguments of one type.
void applyScore(const ScoreResult& score) {
  USERINFO& me = myUser();
  me.bestWeekScore = std::max(int64_t{me.bestWeekScore}, score.weekScore);
  me.weekScore = score.weekScore;
  me.experience = score.experience;
  global().setMycurrentWeekScore(std::max(global().getMycurrentWeekScore(), score.weekScore));
}

// Matches on the server seat, unlike myRow(), and stops at the first row that fits. Only the first
// playersInGame rows are read, capped at kMaxSeats: in a game of two, whatever stands in the later
// rows is ignored.
void applyGameRecord(const GAMEOVERRESULT& result) {
  const int rowCount = std::min<int>(global().getRoomInfo()->playersInGame, kMaxSeats);
  for (const GAMEOVERUSERINFO& row : std::span(result.rows).first(rowCount)) {
    if (global().GetPNum_ByServPN(row.serverSeat) != kMySeat) continue;
    const int64_t record = row.scoreChange;
    USERINFO& me = myUser();
    me.bestGameScore = std::max(int64_t{me.bestGameScore}, record);
    me.streaks = row.streaks;
    global().setMycurrentWeekScore2(std::max(global().getMycurrentWeekScore2(), record));
    return;
  }
}

}  // namespace

// Runs the end of a game: it clears the layers, plays the effects and asks for the result screen
// behind them. The old Ending layer has to go first, because showWinners() adds its list to that
// same layer.
void CSceneGame::INGAME_GAMEOVER_EFFECT(int delay, CStateMachine* sender) {
  if (defer(Command::InGameGameoverEffect, &CSceneGame::INGAME_GAMEOVER_EFFECT, delay, sender)) return;
  using enum GameLayer;
  removeLayers({Decision, Information, Notice, BonusGame, Ending, AutoPlay, Quit});
  const bool won = iWon();
  // With an end kind the result screen waits 1500 + 200 = 1700 ms; without one it waits just the
  // 200 ms.
  const int effectMs = m_GameResult.endKind == EndKind::None ? 0 : kEndEffectMs;
  playEndEffect(won);
  if (won) showWinners(static_cast<float>(effectMs) / 1000);
  if (!won && m_GameResult.mutesLosingSound == 0) playEffect(SE::GameLose);
  INGAME_GAMEOVER(effectMs + kResultDelayMs, this);
  playMusic(BGM::Lobby);
  if (CObjectBoard* board = inGame().getObjectBoard()) board->BOARD_STOP_TIMER(0, this);
}

// A game against the computer is judged by its own result, where anything but Lost is a win.
// Elsewhere ranks count from 0, so rank 0 is first place, and a player without a row has not won.
bool CSceneGame::iWon() const {
  if (gameType() == GameType::Computer) return m_SingleResult.result != SingleResult::Lost;
  const GAMEOVERUSERINFO* row = myRow(m_GameResult);
  return row && row->rank == 0;
}

void CSceneGame::playEndEffect(bool won) {
  const EndKind kind = m_GameResult.endKind;
  const auto* effect = std::ranges::find(kEndEffects, kind, &EndEffect::kind);
  // For LastSurvivor the winner gets "EndWarning_3", and the loser leaves here because lost is
  // null. For LimitReached the loser goes on and sees the banner, but gets no fireworks.
  if (effect == std::end(kEndEffects) || !(won || effect->lost)) return;
  CCVxSpriteACT* banner = playEndingEffect(effect->file, won ? effect->won : effect->lost, kWorldCenter);
  if (!banner) return;
  // The banner's bonus is not paid against computer players.
  XOverrideTrackInfo* reward = banner->aniGetOverrideTrackInfo("reward");
  if (reward && gameType() == GameType::Computer) reward->hidden = true;
  if (won || effect->fireworksForAll) playEndingEffect(kEndingFile, "Fireworks", {});
}

// The delay is the length of the end effect, so 1500 ms arrive as 1.5 seconds and the list starts
// when that time is over. With no end effect it starts at once.
void CSceneGame::showWinners(float delaySeconds) {
  auto* list = CCVxSpriteACT::spriteWithFile(kResultFile);
  if (!list) return;
  const auto* scene = gameType() == GameType::Team ? "Effect_Win_ListTeam" : "Effect_Win_ListSingle";
  list->setVolatilize(true);
  list->runAction(act::sequence(act::delay(delaySeconds), CCVxActPlay::actionWithMultiSceneName(list, scene, true)));
  addChildWithZorderTag(list, GameLayer::Ending, kWinnersId);
}

// The losing streak is dealt with even if the result screen could not be made. The flag must be
// set before compareWinnerAndSetCCMInfo(), which reads it and does nothing when it is off.
void CSceneGame::INGAME_GAMEOVER(int delay, CStateMachine* sender) {
  if (defer(Command::InGameGameover, &CSceneGame::INGAME_GAMEOVER, delay, sender)) return;
  if (cResult* screen = cResult::node()) {
    // The pointer's type selects the overload: games against the computer have a result record of
    // their own.
    gameType() == GameType::Computer ? screen->SetResultInfo(&m_SingleResult) : screen->SetResultInfo(&m_GameResult);
    addChildWithZorderTag(screen, GameLayer::Ending);
  }
  const GAMEOVERUSERINFO* row = myRow(m_GameResult);
  if (!row || !isFeatureOn(eLOCALIZE_FUNCID::ConsecutiveReward)) return;
  global().setShowLosingStreakPopup(row->showsLosingStreak);
  compareWinnerAndSetCCMInfo();
}

void CSceneGame::compareWinnerAndSetCCMInfo() {
  if (!global().getShowLosingStreakPopup()) return;
  // Reset first, so that each early return below leaves None and not the reason from an earlier
  // game.
  global().setLossReason(LossReason::None);
  // The uid test passes over rows without a user, whose rank of 0 would look like first place.
  const auto winner = std::ranges::find_if(m_GameResult.rows, [](const auto& row) { return row.uid && row.rank == 0; });
  const int seat = winner == m_GameResult.rows.end() ? kNoSeat : global().GetPNum_ByServPN(winner->serverSeat);
  if (seat == kMySeat || !CheckPlayerPNum(seat)) return;
  global().setLossReason(findLossReason(myUser(), global().GetPlayerInfo(seat)->user));
}

// Moves the pending results into the player's record. Both flags are cleared as they are read, so
// a second call applies nothing, and hasPlayed has to be worked out before that happens.
void CSceneGame::applyResultData() {
  const bool hasPlayed = m_ScorePending || m_GameOver;
  if (std::exchange(m_ScorePending, false)) applyScore(m_ScoreResult);
  if (std::exchange(m_GameOver, false)) applyGameRecord(m_GameResult);
  if (!hasPlayed) return;  // or a room that was only looked at would rank the player
  // The game belonged to the week that endWeek() closed. Its best scores stay, but the new week
  // starts from 0 and no ranking entry is added.
  if (m_CountedLastWeek) {
    myUser().weekScore = 0;
    global().setMycurrentWeekScore(0);
    global().setMycurrentWeekScore2(0);
    return;
  }
  global().setMyUpdateDateTime(global().getServerTime());
  cUtil::rankingMan.AddScoreInfoCache({myUser().weekScore, global().getloginUUID()});
}

// Matters only while a result is still pending, so it has to come before applyResultData(), which
// clears the flags tested here. The pending score is stored at once as the closing week's score,
// and applyResultData() sets it back to 0 later.
void CSceneGame::endWeek() {
  if (!m_ScorePending && !m_GameOver) return;
  m_CountedLastWeek = true;
  if (m_ScorePending) myUser().weekScore = m_ScoreResult.weekScore;
  global().setMyUpdateDateTime(global().getServerTime());
}

}  // namespace quenza
