/*
 * Shows one of three layouts according to the state of a bookmark, and fills in the results when
 * it is mutual. The popup works on its own copy of the record, taken in initRecordAgainstPopup(),
 * and tells the list popup when it closes.
 */
#include "social/bookmarks/record_against_popup.h"

#include "social/bookmarks/book_mark_friend_list_popup.h"
#include "social/bookmarks/book_mark_rows.h"
#include "state/sound_manager.h"
#include "state/string_table.h"

namespace quenza {
namespace {

constexpr auto kResultsText = "s2899";

const char* layoutFor(BookmarkState state) {
  switch (state) {
    case BookmarkState::Mutual: return "Flist_infopop1";
    case BookmarkState::JustAdded: return "Flist_infopop2";
    case BookmarkState::OneSided: return "Flist_infopop3";
    // Any other state has no layout, which makes initRecordAgainstPopup() return false.
    default: return nullptr;
  }
}

}  // namespace

bool cRecordAgainstPopup::initRecordAgainstPopup(cBookMarkFriendListPopup* parent, const BookMarkFriendInfo& record) {
  const char* layout = layoutFor(record.state);
  if (!layout || !initWithMultiSceneOfFile(kBookmarkFile, layout, false)) return false;
  setParentPopup(parent);
  friendInfo_ = record;
  if (record.state == BookmarkState::Mutual) showResults();
  setCommandTarget(this, &cRecordAgainstPopup::OnCommand);
  adjustUINodeToPivot();
  m_bCloseOnOutsideTouch = true;
  return true;
}

void cRecordAgainstPopup::showResults() {
  const int64_t wins = friendInfo_.winsAgainst;
  const int64_t losses = friendInfo_.lossesAgainst;
  const int64_t games = wins + losses;
  // The percentage is rounded down: 2 wins and 1 loss give 200 / 3 = 66. Without games it is 0,
  // which avoids dividing by zero.
  setText("<text>total", trf(kResultsText, wins, losses, games, games > 0 ? wins * 100 / games : 0));
  setText("<text>score", std::to_string(friendInfo_.scoreAgainst));
}

void cRecordAgainstPopup::closePopup(Action* action) {
  // The list is told once, by the first call on a running popup; calls during closing skip it.
  if (getIsRunning() && !isClosing()) getParentPopup()->setScrollTop(nullptr);
  CCVxPopupEx::closePopup(action);
}

void cRecordAgainstPopup::OnCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  if (command == "<btn>exit") closePopup();
  // The popup closes after either answer, since the handler is called for both.
  if (command == "<btn>popFdel") deleteFriendMessageBox(friendInfo_, {this, &cRecordAgainstPopup::close});
}

}  // namespace quenza
