// The inventory's sorted and filtered views of owned items and of the catalogue.
#include <algorithm>
#include <iterator>
#include <numeric>

#include "state/inventory.h"

namespace quenza {
namespace {

// Character outweighs experience as long as experience stays below this: row 3 with 500 gives
// 30500, ahead of row 2 with 9999, which gives 29999.
constexpr int64_t kSortWeightOfCharacter = 10'000;
// The rates are in thousandths of a percent: 12500 stands for 12.5.
constexpr float kMixRatePerPercent = 1000;

template <class Predicate>
CatalogueItems catalogueItemsIf(const QuenzaItemManager& catalogue, Predicate wanted) {
  CatalogueItems items;
  for (const auto& [id, item] : catalogue.items()) {
    // The list points into the catalogue's own entries, so it must not be kept across a reload of
    // the tables.
    if (wanted(item)) items.push_back(&item);
  }
  return items;
}

CatalogueItems inDisplayOrder(CatalogueItems items) {
  // std::unique drops only neighbours, so equal orders must first be brought together. The stable
  // sort keeps catalogue order among them, which decides the one that stays: orders 2, 1, 2 become
  // 1, 2, 2 and then 1, 2 with the earlier 2.
  std::ranges::stable_sort(items, {}, [](const _ITEM_INFO* item) { return item->displayOrder; });
  const auto sameOrder = [](const _ITEM_INFO* a, const _ITEM_INFO* b) { return a->displayOrder == b->displayOrder; };
  items.erase(std::unique(items.begin(), items.end(), sameOrder), items.end());
  return items;
}

template <class Key>
void sortBy(OwnedItems& items, bool highestFirst, Key key) {
  // Descending order swaps the operands instead of reversing the result, so equal keys keep their
  // earlier order both ways. GetHaveItemList relies on this when it sorts twice.
  std::ranges::stable_sort(items, [&](auto* a, auto* b) { return highestFirst ? key(b) < key(a) : key(a) < key(b); });
}

bool isByGrade(ItemOrder order) { return order == ItemOrder::HighestGrade || order == ItemOrder::LowestGrade; }
bool isGrade(int grade) { return grade >= 0 && grade < kCardGradeCount; }

}  // namespace

void cInventory::SortCharacterCard(OwnedItems& cards, ItemOrder order) {
  // The orders by age leave the cards as they are.
  if (!isByGrade(order)) return;
  sortBy(cards, order == ItemOrder::HighestGrade, [](const cQuenzaItem* card) {
    return card->characterRow() * kSortWeightOfCharacter + card->getHaveItem().experience;
  });
}

OwnedItems cInventory::GetHaveItemList(ItemType type, ItemOrder order) const {
  // A number cast to ItemOrder that is none of the four values gives an empty list.
  if (!isByGrade(order) && order != ItemOrder::Newest && order != ItemOrder::Oldest) return {};
  OwnedItems items;
  for (const auto& [uid, item] : m_InvenList) {
    const _ITEM_INFO* info = item->getItemInfo();
    // An owned item without a catalogue entry has no type to compare and is left out.
    if (info && info->type == type) items.push_back(item);
  }
  // The map's own order is taken as oldest first, so Oldest needs no step of its own.
  if (order == ItemOrder::Newest) std::ranges::reverse(items);
  if (isByGrade(order)) {
    // Items with a grade out of range vanish only from the lists by grade; the lists by age still
    // show them.
    std::erase_if(items, [](const cQuenzaItem* item) { return !isGrade(item->grade()); });
    // The lesser key is sorted first, and the stable sort by grade then keeps that order within a
    // grade. For HighestGrade, row 5 of grade 1, row 3 of grade 2 and row 1 of grade 2 end up as
    // rows 3, 1, 5. The other way round, character would break up the grades.
    SortCharacterCard(items, order);
    sortBy(items, order == ItemOrder::HighestGrade, std::mem_fn(&cQuenzaItem::grade));
  }
  return items;
}

OwnedItems cInventory::otherCards(int64_t excludeUid, const cQuenzaItem& card, ItemOrder order) const {
  OwnedItems cards = GetHaveItemList(ItemType::CharacterCard, order);
  // A card can never feed itself, and the caller may bar one more by its uid.
  std::erase_if(cards,
                [&](const cQuenzaItem* other) { return other->uid() == card.uid() || other->uid() == excludeUid; });
  return cards;
}

bool cInventory::isMaterialCard(const cQuenzaItem& card) const {
  return catalogue_->GetCharacterTypePropertyInfo(card.characterRow(), card.grade()) == kMaterialCardProperty;
}

bool cInventory::isMaxedCharacter(const cQuenzaItem& card) const {
  // A material card does not count as maxed, even at the limit, so it stays among the materials in
  // GetHaveItemListforEnchant.
  return !isMaterialCard(card) && catalogue_->isAtEnchantLimit(card.progress());
}

bool cInventory::checkHaveMaxEnchantCard(int64_t excludeUid, const cQuenzaItem* card) const {
  // The order passed here has no effect on the answer, since one maxed card anywhere is enough.
  return card && std::ranges::any_of(otherCards(excludeUid, *card, ItemOrder::HighestGrade),
                                     [this](const cQuenzaItem* other) { return isMaxedCharacter(*other); });
}

OwnedItems cInventory::GetHaveItemListforEnchant(int64_t excludeUid, const cQuenzaItem* card, ItemOrder order,
                                                 bool withMax) const {
  if (!card) return {};
  OwnedItems maxed, materials, sameCharacter;
  for (cQuenzaItem* other : otherCards(excludeUid, *card, order)) {
    // This test has to come first: with withMax, a maxed card of the same character goes to the
    // front group. Without it, that card falls through to sameCharacter, and maxed cards of other
    // characters are dropped.
    if (withMax && isMaxedCharacter(*other)) {
      maxed.push_back(other);
    } else if (isMaterialCard(*other)) {
      materials.push_back(other);
    } else if (other->characterRow() == card->characterRow()) {
      sameCharacter.push_back(other);
    }
  }
  // The groups follow one another as maxed, materials, same character, each in the order asked
  // for.
  std::ranges::copy(materials, std::back_inserter(maxed));
  std::ranges::copy(sameCharacter, std::back_inserter(maxed));
  return maxed;
}

const _FIRST_CREATE_CARD_INFO* cInventory::GetFristCreateCardInfo(int index) const {
  const auto cards = catalogue_->firstCreateCards();
  return index >= 0 && index < std::ssize(cards) ? &cards[index] : nullptr;
}

std::string cInventory::GetCardBackSprite(int row, int grade) const {
  // The string is the caller's own copy, so it stays valid when the tables are reloaded. The two
  // hologram getters below do the same.
  return std::string(catalogue_->GetCardBackSprite(row, grade));
}

std::string cInventory::GetCardHologramFront(int row, int grade) const {
  return std::string(catalogue_->GetCardHologramFront(row, grade));
}

std::string cInventory::GetCardHologramBack(int row, int grade) const {
  return std::string(catalogue_->GetCardHologramBack(row, grade));
}

float cInventory::GetCardMixPreservationRate(int grade, int mixPoints) const {
  if (!isGrade(grade)) return -1;
  const auto mix = catalogue_->GetCharacterCardMixRate(false, mixPoints);
  // Adds the rates from this grade to the top one: if those are 15000 and 5000, the result is 20
  // percent. Points without a rate row give 0, unlike the -1 for a bad grade.
  return mix ? std::accumulate(mix->rate.begin() + grade, mix->rate.end(), 0.0f) / kMixRatePerPercent : 0;
}

CatalogueItems cInventory::GetItemTypeItemList(ItemType type) const {
  return catalogueItemsIf(*catalogue_, [&](const _ITEM_INFO& item) { return item.type == type; });
}

CatalogueItems cInventory::GetItemTypeItemListDisplayOrder(ItemType type) const {
  return inDisplayOrder(GetItemTypeItemList(type));
}

CatalogueItems cInventory::GetShopItemListDisplayOrder(ShopCategory category) const {
  return inDisplayOrder(catalogueItemsIf(
      *catalogue_, [&](const _ITEM_INFO& item) { return item.shownInShop != 0 && item.shopCategory == category; }));
}

std::vector<int> cInventory::GetCharacterSkinInfoUIDList(int characterId) const {
  const auto fits = [&](const _ITEM_INFO& item) {
    // Items that have no skin entry under their id are not skins and drop out here.
    const auto* skin = GetSkinIntegrationInfo(item.id);
    return skin && skin->characterId == characterId;
  };
  std::vector<int> ids;
  for (const _ITEM_INFO* skin : inDisplayOrder(catalogueItemsIf(*catalogue_, fits))) ids.push_back(int{skin->id});
  return ids;
}

int cInventory::shownSkin(const _SKIN_INTEGRATION_INFO& fallback) const {
  const cQuenzaItem* card = GetItemForItemInfoUID(fallback.characterId);
  // The card stores the uid of an owned skin, not its catalogue id, so the skin is looked up among
  // the owned items. No card, or no such skin, leads to the fallback.
  const cQuenzaItem* worn = card ? GetItem(card->getHaveItem().skinUid) : nullptr;
  return worn ? worn->getHaveItem().itemId : fallback.itemInfoId;
}

std::vector<int> cInventory::GetEquipedSkinInfoUIDList() const {
  std::map<int, int> withNewSkin, others;  // by character
  // try_emplace keeps the first entry, so with nothing worn a character shows the first skin in
  // its group.
  for (const auto& [id, skin] : catalogue_->skins()) {
    (skin.isNew ? withNewSkin : others).try_emplace(int{skin.characterId}, shownSkin(skin));
  }
  std::vector<int> ids;
  for (const auto& [character, skin] : withNewSkin) ids.push_back(skin);
  for (const auto& [character, skin] : others) {
    // A character with both new and older skins is in both maps and must be listed once. If
    // character 7 has new skin 71 and older skin 70 and wears none, only 71 is listed.
    if (!withNewSkin.contains(character)) ids.push_back(skin);
  }
  return ids;
}

}  // namespace quenza
