// cResult: the chain of follow-ups. A winner may see a level up, a new best score and a rank up; a loser a level up and
// the offer of the score shield. Each popup calls SetAnotherResultPop() when it is dismissed.
#include "game/scene_game.h"
#include "result/follow_ups/defence_rp.h"
#include "result/follow_ups/level_up.h"
#include "result/follow_ups/rank_up.h"
#include "result/follow_ups/record_breaking.h"
#include "result/result.h"
#include "result/result_art.h"
#include "rules/score_shield.h"
#include "state/global.h"
#include "state/util.h"

namespace quenza {
namespace {

// The longer wait applies until one follow-up has been offered; from then on m_isViewFirstPop
// selects the shorter one.
constexpr int kFirstFollowUpMs = 2500;
constexpr int kNextFollowUpMs = 700;

const ScoreResult& score() { return sceneGame().getScoreResult(); }

// Among the latest scores of the friends, which otherwise only the hub applies.
int rankAmongFriendsWith(int64_t weekScore) {
  // The score is entered under the local player's login id and applied before the rank is read, so
  // the score of the last call is the one that stays in the friends' list.
  cUtil::rankingMan.AddScoreInfoCache({weekScore, global().getloginUUID()});
  cUtil::rankingMan.ApplyScoreCache();
  return cUtil::GetRank(global().getloginUUID(), false);
}

}  // namespace

// Offers at most one popup per call, because || stops at the first offer that returns true. Each
// offer sets its own flag, so a later call moves on: a winner with a new level and a best score
// gets the level up first, the best score on the second call and perhaps the rank up on the third.
// When nothing is left, the exit button is enabled, provided the result is ready. An account
// without a positive dbConnectId goes straight to that step.
void cResult::SetAnotherResultPop() {
  const int delay = m_isViewFirstPop ? kNextFollowUpMs : kFirstFollowUpMs;
  const bool hasStoredAccount = myUser().dbConnectId > 0;
  if (hasStoredAccount &&
      (offerLevelUp(delay) || (m_MyWinFlag ? offerBestScore(delay) || offerRankUp(delay) : offerShield(delay)))) {
    m_isViewFirstPop = true;
  } else if (m_CurResult && sceneGame().getResultReady()) {
    m_CurResult->setControlEnabled(result_art::kExitButton, true);
  }
}

bool cResult::offerLevelUp(int delay) {
  // The flag is set only if there is a level up to show, since || skips the exchange otherwise.
  if (!score().leveledUp || std::exchange(m_isViewLevelUpPop, true)) return false;
  RESULT_POP_GAMEOVER_LEVELUP(delay, this);
  return true;
}

bool cResult::offerBestScore(int delay) {
  if (score().weekScore <= myUser().bestWeekScore || std::exchange(m_isViewScorePop, true)) return false;
  RESULT_POP_GAMEOVER_SCORE_BREAKING(delay, this);
  return true;
}

bool cResult::offerRankUp(int delay) {
  // Here the exchange comes first, so the ranking below is worked out at most once, even if it
  // leads to no popup.
  if (std::exchange(m_isViewRankingPop, true) || sceneGame().getCountedLastWeek()) return false;
  // The old score must be ranked before the new one: both calls write the same entry, and the new
  // score has to be the one that remains.
  const int oldRank = rankAmongFriendsWith(score().isFirstOfWeek ? cUtilRank::kNoScore : score().previousWeekScore);
  const int newRank = rankAmongFriendsWith(score().weekScore);
  myUser().weekScore = score().weekScore;

  // A smaller number is a better rank: from 5 to 3 is a climb, from 3 to 3 is not, and gaining a
  // rank after having none counts as one.
  const bool climbed = newRank != cUtilRank::kUnranked && (oldRank == cUtilRank::kUnranked || newRank < oldRank);
  if (!climbed || !global().GetJuniorFriend()) return false;
  RESULT_POP_GAMEOVER_RANKUP(delay, this, newRank, oldRank, score().weekScore);
  return true;
}

bool cResult::offerShield(int delay) {
  if (std::exchange(m_isViewDefenceRp, true) || myUser().weekScore <= 0) return false;
  RESULT_POP_GAMEOVER_DEFENCE_RP(delay, this);
  return true;
}

void cResult::RESULT_POP_GAMEOVER_LEVELUP(int delay, CStateMachine* sender) {
  if (defer(Command::ResultPopGameoverLevelup, &cResult::RESULT_POP_GAMEOVER_LEVELUP, delay, sender)) return;
  if (cLevelUp* popup = cLevelUp::createLevelUp()) {
    const int level = global().GetMyLevel();
    popup->SetLevelUpRewardInfo(level + 1, level);
    addChild(popup);
  }
  myUser().experience = score().experience;
}

void cResult::RESULT_POP_GAMEOVER_SCORE_BREAKING(int delay, CStateMachine* sender) {
  if (defer(Command::ResultPopGameoverScoreBreaking, &cResult::RESULT_POP_GAMEOVER_SCORE_BREAKING, delay, sender)) {
    return;
  }
  if (cRecordBreaking* popup = cRecordBreaking::createRecordBreaking()) {
    popup->SetRecordBreakingInfo(score().weekScore, myUser().bestWeekScore);
    addChild(popup);
  }
  // Stored only after the popup has been given the old best score; stored earlier, both figures
  // would be the same.
  myUser().bestWeekScore = score().weekScore;
}

void cResult::RESULT_POP_GAMEOVER_RANKUP(int delay, CStateMachine* sender, int newRank, int oldRank, int64_t score) {
  if (defer(Command::ResultPopGameoverRankup, &cResult::RESULT_POP_GAMEOVER_RANKUP, delay, sender, newRank, oldRank,
            score)) {
    return;
  }
  if (cRankUp* popup = cRankUp::createRankUp(score)) {
    popup->SetRankUpInfo(newRank, oldRank);
    addChild(popup);
  }
}

void cResult::RESULT_POP_GAMEOVER_DEFENCE_RP(int delay, CStateMachine* sender) {
  if (defer(Command::ResultPopGameoverDefenceRp, &cResult::RESULT_POP_GAMEOVER_DEFENCE_RP, delay, sender)) return;
  if (m_MyResult) m_MyRewardRankScore = static_cast<int>(record_->rows[m_MyRankIndex].scoreChange);
  // A change of -30 becomes a loss of 30, while a gain turns negative and fails the test below.
  // Widening before the negation keeps the smallest int from overflowing.
  const int64_t loss = -int64_t{m_MyRewardRankScore};
  if (loss > 0 && scoreShieldCost(loss) <= myUser().money) {
    addChild(cDefenceRP::createDefenceRP(loss));
  } else {
    // With no popup there is no dismissal to continue the chain, so it is continued here. The flag
    // set in offerShield() keeps this from coming round again.
    SetAnotherResultPop();
  }
}

}  // namespace quenza
