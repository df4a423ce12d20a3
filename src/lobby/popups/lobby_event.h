// Explains the weekly rewards of one of the two rankings and where the player stands. Last week's reward among all
// users is claimed here.
#pragma once

#include "lobby/lobby_state.h"
#include "widgets/popup_ex.h"

namespace quenza {

class cLobbyEvent : public CCVxPopupEx {
 public:
  QZ_NODE(cLobbyEvent)
  bool init() { return true; }
  void InitLobbyEvent(RankListType type);
  void UpdateLobbyEvent();
  // For a layout that counts the friends who were invited to the app.
  void UpdateInviteCount();

  QZ_PROPERTY(RankListType, Type);
  QZ_PROPERTY(WeakRef<CCVxUILayer>, pContent);  // the scrolling page about the friends' ranking

 private:
  void showAllRankStanding();
  void showAllRankTable();
  void OnCommand(Node* sender, const std::string& command);
};

}  // namespace quenza
