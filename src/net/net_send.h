// The last step of every request function of cNet. Only those include this file.
#pragma once

#include "net/net.h"
#include "protocol/record.h"

namespace quenza {

template <class Request>
void cNet::send(const Request& request) {
  sendToGamePacket(buildMessage(request));
}

}  // namespace quenza
