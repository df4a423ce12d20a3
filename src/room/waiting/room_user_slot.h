// One seat of the room: who sits there, whether they are ready, what they said, and the seat's buttons.
#pragma once

#include "protocol/seat_state.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {

class cPlayer;
class cRoomScene;

class cRoomUserSlot : public CCVxUILayerEx {
 public:
  QZ_NODE(cRoomUserSlot)

  bool init();
  // A `closed` seat is beyond the room's size; an `openable` one too, but the local player may add it.
  void SetPlayer(cRoomScene* room, const cPlayer* player, bool exist, bool closed, bool openable);
  void SetReady(ReadyState state);
  void SetChat(std::string_view text);
  void UpdateUserPicture(std::string_view url);

  bool getExist() const { return m_Player != nullptr; }
  // Null for an empty seat.
  const cPlayer* getPlayer() const { return m_Player; }
  // The online friends were asked for a moment ago.
  bool getResetTimer() const { return isScheduled(&cRoomUserSlot::resetTimer); }

 private:
  bool isMine() const;
  bool isMaster() const;
  void UpdateBack();
  void showPlayer();
  void setVisbleAddFriendButton(bool visible) { setControlVisible("<btn>friend+", visible); }

  void OnCommand(Node* sender, const std::string& command);
  void changeTeam(Team team);
  void openSeat();
  void invite();
  void resetTimer();
  void askToBookmark();

  const cPlayer* m_Player = nullptr;  // one of cGlobal's seats
  WeakRef<cRoomScene> m_RoomScene;
};

}  // namespace quenza
