// The stakes and the sizes of a room, on which client and practice server agree.
#pragma once

namespace quenza {

inline constexpr int kEconomyStake = 0;
inline constexpr int kBusinessStake = 1;
inline constexpr int kFirstClassStake = 2;
inline constexpr int kEasyStake = 3;  // stands for easy mode
inline constexpr int kStakeGradeCount = 4;

inline constexpr int kMinRoomPlayers = 2;
inline constexpr int kAnyPlayerCount = 0;  // in a request for a match
inline constexpr int kTeamSize = 2;

}  // namespace quenza
