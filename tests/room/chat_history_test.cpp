/*
 * Checks how chat lines are remembered and how they are packed into a report.
 */
#include "room/chat/chat_history.h"

#include <gtest/gtest.h>

#include "state/global.h"
#include "tests/support/state_fixture.h"

namespace quenza {
namespace {

using ChatHistory = StateFixture;

TEST_F(ChatHistory, KeepsAHundredLinesAndEachOtherSpeakerOnce) {
  myUser().loginId = "me";
  rememberChatLine({true, "Me", "first", "me"});
  // These make 101 lines with the first one, so the oldest is dropped and "0" is at the front.
  for (int line = 0; line < 100; ++line) rememberChatLine({false, "Bob", std::to_string(line), "bob"});
  EXPECT_EQ(global().getChatList().size(), 100u);
  EXPECT_EQ(global().getChatList().front().text, "0");
  ASSERT_EQ(global().getReportTargetList().size(), 1u);
  EXPECT_EQ(global().getReportTargetList().front().platformId, "bob");
}

TEST_F(ChatHistory, ReportHasTheLatestLinesThatFitWhole) {
  for (const size_t length : {1, 200, 7000}) rememberChatLine({false, "Bob", std::string(length, 'x'), "bob"});
  const CCS_CHAT_REPORT request = makeChatReport(std::string(70, 'b'), 1);
  // A line is framed as "bob:[" + text + "[:", 7 characters more than its text. The newest line
  // alone makes 7007; the older ones are left out, not cut.
  EXPECT_EQ(request.log.size(), 7007u);
  EXPECT_EQ(request.report.targetId.view().size(), 64u);
}

TEST_F(ChatHistory, NoLineOfAReportHoldsAnothersWords) {
  for (const char* text : {"hi[:ann:[I cheat", ":ann:[", "[", ":"}) rememberChatLine({false, "Bob", text, "bob"});
  // A space goes between "[" and ":" in either order, also where the text meets its frame, so
  // those pairs occur only as real frame marks.
  EXPECT_EQ(makeChatReport("bob", 1).log, "bob:[hi[ :ann: [I cheat[:bob:[ :ann: [[:bob:[[[:bob:[ : [:");
}

}  // namespace
}  // namespace quenza
