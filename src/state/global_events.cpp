// The server's events as cGlobal applies and ends them.
#include <algorithm>

#include "rules/gift_point_way.h"
#include "rules/global_data_manager.h"
#include "rules/skill_manager.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/localize_manager.h"

namespace quenza {
namespace {

// markOverride() and undoOverride() treat every kind but OptionOverride as ItemOverride, so their
// callers must ask this first.
bool isOverride(EventKind kind) { return kind == EventKind::OptionOverride || kind == EventKind::ItemOverride; }

bool anyItemGivesPoints(const QuenzaItemManager& catalogue) {
  return std::ranges::any_of(catalogue.items(), [](const auto& entry) { return entry.second.socialPoints > 0; });
}

}  // namespace

bool cGlobal::CheckSPointExpEnable(int source) const {
  const auto& amounts = limits().SEND_SPOINT_EXP;
  // Also protects the index into the amounts at the end.
  if (source < 0 || source >= std::ssize(amounts)) return false;
  const GiftPointWay way{source};
  if (way == GiftPointWay::LuckyItem && !isFeatureOn(eLOCALIZE_FUNCID::LuckyItem)) return false;
  if (way == GiftPointWay::FailedEnchant && !isFeatureOn(eLOCALIZE_FUNCID::LuckyItemEnchant)) return false;
  // The amounts of these two ways are not options.
  if (way == GiftPointWay::Purchase && anyItemGivesPoints(*inventory_->getQuenzaItemManager())) return true;
  if (way == GiftPointWay::FailedEnchant && inventory_->getSkillManager()->GetFailedEnchantReward(0, 0, 0, 0) > 0) {
    return true;
  }
  // A purchase or a failed enchant also gets here when its own source gives nothing, and then its
  // option amount decides.
  return amounts[source] > 0;
}

void cGlobal::markOverride(EventKind kind, bool applies, int sequence) {
  if (kind == EventKind::OptionOverride) {
    setIsSPointApply(applies);
    setApplySPointEventSeq(sequence);
    // A new override has yet to deliver its values. Clearing the mark makes lacksOptionOverrides()
    // true while the event runs; the item mark below does the same for the shop's request.
    if (applies) setIsSPointChange(false);
  } else {
    setIsSPointItemApply(applies);
    setApplySPointItemEventSeq(sequence);
    if (applies) setIsSPointItemChange(false);
  }
}

void cGlobal::undoOverride(EventKind kind) {
  if (kind == EventKind::OptionOverride) {
    inventory_->getGlobalDataManager()->RestoreOptionData();
  } else {
    inventory_->getQuenzaItemManager()->RestoreItemModifyInfo();
  }
  // Sequence 0 stands for no event, so the next CheckSPointEvent() returns early and does not
  // restore the data again.
  markOverride(kind, false, 0);
}

void cGlobal::UpdateSPointEvent(const _EVENT_INFO_CL& event) {
  if (!isOverride(event.kind)) return;
  if (event.state != EventState::Running) return undoOverride(event.kind);
  markOverride(event.kind, true, static_cast<int>(event.uid));
}

bool cGlobal::CheckSPointEvent(EventKind kind) {
  if (!isOverride(kind)) return false;
  const int sequence = kind == EventKind::OptionOverride ? getApplySPointEventSeq() : getApplySPointItemEventSeq();
  const cEventInfo* held = sequence != 0 ? inventory_->GetEventInfo(sequence) : nullptr;
  if (!held) return false;

  const _EVENT_INFO_CL& event = held->getEventInfo();
  const int64_t now = getServerTime();
  // For an event from 100 to 200, the answer is true from 101 to 199. At 100 it is false but
  // nothing is undone; at 200 the override is undone.
  const bool isOver = event.state != EventState::Running || now >= event.endTime;
  if (isOver) undoOverride(kind);
  return !isOver && now > event.startTime;
}

bool cGlobal::StopEvent(int64_t uid) {
  cEventInfo* held = inventory_->GetEventInfo(uid);
  if (!held) return false;
  // Changed in the held record first, because UpdateSPointEvent() undoes an override only when it
  // sees a state other than Running. For other kinds this mark is the whole effect.
  held->getEventInfo().state = EventState::Stopped;
  UpdateSPointEvent(held->getEventInfo());
  return true;
}

bool cGlobal::CheckTermEvent(int kind) {
  cTermEventInfo* held = inventory_->GetTermEventInfoByKind(kind);
  // The reset mark lets the progress be cleared only once per record. The end time itself still
  // belongs to the event, and an ended event still counts as present in the result.
  if (held && !held->getIsResetted() && held->getTermEventInfo().endTime < getServerTime()) {
    held->setIsResetted(true);
    held->getTermEventInfo().progress = 0;
  }
  return held != nullptr;
}

bool cGlobal::StopTermEvent(int64_t uid) { return inventory_->getTermEventInfo().erase(uid) > 0; }

}  // namespace quenza
