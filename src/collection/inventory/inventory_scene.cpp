// The inventory's life, its tabs and their tool tips.
#include "collection/inventory/inventory_scene.h"

#include "collection/compose/inventory_compose.h"
#include "collection/enchant/inventory_enchant.h"
#include "collection/guides.h"
#include "collection/inventory/inventory_character.h"
#include "collection/screen_parts.h"
#include "collection/skins/inventory_skin.h"
#include "engine/actions.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/localize_manager.h"
#include "state/option.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "ui/command_table.h"
#include "widgets/pre_load_manager.h"

namespace quenza {
namespace {

// The tips appear while the stored count of openings is below this, so at counts 0, 1 and 2, and
// no longer at 3.
constexpr int kOpeningsWithTips = 3;
constexpr float kTabTipSeconds = 30.253f;
constexpr float kBarTipSeconds = 1.75f;
// A tab tip lies above the bar tip where the two overlap.
enum class Depth { BarTip = 1, TabTip = 2 };

// One tab's button, texts and first-visit bookkeeping. The getter and setter must be given
// together or left out together: the code tests `wasVisited` alone before it uses the setter or
// the mark.
struct PageInfo {
  InventoryPage page;
  std::string_view button;
  std::string_view tabTipText;
  std::string_view barTipText;
  // The mark that stays on the button until the tab's first visit.
  std::string_view newMark = {};
  const bool& (cOption::*wasVisited)() const = nullptr;
  void (cOption::*setVisited)(bool) = nullptr;
};

// The rows must stand in the order of InventoryPage, because infoOf() finds a row by number: Skin
// is 4 and reads index 3. The size of the table also sets the button depths in UpdateTab().
constexpr std::array<PageInfo, 4> kPages{{
    {InventoryPage::Character, "<btn>Character", "s2098", "s2020"},
    {InventoryPage::Enchant, "<btn>Cardenchant", "s2099", "s2021", "<_scene>new1", &cOption::getFirstEnchant,
     &cOption::setFirstEnchant},
    {InventoryPage::Compose, "<btn>Compose", "s2100", "s2022", "<_scene>new2", &cOption::getFirstCompose,
     &cOption::setFirstCompose},
    {InventoryPage::Skin, "<btn>skin", "s3353", "s3352", "<_scene>new3", &cOption::getFirstSkin,
     &cOption::setFirstSkin},
}};

int numberOf(InventoryPage page) { return static_cast<int>(page); }
// Needs a real tab; None is 0 and has no row.
const PageInfo& infoOf(InventoryPage page) { return kPages[numberOf(page) - 1]; }
// The tab tips take the tags 3 to 6, directly below BarTip at 7. A fifth tab would need that tag
// moved first.
int tabTipTag(InventoryPage page) { return Tag(InventoryChild::FirstTabTip) + numberOf(page) - 1; }
Node* makeTip(std::string_view layoutFormat, InventoryPage page, std::string_view textId) {
  return makeHint(kLobbyBackgroundFile, formatText(layoutFormat, numberOf(page)), textId);
}
// Skins depend on a feature switch; the other three tabs are offered unconditionally.
bool isOffered(InventoryPage page) { return page != InventoryPage::Skin || isFeatureOn(eLOCALIZE_FUNCID::Skin); }

// Gathers the two effect files and the sprite of each listed skin, and hands them over in one
// call.
void preloadSprites() {
  std::vector<std::string> files{kEnchantEffectFile, kComposeEffectFile};
  for (const _ITEM_INFO* skin : inventory().GetItemTypeItemList(ItemType::Skin)) {
    files.push_back("spr/" + skin->spriteFile.str());
  }
  cPreLoadManager::sharedClass()->AddPreLoads(files);
}

}  // namespace

// Fails unless the background and the four tabs exist, since the rest of the scene uses them
// without a null check. The tabs become children of the root once and stay there; switching tabs
// later changes just their visibility.
bool cInventoryScene::init() {
  if (!cSceneBase::init()) return false;
  BuildBaseUI("lobbyBg_4", "myInforBg", {this, &cInventoryScene::OnCommand});
  character_ = cInventoryCharacter::node();
  enchant_ = cInventoryEnchant::node();
  compose_ = cInventoryCompose::node();
  skin_ = cInventorySkin::node();
  if (!getBG() || !character_ || !enchant_ || !compose_ || !skin_) return false;

  for (const PageInfo& info : kPages) {
    getBG()->setControlVisible(info.button, isOffered(info.page));
    tabOf(info.page)->setInventoryScene(this);
    getRoot()->addChild(tabOf(info.page));
  }
  return true;
}

// Opens the tab that another screen asked for through the goto state, or the character tab if
// there was no such wish. The number is cast unchecked, and tabOf() sorts out the bad ones: 3
// opens Compose, while 0 or 9 gives null and falls back to Character.
void cInventoryScene::StartScene() {
  preloadSprites();
  state_ = InventoryPage::None;
  const auto wanted = static_cast<InventoryPage>(global().getGotoState());
  // Cleared once read, so that the wish does not decide the tab of a later opening as well.
  global().setGotoState(0);

  UpdateBaseUI();
  getBG()->setControlVisible("<btn>lobbyBack", global().getIsRoomMove());
  showFirstVisitTips();
  enchant_->setGuideCard(nullptr);
  compose_->setGuideCard(nullptr);
  offerGuide();
  // Comes after the first-visit tips, which therefore stay up only if the character tab opens:
  // UpdateState() ends them for any other tab.
  UpdateState(tabOf(wanted) ? wanted : InventoryPage::Character);

  // The flag is cleared and saved only when it is set, which spares a write to the options on
  // other openings.
  if (!userOptions().getShowLobbyCardNum()) return;
  userOptions().setShowLobbyCardNum(false);
  userOptions().SaveData();
}

// Takes down popups, timers, tips and guide, then empties the tabs. The delayed message is
// unscheduled here, or it could still open after the player has left. `state_` keeps its value,
// which is why isShowing() also asks isCurrent().
void cInventoryScene::EndScene() {
  for (const PageInfo& info : kPages) tabOf(info.page)->removeChildByTag(InventoryTab::kPopupTag);
  unschedule(&cInventoryScene::onScheduleEnchantMessage);
  enchant_->closeSelections();
  character_->ClearLuckyItemToolTip();
  EndBarToolTip();
  EndToolTip();

  character_->ClearInventoryCharacter();
  enchant_->ClearInventoryEnchant();
  compose_->ClearInventoryCompose();
  skin_->ClearInventorySkin();
  endGuide(*getRoot());
  enchant_->setGuideCard(nullptr);
  compose_->setGuideCard(nullptr);
}

bool cInventoryScene::isCurrent() const { return currentSceneId() == SCENE::Inventory; }

// Null for None and for numbers that are no tab. Callers that pass a page from kPages may use the
// result unchecked.
InventoryTab* cInventoryScene::tabOf(InventoryPage page) const {
  switch (page) {
    case InventoryPage::Character: return character_;
    case InventoryPage::Enchant: return enchant_;
    case InventoryPage::Compose: return compose_;
    case InventoryPage::Skin: return skin_;
    default: return nullptr;
  }
}

// The one way to change tabs. `state_` is set first because refreshTab(), markVisited() and
// UpdateTab() read it instead of taking the page. The tab is made visible before it is refreshed.
void cInventoryScene::UpdateState(InventoryPage page) {
  InventoryTab* tab = tabOf(page);
  if (!tab) return;
  state_ = page;
  AllUnVisibleView();
  if (page != InventoryPage::Character) EndToolTip();

  const bool skins = page == InventoryPage::Skin;
  getBG()->setControlScene("<scene>bg1", skins ? "LobbyBg_3_skin" : "LobbyBg_3", true);
  getBG()->setControlScene("<scene>shadow", skins ? "LobbyBg_3_shadowskin" : "LobbyBg_3_shadow");
  tab->setIsVisible(true);
  refreshTab();
  tab->ResetShopButton();
  // Must precede showNewMarks(), so that the mark of the tab being opened is already gone when the
  // marks are drawn.
  markVisited();
  showNewMarks();
  ShowBarToolTip(page);
  UpdateTab();
}

void cInventoryScene::refreshTab() {
  switch (state_) {
    case InventoryPage::Character: return character_->UpdateInventoryCharacter();
    case InventoryPage::Enchant: return enchant_->UpdateInventoryEnchant();
    case InventoryPage::Compose: return compose_->UpdateInventoryCompose();
    case InventoryPage::Skin: return skin_->UpdateInventorySkin();
    case InventoryPage::None: return;
  }
}

void cInventoryScene::AllUnVisibleView() {
  for (const PageInfo& info : kPages) tabOf(info.page)->setIsVisible(false);
}

// The current tab lies on top, those after it fall away from it, and those before it rise towards it.
void cInventoryScene::UpdateTab() {
  const int current = numberOf(state_);
  for (const PageInfo& info : kPages) {
    CCVxMenuItemSprite* button = getBG()->button(info.button);
    if (!button) continue;
    const int number = numberOf(info.page);
    // With Enchant (2) current, the depths are Character 1, Enchant 4, Compose 3 and Skin 2. No
    // two buttons share a depth.
    const int depth = number < current ? number : static_cast<int>(kPages.size()) - (number - current);
    getBG()->getUIRoot()->reorderChild(button->getParent(), depth);
    // The current tab's button is disabled, so pressing it does not build the tab again.
    button->setIsEnabled(number != current);
  }
}

// Saves the options on the first visit alone. The character tab has no getter and returns at once.
void cInventoryScene::markVisited() {
  const PageInfo& info = infoOf(state_);
  if (!info.wasVisited || (userOptions().*info.wasVisited)()) return;
  (userOptions().*info.setVisited)(true);
  userOptions().SaveData();
}

void cInventoryScene::showNewMarks() {
  for (const PageInfo& info : kPages) {
    if (!info.wasVisited) continue;
    getBG()->playControl(info.newMark, true);
    getBG()->setControlVisible(info.newMark, isOffered(info.page) && !(userOptions().*info.wasVisited)());
  }
}

void cInventoryScene::UpdateEquipCard() {
  if (isShowing(InventoryPage::Character)) character_->UpdateInventoryCharacter();
}

// Rebuilds the list and selects the same target again. The RefPtr keeps the card alive even if the
// rebuild drops other references to it.
void cInventoryScene::UpdateEnchantCard() {
  if (!isShowing(InventoryPage::Enchant)) return;
  const RefPtr<cQuenzaItem> target = enchant_->getSelectItem();
  enchant_->UpdateInventoryCardList();
  enchant_->ShowSelectEquip(target);
}

// Starts with EndToolTip(), so that tips left from before do not share tags with the new ones. One
// timer takes them all down together.
void cInventoryScene::showFirstVisitTips() {
  if (userOptions().getAppInvenOpencount() >= kOpeningsWithTips) return;
  EndToolTip();
  for (const PageInfo& info : kPages) {
    if (isOffered(info.page)) ShowToolTip(info.page);
  }
  scheduleOnce(&cInventoryScene::EndToolTip, kTabTipSeconds);
  userOptions().AddAppInvenOpencount();
}

void cInventoryScene::ShowToolTip(InventoryPage page) {
  addChild(makeTip("tab_guide%d", page, infoOf(page).tabTipText), Depth::TabTip, tabTipTag(page));
}

// Also called by hand before the time is up, so it cancels its own timer; otherwise that could
// remove the tips of a later opening too early.
void cInventoryScene::EndToolTip() {
  unschedule(&cInventoryScene::EndToolTip);
  for (const PageInfo& info : kPages) removeChildByTag(tabTipTag(info.page));
}

// The previous tip goes first, so quick changes of tab leave just the latest one. It removes
// itself after 1.75 seconds.
void cInventoryScene::ShowBarToolTip(InventoryPage page) {
  EndBarToolTip();
  Node* tip = makeTip("character_guide_%d", page, infoOf(page).barTipText);
  if (!tip) return;
  addChild(tip, Depth::BarTip, InventoryChild::BarTip);
  tip->runAction(act::sequence(act::delay(kBarTipSeconds), act::removeSelf()));
}

// A running guide gets the command first, and what it takes does not reach the table. The click
// sounds in both cases.
void cInventoryScene::OnCommand(Node* sender, const std::string& command) {
  static const CommandTable<cInventoryScene> kCommands{
      {"<btn>lobbyExit", [](cInventoryScene&) { leaveCollection(); }},
      {"<btn>lobbyBack", [](cInventoryScene&) { leaveCollection(); }},
      {"<btn>Character", &cInventoryScene::UpdateState, InventoryPage::Character},
      {"<btn>Cardenchant", &cInventoryScene::UpdateState, InventoryPage::Enchant},
      {"<btn>Compose", &cInventoryScene::UpdateState, InventoryPage::Compose},
      {"<btn>skin", &cInventoryScene::openSkins},
  };
  playEffect(SE::Click);
  if (!passToGuide(sender, command)) kCommands.dispatch(this, sender, command);
}

// The button is hidden while skins are off, but the command is checked here too, as UpdateState()
// itself does not ask whether a tab is offered.
void cInventoryScene::openSkins() {
  if (isOffered(InventoryPage::Skin)) UpdateState(InventoryPage::Skin);
}

// Leaves by sending the exit button's command, so the key and the button share one path. During a
// guide the key only stops the sound effects.
void cInventoryScene::keyBackClicked() {
  cSoundManager::sharedClass()->StopSE();
  if (!isGuideRunning()) getBG()->sendCommand("<btn>lobbyExit");
}

}  // namespace quenza
