/*
 * Builds the rows of the bookmark popup from a record and turns their buttons into requests to the
 * server or into further popups. Each Init() picks a layout and a remark, and the two kinds that
 * show a user pass through BookmarkRow::fill(), which also stores the record that the command
 * handlers use later. Nothing here edits the local bookmark list: adding and removing just send a
 * message.
 */
#include "social/bookmarks/book_mark_rows.h"

#include "net/net.h"
#include "rules/fixed_limits.h"
#include "shell/dialogs/message_box.h"
#include "social/bookmarks/book_mark_friend_list_popup.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/string_table.h"
#include "state/util.h"

namespace quenza {
namespace {

constexpr auto kWaitingText = "s3035";
constexpr auto kDismissedText = "s3036";
constexpr auto kAddedMeText = "s2963";
constexpr auto kRemoveTitle = "s2923";
constexpr auto kRemoveQuestion = "s2924";
constexpr auto kRemoveCaption = "s2925";
constexpr auto kKeepCaption = "s2926";

constexpr int kQuestionTag = 4;

// The week's score is shown for a mutual bookmark alone; any other state gets a text in its place.
std::string standingOf(const BookMarkFriendInfo& record) {
  if (record.state == BookmarkState::Mutual) return std::string(cUtil::NumToMoney(record.weekScore));
  return tr(record.state == BookmarkState::JustAdded ? kWaitingText : kDismissedText);
}

// One that the other player has dismissed leaves room for another.
bool takesUpRoom(const cBookMarkFriendInfo& bookmark) {
  return bookmark.isMine() && bookmark.getInfo().state != BookmarkState::OneSided;
}

}  // namespace

// The record is stored after the layout has loaded, so a row whose fill() failed holds a default
// one.
bool BookmarkRow::fill(std::string_view layout, const BookMarkFriendInfo& record, std::string_view remark) {
  if (!buildRow(kBookmarkFile, layout)) return false;
  friendInfo_ = record;
  addBookmarkPicture(getControl("<layer>photo"), record);
  setText("<text>id", record.nickname.view());
  setText("<text>rankingP", remark);
  return true;
}

bool cMyBookMarkFriend::Init(cBookMarkFriendListPopup* popup, const BookMarkFriendInfo& record) {
  setParentPopup(popup);
  if (!fill("Flist_tab1", record, standingOf(record))) return false;
  if (record.state != BookmarkState::Mutual) setControlScene("<scene>bg", "list1_d");
  return true;
}

void cMyBookMarkFriend::OnCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  if (command == "<btn>score") getParentPopup()->showRecord(this, getFriendInfo());
}

bool cAddMeBookMarkFriend::Init(const BookMarkFriendInfo& record) {
  return fill("Flist_tab2", record, tr(kAddedMeText));
}

void cAddMeBookMarkFriend::OnCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  if (command == "<btn>fplus") addBack();
  if (command == "<btn>del") deleteFriendMessageBox(getFriendInfo());
}

void cAddMeBookMarkFriend::addBack() {
  // Bookmarks that others made of the player do not count towards the limit, nor do the player's
  // own that are OneSided. At the limit nothing is sent.
  if (countRecords(global().getBookMarkFriend(), takesUpRoom) >= kMaxBookmarks) return showBookmarksFull();
  cNet::sharedClass()->SendCS_ADD_BOOKMARKFRIEND(getFriendInfo().uid);
}

bool cEmptyBookMarkFriend::Init() { return buildRow(kBookmarkFile, "Flist_tab1_no"); }

void deleteFriendMessageBox(const BookMarkFriendInfo& record, Handler<> onAnswer) {
  // The uid and the handler are captured by value, so the answer may come after the record is
  // gone.
  const auto remove = [uid = +record.uid, onAnswer] {
    cNet::sharedClass()->SendCS_DEL_BOOKMARKFRIEND(uid);
    onAnswer();
  };
  // Yes sends the request and then calls onAnswer; no calls onAnswer alone.
  cMessageBox::Ask(trf(kRemoveQuestion, record.nickname.view()), kRemoveTitle, remove, onAnswer)
      ->SetBtnText(kRemoveCaption, kKeepCaption)
      ->setTag(kQuestionTag);
}

}  // namespace quenza
