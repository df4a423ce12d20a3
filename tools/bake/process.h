// Runs another program, without a shell.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace quenza::bake {

// Waits for the command, which reads `input` on its standard input. Throws unless it exits with 0.
void runProcess(std::vector<std::string> command, std::string_view input);

}  // namespace quenza::bake
