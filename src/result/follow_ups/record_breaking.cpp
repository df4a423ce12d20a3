/*
 * Rolls the new best score into view and keeps the share button disabled until the digits have
 * settled. SetRecordBreakingInfo starts the roll and schedules updateOkBtn, which decides by
 * platform whether the button comes back.
 */
#include "result/follow_ups/record_breaking.h"

#include "platform/zantorq_manager.h"
#include "result/result_art.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "state/util.h"
#include "widgets/img_number.h"

namespace quenza {
namespace {

constexpr auto kShareButton = "<btn>ok";
constexpr auto kMessengerShareButton = "<btn>ok_2";
constexpr auto kPostText = "s1722";
constexpr int kScoreDigits = 8;
constexpr float kDigitSeconds = 0.1f;
constexpr float kSettleSeconds = 0.25f;

}  // namespace

bool cRecordBreaking::init() {
  InitRecordBreaking();
  return true;
}

void cRecordBreaking::InitRecordBreaking() {
  const auto share = [] { postPhoto(tr(kPostText)); };
  build(kResultFile, "popMyScore", {{kShareButton, share}, {kMessengerShareButton, share}, {"<btn>popClose"}});
  showOnMessengerOnly(kMessengerShareButton);
}

void cRecordBreaking::SetRecordBreakingInfo(int64_t newScore, int64_t oldBest) {
  CCVxPopupX* popup = getPopup();
  if (!popup) return;
  if (auto* digits = popup->control<cImgNumber>("<_imgNum>score")) {
    digits->SetAnimateNumber1(cUtil::NumToMoney(newScore, kScoreDigits, "_"), kDigitSeconds);
  }
  popup->setText("<text>popOldScore", cUtil::NumToMoney(oldBest));
  // The photo is to show the whole score.
  popup->setControlEnabled(kShareButton, false);
  // The wait follows the length of the unpadded text: nine characters take 9 * 0.1 + 0.25 = 1.15
  // seconds.
  const auto glyphs = static_cast<float>(cUtil::NumToMoney(newScore).size());
  scheduleOnce(&cRecordBreaking::updateOkBtn, glyphs * kDigitSeconds + kSettleSeconds);
}

void cRecordBreaking::updateOkBtn() {
  // The popup may be gone by the time the timer fires. This button is enabled on ChatApp only; the
  // messenger has its own.
  if (getPopup()) getPopup()->setControlEnabled(kShareButton, cZantorqManager::m_platform == eSNSTYPE::ChatApp);
}

}  // namespace quenza
