#include "room/chat/chat_history.h"

#include <algorithm>

#include "state/global.h"

namespace quenza {
namespace {

constexpr size_t kMaxLines = 100;
constexpr size_t kMaxLogBytes = 7199;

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
  for (const _ChatInfo& line : global().getChatList()) {
    const std::string entry = line.platformId + ":[" + line.text + "[:";
    if (request.log.size() + entry.size() > kMaxLogBytes) break;
    request.log += entry;
  }
  return request;
}

}  // namespace quenza
