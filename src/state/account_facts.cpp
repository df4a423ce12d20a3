/*
 * Answers small questions about the account and the catalogue by reading global() and the
 * inventory anew on each call, so no answer is cached here.
 */
#include "state/account_facts.h"

#include "state/global.h"
#include "state/inventory.h"

namespace quenza {

bool isPlatformLogin() { return global().getLoginType() != kGuestLogin; }

bool hasSocialPoints() { return !global().getGameServerInfo()->socialPointsOff; }

const _EVENT_INFO_CL* runningEvent(EventKind kind) {
  const cEventInfo* event = inventory().GetEventInfoByKind(kind);
  return event && event->getEventInfo().activeAt(global().getServerTime()) ? &event->getEventInfo() : nullptr;
}

bool lacksOptionOverrides() {
  // CheckSPointEvent() may undo an override that has ended, so asking can change state.
  return global().CheckSPointEvent(EventKind::OptionOverride) && !global().getIsSPointChange();
}

int diceKindCount() { return static_cast<int>(inventory().GetItemTypeItemList(ItemType::Dice).size()); }

int luckyItemKindCount() { return static_cast<int>(global().getLuckItemDictionary().size()); }

}  // namespace quenza
