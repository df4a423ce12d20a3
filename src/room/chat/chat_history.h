// The room's chat history in cGlobal, and the report that quotes it.
#pragma once

#include <string_view>

#include "protocol/requests/room_requests.h"

namespace quenza {

struct _ChatInfo;

// Forgets the oldest line beyond a hundred. Anybody but the local player can be reported from now on.
void rememberChatLine(_ChatInfo line);
// The log has as many whole lines as the request can carry. The latest are the ones that led to the report.
CCS_CHAT_REPORT makeChatReport(std::string_view targetId, int reason);

}  // namespace quenza
