// The part of cGlobal that knows the current room and who sits where. The server numbers the seats 0 to 3; the
// client moves the local player to seat 0 and keeps the others in the server's order.
#pragma once

#include <array>
#include <cstdint>

#include "base/property.h"
#include "protocol/room_info.h"
#include "state/player.h"

namespace quenza {

inline constexpr int kMySeat = 0;
inline constexpr int kNoSeat = -1;

class RoomSeats {
 public:
  // Never null.
  ROOMINFO* getRoomInfo() { return &room_; }
  stETC_ROOM_INFO* getEtcRoomInfo() { return &etcRoom_; }
  cPlayer* GetMyPlayerInfo() { return &players_[kMySeat]; }

  // By client seat; null outside 0 to 3.
  cPlayer* GetPlayerInfo(int seat);
  std::array<cPlayer, kMaxSeats>& players() { return players_; }
  void SetPlayerInfo(int seat, const USERINFO& user);
  void ClearOtherPlayerInfo();

  QZ_PROPERTY(int64_t, MasterPlayerUID);
  bool IsMaster() const { return IsMaster(players_[kMySeat].user.uid); }
  bool IsMaster(int64_t uid) const { return uid == m_MasterPlayerUID; }

  QZ_PROPERTY(int, MyPosPNum);   // the local player's server seat
  QZ_PROPERTY(int, No1PosPNum);  // the client seat of server seat 0

  // These give kNoSeat for what is no seat.
  int GetPlayerPNum(int64_t uid) const;
  int GetPNum_ByServPN(int serverSeat) const;
  int GetServPNum_ByPN(int seat) const;
  int firstEmptySeat() const;
  // For a player who arrives before the seats are settled. The local player's own server seat gives kNoSeat.
  int GetPNum_ByServPNZero(int serverSeat, const USERINFO& user) const;

  // What is no seat has the local player's colour.
  int GetColorByPNum(int seat) const;
  int GetColorBySvrPNum(int serverSeat) const { return GetColorByPNum(GetPNum_ByServPN(serverSeat)); }
  bool checkEnemyBySvrPnum(int serverSeatA, int serverSeatB) const;

 protected:
  // The room records outlive a login.
  void resetSeats();

 private:
  ROOMINFO room_;
  stETC_ROOM_INFO etcRoom_;
  std::array<cPlayer, kMaxSeats> players_;
};

}  // namespace quenza
