/*
 * Lists bookmarks on two tabs, with a tip and a head-to-head record as child popups. Each showing
 * takes copies of the matching records from the global state, sorts them, makes a row for each and
 * hands the rows to showRows, which replaces nothing in the global state. The static functions
 * work the other way: they announce news and change the global bookmarks, and need no open popup.
 */
#include "social/bookmarks/book_mark_friend_list_popup.h"

#include <algorithm>

#include "rules/fixed_limits.h"
#include "shell/dialogs/bookmark_news.h"
#include "shell/dialogs/notice_box.h"
#include "social/bookmarks/book_mark_friend_tip_popup.h"
#include "social/bookmarks/book_mark_rows.h"
#include "social/bookmarks/record_against_popup.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/string_table.h"
#include "ui/command_table.h"

namespace quenza {
namespace {

constexpr auto kFullText = "s2918";

constexpr auto kListArea = "<layer>list";
constexpr int kFullNoticeTag = 1502;
constexpr int kChildDepth = 3;
constexpr size_t kRowsInView = 5;
constexpr Vec2 kRecordPosition{20, 306};

}  // namespace

void showBookmarksFull() {
  if (auto* notice = cBookMarkNoticeBox::ShowNoticeBox(tr(kFullText), kFullNoticeTag)) {
    notice->m_bCloseOnOutsideTouch = true;
  }
}

bool cBookMarkFriendListPopup::init() {
  if (!initWithMultiSceneOfFile(kBookmarkFile, "Flist", false)) return false;
  m_bClaimOutsideTouch = m_bCloseOnOutsideTouch = true;
  setCommandTarget(this, &cBookMarkFriendListPopup::OnCommand);
  // Names a real tab, because tabKind starts as Current, which stands for no tab of its own.
  showBookMarkList(BookmarkTab::Mine);
  return true;
}

// Current redraws the tab already chosen and leaves tabKind alone. The buttons get the argument as
// it came, so for Current they stay as they are.
void cBookMarkFriendListPopup::showBookMarkList(BookmarkTab tab) {
  if (tab != BookmarkTab::Current) settabKind(tab);
  gettabKind() == BookmarkTab::Mine ? showMyBookMarkList() : showAddMeBookMarkList();
  updateTabButton(tab);
}

std::vector<BookMarkFriendInfo> cBookMarkFriendListPopup::sortBookMarkList(BookmarkTab tab) {
  std::vector<BookMarkFriendInfo> records;
  for (const auto& [uid, bookmark] : global().getBookMarkFriend()) {
    // Both sides are booleans: for Mine it keeps entries whose isMine is true, for any other tab
    // those where it is false. Callers therefore have to pass a real tab, not Current.
    if (bookmark->isMine() == (tab == BookmarkTab::Mine)) records.push_back(bookmark->getInfo());
  }
  // The higher state wins before time is looked at: state 2 added at 100 comes before state 1
  // added at 200. Full ties keep the order of the map.
  std::ranges::stable_sort(records, [](const BookMarkFriendInfo& a, const BookMarkFriendInfo& b) {
    return a.state != b.state ? a.state > b.state : a.addedTime > b.addedTime;
  });
  return records;
}

void cBookMarkFriendListPopup::showMyBookMarkList() {
  std::vector<Node*> rows;
  // The sorted records live only until the loop ends, so a row has to copy what it wants to keep.
  for (const auto& record : sortBookMarkList(BookmarkTab::Mine)) rows.push_back(cMyBookMarkFriend::node(this, record));
  std::erase(rows, nullptr);
  // Counted after failed rows are dropped and before the extra row is added, so the page text
  // shows bookmarks only.
  const size_t count = rows.size();
  Node* hint = count < kRowsInView ? cEmptyBookMarkFriend::node() : nullptr;
  // A last row is added in any case: the hint while fewer than five bookmarks are listed,
  // otherwise a blank node. With 3 bookmarks that makes 4 rows and a count of 3; with none, the
  // list still isn't empty, so showRows hides its empty text.
  rows.push_back(hint ? hint : Node::node());
  showRows(rows, count, kMaxBookmarks);
}

void cBookMarkFriendListPopup::showAddMeBookMarkList() {
  std::vector<Node*> rows;
  for (const auto& record : sortBookMarkList(BookmarkTab::AddedMe)) rows.push_back(cAddMeBookMarkFriend::node(record));
  std::erase(rows, nullptr);
  // No extra row here, so without entries the list is empty and the empty text appears.
  showRows(rows, rows.size(), kMaxAddedMe);
}

void cBookMarkFriendListPopup::showRows(const std::vector<Node*>& rows, size_t count, int limit) {
  setText("<text>page", formatText("%d/%d", count, limit));
  setControlVisible("<text>empty", rows.empty());
  setControlChild(kListArea, createRowList(rows, {{}, getControlSize(kListArea)}, 0), kListTag);
}

void cBookMarkFriendListPopup::updateTabButton(BookmarkTab tab) {
  if (tab == BookmarkTab::Mine) selectTab(*this, "<btn>tab1", "<btn>tab2");
  if (tab == BookmarkTab::AddedMe) selectTab(*this, "<btn>tab2", "<btn>tab1");
}

void cBookMarkFriendListPopup::showRecord(Node* row, const BookMarkFriendInfo& bookmark) {
  // Closes the record of another row first, so only one is open at a time. It stays closed if the
  // new one can't be made.
  removeChildByTag(Child::Record);
  auto* record = cRecordAgainstPopup::node(this, bookmark);
  if (!record) return;
  record->setPosition(kRecordPosition);
  addChild(record, kChildDepth, Child::Record);
  // Comes last, so that the list is held still only when a record is really shown.
  setScrollTop(row);
}

void cBookMarkFriendListPopup::setScrollTop(Node* row) { pinRow(getControl(kListArea), row, 0); }

void cBookMarkFriendListPopup::showTip() { addChild(cBookMarkFriendTipPopup::node(), kChildDepth, Child::Tip); }

void cBookMarkFriendListPopup::OnCommand(Node* sender, const std::string& command) {
  static const CommandTable<cBookMarkFriendListPopup> kCommands{
      {"<btn>close", &cBookMarkFriendListPopup::close},
      {"<btn>info", &cBookMarkFriendListPopup::showTip},
      {"<btn>tab1", &cBookMarkFriendListPopup::showBookMarkList, BookmarkTab::Mine},
      {"<btn>tab2", &cBookMarkFriendListPopup::showBookMarkList, BookmarkTab::AddedMe},
  };
  playEffect(SE::Click);
  kCommands.dispatch(this, sender, command);
}

void cBookMarkFriendListPopup::procRegisteredSomeone(std::string_view name) {
  announceBookmarkNews(BookmarkNews::AddedMe, name);
  // Asks for one removal when the count has reached 60; it doesn't trim a longer list down to the
  // limit.
  if (global().getAddMeBookMarkFriendCount() >= kMaxAddedMe) global().removeLastAddMeBookMark();
}

void cBookMarkFriendListPopup::ImRegistered(std::string_view name) { announceBookmarkNews(BookmarkNews::Added, name); }

void cBookMarkFriendListPopup::procEachRegistered(std::string_view name, int64_t uid) {
  announceBookmarkNews(BookmarkNews::Mutual, name);
  global().getBookMarkFriend().erase(uid);
}

void cBookMarkFriendListPopup::procUpdateBookMarkInfo(const BookMarkFriendInfo& record) {
  // A record whose uid isn't among the bookmarks is ignored, not added.
  if (cBookMarkFriendInfo* bookmark = global().getBookMarkFriendInfo(record.uid)) bookmark->SetInfo(record);
}

}  // namespace quenza
