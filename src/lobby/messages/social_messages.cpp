// Clovers, mail, invitations and bookmarks.
#include "lobby/messages/lobby_messages.h"

namespace quenza {

void receiveSocialMessage(cLobbyScene&, Packet&) {}  // TODO(ranks)

}  // namespace quenza
