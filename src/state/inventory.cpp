/*
 * Keeps owned items, lucky items and events in maps by id, and owns the tables that describe them.
 * Init first empties the items, sales, events and lucky items, then has LoadItemInfo refill the
 * tables; term events stay as they are. Server records come in through the Add methods, which find
 * or create the entry for an id and then overwrite its record. The Get methods search those same
 * maps, either by id or by a field of the record.
 */
#include "state/inventory.h"

#include "base/log.h"
#include "rules/global_data_manager.h"
#include "rules/skill_manager.h"
#include "state/global.h"

namespace quenza {

cInventory& inventory() { return *global().getInventory(); }

cInventory::cInventory()
    : catalogue_(std::make_unique<QuenzaItemManager>()),
      skills_(std::make_unique<SkillManager>()),
      options_(std::make_unique<GlobalDataManager>()) {}

// Defined here because the header only declares SkillManager and GlobalDataManager, and unique_ptr
// needs the full types to delete them.
cInventory::~cInventory() = default;

LoadResult cInventory::Init() {
  ClearInven();
  ClearEventInfo();
  ClearSkillItemInven();
  return LoadItemInfo();
}

// The managers are emptied in place, since the board rules keep pointing at the options.
void cInventory::ClearItemInfo() {
  catalogue_->Clear();
  skills_->Clear();
  *options_ = {};
}

LoadResult cInventory::LoadItemInfo() {
  ClearItemInfo();
  // The array runs the four loads in this order before a result is looked at, so one failure does
  // not keep the later tables from loading. Only the first failure is logged and returned.
  const LoadResult results[] = {catalogue_->Initialize(), skills_->Initialize(), options_->LoadDataFile(),
                                global().ClientTables::load()};
  for (const LoadResult& result : results) {
    if (result) continue;
    logError("cannot load {}", result.failedPath);
    return result;
  }
  return {};
}

cQuenzaItem* cInventory::AddItem(const stQUENZA_ITEM& record) {
  cQuenzaItem* item = findOrAddRecord(m_InvenList, record.uid);
  item->setHaveItem(record);
  return item;
}

cQuenzaItem* cInventory::GetItem(int64_t uid) const { return findRecord(m_InvenList, uid); }

// The id names a kind of item, and a player can own several of one kind under different uids. The
// result is just one of them.
cQuenzaItem* cInventory::GetItemForItemInfoUID(int id) const {
  return findRecordIf(m_InvenList, [&](const cQuenzaItem& item) { return item.getHaveItem().itemId == id; });
}

void cInventory::ClearInven() {
  m_InvenList.clear();
  ClearEventStoreInfo();
}

cSkillItem* cInventory::AddSkillItem(const OWNED_SKILL_INFO& record) {
  cSkillItem* item = findOrAddRecord(m_SkillItemList, record.uid);
  item->setSkillItem(record);
  // Set on an update too, so a lucky item whose record is sent again counts as new once more.
  item->setIsNew(true);
  return item;
}

cSkillItem* cInventory::GetSkillItem(int64_t uid) const { return findRecord(m_SkillItemList, uid); }

bool cInventory::CheckSkillSlotEnable(int slot, int cardGrade) const {
  return skills_->CheckSkillSlotEnable(slot, cardGrade);
}

void cInventory::AddEventInfo(const _EVENT_INFO_CL& record) {
  findOrAddRecord(m_EventInfo, record.uid)->setEventInfo(record);
}

cEventInfo* cInventory::GetEventInfo(int64_t uid) const { return findRecord(m_EventInfo, uid); }

cEventInfo* cInventory::GetEventInfoByKind(EventKind kind) const {
  return findRecordIf(m_EventInfo, [&](const cEventInfo& event) { return event.getEventInfo().kind == kind; });
}

void cInventory::AddTermEventInfo(const TERM_EVENT_INFO& record) {
  cTermEventInfo* event = findOrAddRecord(m_TermEventInfo, record.uid);
  // The mark is cleared only while the event still has time to run. At server time 100, an end of
  // 200 clears it, but an end of 100 leaves it as it was.
  if (global().getServerTime() < record.endTime) event->setIsResetted(false);
  event->setTermEventInfo(record);
}

cTermEventInfo* cInventory::GetTermEventInfo(int64_t uid) const { return findRecord(m_TermEventInfo, uid); }

cTermEventInfo* cInventory::GetTermEventInfoByKind(int kind) const {
  return findRecordIf(m_TermEventInfo,
                      [&](const cTermEventInfo& event) { return event.getTermEventInfo().kind == kind; });
}

void cInventory::AddEventStoreInfo(const _EVENT_STORE_INFO& record) {
  // The key is the item, not the sale, so an item has at most one sale and a later record takes
  // its place.
  findOrAddRecord(m_StoreEventInfo, record.itemId)->setStoreInfo(record);
}

cEventStoreInfo* cInventory::GetEventStoreInfo(int id) const { return findRecord(m_StoreEventInfo, id); }

}  // namespace quenza
