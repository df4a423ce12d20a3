/*
 * Translates between server seats and client seats, and looks up players in an array indexed by
 * client seat. The translations rest on m_MyPosPNum, so it has to be set before they are asked;
 * the search for an empty seat starts from m_No1PosPNum instead.
 */
#include "state/room_seats.h"

#include <algorithm>

namespace quenza {

void RoomSeats::resetSeats() {
  m_MasterPlayerUID = 0;
  m_MyPosPNum = 0;
  m_No1PosPNum = 0;
  for (cPlayer& player : players_) player.Clear();
}

cPlayer* RoomSeats::GetPlayerInfo(int seat) { return isSeat(seat) ? &players_[seat] : nullptr; }

void RoomSeats::SetPlayerInfo(int seat, const USERINFO& user) {
  if (isSeat(seat)) players_[seat].SetNewPlayer(user);
}

void RoomSeats::ClearOtherPlayerInfo() {
  for (int seat = kMySeat + 1; seat < kMaxSeats; ++seat) players_[seat].Clear();
}

int RoomSeats::GetPlayerPNum(int64_t uid) const {
  // A uid of 0 stands for an empty seat, so it is not searched for.
  for (int seat = 0; uid != 0 && seat < kMaxSeats; ++seat) {
    if (players_[seat].user.uid == uid) return seat;
  }
  return kNoSeat;
}

int RoomSeats::GetPNum_ByServPN(int serverSeat) const {
  if (!isSeat(serverSeat)) return kNoSeat;
  if (serverSeat == m_MyPosPNum) return kMySeat;
  // With 2 as the own server seat, server seats 0, 1 and 3 become client seats 1, 2 and 3.
  const int seat = serverSeat < m_MyPosPNum ? serverSeat + 1 : serverSeat;
  return isSeat(seat) ? seat : kNoSeat;  // the own seat came from the server and may be no seat
}

int RoomSeats::GetServPNum_ByPN(int seat) const {
  if (!isSeat(seat)) return kNoSeat;
  if (seat == kMySeat) return m_MyPosPNum;
  // Undoes the shift of GetPNum_ByServPN(): with 2 as the own server seat, client seats 1, 2 and 3
  // give 0, 1 and 3.
  return m_MyPosPNum >= seat ? seat - 1 : seat;
}

int RoomSeats::firstEmptySeat() const {
  const auto search = [this](int from, int to) {
    for (int seat = std::max(from, kMySeat + 1); seat < std::min(to, kMaxSeats); ++seat) {
      if (players_[seat].user.uid == 0) return seat;
    }
    return kNoSeat;
  };
  // With m_No1PosPNum at 2 and four players allowed, the seats are tried in the order 2, 3, 1.
  const int seat = search(m_No1PosPNum, room_.maxPlayers);
  return seat != kNoSeat ? seat : search(kMySeat + 1, m_No1PosPNum);
}

int RoomSeats::GetPNum_ByServPNZero(int serverSeat, const USERINFO& user) const {
  if (serverSeat == 0 && user.uid == players_[kMySeat].user.uid) {
    if (const int seat = firstEmptySeat(); seat != kNoSeat) return seat;
  }
  return serverSeat == m_MyPosPNum ? kNoSeat : GetPNum_ByServPN(serverSeat);
}

int RoomSeats::GetColorByPNum(int seat) const { return players_[isSeat(seat) ? seat : kMySeat].GetPlayerColor(); }

bool RoomSeats::checkEnemyBySvrPnum(int serverSeatA, int serverSeatB) const {
  const int a = GetPNum_ByServPN(serverSeatA);
  const int b = GetPNum_ByServPN(serverSeatB);
  // Outside a team game, or when either is no seat, different results count as enemies; two that
  // are both kNoSeat do not.
  if (room_.gameType != GameType::Team || !isSeat(a) || !isSeat(b)) return a != b;
  return players_[a].state.team != players_[b].state.team;
}

}  // namespace quenza
