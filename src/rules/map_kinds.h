// The boards that have rules, sounds or side games of their own, by the map kind of a room.
#pragma once

namespace quenza {

inline constexpr int kWorldMap = 0;
inline constexpr int kSpaceMap = 1;
inline constexpr int kParkMap = 2;
inline constexpr int kEasyMap = 3;

}  // namespace quenza
