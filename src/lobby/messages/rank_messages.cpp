// Friends, scores and ranks.
#include "lobby/messages/lobby_messages.h"

namespace quenza {

void receiveRankMessage(cLobbyScene&, Packet&) {}  // TODO(ranks)

}  // namespace quenza
