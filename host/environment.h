// What has to be in place before the library starts: its folders, clock, random seed and service addresses.
#pragma once

#include <memory>

#include "host/options.h"

namespace quenza::server {
class PracticeServer;
}

namespace quenza::host {

// Returns the practice server, unless the options name a CDN. Throws when the home folder is unusable.
std::unique_ptr<server::PracticeServer> setUpEnvironment(const Options& options);

}  // namespace quenza::host
