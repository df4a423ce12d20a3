/*
 * Turns ranks, scores and rewards into the texts, medals and icons of ranking rows and popups.
 * Friends and all users share showPlace() and differ in the text they hand it. The texts for all
 * users switch from a place to a percentage for low ranks.
 */
#include "lobby/rank_display.h"

#include "social/friends/friend_info_scene.h"
#include "state/global.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "state/util.h"
#include "widgets/img_number.h"
#include "widgets/url_image_layer.h"

namespace quenza {
namespace {

constexpr auto kFriendPlaceText = "in1186";
constexpr auto kNoScoreText = "s3265";
constexpr int kLastNumberedRank = 1000;

// Both currencies share one text and one icon.
bool isDiamonds(Currency currency) { return currency == Currency::RealMoney || currency == Currency::Coins; }

void showPlace(CCVxUILayer& row, int rank, std::string_view text) {
  // Places 1 to 3 show a medal and no text, later places the text alone, and rank 0 neither. Rank
  // 2 picks the scene rank_2.
  const bool medal = rank >= 1 && rank <= kMedals;
  row.setControlVisible("<scene>123", medal);
  if (medal) row.setControlScene("<scene>123", formatText("rank_%d", rank));
  row.setText("<text>MyRank", rank > kMedals ? text : "");
}

}  // namespace

int topPercent(int rank, int rankedUsers) {
  // Avoids a division by zero. With nobody counted, an existing rank gives 100 and a missing one
  // gives 1.
  if (rankedUsers <= 0) return rank > 0 ? 100 : 1;
  // Multiplies in 64 bits, since a large rank times 100 may not fit an int. The division rounds
  // down: rank 1500 of 40000 gives 3. Rank 1001 of 200000 gives 0, which is raised to 1.
  return static_cast<int>(std::clamp<int64_t>(int64_t{rank} * 100 / rankedUsers, 1, 100));
}

std::string allRankText(int rank, int rankedUsers, std::string_view placeText, std::string_view percentText) {
  if (rank <= 0) return {};
  return rank <= kLastNumberedRank ? trf(placeText, rank) : trf(percentText, topPercent(rank, rankedUsers));
}

void showMyProfile(CCVxUILayer& row, bool hasScore, int64_t score) {
  CUrlImageLayer::addTo(row.getControl("<layer>MyPhoto"), global().getPicture());
  row.setTextFitted("<text>MyID", global().getSNSNickName());
  if (!hasScore) return row.setText("<text>MyScore", tr(kNoScoreText));
  auto* digits = cImgNumber::ImgNumberWithFile(kHubFile, "rankMe_num");
  if (!digits) return;
  digits->SetNumber(cUtil::NumToMoney(score), 0, true, cImgNumber::TextAlignment::Left,
                    cImgNumber::VertAlignment::Center, row.getControlSize("<layer>MyScore"));
  row.setControlChild("<layer>MyScore", digits);
}

void showMyFriendPlace(CCVxUILayer& row, int rank) { showPlace(row, rank, trf(kFriendPlaceText, rank)); }

void showMyAllRankPlace(CCVxUILayer& row, int rank) {
  // The total is the current one, so the rank passed in has to be current too.
  showPlace(row, rank, allRankText(rank, global().getMyCurrentAllRankTotalUser()));
}

std::string rewardText(Currency currency, int64_t amount, std::string_view diamondsText, std::string_view goldText) {
  if (isDiamonds(currency)) return trf(diamondsText, amount);
  return currency == Currency::Money ? trf(goldText, amount) : "";
}

void showRewardIcon(CCVxUILayer& layout, std::string_view layer, Currency currency) {
  if (!isDiamonds(currency) && currency != Currency::Money) return;
  cUtil::AddItemIcon(layout.getControl(layer), isDiamonds(currency) ? "Ruby_2" : "Coin_2", kNoTag, false);
}

cFriendInfoScene* rowOf(const cFriendInfo* person) {
  // The cast also gives null when the person has no scene or one of another type.
  return person ? dynamic_cast<cFriendInfoScene*>(person->getInfoScene()) : nullptr;
}

}  // namespace quenza
