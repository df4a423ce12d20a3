// The room that an invitation leads into. It travels through the platform as "key=integer" pairs joined by "&".
#pragma once

#include <cstdint>
#include <optional>
#include <string_view>

namespace quenza {

struct LaunchParameter {
  static constexpr int kAbsent = -1;

  // Nothing for a malformed text, a value that its field cannot hold, or a text that names no field.
  static std::optional<LaunchParameter> parse(std::string_view text);
  static std::optional<LaunchParameter> make(int64_t inviteTime, int64_t group, int64_t channel, int64_t roomSeq,
                                             int64_t room);

  // Makes this the invitation that cNet::InviteFriendReq() follows.
  void storeAsInvitation() const;
  // By the server's clock.
  bool isOlderThan(int64_t seconds) const;

  bool operator==(const LaunchParameter&) const = default;

  int64_t inviteTime = kAbsent;
  int16_t group = kAbsent;
  int16_t channel = kAbsent;
  int64_t roomSeq = kAbsent;
  int16_t room = kAbsent;
};

}  // namespace quenza
