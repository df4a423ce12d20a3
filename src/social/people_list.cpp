/*
 * Holds the shared parts of the people and mail lists: rows that size themselves, the scrolling
 * list around them, pictures and tabs. A row's buildRow() sets the content size that
 * createRowList() later reads from the first row to space all of them. The list gets kListTag, by
 * which pinRow() finds it again in its owner.
 */
#include "social/people_list.h"

#include "state/global.h"
#include "state/sprite_files.h"
#include "state/util.h"
#include "widgets/img_number.h"
#include "widgets/list_content.h"
#include "widgets/small_card.h"
#include "widgets/url_image_layer.h"

namespace quenza {
namespace {

constexpr int kMedals = 3;

}  // namespace

bool ListRow::buildRow(std::string_view file, std::string_view layout) {
  if (!initWithMultiSceneOfFile(file, layout)) return false;
  // OnCommand is virtual, so this pointer to the base method still calls the override of the
  // actual row.
  setCommandTarget(this, &ListRow::OnCommand);
  setContentSize(getLayoutBounds().size);
  return true;
}

// Rank 2 shows the scene rank_2 and no text, rank 4 shows only the text, and rank 0 or less shows
// neither.
void ListRow::showRank(int rank, std::string_view text) {
  const bool medal = rank >= 1 && rank <= kMedals;
  setControlVisible("<scene>123", medal);
  if (medal) setControlScene("<scene>123", formatText("rank_%d", rank));
  setText("<text>rank", rank > kMedals ? text : "");
}

// Image digits take the place of the plain text, which is hidden first. If the digits cannot be
// made, the row shows no score.
void ListRow::showScore(int64_t score) {
  setControlVisible("<text>score", false);
  setControlVisible("<layer>score", true);
  auto* digits = cImgNumber::ImgNumberWithFile(kHubFile, "rank_num");
  if (!digits) return;
  digits->SetNumber(cUtil::NumToMoney(score), 0, true, cImgNumber::TextAlignment::Left,
                    cImgNumber::VertAlignment::Center, getControlSize("<layer>score"));
  setControlChild("<layer>score", digits);
}

cClippingScrollLayer* createRowList(const std::vector<Node*>& rows, Rect view, int gap,
                                    cClippingScrollLayerDelegate* delegate) {
  // The steps below read the first row, so an empty vector has to leave here.
  if (rows.empty()) return nullptr;
  rows.front()->setIsVisible(true);  // It may have no size before.
  Node* content = createListContent(rows, {.cell = rows.front()->getContentSize(), .spacing = static_cast<float>(gap)});
  auto* list = cClippingScrollLayer::CreateClippingScrollLayer(kListTag, ScrollType::Vertical, view, content, delegate);
  list->getScrollBar()->setThumbColor(kThumbOnPaper);
  list->UpdateChildVisible();
  return list;
}

// Does nothing without an owner, or when the owner has no list as a child under kListTag.
void pinRow(const Node* owner, const Node* row, int gap) {
  auto* list = owner ? owner->getChildByTag<cClippingScrollLayer>(kListTag) : nullptr;
  if (!list) return;
  if (row) return list->SetScrollTop(row, gap);
  list->setTouchEnable(true);
  list->CheckScroll();
  list->UpdateChildVisible();
}

void addBookmarkPicture(Node* holder, const BookMarkFriendInfo& bookmark) {
  const cFriendInfo* person = global().GetFriendInfo(bookmark.uid);
  // Being mutual is not enough, because the picture comes from the friend's record, which may be
  // missing.
  if (!person || bookmark.state != BookmarkState::Mutual) return addCardPicture(holder, bookmark);
  CUrlImageLayer::addTo(holder, person->getPicture());
}

void addCardPicture(Node* holder, const BookMarkFriendInfo& bookmark) {
  if (holder) holder->addChild(createSmallCard(bookmark.cardItemId, bookmark.skinItemId, holder->getContentSize()));
}

// The open tab is disabled and the other enabled, so they swap on each change. It is the tab's
// parent that gets reordered, so that parent has to be a child of the UI root.
void selectTab(CCVxUILayer& layout, std::string_view chosen, std::string_view other) {
  for (const std::string_view name : {other, chosen}) {
    layout.setControlEnabled(name, name != chosen);
    if (Node* tab = layout.getControl(name)) layout.getUIRoot()->reorderChild(tab->getParent(), name == chosen ? 1 : 0);
  }
}

}  // namespace quenza
