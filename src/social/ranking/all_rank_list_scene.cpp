/*
 * Keeps the ranking's rows in one scrolling list that grows at either end. InitAllRankList()
 * builds it from all entries held, and UpdateList() later trims the entries and adds rows for the
 * page that came last. Both finish by stacking the content anew, since rows may join at the top as
 * well as at the bottom. Reaching an end makes the lobby ask for more.
 */
#include "social/ranking/all_rank_list_scene.h"

#include <map>

#include "lobby/lobby_scene.h"
#include "social/ranking/all_rank_info_scene.h"
#include "state/global.h"
#include "state/util.h"
#include "widgets/list_content.h"

namespace quenza {
namespace {

constexpr int kMaxEntries = 200;

Node* makeRow(cAllRankInfo* entry) {
  auto* row = cAllRankInfoScene::node();
  // Hidden before it is given its entry, so that the row is filled only once the list shows it.
  row->setIsVisible(false);
  row->InitAllRankInfo(entry);
  return row;
}

// A row's z-order is its rank, which keeps the content's children in the order of the ranking.
void stackRows(Node& content) {
  // Needs at least one child, whose size then serves for all rows, including those not yet filled.
  // With three rows 60 high and a gap of 5, the pitch is 65, the content is 190 high, and the rows
  // sit at 130, 65 and 0, the first on top.
  Node& first = *content.getChildren().front();
  first.setIsVisible(true);  // It has no size before.
  const Size row = first.getContentSize();
  const float pitch = row.height + kRankingRowGap;
  float top = pitch * static_cast<float>(content.getChildrenCount());
  content.setContentSize({row.width, top - kRankingRowGap});
  for (Node* child : content.getChildren()) {
    child->setContentSize(row);
    child->setPosition(0, top -= pitch);
  }
}

}  // namespace

cClippingScrollLayer* cAllRankListScene::list() const { return getChildByTag<cClippingScrollLayer>(kListTag); }

void cAllRankListScene::InitAllRankList(cLobbyScene* lobby, Rect rect) {
  setLobbyScene(lobby);
  removeChildByTag(kListTag);
  // The map sorts the entries by rank. If two have the same rank, only the first one met gets a
  // row.
  std::map<int, cAllRankInfo*> byRank;
  for (const auto& [uid, entry] : global().getAllRankData()) byRank.emplace(entry->getRank(), entry);
  // The old list is gone by now, so without entries list() returns null, which UpdateList() checks
  // for.
  if (byRank.empty()) return;

  Node* content = Node::node();
  for (const auto& [rank, entry] : byRank) content->addChild(makeRow(entry), rank);
  stackRows(*content);
  addChild(cClippingScrollLayer::CreateClippingScrollLayer(kListTag, ScrollType::Vertical, rect, content, this));
  list()->getScrollBar()->setThumbColor(kThumbOnPaper);
  list()->UpdateChildVisible();
}

void cAllRankListScene::UpdateList(bool up) {
  if (!list()) return;
  // With 230 entries, the surplus of 30 is deleted before the new rows are made and stacked.
  const int surplus = static_cast<int>(global().getAllRankData().size()) - kMaxEntries;
  if (surplus > 0) cUtil::DeleteAllRank(up, surplus);
  if (global().getAllRankAddData().empty()) return;

  Node* content = list()->getScrollNode();
  for (const auto& [uid, entry] : global().getAllRankAddData()) {
    // An entry that has a row already is passed over, so a repeated call adds no second one.
    if (!entry->getInfoScene()) content->addChild(makeRow(entry), entry->getRank());
  }
  stackRows(*content);
  list()->UpdateChildVisible();
  list()->RestoreClippingTouch();
}

void cAllRankListScene::SetScrollTop(Node* row) { pinRow(this, row, kRankingRowGap); }

void cAllRankListScene::SetScrollMiddle(Node* row) {
  if (list() && row) list()->SetScrollMiddle(row);
}

void cAllRankListScene::scrollLayerScrolling(bool top, bool bottom) {
  // If both ends are reached at once, as in a short list, the request is for the top.
  if (getLobbyScene() && (top || bottom)) getLobbyScene()->SendAskADDRankInfo(top);
}

}  // namespace quenza
