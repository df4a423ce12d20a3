// The routines of cUtil that show the event popup and ask about a bookmark.
#include <ctime>

#include "base/clock.h"
#include "engine/key_value_store.h"
#include "rules/fixed_limits.h"
#include "shell/dialogs/message_box.h"
#include "shell/scene_base.h"
#include "shell/scene_manager.h"
#include "social/bookmarks/book_mark_friend_list_popup.h"
#include "social/events/event_popup.h"
#include "state/global.h"
#include "state/option.h"
#include "state/string_table.h"
#include "state/util.h"

namespace quenza {
namespace {

constexpr int kEventPopupDepth = 1'000'000;

constexpr auto kBookmarkTitle = "s2919";
constexpr auto kBookmarkQuestion = "s2920";
constexpr auto kAddCaption = "s2921";
constexpr auto kCancelCaption = "s2922";
constexpr auto kAlreadyBookmarkedText = "s3056";

// The day in the device's time zone, from 1 to 31. localtime_r fills the caller's own record
// instead of a shared one.
int dayOfMonth() {
  const std::time_t now = Clock::epochSeconds();
  std::tm date{};
  localtime_r(&now, &date);
  return date.tm_mday;
}

}  // namespace

void cUtil::showEventPopup(eventType page) {
  Node* screen = sceneManager().getCurScene();
  if (!screen) return;
  if (!screen->getChildByTag(kEventPopupTag)) screen->addChild(cEventPopup::node(), kEventPopupDepth, kEventPopupTag);
  // Looked up again by type, because the tag may belong to another kind of popup; then no event
  // popup is added or shown.
  if (auto* popup = screen->getChildByTag<cEventPopup>(kEventPopupTag)) popup->showPopup(page);
}

void cUtil::closeEventPopup() {
  const Node* screen = sceneManager().getCurScene();
  if (!screen) return;
  // Returns at once, so that the general lookup below does not close the same popup twice.
  if (auto* event = screen->getChildByTag<cEventPopup>(kEventPopupTag)) return event->closePopup();
  // The free top-up, or the room's ticket offer.
  if (auto* other = screen->getChildByTag<CCVxPopup>(kEventPopupTag)) other->closePopup();
}

void cUtil::writeDiscountDiamondPopupShowDate() {
  KeyValueStore::shared().setInt(store_key::kDiscountPopupDay, dayOfMonth());
  KeyValueStore::shared().flush();
}

bool cUtil::sawDiscountDiamondPopupToday() {
  return KeyValueStore::shared().getInt(store_key::kDiscountPopupDay) == dayOfMonth();
}

void cUtil::requestionBookMarking(std::string_view name, int64_t userUid, CommandHandler onAnswer, bool ask) {
  // Tested before `ask`: without it, the call reports a full list and otherwise does nothing.
  if (global().getMyBookMarkFriendCount() >= kMaxBookmarks) return showBookmarksFull();
  if (!ask) return;
  // A record may exist that is not the player's own bookmark; that one still leads to the
  // question.
  if (const auto* bookmark = global().getBookMarkFriendInfo(userUid); bookmark && bookmark->isMine()) {
    cMessageBox::ShowMessageBox(BoxType::Ok, kAlreadyBookmarkedText);
    return;
  }
  // Only here is onAnswer passed on. After the earlier returns it is dropped, and the caller hears
  // nothing.
  cMessageBox::ShowMessageBox(BoxType::TitledYesNo, trf(kBookmarkQuestion, name), kBookmarkTitle, std::move(onAnswer))
      ->SetBtnText(kAddCaption, kCancelCaption)
      ->setTag(kBookmarkQuestionTag);
}

}  // namespace quenza
