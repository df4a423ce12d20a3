/*
 * Offers a shield for the points lost and, on a purchase, puts the old score back on show before
 * the request goes to the server.
 */
#include "result/follow_ups/defence_rp.h"

#include "game/scene_game.h"
#include "net/net.h"
#include "result/result.h"
#include "rules/score_shield.h"
#include "state/global.h"
#include "state/sprite_files.h"
#include "state/util.h"

namespace quenza {

bool cDefenceRP::init(int64_t pointsLost) {
  InitDefenceRP(pointsLost);
  return true;
}

void cDefenceRP::InitDefenceRP(int64_t pointsLost) {
  // The second button has no work of its own, so it only moves the chain on and closes the popup.
  // Without the layout the layer stays empty, yet init still succeeds.
  if (!build(kNoticeFile, "popRpDefence", {{"<btn>ok", [this] { buyShield(); }}, {"<btn>cancle"}})) return;
  CCVxPopupX& popup = *getPopup();
  popup.setControlCosts("<btn>ok");
  popup.setText("<text>subNum_2", cUtil::NumToMoney(pointsLost));
  popup.formatControlText("<text>subNum_3", scoreShieldBundles(pointsLost));
  popup.setText("<_text>okCost", cUtil::NumToMoney(scoreShieldCost(pointsLost)));
  popup.setText("<text>goldvalue", cUtil::NumToMoney(myUser().money));
}

// The account's gold and score change with the server's answer.
void cDefenceRP::buyShield() const {
  ScoreResult& score = sceneGame().getScoreResult();
  // The row is found only under a cResult that has one; the score below is reset either way.
  if (CCVxPopupX* row = resultScreen() ? resultScreen()->getMyResult().get() : nullptr) {
    row->setText("<_text>weekScore", cUtil::NumToMoney(score.previousWeekScore));
    row->setText("<_text>record", "0");
  }
  score.weekScore = score.previousWeekScore;
  cNet::sharedClass()->SendCS_BUY_RANK_SCORE_SHIELD();
}

}  // namespace quenza
