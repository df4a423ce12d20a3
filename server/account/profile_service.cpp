/*
 * Serves the requests with which players change their own account. The constructor registers one
 * handler per request type; the handlers change account.user where needed and answer the same
 * account with a reply or a result code. Flags in the user record keep rewards from being paid
 * twice, and withdrawal resets that record except for its identity.
 */
#include "server/account/profile_service.h"

#include <algorithm>

#include "base/text.h"
#include "protocol/replies/account_replies.h"
#include "protocol/replies/notice_replies.h"
#include "rules/rule_book.h"
#include "server/account/outfit.h"
#include "server/world.h"

namespace quenza::server {
namespace {

constexpr std::int64_t kTutorialReward = 5'000;

}  // namespace

// Compares addresses to leave the asker out, so players may change just the case of their own
// name.
bool isNicknameTaken(World& world, std::string_view nickname, const Account& asker) {
  return std::ranges::any_of(world.accounts(), [&](const Account& other) {
    return &other != &asker && equalsIgnoringCase(other.user.nickname, nickname);
  });
}

ProfileService::ProfileService(World& world) : Service(world) {
  handle(&ProfileService::onChangeNickname);
  handle(&ProfileService::onSetOptions);
  handle(&ProfileService::onSetShowPicture);
  handle(&ProfileService::onFinishGuide);
  handle(&ProfileService::onFinishTutorial);
  handle(&ProfileService::onWithdraw);
  handle(&ProfileService::onAskOptionOverrides);
  handle(&ProfileService::onAskItemOverrides);
}

void ProfileService::onChangeNickname(Account& account, const CCS_QUENZA_ITEM_NICKNAME_RESET_ZANTORQ& request) {
  // The name is checked before any coins are spent. An empty name gets the same answer as a taken
  // one.
  if (request.nickname.empty() || isNicknameTaken(world(), request.nickname, account)) {
    return account.sendResult(kNicknameTaken);
  }
  const _ITEM_INFO* change = world().rules().items.GetItemInfo(item_id::kNicknameChange);
  // Without an item row there is no price, so the request is refused before spendCoins is reached.
  if (!change || !account.spendCoins(change->wholePrice())) return account.sendResult(ResultCode::NotEnoughCoins);
  account.user.nickname = request.nickname;
  account.sendBalances();
  account.send(NicknameChangedReply{request.nickname});
}

void ProfileService::onSetOptions(Account& account, const CCS_SET_OPTION& request) {
  account.user.options = request.options;
  account.send(OptionsChangedReply{request.options});
}

void ProfileService::onSetShowPicture(Account& account, const CCS_SET_MYPIC& request) {
  account.user.showsPicture = request.show;
  account.send(ShowPictureReply{request.show});
}

void ProfileService::onFinishGuide(Account& account, const CCS_SUCCESS_TUTORIAL&) {
  // Must read the flag before the next statement sets it. A repeated request adds no money but is
  // still answered.
  if (!account.user.guideDone) account.user.money += world().rules().options.GetOptionData(0, OptionId::GuideReward);
  account.user.guideDone = true;
  account.sendBalances();
  account.send(EmptyRecord<MessageId::GuideRewarded>{});
}

void ProfileService::onFinishTutorial(Account& account, const CCS_SCRIPT_TUTORIAL&) {
  // Works like the guide reward: the flag is read first, and a repeat gets the replies without the
  // money.
  if (!account.user.tutorialDone) account.user.money += kTutorialReward;
  account.user.tutorialDone = true;
  account.sendBalances();
  account.send(EmptyRecord<MessageId::TutorialFinished>{});
}

// Accounts are never removed, so this one starts over at its next login.
void ProfileService::onWithdraw(Account& account, const CCS_ACCOUNT_WITHDRAWAL&) {
  const USERINFO old = account.user;
  // Fields not named here return to their defaults, so the nickname, guide flags and equipped
  // character are dropped.
  account.user = {.uid = old.uid, .dbConnectId = old.dbConnectId, .loginId = old.loginId, .userNumber = old.userNumber};
  account.items.clear();
  account.luckyItems.clear();
  // Has to follow the reset, which would otherwise wipe the starting balances.
  outfitNewcomer(account, world().rules());
  account.send(EmptyRecord<MessageId::AccountEnded>{});
}

// No event of this server overrides a table.
void ProfileService::onAskOptionOverrides(Account& account, const CCS_CHAGE_OPTIONDATA&) {
  account.send(OptionOverridesReply{});
}

void ProfileService::onAskItemOverrides(Account& account, const CCS_CHAGE_ITEMMODIFYINFO&) {
  account.send(ItemOverridesReply{});
}

}  // namespace quenza::server
