// cNet's requests for the shop and the collection.
#include "engine/scheduler.h"
#include "net/awaited_requests.h"
#include "net/net_send.h"
#include "protocol/requests/item_requests.h"
#include "protocol/result_code.h"
#include "rules/result_code_text.h"
#include "rules/skill_manager.h"
#include "state/global.h"
#include "state/inventory.h"

namespace quenza {
namespace {

constexpr auto kErrorTitle = "s1829";
// What a payment may take the server at most.
constexpr float kServersTimeSeconds = 15;

}  // namespace

// Fills in the payment tokens and the pfKey, then hands the message to sendOnce. The result only
// tells whether the token check let the request through: true comes back even when sendOnce holds
// the message back.
template <class Request>
bool cNet::sendPaid(Request request, eSNSTYPE tokenSource) {
  // The check comes before the tokens are read because it may renew them; read earlier, the old
  // ones would go out. When it fails, nothing is sent.
  if (tokenSource == eSNSTYPE::ChatApp && !platform_->checkTokens()) return false;
  // With any other source the request keeps the token fields it came with, and only the pfKey is
  // added.
  if (tokenSource == eSNSTYPE::ChatApp || tokenSource == eSNSTYPE::Messenger) {
    const PlatformTokens tokens = platform_->tokens(tokenSource);
    request.token.accessToken = tokens.accessToken;
    request.token.secondToken = tokens.secondToken;
  }
  request.token.pfKey = platform_->pfKey();
  // The message has to be built last, since it is made from the request with its tokens filled in.
  sendOnce(buildMessage(request));
  return true;
}

// Sends a request only if awaited_ accepts it. True means it was handed to the game connection;
// false means it was not sent, and the caller may have to undo what it prepared.
bool cNet::sendOnce(const CCommMsg& request) {
  // A message that could not be built is dropped before awaited_ hears of it, so nothing waits for
  // an answer that cannot come.
  if (!request.good()) return false;
  if (awaited_->ask(request)) {
    // Looks once, 15 seconds from now, whether answers are still missing.
    Scheduler::shared().scheduleOnce(this, &cNet::askForLostAnswers, kServersTimeSeconds);
    sendToGamePacket(request);
    return true;
  }
  // Refused by awaited_: the new request is dropped, not queued, and the player sees the busy
  // indicator instead.
  startTimeOutProcess();
  listener_->showBusyIndicator(true);
  return false;
}

// The delayed check that sendOnce sets up. If nothing is waiting by then, it does nothing.
void cNet::askForLostAnswers() {
  if (!awaited_->isWaiting()) return;
  // SendCS_HEARTBEAT also records the heartbeat in awaited_ when the socket check passes, so it is
  // on record before awaited_ is asked below.
  SendCS_HEARTBEAT();
  awaited_->askForLostAnswers();
}

void cNet::SendCS_BUY_QUENZA_ITEM(int userNumber, int itemId, int count, bool onSale, bool payWithCoins) {
  // Unlike the other paid requests, this one counts having no platform as the chat app.
  const bool messenger = platform_->platform() == eSNSTYPE::Messenger;
  // With eSNSTYPE::None the token check therefore runs here as well, and its failure silently ends
  // the purchase.
  sendPaid(CCS_BUY_QUENZA_ITEM{userNumber, itemId, count, onSale, payWithCoins},
           messenger ? eSNSTYPE::Messenger : eSNSTYPE::ChatApp);
}

// Needs no payment tokens, so it skips sendPaid, but it still goes through sendOnce and can be
// held back there.
void cNet::SendCS_BUY_QUENZA_ITEM_GOLD_CARD(int userNumber, int itemId, int count) {
  sendOnce(buildMessage(CCS_BUY_QUENZA_ITEM_GOLD_CARD{userNumber, itemId, count}));
}

void cNet::SendCS_BUY_QUENZA_ITEM_FRIEND_TICKET(int userNumber, int itemId, int count) {
  sendOnce(buildMessage(CCS_BUY_QUENZA_ITEM_FRIEND_TICKET{userNumber, itemId, count}));
}

// Goes out through send, so awaited_ neither holds it back nor looks for its answer later.
void cNet::SendCS_EQUIP_QUENZA_ITEM(int userNumber, int itemType, std::int64_t itemUid) {
  send(CCS_EQUIP_QUENZA_ITEM{userNumber, itemType, itemUid});
}

void cNet::SendCS_EQUIPSKIN_QUENZA_ITEM(int userNumber, bool equip, std::int64_t skinUid) {
  send(CCS_EQUIPSKIN_QUENZA_ITEM{userNumber, equip, skinUid});
}

void cNet::SendCS_QUENZA_ITEM_CARD_ENCHANT(std::int64_t targetUid, std::span<cQuenzaItem* const> materials) {
  if (materials.empty()) return;
  CCS_QUENZA_ITEM_CARD_ENCHANT request{targetUid};
  // Neither the pointers nor their GetHaveItem() are checked, so both must be set for each
  // material. The unary plus passes the uid as a plain value instead of a reference to the field.
  for (cQuenzaItem* material : materials) request.materialUids.push_back(+material->GetHaveItem()->uid);
  send(request);
}

void cNet::SendCS_QUENZA_ITEM_CARD_MIX(int userNumber, bool lucky, std::span<const std::int64_t> cardUids,
                                       bool classEnchant) {
  CCS_QUENZA_ITEM_CARD_MIX request{.userNumber = userNumber, .lucky = lucky, .classEnchant = classEnchant};
  // Stops at the shorter of the two lengths: uids beyond kComposeCardCount are left out, and with
  // fewer uids the remaining slots keep their initial value.
  for (std::size_t i = 0; i < std::min<std::size_t>(cardUids.size(), kComposeCardCount); ++i) {
    request.cardUids[i] = cardUids[i];
  }
  sendPaid(request, platform_->platform());
}

void cNet::SendCS_QUENZA_ITEM_DICE_ENCHANT(int userNumber, std::int64_t diceUid) {
  sendOnce(buildMessage(CCS_QUENZA_ITEM_DICE_ENCHANT{userNumber, diceUid}));
}

void cNet::SendCS_QUENZA_ITEM_NICKNAME_RESET(int itemId, std::string_view nickname) {
  sendPaid(CCS_QUENZA_ITEM_NICKNAME_RESET_ZANTORQ{itemId, nickname}, platform_->platform());
}

// False means that the token check failed and no request went out, as sendPaid reports it.
bool cNet::SendCS_USE_FREERANDOMBOX(int boxItemId) {
  return sendPaid(CCS_USE_FREE_RANDOM_BOX_ZANTORQ{boxItemId}, platform_->platform());
}

void cNet::SendCS_BUY_SKILL_BOX(int boxKind) {
  // A full inventory is refused here without asking the server: with a capacity of 50, 49 items
  // let the request go and 50 bring up the error box. std::ssize keeps the comparison signed.
  if (std::ssize(inventory().getSkillItemList()) >= myUser().luckyItemCapacity) {
    const std::string_view body = resultCodeTextId(static_cast<int>(ResultCode::LuckyInventoryFull));
    return listener_->showErrorBox(body, kErrorTitle);
  }
  sendPaid(CCS_BUY_SKILL_BOX_ZANTORQ{.boxKind = boxKind, .count = 0}, platform_->platform());
}

// Unlike SendCS_BUY_SKILL_BOX, it does not look at the inventory's capacity. Without kNormalBox in
// the catalogue nothing is sent.
void cNet::SendCS_SCRIPT_SUCCESS_TUTORIAL_LUCKITEM() {
  if (!skillCatalogue().GetSkillStoreInfo(skill_store_id::kNormalBox)) return;
  sendPaid(CCS_BUY_SKILL_BOX_ZANTORQ{.boxKind = skill_store_id::kGuideBox, .count = 1}, platform_->platform());
}

void cNet::SendCS_SELL_SKILL_ITEM(std::int64_t uid) { send(CCS_SELL_SKILL_ITEM{uid}); }

void cNet::SendCS_EQUIP_SKILL_SLOT(int slot, std::int64_t uid) { send(CCS_EQUIP_SKILL_SLOT{slot, uid}); }

// Passes on sendOnce's result, so the caller learns whether the request really went out.
bool cNet::SendCS_SKILL_ITEM_ENHANCE(std::int64_t targetUid, std::int64_t materialUid) {
  return sendOnce(buildMessage(CCS_SKILL_ITEM_ENHANCE{targetUid, materialUid}));
}

void cNet::SendCS_QUENZA_ITEM_SKILLINVEN_MAXCOUNT(int itemId) {
  sendPaid(CCS_QUENZA_ITEM_SKILL_INVENTORY_ZANTORQ{itemId}, platform_->platform());
}

}  // namespace quenza
