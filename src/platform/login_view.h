// What the platform bridge asks of the screen that shows the login. The lobby scene derives from it.
#pragma once

namespace quenza {

enum class ConnectState {
  None = 0,
  Connecting = 1,
  AskingFriends = 2,
  GameServerFound = 3,
  Ready = 4,
  EmptyProfile = 5,
  ConnectingToMaster = 6,
  FriendLimitReached = 7,
};

class LoginView {
 public:
  virtual void UpdateConnect(ConnectState state) = 0;
  // The first login is complete; a later one is.
  virtual void EndConnect() = 0;
  virtual void CloseConnect() = 0;
  // Builds the screen anew, which without a login brings the login buttons back.
  virtual void UpdateLobby() = 0;

 protected:
  ~LoginView() = default;
};

// The registered lobby scene, shown or not; null when there is none.
LoginView* loginView();

}  // namespace quenza
