/*
 * Feeds malformed one-line scripts to the script runner and checks that each is refused with its
 * line number and a fitting complaint, before a step reaches the game.
 */
#include "host/script.h"

#include <gmock/gmock.h>

#include <sstream>

#include "host/driver.h"

namespace quenza::host {
namespace {

using testing::HasSubstr;
using testing::ThrowsMessage;

// Reaching the game throws a logic_error rather than the expected DriverError, so a step that runs
// despite its bad argument fails the test.
class IdleDriver : public Driver {
  GameHost& game() override { throw std::logic_error("no step should have run"); }
};

TEST(Script, RefusesAMalformedLineByItsNumber) {
  const std::vector<std::pair<std::string, std::string>> cases{
      {"jump 3", "no step \"jump\""},        {"tap", "needs an argument"},       {"back now", "takes no argument"},
      {"scene three", "not a whole number"}, {"sleep -5", "not a whole number"}, {"hold <btn>dice", "two arguments"},
      {"touch 1 2 3", "not a whole number"}};
  for (const auto& [line, complaint] : cases) {
    std::istringstream script("# a comment\n\n" + line + "\n");
    std::ostringstream output;
    IdleDriver driver;
    EXPECT_THAT([&] { runScript(script, driver, output); },
                ThrowsMessage<DriverError>(AllOf(testing::StartsWith("line 3: "), HasSubstr(complaint))));
  }
}

}  // namespace
}  // namespace quenza::host
