/*
 * Hands a handler on to the World, which the header only declares.
 */
#include "server/service.h"

#include "server/world.h"

namespace quenza::server {

void Service::addHandler(MessageId id, std::function<void(Connection&, Packet&)> handler) {
  world_.addHandler(id, std::move(handler));
}

}  // namespace quenza::server
