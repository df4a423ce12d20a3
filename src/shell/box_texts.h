// The ids of texts that several of the lobby's boxes share.
#pragma once

namespace quenza {

inline constexpr auto kNoticeTitle = "s1829";
inline constexpr auto kOkCaption = "s2696";

}  // namespace quenza
