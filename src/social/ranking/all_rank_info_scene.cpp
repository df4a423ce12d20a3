/*
 * Shows one user's place, name, score and card in the ranking of all users. InitAllRankInfo() ties
 * the row and its entry to each other and hands the building of the layout to fillWith().
 * UpdateAllRankInfo() then writes the entry's values, and can be called again on a built row. A
 * press asks the server for that user's details.
 */
#include "social/ranking/all_rank_info_scene.h"

#include "collection/cards/card_info_scene.h"
#include "net/net.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "widgets/clipping_layer.h"

namespace quenza {
namespace {

constexpr auto kPlaceText = "s2957";
constexpr auto kTopPercentText = "s3065";
constexpr auto kCard = "<layer>card";
constexpr auto kCardWindow = "<layer>cardWindow";
constexpr int kLastNumberedRank = 1000;
constexpr int kCardTag = 1;

struct CardLook {
  int skinItemId;
  int cardItemId;
  int grade;
};

// The player may have changed cards since the server made the page.
CardLook cardOf(const cAllRankInfo& entry) {
  const stCHARINFO& mine = myUser().character;
  if (entry.getUserUID() == myUser().uid) return {mine.skinItemId, mine.cardItemId, mine.grade};
  return {entry.getSkinInfoUID(), entry.getItemInfoUID(), entry.getItemGrade()};
}

}  // namespace

void cAllRankInfoScene::InitAllRankInfo(cAllRankInfo* entry) {
  allRankInfo_ = entry;
  // Set at once and not in the fill, because the list takes an entry with a row here as already
  // placed, even while that row is still hidden.
  allRankInfo_->setInfoScene(this);
  fillWith([this] {
    // The layout has to exist before the update, which writes into its controls.
    buildRow(kHubFile, "listbar_ALL");
    UpdateAllRankInfo();
  });
}

void cAllRankInfoScene::UpdateAllRankInfo() {
  const int rank = allRankInfo_->getRank();
  setTextFitted("<text>id", allRankInfo_->getName());
  // Rank 1000 still gets its number, while 1001 gets the percentage text. showRank() uses either
  // one only from rank 4 on.
  showRank(rank,
           rank <= kLastNumberedRank ? trf(kPlaceText, rank) : trf(kTopPercentText, allRankInfo_->getAverageRank()));
  showScore(allRankInfo_->getScore());
  showCard();
}

void cAllRankInfoScene::showCard() {
  const CardLook look = cardOf(*allRankInfo_);
  // The skin is preferred, and the card itself is the fallback when the skin's id leads to no
  // item.
  const _ITEM_INFO* item = inventory().GetItemInfo(look.skinItemId);
  if (!item) item = inventory().GetItemInfo(look.cardItemId);
  cCardInfoScene* face = item ? cCardInfoScene::node() : nullptr;
  const ControlProperty* card = getControlProperty(kCard);
  const ControlProperty* window = getControlProperty(kCardWindow);
  // Without an item, a face or the card control there is nothing to draw, so the control is given
  // a null child.
  if (!face || !card) return setControlChild(kCard, nullptr, kCardTag);

  face->InitCardInfo(item, look.grade, false);
  face->UpdateSize(getControlSize(kCard));
  if (!window) return setControlChild(kCard, face, kCardTag);
  // A whole card would be too small to make out in a row, so only its portrait shows.
  const Rect shown{window->layoutRect.origin - card->layoutRect.origin, window->layoutRect.size};
  // The clipping rectangle is relative to the card control: a window at (30, 40) with the card at
  // (10, 15) gives an origin of (20, 25).
  setControlChild(kCard, cClippingLayer::CreateClippingLayer(kCardTag, shown, face, false), kCardTag);
}

void cAllRankInfoScene::OnCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  // An entry whose connect id is zero or less cannot be asked about, so a press only makes the
  // sound.
  if (command != "<btn>flistSlot" || allRankInfo_->getDBConnectID() <= 0) return;
  cNet::sharedClass()->SendCS_ASK_FRIEND_INFO(allRankInfo_->getDBConnectID(), allRankInfo_->getUserUID());
}

}  // namespace quenza
