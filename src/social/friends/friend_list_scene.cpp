/*
 * Chooses and orders the people for each kind of list, turns each into a hidden row and puts the
 * rows in a scrolling layer, or shows a short note when there is nobody to list. The choice of
 * people is separate from the building of rows, so that refreshRanking can ask for the order again
 * and compare it with the rows already on screen. That comparison relies on the child order of the
 * scroll node and on the invitation row being last. A row's picture is loaded when the scrolling
 * layer reports the row visible.
 */
#include "social/friends/friend_list_scene.h"

#include <algorithm>
#include <map>
#include <ranges>

#include "social/friends/friend_info_invite_scene.h"
#include "social/friends/friend_info_scene.h"
#include "state/global.h"
#include "state/string_table.h"
#include "state/util.h"
#include "ui/font.h"

namespace quenza {
namespace {

constexpr int kFirstRowTag = 100;

// The map does the sorting, by name, so each key must be unique or a person would be dropped.
// Friends and people without a positive connect ID are left out.
std::vector<cFriendInfo*> friendsToInviteToApp() {
  std::map<std::string, cFriendInfo*> byName;
  int namesakes = 0;
  for (const auto& [id, person] : global().getFriendData()) {
    if (person->getDBConnectID() <= 0 || person->getIsFriend()) continue;
    // The counter is shared by all names. Three people called Kim get the keys Kim, Kim_0 and
    // Kim_1, and a second Lee after them gets Lee_2. The suffix serves the sorting alone; the
    // record keeps its name.
    std::string key = person->getName();
    while (byName.contains(key)) key = formatText("%s_%d", person->getName(), namesakes++);
    byName.emplace(key, person);
  }
  const auto people = std::views::values(byName);
  return {people.begin(), people.end()};
}

std::vector<cFriendInfo*> playersOnlineFirst(bool withSeated) {
  std::vector<cFriendInfo*> people;
  for (const auto& [id, person] : global().getFriendData()) {
    const bool plays = person->getIsFriend() && person->getDBConnectID() > 0;
    if (plays && (withSeated || !isSeated(*person))) people.push_back(person);
  }
  // Somebody who hides their login is placed among those who are offline. Within both groups the
  // order of the friend data is kept.
  std::stable_partition(people.begin(), people.end(),
                        [](const cFriendInfo* person) { return person->getIsLogin() && !person->getHideLoginInfo(); });
  return people;
}

template <class Record>
Node* makeRow(FriendListKind kind, Record* record) {
  auto* row = cFriendInfoScene::node();
  row->setIsVisible(false);
  row->InitFriendInfo(kind, record);
  return row;
}

std::vector<Node*> makeRows(FriendListKind kind) {
  std::vector<Node*> rows;
  if (kind == FriendListKind::RoomBookmarks) {
    for (const auto& [uid, bookmark] : global().getBookMarkFriend()) rows.push_back(makeRow(kind, bookmark.get()));
  }
  // Bookmarks have had their rows made above, and listedFriends gives nobody for that kind, so
  // this loop adds nothing to them. Friend rows are tagged 100, 101 and so on from the top.
  for (cFriendInfo* person : listedFriends(kind)) {
    const int tag = kFirstRowTag + static_cast<int>(rows.size());
    rows.emplace_back(makeRow(kind, person))->setTag(tag);
  }
  // This row must be the last one added: refreshRanking takes the last child for the invitation.
  // It also means that a ranking without people still has a row.
  if (kind == FriendListKind::Ranking) {
    auto* invitation = cFriendInfoInviteScene::node();
    invitation->InitFriendInfoInvite();
    rows.push_back(invitation);
  }
  return rows;
}

std::string_view emptyText(FriendListKind kind) {
  switch (kind) {
    case FriendListKind::LastWeekRanking: return "friendsNoneLastWeek";
    case FriendListKind::RoomBookmarks: return "friendsNoFavourites";
    case FriendListKind::AppInvitations:
    case FriendListKind::RoomFriends: return "friendsNoneToInvite";
    default: return "friendsNone";
  }
}

}  // namespace

std::vector<cFriendInfo*> listedFriends(FriendListKind kind) {
  switch (kind) {
    case FriendListKind::Ranking: return cUtil::SortRankList(false);
    case FriendListKind::LastWeekRanking: return cUtil::SortRankList(true);
    case FriendListKind::RoomFriends: return playersOnlineFirst(false);
    case FriendListKind::GiftReceivers: return playersOnlineFirst(true);
    case FriendListKind::AppInvitations: return friendsToInviteToApp();
    case FriendListKind::RoomBookmarks: break;
  }
  return {};
}

void cFriendListScene::InitFriendList(FriendListKind kind, Rect rect) {
  removeChildByTag(kListTag);
  const bool liesOverRanking = kind == FriendListKind::AppInvitations || kind == FriendListKind::LastWeekRanking;
  if (!liesOverRanking) global().ClearFriendInfoScene();
  cClippingScrollLayer* list = createRowList(makeRows(kind), rect, kRankingRowGap, this);
  if (!list) {
    CCVxFont* note = cStringTable::sharedClass()->getFont(emptyText(kind), rect.size);
    if (note) note->setPosition(rect.origin);
    // The note takes the tag that a list is looked up by, so the next call of InitFriendList
    // removes it like a list.
    return addChild(note, 0, kListTag);
  }
  setFriendScrollLayer(list->getScrollNode());
  addChild(list);
}

// Works in three steps: it collects the present rows with their places, checks that the new
// ranking has the same people, and then moves the rows among those places. Nothing is changed
// before the check has passed, so on false the old list is still whole.
bool cFriendListScene::refreshRanking() {
  auto* list = getChildByTag<cClippingScrollLayer>(kListTag);
  if (!list) return false;
  Node& content = *list->getScrollNode();
  std::map<cFriendInfo*, cFriendInfoScene*> rows;
  std::vector<cFriendInfo*> before;
  std::vector<Vec2> places;
  for (const auto& child : content.getChildren()) {
    auto* row = dynamic_cast<cFriendInfoScene*>(child.get());
    if (!row) continue;  // the invitation, which stays last
    rows.emplace(row->getFriendInfo(), row);
    before.push_back(row->getFriendInfo());
    places.push_back(row->getPosition());
  }
  const std::vector<cFriendInfo*> people = listedFriends(FriendListKind::Ranking);
  const auto hasRow = [&](cFriendInfo* person) { return rows.contains(person); };
  // Equal counts, and a row for each person, mean the same people in a possibly different order.
  // One newcomer in place of one who left keeps the count but fails the second test.
  if (people.size() != rows.size() || !std::ranges::all_of(people, hasRow)) return false;

  // Places belong to ranks, not to people. If A, B, C becomes B, A, C, then B moves to places[0]
  // with tag 100, A to places[1] with tag 101, and C stays where it was.
  if (people != before) {
    const RefPtr<Node> invitation = content.getChildren().back();
    for (size_t index = 0; index < people.size(); ++index) {
      cFriendInfoScene* row = rows[people[index]];
      content.reorderChild(row, row->getZOrder());
      row->setPosition(places[index]);
      row->setTag(kFirstRowTag + static_cast<int>(index));
    }
    // The invitation follows the rows that were just moved, so that it is the last child again.
    // The next refresh reads the old order from the children and depends on this.
    content.reorderChild(invitation, invitation->getZOrder());
    // Rows may have entered or left the window without any scrolling, so their visibility has to
    // be worked out again.
    list->UpdateChildVisible();
  }
  // Runs even when the order is unchanged, since what a row shows can differ while its rank does
  // not.
  for (const auto& [person, row] : rows) row->refresh();
  return true;
}

void cFriendListScene::SetScrollTop(Node* row) { pinRow(this, row, kRankingRowGap); }

// The invitation row fails the cast and is passed over. A row that goes out of view needs nothing
// here.
void cFriendListScene::scrollOnChangeVisible(Node* row, bool visible) {
  if (auto* friendRow = dynamic_cast<cFriendInfoScene*>(row); friendRow && visible) friendRow->loadPicture();
}

}  // namespace quenza
