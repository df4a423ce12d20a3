#include "state/room_seats.h"

#include <algorithm>

namespace quenza {
namespace {

bool isSeat(int seat) { return seat >= 0 && seat < kMaxSeats; }

}  // namespace

void RoomSeats::resetSeats() {
  m_MasterPlayerUID = 0;
  m_MyPosPNum = 0;
  m_No1PosPNum = 0;
  for (cPlayer& player : m_players) player.Clear();
}

cPlayer* RoomSeats::GetPlayerInfo(int seat) { return isSeat(seat) ? &m_players[seat] : nullptr; }

void RoomSeats::SetPlayerInfo(int seat, const USERINFO& user) {
  if (isSeat(seat)) m_players[seat].SetNewPlayer(user);
}

void RoomSeats::ClearOtherPlayerInfo() {
  for (int seat = kMySeat + 1; seat < kMaxSeats; ++seat) m_players[seat].Clear();
}

int RoomSeats::GetPlayerPNum(int64_t uid) const {
  for (int seat = 0; uid != 0 && seat < kMaxSeats; ++seat) {
    if (m_players[seat].user.uid == uid) return seat;
  }
  return kNoSeat;
}

int RoomSeats::GetPNum_ByServPN(int serverSeat) const {
  if (!isSeat(serverSeat)) return kNoSeat;
  if (serverSeat == m_MyPosPNum) return kMySeat;
  const int seat = serverSeat < m_MyPosPNum ? serverSeat + 1 : serverSeat;
  return isSeat(seat) ? seat : kNoSeat;  // the own seat came from the server and may be no seat
}

int RoomSeats::GetServPNum_ByPN(int seat) const {
  if (!isSeat(seat)) return kNoSeat;
  if (seat == kMySeat) return m_MyPosPNum;
  return m_MyPosPNum >= seat ? seat - 1 : seat;
}

int RoomSeats::firstEmptySeat() const {
  const auto search = [this](int from, int to) {
    for (int seat = std::max(from, kMySeat + 1); seat < std::min(to, kMaxSeats); ++seat) {
      if (m_players[seat].user.uid == 0) return seat;
    }
    return kNoSeat;
  };
  const int seat = search(m_No1PosPNum, m_room.maxPlayers);
  return seat != kNoSeat ? seat : search(kMySeat + 1, m_No1PosPNum);
}

int RoomSeats::GetPNum_ByServPNZero(int serverSeat, const USERINFO& user) const {
  if (serverSeat == 0 && user.uid == m_players[kMySeat].user.uid) {
    if (const int seat = firstEmptySeat(); seat != kNoSeat) return seat;
  }
  return serverSeat == m_MyPosPNum ? kNoSeat : GetPNum_ByServPN(serverSeat);
}

int RoomSeats::GetColorByPNum(int seat) const { return m_players[isSeat(seat) ? seat : kMySeat].GetPlayerColor(); }

bool RoomSeats::checkEnemyBySvrPnum(int serverSeatA, int serverSeatB) const {
  const int a = GetPNum_ByServPN(serverSeatA);
  const int b = GetPNum_ByServPN(serverSeatB);
  if (m_room.gameType != GameType::Team || !isSeat(a) || !isSeat(b)) return a != b;
  return m_players[a].state.team != m_players[b].state.team;
}

}  // namespace quenza
