/*
 * Posts notifications while observers are replaced, removed and destroyed, and checks who still
 * hears them.
 */
#include "engine/notification_center.h"

#include <gmock/gmock.h>

#include "tests/support/stage.h"

namespace quenza {
namespace {

using NotificationTest = Stage;

TEST_F(NotificationTest, ReachesOnlyLivingObserversThatWereNotReplacedOrRemovedMeanwhile) {
  NotificationCenter& center = NotificationCenter::shared();
  std::vector<std::string> heard;
  const auto note = [&](const char* who) { return [&heard, who] { heard.emplace_back(who); }; };
  Node* first = add(Node::node());
  Node* second = add(Node::node());

  center.addObserver(first, "login", note("replaced"));
  // Replaces the callback above, as observer and name are the same. It removes itself while
  // running and still uses its captures afterwards, and it removes the second observer before that
  // one's turn.
  center.addObserver(first, "login", [&] {
    center.removeObserver(first, "login");
    center.removeObserver(second, "login");
    heard.emplace_back("first");
  });
  center.addObserver(second, "login", note("removed"));
  center.addObserver(second, "logout", note("second"));
  // Nobody retains this node, so the step below destroys it.
  center.addObserver(Node::node(), "login", note("destroyed"));
  step();

  for (const char* name : {"login", "login", "logout"}) center.postNotification(name);
  EXPECT_THAT(heard, testing::ElementsAre("first", "second"));
}

}  // namespace
}  // namespace quenza
