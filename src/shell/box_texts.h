// The ids of texts that several screens' message boxes share.
#pragma once

namespace quenza {

inline constexpr auto kNoticeTitle = "s1829";
inline constexpr auto kOkCaption = "s2696";

}  // namespace quenza
