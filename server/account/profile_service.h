// What players decide about their own account: its name, its privacy options, its first lessons, and its end.
#pragma once

#include "protocol/requests/account_requests.h"
#include "protocol/requests/item_requests.h"
#include "protocol/requests/login_requests.h"
#include "server/service.h"

namespace quenza::server {

inline constexpr ResultCode kNicknameTaken{110};

// Whether somebody else goes by that name, in any case.
bool isNicknameTaken(World& world, std::string_view nickname, const Account& asker);

class ProfileService : public Service {
 public:
  explicit ProfileService(World& world);

 private:
  void onChangeNickname(Account& account, const CCS_QUENZA_ITEM_NICKNAME_RESET_ZANTORQ& request);
  void onSetOptions(Account& account, const CCS_SET_OPTION& request);
  void onSetShowPicture(Account& account, const CCS_SET_MYPIC& request);
  void onFinishGuide(Account& account, const CCS_SUCCESS_TUTORIAL&);
  void onFinishTutorial(Account& account, const CCS_SCRIPT_TUTORIAL&);
  void onWithdraw(Account& account, const CCS_ACCOUNT_WITHDRAWAL&);
  void onAskOptionOverrides(Account& account, const CCS_CHAGE_OPTIONDATA&);
  void onAskItemOverrides(Account& account, const CCS_CHAGE_ITEMMODIFYINFO&);
};

}  // namespace quenza::server
