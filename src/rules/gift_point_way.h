// The ways of earning gift points: the places of GameLimits::SEND_SPOINT_EXP, and the sources of the server's notices.
#pragma once

namespace quenza {

// The options can switch on ways 9 to 12 as well, which the client only lists.
enum class GiftPointWay {
  Login = 1,
  AppInvitation = 2,
  Boast = 3,
  Clover = 4,
  CloverToDormant = 5,
  Purchase = 6,
  LuckyItem = 7,
  FailedEnchant = 8,
};

}  // namespace quenza
