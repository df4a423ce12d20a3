// The mail box: gifts that wait until the player takes them.
#pragma once

#include <map>

#include "protocol/mail_info.h"
#include "protocol/requests/social_requests.h"
#include "rules/item_info.h"
#include "server/service.h"

namespace quenza::server {

// Kept with an account (`Account::data`).
struct Mailbox {
  std::map<std::int64_t, _MailBoxInfo> mails;  // by uid
};

class MailService : public Service {
 public:
  explicit MailService(World& world);

  // Rewards from the game's team, to be posted.
  static _MailBoxInfo itemMail(std::string_view message, int itemId);
  static _MailBoxInfo amountMail(std::string_view message, Currency currency, std::int64_t amount);
  // Gives the mail its uid and time, and tells the player.
  const _MailBoxInfo& post(Account& account, _MailBoxInfo mail);

  void onAccountCreated(Account& account) override;

 private:
  void onAskMail(Account& account, const CCS_MAIL_BOX_LIST& request);
  void onAccept(Account& account, const CCS_RECEIVED_MAILBOX& request);
};

}  // namespace quenza::server
