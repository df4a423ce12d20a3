// The driver's script language: one step a line; blank lines and lines that begin with '#' are skipped.
#pragma once

#include <functional>
#include <iosfwd>
#include <string_view>

namespace quenza::host {

class Driver;

using ScriptStep = std::function<void(Driver&, std::ostream& output)>;

// Throws DriverError for a line that is not a step.
ScriptStep parseScriptLine(std::string_view line);

// Runs each line as it is read, so that a pipe can steer the game. Throws DriverError, with the line's number.
void runScript(std::istream& script, Driver& driver, std::ostream& output);

}  // namespace quenza::host
