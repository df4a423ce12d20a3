// What the lobby's journeys share: pushing a message and waiting for it, and typing a name.
#pragma once

#include "lobby/lobby_scene.h"
#include "protocol/message.h"
#include "protocol/replies/account_replies.h"
#include "server/account/account.h"
#include "server/practice_server.h"
#include "server/world.h"
#include "state/global.h"
#include "tests/support/journey.h"

namespace quenza {

class LobbyJourney : public Journey {
 protected:
  static cLobbyScene& lobby() { return *lobbyScene(); }
  USERINFO& account() { return server().player().user; }

  // Returns once the client has handled it. Messages arrive in order, so a later one marks the moment.
  void deliver(const Message& message) {
    const int64_t marker = myUser().coins() + 1;
    server().push(message);
    server().push(CoinBalanceReply{marker});
    waitUntil([&] { return myUser().coins() == marker; }, "the message");
  }

  void enterName(std::string_view keys) {
    tap("<text>idinput");
    type(keys);
  }
};

}  // namespace quenza
