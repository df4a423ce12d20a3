// The clovers that friends send each other. They cost the sender nothing, and earn gift points.
#pragma once

#include <map>

#include "protocol/mail_info.h"
#include "protocol/requests/social_requests.h"
#include "server/service.h"

namespace quenza::server {

// Kept with an account (`Account::data`).
struct CloverGifts {
  std::map<std::int64_t, _ReceiveSPointTable> received;  // by uid
  std::map<std::int64_t, _SendSPointTable> sent;         // the last to each friend, by the friend's uid
};

class CloverGiftService : public Service {
 public:
  explicit CloverGiftService(World& world);

  // Puts a clover into the receiver's gift box, and tells them.
  void deliver(const Account& sender, Account& receiver);

  void onAccountCreated(Account& account) override;

 private:
  void onSend(Account& account, const CCS_ASK_SEND_SPOINT& request);
  void onAccept(Account& account, const CCS_ASK_RECEIVED_SPOINT& request);
  void onAskSent(Account& account, const CCS_SPOINT_SEND_LIST&);
  void onAskReceived(Account& account, const CCS_SPOINT_RECEIVE_LIST& request);
};

}  // namespace quenza::server
