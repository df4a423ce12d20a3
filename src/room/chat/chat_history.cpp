#include "room/chat/chat_history.h"

#include <algorithm>
#include <ranges>

#include "state/global.h"

namespace quenza {
namespace {

constexpr size_t kMaxLines = 100;
constexpr size_t kMaxLogBytes = 7199;

// In the log a text stands between ":[" and "[:". A space keeps it from holding either mark, and so from ending its own
// line and beginning another player's.
std::string logEntry(const _ChatInfo& line) {
  std::string result = line.platformId + ":[";
  for (const char c : line.text) {
    const char last = result.back();
    if ((last == '[' && c == ':') || (last == ':' && c == '[')) result += ' ';
    result += c;
  }
  if (result.back() == ':') result += ' ';
  return result + "[:";
}

}  // namespace

void rememberChatLine(_ChatInfo line) {
  auto& targets = global().getReportTargetList();
  const bool listed = std::ranges::count(targets, line.name, &_ReportTargeInfo::name) > 0;
  if (!listed && line.platformId != myUser().loginId.view()) targets.push_back({line.name, line.platformId});

  auto& history = global().getChatList();
  history.push_back(std::move(line));
  if (history.size() > kMaxLines) history.pop_front();
}

CCS_CHAT_REPORT makeChatReport(std::string_view targetId, int reason) {
  CCS_CHAT_REPORT request;
  request.report.reporterId = myUser().loginId.view();
  request.report.targetId = targetId;
  request.report.reason = reason;
  for (const _ChatInfo& line : std::views::reverse(global().getChatList())) {
    const std::string entry = logEntry(line);
    if (request.log.size() + entry.size() > kMaxLogBytes) break;
    request.log.insert(0, entry);
  }
  return request;
}

}  // namespace quenza
