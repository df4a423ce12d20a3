// The lucky-item screen's life, its buttons and its popups.
#include "collection/lucky/lucky_item_scene.h"

#include "collection/guides.h"
#include "collection/lucky/enhance_popup.h"
#include "collection/lucky/gotcha_popup.h"
#include "collection/lucky/lucky_item_illustrated_popup.h"
#include "collection/lucky/lucky_item_info_scene.h"
#include "collection/lucky/lucky_item_popup.h"
#include "collection/lucky/lucky_item_popups.h"
#include "collection/screen_parts.h"
#include "net/net.h"
#include "rules/skill_manager.h"
#include "shell/dialogs/message_box.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/localize_manager.h"
#include "state/option.h"
#include "state/sound_manager.h"
#include "ui/command_table.h"
#include "widgets/pre_load_manager.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

constexpr auto kPickFromBagText = "s2778";
constexpr auto kBookMark = "<_scene>new";

// Higher values lie in front. SlotChoice is above Screen, so a slot choice left open would cover
// the enhancement popup.
enum class Depth { Layout = -1, Screen = 1, Extension = 2, Info = 3, SlotChoice = 4 };

// The index that the slot's layout carries as its tag.
int equipSlotOf(const Node* button) {
  // The button sits somewhere inside the slot's widget, so the search climbs through the parents
  // until it meets one. A button outside any slot gives kNoTag, which pressEquipSlot ignores.
  for (const Node* node = button; node; node = node->getParent()) {
    if (const auto* widget = dynamic_cast<const cLuckyItemInfoScene*>(node)) return widget->getSlot()->getTag();
  }
  return kNoTag;
}

}  // namespace

bool cLuckyItemScene::init() {
  if (!cSceneBase::init()) return false;
  BuildBaseUI({}, "myInforBg");
  m_UILayer = CCVxUILayerEx::simpleUI(lucky::kLayoutFile, "Item_Inven");
  // The scene still counts as created without its layout, so m_UILayer may be null and later
  // methods have to test it.
  if (!m_UILayer) return true;

  const bool enhances = isFeatureOn(eLOCALIZE_FUNCID::LuckyItemEnchant);
  m_UILayer->setControlsVisible({"<btn>Luckyitem", "<btn>enhance"}, enhances);
  // The plain box button and its "_off" twin are never shown together. Both open the boxes, so
  // only the enhancement is lost when the feature is off.
  m_UILayer->setControlVisible("<btn>Luckyitem_off", !enhances);
  m_UILayer->setControlVisible("<btn>invenextend", isFeatureOn(eLOCALIZE_FUNCID::LuckyItemInvenExtend));
  m_UILayer->setCommandTarget(this, &cLuckyItemScene::OnCommand);
  getRoot()->addChild(m_UILayer, Depth::Layout);
  return true;
}

void cLuckyItemScene::StartScene() {
  const std::string files[] = {lucky::kBoxFile};
  cPreLoadManager::sharedClass()->AddPreLoads(files);
  guideItems_ = {};
  // Selection and slot mode are reset before the slots and the bag are updated, so nothing picked
  // on an earlier visit carries over.
  setSelectOwnedSkillUID(lucky::kNoItem);
  setIsSelectEquipMode(false);
  UpdateBaseUI();
  greet();
  UpdateEquipSkillItem();
  UpdateSkillItemList();
  showBookMark();
}

void cLuckyItemScene::EndScene() {
  playMusic(BGM::Lobby);
  CloseOtherPopup();
  ClearSkillItemList();
  guideItems_ = {};
  endGuide(*this);
}

void cLuckyItemScene::CloseOtherPopup() {
  // The enhancement popup gets its own closing call before it is removed by tag. The book and the
  // small popups are not touched here.
  if (auto* enhance = findPopup<CLuckyItemEnhancePopup>(LuckyChild::Enhance)) enhance->onClosePopup();
  getRoot()->removeChildByTag(LuckyChild::Enhance);
  getRoot()->removeChildByTag(LuckyChild::Box);
}

void cLuckyItemScene::showBookMark() {
  if (!m_UILayer) return;
  m_UILayer->playControl(kBookMark, true);
  // The mark shows until the book has been opened once.
  m_UILayer->setControlVisible(kBookMark, !userOptions().getViewedLuckyItemIllustrated());
}

void cLuckyItemScene::keyBackClicked() {
  // Sends the back button's command instead of calling goBack, so the guide check in OnCommand
  // covers the key as well.
  if (m_UILayer) m_UILayer->sendCommand("<btn>lobbyBack");
  global().clearMaxEnchantReward();
}

void cLuckyItemScene::OnCommand(Node* sender, const std::string& command) {
  static const CommandTable<cLuckyItemScene> kCommands{
      {"<btn>lobbyBack", &cLuckyItemScene::goBack},
      {"<btn>lobbyExit", [](cLuckyItemScene&) { leaveCollection(); }},
      {"<btn>Luckyitem", &cLuckyItemScene::openBox},
      {"<btn>Luckyitem_off", &cLuckyItemScene::openBox},
      {"<btn>ItemBook", &cLuckyItemScene::openBook},
      {"<btn>slot", &cLuckyItemScene::pressEquipSlot},
      {"<btn>invenextend", &cLuckyItemScene::openExtension},
      {"<btn>enhance", &cLuckyItemScene::openEnhance},
  };
  // The guide gets the command first. If it takes it, neither the click sound nor the button's own
  // action follows.
  if (passToGuide(sender, command)) return;
  playEffect(SE::Click);
  kCommands.dispatch(this, sender, command);
}

void cLuckyItemScene::OnCommandLuckyItem(Node* sender, const std::string&) {
  playEffect(SE::Click);
  // The guide hears the same fixed name for every item in the bag, and tells them apart, if at
  // all, by the sender.
  if (!passToGuide(sender, "luckyitem")) pressBagItem(sender);
}

void cLuckyItemScene::goBack() { global().PrevScene(SCENE::Lobby); }

void cLuckyItemScene::openBox() {
  if (getIsSelectEquipMode()) return;
  getRoot()->addChild(cGotchaPopup::create(), Depth::Screen, LuckyChild::Box);
  playMusic(BGM::LuckyBox);
}

void cLuckyItemScene::openBook() {
  if (getIsSelectEquipMode()) return;
  if (!userOptions().getViewedLuckyItemIllustrated()) {
    // The option is set before showBookMark runs, because that method reads it to hide the mark.
    userOptions().setViewedLuckyItemIllustrated(true);
    userOptions().SaveData();
    showBookMark();
  }
  getRoot()->addChild(cLuckyItemIllustratedPopup::create(), Depth::Screen, LuckyChild::Book);
}

void cLuckyItemScene::openExtension() {
  getRoot()->addChild(CLuckyItemInvenExtendPopup::node(), Depth::Extension, LuckyChild::Extension);
}

void cLuckyItemScene::openEnhance() {
  // The question for a slot would stay on top, about an item that may be used up.
  if (auto* choice = findPopup<cLuckyItemEquipSelectPopup>(LuckyChild::SlotChoice)) choice->CloseLuckyItemSelectPopup();
  getRoot()->addChild(CLuckyItemEnhancePopup::node(this), Depth::Screen, LuckyChild::Enhance);
}

// A worn item opens its popup without becoming the selection. Any other item is stored as the
// selection first, since the later press on a slot looks it up by that uid. Presses are ignored
// while a slot is being chosen.
void cLuckyItemScene::pressBagItem(Node* button) {
  auto* item = button ? button->getUserData<cSkillItem>() : nullptr;
  if (!item || getIsSelectEquipMode()) return;
  const int64_t uid = item->getSkillItem().uid;
  if (lucky::slotOf(uid)) return ShowInfoPopup(LuckyInfoKind::Equipped, item);
  setSelectOwnedSkillUID(uid);
  UpdateSkillItemState();
  ShowInfoPopup(LuckyInfoKind::Owned, item);
}

void cLuckyItemScene::pressEquipSlot(Node* button) {
  const int slot = equipSlotOf(button);
  if (slot == kNoTag) return;
  // Slot mode is tested first, so a slot that already holds an item can be picked as the target
  // instead of opening that item's popup. EquipLuckyItem does nothing if the lookup gives null.
  if (getIsSelectEquipMode()) return EquipLuckyItem(slot, inventory().GetSkillItem(getSelectOwnedSkillUID()));
  if (auto* item = button->getUserData<cSkillItem>()) return ShowInfoPopup(LuckyInfoKind::Equipped, item);
  // An empty slot leads to the boxes when the player owns no lucky item, and otherwise to a hint
  // to pick one from the bag.
  if (inventory().getSkillItemList().empty()) return showNoneLuckyItemPopup();
  cMessageBox::ShowMessageBox(BoxType::Ok, kPickFromBagText);
}

void cLuckyItemScene::ShowInfoPopup(LuckyInfoKind kind, cSkillItem* item) {
  // Takes away the popup with this tag first, so a second press replaces it instead of stacking
  // another.
  getRoot()->removeChildByTag(LuckyChild::ItemInfo);
  getRoot()->addChild(cLuckyItemEquipInfoPopup::node(this, kind, item), Depth::Info, LuckyChild::ItemInfo);
}

void cLuckyItemScene::ShowSelectPopup(cSkillItem* item) {
  getRoot()->removeChildByTag(LuckyChild::SlotChoice);
  auto* popup = cLuckyItemEquipSelectPopup::node(this, item);
  getRoot()->addChild(popup, Depth::SlotChoice, LuckyChild::SlotChoice);
  // The popup refuses a null item. The mode follows the result, so the scene does not wait for a
  // slot without a popup to cancel the choice.
  setIsSelectEquipMode(popup != nullptr);
  SetEquipSkillItemSelect(popup != nullptr);
}

void cLuckyItemScene::showNoneLuckyItemPopup() {
  getRoot()->removeChildByTag(LuckyChild::NoItems);
  getRoot()->addChild(cNoneLuckyItemPopup::node(this), Depth::Info, LuckyChild::NoItems);
}

// Items of one type are not worn together, so each worn item of the new one's type is taken off
// before the new one goes on. If slot 1 wears type 5 and another type 5 goes into slot 3, the
// requests are slot 1 with kNoItem, then slot 3 with the new uid. Without a skill record nothing
// can be compared, and only the last request is sent.
void cLuckyItemScene::EquipLuckyItem(int slot, const cSkillItem* item) {
  if (!item) return;
  const _SKILL_UID_INFO* info = item->getSkillInfo();
  for (const OWNED_SKILL_INFO& worn : myUser().luckyItems) {
    const _SKILL_UID_INFO* rival = skillCatalogue().GetSkillUIDInfo(worn.skillId);
    if (info && rival && rival->itemType == info->itemType) UnEquipLuckyItem(worn.uid);
  }
  cNet::sharedClass()->SendCS_EQUIP_SKILL_SLOT(slot, item->getSkillItem().uid);
  setSelectOwnedSkillUID(lucky::kNoItem);
  // Closing the choice also turns slot mode off and clears the marks on the slots.
  if (auto* choice = findPopup<cLuckyItemEquipSelectPopup>(LuckyChild::SlotChoice)) choice->CloseLuckyItemSelectPopup();
}

void cLuckyItemScene::UnEquipLuckyItem(int64_t uid) {
  // Equipping kNoItem empties the slot. For an item that is not worn nothing is sent.
  if (const auto slot = lucky::slotOf(uid)) cNet::sharedClass()->SendCS_EQUIP_SKILL_SLOT(*slot, lucky::kNoItem);
}

void cLuckyItemScene::requestEnhance(int64_t targetUid, int64_t materialUid) {
  // The material is remembered only if the request went out, so a failed send leaves the earlier
  // value in place.
  if (cNet::sharedClass()->SendCS_SKILL_ITEM_ENHANCE(targetUid, materialUid)) sentMaterialUid_ = materialUid;
}

}  // namespace quenza
