/*
 * Fills the dice screen with a scrolling list of kinds and a panel for the chosen one. A press on
 * a row, or a rebuild of the list, sets the chosen id and redraws the panel, which then shows
 * upgrade controls, an offer to buy, or neither. The chosen id is the shared state: kEquipped
 * follows whatever dice the player has equipped, and other ids name a kind. Buying goes through
 * the scene's popups, while an upgrade is sent to the server and shown when the scene receives the
 * reply.
 */
#include "collection/dice/inventory_dice.h"

#include "collection/dice/inventory_dice_info.h"
#include "collection/dice/inventory_dice_scene.h"
#include "collection/help/card_status_info_popup.h"
#include "net/net.h"
#include "shell/scene_manager.h"
#include "social/shop/offers.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/sales.h"
#include "state/sound_manager.h"
#include "state/string_table.h"
#include "state/util.h"
#include "ui/command_table.h"
#include "widgets/clipping_scroll_layer.h"
#include "widgets/gauge.h"
#include "widgets/list_content.h"

namespace quenza {
namespace {

constexpr auto kLevelText = "s1732";
constexpr auto kNextLevelText = "s1758";
constexpr auto kMoneyLevelText = "s1890";
constexpr auto kMoneyPriceText = "s2191";
constexpr auto kDescriptionLayer = "<layer>diceinfo";
constexpr Vec2 kPanelPosition{20, 183};
constexpr Rect kListView{0, 47, 800, 130};
constexpr int kListTag = 1;
constexpr int kListMargin = 20;
constexpr float kGap = 15;
constexpr int kHelpDepth = 2;
constexpr int kHighestPlayerLevel = 99;

struct AbilityTexts {
  std::string_view title;
  std::string_view value;
};

// Looked up by ability index, so the rows must keep the order of AbilityValues. The text ids are
// not in numeric order, and sorting them would put the wrong names on the values. A missing row
// would still compile and leave empty ids.
constexpr std::array<AbilityTexts, kAbilityCount> kAbilityTexts{{
    {"s1851", "s2192"},
    {"s1852", "s2193"},
    {"s1853", "s2194"},
    {"s1854", "s2195"},
    {"s1855", "s2196"},
    {"s1856", "s2197"},
    {"s1857", "s2198"},
    {"s1859", "s2199"},
    {"s1858", "s2200"},
    {"s1863", "s2225"},
    {"s2356", "s2357"},
    {"s2388", "diceAbilityPoints"},
}};

cQuenzaItem* equippedDice() { return inventory().GetItem(myUser().character.diceUid); }

int64_t upgradePrice(const stQUENZA_ITEM& dice) { return inventory().GetDiceEnchantPrice(dice.itemId, dice.level); }

}  // namespace

bool cInventoryDice::init(cInventoryDiceScene* scene) {
  m_InventoryScene = scene;
  m_EquipDice = CCVxUILayerEx::simpleUI(kDiceLayoutFile, "EquipDice");
  if (!Layer::init() || !m_EquipDice) return false;
  m_EquipDice->setPosition(kPanelPosition);
  m_EquipDice->setCommandTarget(this, &cInventoryDice::OnCommand);
  m_EquipDice->setControlCosts("<btn>upgrade");
  addChild(m_EquipDice);
  return true;
}

void cInventoryDice::ClearInventoryDice() { removeChildByTag(kListTag); }

// Builds the list anew and puts the panel back on the equipped dice. A caller that wants to keep
// the selection must save it first and restore it afterwards, as the scene's updatePrices does.
void cInventoryDice::UpdateInventoryDice() {
  ClearInventoryDice();
  std::vector<Node*> rows;
  Size rowSize;
  for (const _ITEM_INFO* dice : inventory().GetItemTypeItemListDisplayOrder(ItemType::Dice)) {
    // The id is captured by value because the loop variable moves on before a row is pressed.
    auto* row = cInventoryDiceInfo::node(*dice, [this, id = dice->id] { show(id); });
    // One cell size serves the whole list, taken from the last row that could be built.
    if (row) rowSize = row->getLayoutBounds().size;
    rows.push_back(row);
  }
  Node* strip = createListContent(rows, {ScrollType::Horizontal, rowSize, kGap});
  addChild(cClippingScrollLayer::CreateClippingScrollLayer(kListTag, ScrollType::Horizontal, kListView, strip, nullptr,
                                                           kListMargin));
  // Must follow addChild, because the redraw finds the list by its tag in order to mark the rows.
  show(kEquipped);
}

void cInventoryDice::show(int itemInfoId) {
  setSelectItemInfoUID(itemInfoId);
  UpdateEquipDice(false);
}

// Redraws the rows' marks and the panel for the chosen id. An owned dice supplies its own info and
// record; a kind that is not owned comes from the item table. If neither gives any info, the panel
// keeps its former content.
void cInventoryDice::UpdateEquipDice(bool animate) {
  updateRows();
  const int chosen = getSelectItemInfoUID();
  cQuenzaItem* owned = chosen == kEquipped ? equippedDice() : global().GetItemForItemInfoUID(chosen);
  const _ITEM_INFO* info = owned ? owned->getItemInfo() : global().GetItemInfo(chosen);
  if (!info) return;

  m_EquipDice->setControlChild("<layer>ItemIcon", nullptr);
  cUtil::AddItemIcon(m_EquipDice->getControl("<layer>ItemIcon"), info->iconScene.view(), 0, false);
  m_EquipDice->setText("<text>name", tr(info->nameId.view()));
  // Start with everything that depends on ownership hidden; showUpgrade and showOffer then turn on
  // what they need. A dice that is owned but not equipped gets neither, so these controls stay
  // hidden for it.
  m_EquipDice->setControlsVisible({"<btn>upgrade", "<btn>buy", "<btn>buy_sale", "<scene>icon", "<text>dicelevel",
                                   "<layer>dicelevel", "<text>levelinfo1", "<text>levelinfo2"},
                                  false);
  // The test for an owned dice comes first, so that two null pointers do not count as equipped.
  const bool equipped = owned && owned == equippedDice();
  m_EquipDice->setControlVisible("<scene>equip", equipped);
  m_EquipDice->setControlVisible("<scene>select", !owned);
  m_EquipDice->setControlVisible("<scene>new", cUtil::checkNewDice(info->id));

  if (equipped) showUpgrade(*owned);
  if (owned) {
    cUtil::UpdateAbilityDiceGauge(m_EquipDice, owned->GetHaveItem(), animate);
  } else {
    showOffer(*info);
    cUtil::UpdateAbilityDiceGauge(m_EquipDice, info, animate);
  }
  // A kind that is not owned is described at level 0, the lowest.
  refreshDiceDescription(*info, owned ? +owned->getHaveItem().level : 0);
}

// Shows level, cost and progress of the equipped dice. With level 3 and maxLevel 9 in the record,
// the text gets 4 and 10, the next level is 5 and the gauge stands at 4/10.
void cInventoryDice::showUpgrade(const cQuenzaItem& dice) {
  const stQUENZA_ITEM& record = dice.getHaveItem();
  const bool canRise = record.level < kMaxDiceLevel;
  m_EquipDice->setControlsVisible({"<btn>upgrade", "<text>dicelevel", "<layer>dicelevel"}, true);
  // At the top level the button stays visible but disabled, and the cost and next level give way
  // to the top label.
  m_EquipDice->setControlEnabled("<btn>upgrade", canRise);
  m_EquipDice->setControlScene("<scene>icon", "icon_coin");
  m_EquipDice->setControlsVisible({"<scene>icon", "<_text>cost1", "<_text>level"}, canRise);
  m_EquipDice->setControlVisible("<_text>top", !canRise);
  m_EquipDice->setText("<text>dicelevel", trf(kLevelText, record.level + 1, record.maxLevel + 1));
  // One step for the next level and one because levels count from 0.
  m_EquipDice->setText("<_text>level", trf(kNextLevelText, record.level + 2));
  m_EquipDice->setText("<_text>cost1", cUtil::NumToMoney(upgradePrice(record)));

  // The lower bound of 1 prevents a division by zero if maxLevel is -1.
  const float share = static_cast<float>(record.level + 1) / static_cast<float>(std::max(record.maxLevel + 1, 1));
  showGauge(m_EquipDice->getControl("<layer>dicelevel"), "gauge_6", share);
}

// Shows the price of a kind the player does not own. Once it is sold for money a sale is not
// looked up, so the sale button can appear only while the coin price applies.
void cInventoryDice::showOffer(const _ITEM_INFO& dice) {
  const bool forMoney = isSoldForMoney(dice);
  const _EVENT_STORE_INFO* sale = forMoney ? nullptr : runningSale(dice.id);
  m_EquipDice->setControlScene("<scene>icon", forMoney ? "icon_coin" : "icon_gem");
  // The plain button and the sale button exclude each other; the latter shows the old price beside
  // the reduced one.
  m_EquipDice->setControlsVisible({"<btn>buy", "<scene>icon"}, !sale);
  m_EquipDice->setText("<_text>cost", cUtil::NumToMoney(forMoney ? dice.wholePrice() : dice.coinPrice));
  if (sale) {
    m_EquipDice->setControlVisible("<btn>buy_sale", true);
    m_EquipDice->setText("<_text>sale_cost1", cUtil::NumToMoney(dice.coinPrice));
    m_EquipDice->setText("<_text>sale_cost2", cUtil::NumToMoney(sale->price));
  }
  // The hint tells at which level, and for how much, money will do. It is pointless once money is
  // accepted, and also for a sale level above 99, which is treated as out of the player's reach.
  if (forMoney || dice.moneySaleLevel > kHighestPlayerLevel) return;
  m_EquipDice->setControlsVisible({"<text>levelinfo1", "<text>levelinfo2"}, true);
  m_EquipDice->setText("<text>levelinfo1", trf(kMoneyLevelText, +dice.moneySaleLevel));
  m_EquipDice->setText("<text>levelinfo2", trf(kMoneyPriceText, dice.wholePrice()));
}

void cInventoryDice::refreshDiceDescription(const _ITEM_INFO& dice, int level) {
  // When the catalogue has no values, zeros take their place, and the loop below then adds no
  // entry.
  const AbilityValues values = itemCatalogue().GetDiceAbilityInfo(dice.id, level).value_or(AbilityValues{});
  std::vector<Node*> entries;
  Size entrySize;
  for (int ability = 0; ability < kAbilityCount; ++ability) {
    // Abilities of zero or less get no entry, so the list holds just what the dice gives.
    auto* entry = values[ability] > 0 ? CCVxUILayerEx::simpleUI(kDiceLayoutFile, "diceInfo") : nullptr;
    if (!entry) continue;
    const AbilityTexts& texts = kAbilityTexts[ability];
    entry->setText("<text>diceinfo", formatText("[%s]\n%s", tr(texts.title), trf(texts.value, values[ability])));
    entrySize = entry->getLayoutBounds().size;
    entries.push_back(entry);
  }
  const Rect view{{}, m_EquipDice->getControlSize(kDescriptionLayer)};
  Node* content = createListContent(entries, {.cell = entrySize});
  // The tag is the same as the list's, but this layer hangs under a control of the panel, so
  // updateRows does not find it among its own children.
  m_EquipDice->setControlChild(
      kDescriptionLayer, cClippingScrollLayer::CreateClippingScrollLayer(kListTag, ScrollType::Vertical, view, content),
      kListTag);
}

void cInventoryDice::updateRows() {
  const auto* list = getChildByTag<cClippingScrollLayer>(kListTag);
  if (!list) return;
  for (Node* row : list->getScrollNode()->getChildren()) {
    // The cast is unchecked: the scroll node must hold nothing but the rows made in
    // UpdateInventoryDice.
    static_cast<cInventoryDiceInfo*>(row)->UpdateEquipInfo(getSelectItemInfoUID());
  }
}

void cInventoryDice::OnCommand(Node* sender, const std::string& command) {
  static const CommandTable<cInventoryDice> kCommands{
      {"<btn>buy", &cInventoryDice::buy},
      {"<btn>buy_sale", &cInventoryDice::buy},
      {"<btn>upgrade", &cInventoryDice::upgrade},
      {"<btn>info", &cInventoryDice::showHelp},
      {"<btn>preview", &cInventoryDice::showPreview},
  };
  playEffect(command == "<btn>upgrade" ? SE::DiceUpgrade : SE::Click);
  kCommands.dispatch(this, sender, command);
}

// A kind sold for money opens the popup with a choice. For the others a true result from
// checkMoney leads to the popup that says the player cannot pay.
void cInventoryDice::buy() {
  const _ITEM_INFO* dice = global().GetItemInfo(getSelectItemInfoUID());
  if (!dice) return;
  if (isSoldForMoney(*dice)) return m_InventoryScene->ShowPopUp(ShopPopupType::BuyWithChoice, dice);
  m_InventoryScene->ShowPopUp(cUtil::checkMoney(dice, true) ? ShopPopupType::CannotPay : ShopPopupType::Buy, dice);
}

// Works on the equipped dice whatever the panel shows, which fits because the button appears for
// that one alone. Money equal to the price is enough; with less, the player is sent to the shop.
// Nothing changes locally until the reply arrives.
void cInventoryDice::upgrade() {
  const cQuenzaItem* dice = equippedDice();
  if (!dice) return;
  if (myUser().money < upgradePrice(dice->getHaveItem())) return sceneManager().BuildGotoShop(Currency::Money);
  cNet::sharedClass()->SendCS_QUENZA_ITEM_DICE_ENCHANT(myUser().userNumber, dice->uid());
}

void cInventoryDice::showHelp() {
  auto* help = cCardStatusInfoPopup::node();
  if (!help) return;
  help->InitCardStatusInfo(HelpTab::Second);
  getParent()->addChild(help, kHelpDepth);
}

// The selection may be kEquipped, -1, which the throw popup also reads as the equipped dice.
void cInventoryDice::showPreview() { m_InventoryScene->showPreview(getSelectItemInfoUID()); }

}  // namespace quenza
