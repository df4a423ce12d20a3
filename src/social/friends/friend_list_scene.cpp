#include "social/friends/friend_list_scene.h"

#include <algorithm>
#include <map>

#include "social/friends/friend_info_invite_scene.h"
#include "social/friends/friend_info_scene.h"
#include "state/global.h"
#include "state/util.h"

namespace quenza {
namespace {

constexpr int kFirstRowTag = 100;

std::vector<cFriendInfo*> friendsToInviteToApp() {
  std::map<std::string, cFriendInfo*> byName;
  int namesakes = 0;
  for (const auto& [id, person] : global().getFriendData()) {
    if (person->getDBConnectID() <= 0 || person->getIsFriend()) continue;
    std::string key = person->getName();
    while (byName.contains(key)) key = formatText("%s_%d", person->getName(), namesakes++);
    byName.emplace(key, person);
  }
  std::vector<cFriendInfo*> people;
  for (const auto& [name, person] : byName) people.push_back(person);
  return people;
}

std::vector<cFriendInfo*> playersOnlineFirst(bool withSeated) {
  std::vector<cFriendInfo*> people;
  for (const auto& [id, person] : global().getFriendData()) {
    const bool plays = person->getIsFriend() && person->getDBConnectID() > 0;
    if (plays && (withSeated || !isSeated(*person))) people.push_back(person);
  }
  std::stable_partition(people.begin(), people.end(),
                        [](const cFriendInfo* person) { return person->getIsLogin() && !person->getHideLoginInfo(); });
  return people;
}

template <class Record>
Node* makeRow(FriendListKind kind, Record* record) {
  auto* row = cFriendInfoScene::node();
  row->InitFriendInfo(kind, record);
  return row;
}

std::vector<Node*> makeRows(FriendListKind kind) {
  std::vector<Node*> rows;
  if (kind == FriendListKind::RoomBookmarks) {
    for (const auto& [uid, bookmark] : global().getBookMarkFriend()) rows.push_back(makeRow(kind, bookmark.get()));
  }
  for (cFriendInfo* person : listedFriends(kind)) {
    const int tag = kFirstRowTag + static_cast<int>(rows.size());
    rows.emplace_back(makeRow(kind, person))->setTag(tag);
  }
  if (kind == FriendListKind::Ranking && !rows.empty()) {
    auto* invitation = cFriendInfoInviteScene::node();
    invitation->InitFriendInfoInvite();
    rows.push_back(invitation);
  }
  return rows;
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
  setFriendScrollLayer(list ? list->getScrollNode() : nullptr);
  addChild(list);
}

void cFriendListScene::SetScrollTop(Node* row) { pinRow(this, row, kRankingRowGap); }

void cFriendListScene::scrollOnChangeVisible(Node* row, bool visible) {
  if (auto* friendRow = dynamic_cast<cFriendInfoScene*>(row); friendRow && visible) friendRow->loadPicture();
}

}  // namespace quenza
