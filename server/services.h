// The list of the practice server's areas.
#pragma once

namespace quenza::server {

class World;

void addServices(World& world);

}  // namespace quenza::server
