#include "platform/launch_parameter.h"

#include <map>
#include <utility>

#include "base/text.h"
#include "state/global.h"

namespace quenza {

std::optional<LaunchParameter> LaunchParameter::parse(std::string_view text) {
  std::map<std::string_view, int64_t> values;
  for (const std::string_view pair : split(text, '&')) {
    const std::vector<std::string_view> sides = split(pair, '=');
    const std::optional<int64_t> value = sides.size() == 2 ? parseInteger(sides[1]) : std::nullopt;
    if (!value) return std::nullopt;
    values.emplace(sides[0], *value);
  }
  const auto valueOf = [&](std::string_view key) { return values.contains(key) ? values[key] : kAbsent; };
  const auto parameter =
      make(valueOf("InviteTime"), valueOf("Group"), valueOf("Channel"), valueOf("RoomSeq"), valueOf("Room"));
  return parameter == LaunchParameter{} ? std::nullopt : parameter;
}

std::optional<LaunchParameter> LaunchParameter::make(int64_t inviteTime, int64_t group, int64_t channel,
                                                     int64_t roomSeq, int64_t room) {
  for (const int64_t number : {group, channel, room}) {
    if (!std::in_range<int16_t>(number)) return std::nullopt;
  }
  return LaunchParameter{inviteTime, static_cast<int16_t>(group), static_cast<int16_t>(channel), roomSeq,
                         static_cast<int16_t>(room)};
}

void LaunchParameter::storeAsInvitation() const {
  InvitationProperties& invitation = global();
  invitation = {};
  invitation.setFriendInviteGroupNum(group);
  invitation.setFriendInviteChannelNum(channel);
  invitation.setFriendInviteRoomNum(room);
  invitation.setFriendInviteRoomNumUniqueKey(roomSeq);
}

// The time comes from outside, and could overflow a difference.
bool LaunchParameter::isOlderThan(int64_t seconds) const { return inviteTime < global().getServerTime() - seconds; }

}  // namespace quenza
