/*
 * Turns lines of text into calls on the driver. Parsing looks up the first word in a table and
 * returns a step whose arguments are already converted; the step touches the game only when it is
 * called. runScript does both for one line before it reads the next, so a mistake further down
 * shows only after the earlier steps have run.
 */
#include "host/script.h"

#include <fmt/format.h>

#include <filesystem>
#include <istream>
#include <limits>
#include <map>
#include <ostream>

#include "base/text.h"
#include "host/driver.h"

namespace quenza::host {
namespace {

// The range is checked before the cast, so a number above the largest int is refused, not wrapped.
int number(std::string_view text) {
  const auto value = parseInteger(trim(text));
  if (!value || *value < 0 || *value > std::numeric_limits<int>::max()) {
    throw DriverError(fmt::format("{:?} is not a whole number of 0 or more", text));
  }
  return static_cast<int>(*value);
}

// Control names may hold spaces, so it is the last word that is split off.
std::pair<std::string, int> textAndNumber(const std::string& text) {
  // "Roll dice 500" gives "Roll dice" and 500.
  const size_t space = text.rfind(' ');
  if (space == std::string::npos) throw DriverError("two arguments are needed");
  return {text.substr(0, space), number(text.substr(space + 1))};
}

// In typed text, \n is Enter, \b is backspace and \\ a backslash.
std::string unescape(std::string_view text) {
  std::string plain;
  for (size_t i = 0; i < text.size(); ++i) {
    const size_t escape =
        text[i] == '\\' && i + 1 < text.size() ? std::string_view("nb\\").find(text[i + 1]) : text.npos;
    // Both strings list the escapes in the same order, so the index found in one picks from the
    // other. An unknown pair such as \t stays as typed, and so does a lone backslash at the end.
    plain += escape == text.npos ? text[i] : "\n\b\\"[escape];
    if (escape != text.npos) ++i;
  }
  return plain;
}

void shoot(Driver& driver, const std::string& path) {
  std::error_code ignored;  // the picture's own error says more
  std::filesystem::create_directories(std::filesystem::path(path).parent_path(), ignored);
  driver.saveScreenshot(path);
}

template <class Act>
ScriptStep silent(Act act) {
  // The step keeps its own copies, because the argument string in parseScriptLine is gone by the
  // time the step runs.
  return [act](Driver& driver, std::ostream&) { act(driver); };
}

using Argument = const std::string&;

struct Command {
  bool takesArgument;
  ScriptStep (*parse)(Argument);
};

// clang-format off
const std::map<std::string_view, Command> kCommands{
    {"scene", {true, [](Argument id) { return silent([id = number(id)](Driver& d) { d.waitScene(id); }); }}},
    {"wait",  {true, [](Argument name) { return silent([name](Driver& d) { d.waitFor(name); }); }}},
    {"tap",   {true, [](Argument name) { return silent([name](Driver& d) { d.tap(name); }); }}},
    {"hold",  {true, [](Argument both) {
                return silent([hold = textAndNumber(both)](Driver& d) { d.hold(hold.first, hold.second); });
              }}},
    {"touch", {true, [](Argument both) {
                // The first number comes back as text: "120 80" gives "120" and 80. With three
                // numbers the first part is "1 2" or the like, which number() refuses.
                const auto [x, y] = textAndNumber(both);
                return silent([point = Vec2{number(x), y}](Driver& d) { d.touch(point); });
              }}},
    {"type",  {true, [](Argument text) { return silent([text = unescape(text)](Driver& d) { d.type(text); }); }}},
    {"back",  {false, [](Argument) { return silent([](Driver& d) { d.back(); }); }}},
    {"sleep", {true, [](Argument ms) { return silent([ms = number(ms)](Driver& d) { d.sleep(ms); }); }}},
    {"shot",  {true, [](Argument path) { return silent([path](Driver& d) { shoot(d, path); }); }}},
    {"say",   {true, [](Argument text) -> ScriptStep {
                // endl flushes, so that a program reading through a pipe sees the line at once.
                return [text](Driver&, std::ostream& output) { output << text << std::endl; };
              }}},
    {"dump",  {false, [](Argument) -> ScriptStep {
                return [](Driver& d, std::ostream& output) { output << d.dump() << std::flush; };
              }}},
};
// clang-format on

}  // namespace

ScriptStep parseScriptLine(std::string_view line) {
  line = trim(line);
  if (line.empty() || line.starts_with('#')) return silent([](Driver&) {});
  const std::string_view name = line.substr(0, line.find(' '));
  const std::string argument(trim(line.substr(name.size())));
  const auto command = kCommands.find(name);
  if (command == kCommands.end()) throw DriverError(fmt::format("there is no step {:?}", name));
  // True in both bad cases: an argument is needed and missing, or none is taken and one is there.
  if (command->second.takesArgument == argument.empty()) {
    throw DriverError(fmt::format("{} {}", name, argument.empty() ? "needs an argument" : "takes no argument"));
  }
  return command->second.parse(argument);
}

void runScript(std::istream& script, Driver& driver, std::ostream& output) {
  std::string line;
  // Skipped lines count too, so the number in an error matches the script.
  for (int lineNumber = 1; std::getline(script, line); ++lineNumber) {
    try {
      parseScriptLine(line)(driver, output);
    } catch (const DriverError& error) {
      throw DriverError(fmt::format("line {}: {}", lineNumber, error.what()));
    }
  }
}

}  // namespace quenza::host
