// One row of a list of friends. Server replies reach it through its record's getInfoScene(). Its buttons are in
// friend_info_scene_commands.cpp.
#pragma once

#include "social/friends/friend_list_kind.h"
#include "social/people_list.h"
#include "state/social_records.h"

namespace quenza {

enum class AwaitedPopup;
enum class eInviteType : std::int32_t;
enum class FriendMessage;

// Whether the friend has a seat in the player's room.
bool isSeated(const cFriendInfo& person);

class cFriendInfoScene : public ListRow {
 public:
  QZ_NODE(cFriendInfoScene)

  void InitFriendInfo(FriendListKind kind, cFriendInfo* person);
  void InitFriendInfo(FriendListKind kind, cBookMarkFriendInfo* bookmark);
  // Pictures are fetched only for rows that come into view. Acts once.
  void loadPicture();

  void UpdateFriendInfo();
  // For a row of this week's ranking: fills in only what has changed.
  void refresh();
  void UpdateLogin();
  void UpdateSPSend();
  // The clover button follows its own timer, so a refresh has nothing to do.
  void UpdateCloverBtn() {}

  // Each rests a button for as long as the state says: after a clover, a room invitation and an app invitation.
  void StartLimitTime();
  void StartInvitingTime();
  void StartAppInvitingTime();

  void ShowNoPlay();
  void ShowInviteBusy();
  void OnCommand(Node* sender, const std::string& command) override;

  QZ_PROPERTY(FriendListKind, FriendListType, FriendListKind::Ranking);
  // A row has one of the two.
  cFriendInfo* getFriendInfo() const { return friendInfo_; }
  cBookMarkFriendInfo* getBMFriendInfo() const { return bmFriendInfo_; }
  QZ_PROPERTY(WeakRef<Node>, UserPicture);
  QZ_PROPERTY(bool, IsShowNoPlay);

 private:
  // What a row of a ranking shows.
  struct Standing {
    int rank = 0;
    std::string name;
    int64_t score = 0;
    bool played = false;
    bool dormant = false;
    bool refusesClovers = false;
    bool refusesMessages = false;
    bool operator==(const Standing&) const = default;
  };

  bool is(FriendListKind kind) const { return getFriendListType() == kind; }
  void buildLayout();
  void showBookmark();
  Standing standing() const;
  void showStanding();
  std::string_view sendButton() const;
  float secondsUntilNextInvitation() const;
  void updateLimitTime();
  void updateInvitingTime();
  void updateAppInvitingTime();
  void EndNoPlay();
  void EndInviteBusy();

  void sendClover(FriendMessage message, AwaitedPopup awaited);
  void offerMessage(FriendMessage message, AwaitedPopup awaited);
  void askDetail();
  void invite();
  void inviteToRoom(int64_t uid, eInviteType kind);
  void chooseForGift();

  Standing shown_;
  RefPtr<cFriendInfo> friendInfo_;
  RefPtr<cBookMarkFriendInfo> bmFriendInfo_;
};

}  // namespace quenza
