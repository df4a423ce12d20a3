// What the player owns, the events that the server runs, and the item, lucky-item and option tables. inventory(),
// itemCatalogue() and skillCatalogue() are the short ways to them. Look-ups give null when there is no such thing.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "base/property.h"
#include "rules/quenza_item_manager.h"
#include "state/item_records.h"
#include "state/record_map.h"

namespace quenza {

class GlobalDataManager;
class SkillManager;

// By grade means: then by character, then by experience.
enum class ItemOrder { HighestGrade = 0, LowestGrade = 1, Newest = 2, Oldest = 3 };

using OwnedItems = std::vector<cQuenzaItem*>;
using CatalogueItems = std::vector<const _ITEM_INFO*>;

class cInventory {
 public:
  using ItemMap = RecordMap<int64_t, cQuenzaItem>;
  using SkillMap = RecordMap<int64_t, cSkillItem>;
  using EventMap = RecordMap<int64_t, cEventInfo>;
  using TermEventMap = RecordMap<int64_t, cTermEventInfo>;
  using SaleMap = RecordMap<int, cEventStoreInfo>;  // by item-info id

  cInventory();
  ~cInventory();

  // Empties the inventory and loads the tables anew. Both log and return the first table that failed.
  LoadResult Init();
  LoadResult LoadItemInfo();
  void ClearItemInfo();

  // Never null, and the same objects for the whole run: they are empty until the tables load.
  QuenzaItemManager* getQuenzaItemManager() const { return catalogue_.get(); }
  SkillManager* getSkillManager() const { return skills_.get(); }
  GlobalDataManager* getGlobalDataManager() const { return options_.get(); }

  // Owned items. Adding a uid again replaces its record, here and below.
  QZ_RECORD_PROPERTY(ItemMap, InvenList);
  cQuenzaItem* AddItem(const stQUENZA_ITEM& record);
  cQuenzaItem* GetItem(int64_t uid) const;
  cQuenzaItem* GetItemForItemInfoUID(int id) const;
  void DelItem(int64_t uid) { m_InvenList.erase(uid); }
  // Forgets the sales too.
  void ClearInven();
  OwnedItems GetHaveItemList(ItemType type, ItemOrder order) const;
  static void SortCharacterCard(OwnedItems& cards, ItemOrder order);

  // The cards that may feed `card`; with `withMax`, other characters at their enchant limit too.
  OwnedItems GetHaveItemListforEnchant(int64_t excludeUid, const cQuenzaItem* card, ItemOrder order,
                                       bool withMax) const;
  bool checkHaveMaxEnchantCard(int64_t excludeUid, const cQuenzaItem* card) const;

  // Owned lucky items.
  QZ_RECORD_PROPERTY(SkillMap, SkillItemList);
  cSkillItem* AddSkillItem(const OWNED_SKILL_INFO& record);
  cSkillItem* GetSkillItem(int64_t uid) const;
  void DelSkillItem(int64_t uid) { m_SkillItemList.erase(uid); }
  void ClearSkillItemInven() { m_SkillItemList.clear(); }

  // Events.
  QZ_RECORD_PROPERTY(EventMap, EventInfo);
  void AddEventInfo(const _EVENT_INFO_CL& record);
  cEventInfo* GetEventInfo(int64_t uid) const;
  cEventInfo* GetEventInfoByKind(EventKind kind) const;
  void DelEventInfo(int64_t uid) { m_EventInfo.erase(uid); }
  void ClearEventInfo() { m_EventInfo.clear(); }

  QZ_RECORD_PROPERTY(TermEventMap, TermEventInfo);
  void AddTermEventInfo(const TERM_EVENT_INFO& record);
  cTermEventInfo* GetTermEventInfo(int64_t uid) const;
  cTermEventInfo* GetTermEventInfoByKind(int kind) const;
  void DelTermEventInfo(int64_t uid) { m_TermEventInfo.erase(uid); }

  QZ_RECORD_PROPERTY(SaleMap, StoreEventInfo);
  void AddEventStoreInfo(const _EVENT_STORE_INFO& record);
  cEventStoreInfo* GetEventStoreInfo(int id) const;
  void DelEventStoreInfo(int id) { m_StoreEventInfo.erase(id); }
  void ClearEventStoreInfo() { m_StoreEventInfo.clear(); }

  // Shortcuts into the tables.
  const _ITEM_INFO* GetItemInfo(int id) const { return catalogue_->GetItemInfo(id); }
  const _FIRST_CREATE_CARD_INFO* GetFristCreateCardInfo(int index) const;
  std::string GetCardBackSprite(int row, int grade) const;
  std::string GetCardHologramFront(int row, int grade) const;
  std::string GetCardHologramBack(int row, int grade) const;
  int64_t GetDiceEnchantPrice(int diceId, int level) const { return catalogue_->GetDiceEnchantPrice(diceId, level); }
  bool CheckSkillSlotEnable(int slot, int cardGrade) const;
  const _SKIN_INTEGRATION_INFO* GetSkinIntegrationInfo(int id) const { return catalogue_->GetSkinIntegrationInfo(id); }
  // The percentage of composes that give `grade` or better; -1 for what is no grade.
  float GetCardMixPreservationRate(int grade, int mixPoints) const;

  // Lists from the catalogue. Of items with the same display order only the first is listed.
  CatalogueItems GetItemTypeItemList(ItemType type) const;
  CatalogueItems GetItemTypeItemListDisplayOrder(ItemType type) const;
  CatalogueItems GetShopItemListDisplayOrder(ShopCategory category) const;
  std::vector<int> GetCharacterSkinInfoUIDList(int characterId) const;
  // One skin for each character, the worn one if any. Characters with a new skin come first.
  std::vector<int> GetEquipedSkinInfoUIDList() const;

 private:
  OwnedItems otherCards(int64_t excludeUid, const cQuenzaItem& card, ItemOrder order) const;
  bool isMaterialCard(const cQuenzaItem& card) const;
  bool isMaxedCharacter(const cQuenzaItem& card) const;
  int shownSkin(const _SKIN_INTEGRATION_INFO& fallback) const;

  std::unique_ptr<QuenzaItemManager> catalogue_;
  std::unique_ptr<SkillManager> skills_;
  std::unique_ptr<GlobalDataManager> options_;
};

cInventory& inventory();
inline QuenzaItemManager& itemCatalogue() { return *inventory().getQuenzaItemManager(); }
inline SkillManager& skillCatalogue() { return *inventory().getSkillManager(); }

}  // namespace quenza
