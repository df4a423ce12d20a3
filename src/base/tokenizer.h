// Cuts the small scripts inside layouts and settings, such as "name=(1,2)", into tokens. The token after the keyword
// "text" keeps its blanks.
#pragma once

#include <deque>
#include <string_view>

#include "base/vx_string.h"

namespace quenza {

// Splits at any of "()=,\n<>" and gives no token for a run of them; the token after "text" runs to the end of its
// line. With `pad`, a token "0" stands for empty tokens up to the next multiple of four.
std::deque<VxString> scriptParser(std::string_view text, bool pad = false);

// Splits at each of `separators` and keeps empty tokens. A newline also skips the character after it.
std::deque<VxString> scriptParserBySEPARATOR(std::string_view text, std::string_view separators);

}  // namespace quenza
