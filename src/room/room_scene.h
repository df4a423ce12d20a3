// The screen on which the players of a room wait for their game.
#pragma once

#include "shell/scene_base.h"

namespace quenza {

class cRoomItemScene;
struct _FRIEND_DETAIL_INFO;

class cRoomScene : public cSceneBase {
 public:
  void SetChatMsg(int64_t /*uid*/, std::string_view /*text*/) {}  // TODO(room)
  void OnOutRoom() {}                                             // TODO(room)
  void UpdatePlayerInfo() {}                                      // TODO(room)
  void UpdateFriendPlayTicket() {}                                // TODO(room)
  void UpdateFriendList() {}                                      // TODO(room)
  void SetFriendDetail(const _FRIEND_DETAIL_INFO*) {}             // TODO(room)
  bool CheckFriendList() const { return false; }                  // TODO(room)
  cRoomItemScene* getRoomItemScene() const { return nullptr; }    // TODO(room)
};

}  // namespace quenza
