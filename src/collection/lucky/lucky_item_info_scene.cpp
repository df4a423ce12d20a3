/*
 * Draws one lucky item as a slot, with optional marks laid over it. Creation loads a pressable or
 * a plain slot, depending on whether a handler is given, and fills in frame, grade and icon from
 * the skill info; without info the slot is empty. The marks are separate child layouts which
 * setMark adds, replaces or removes by tag, so they can be changed at any time without rebuilding
 * the slot. The item is also stored in the buttons, where the handlers pick it up.
 */
#include "collection/lucky/lucky_item_info_scene.h"

#include "collection/lucky/lucky_items.h"
#include "rules/skill_manager.h"
#include "state/inventory.h"
#include "ui/menu_item_sprite.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

constexpr auto kFile = "spr/LuckyItem.vxspr";
constexpr auto kButton = "<btn>slot";
constexpr int kPlacedTag = 1;
constexpr int kHologramTag = 1;
// Indexed by grade. An empty name means no hologram, so grades 0 to 2 have none and 3 and 4 do.
constexpr std::array<std::string_view, kSkillGradeCount> kHolograms{"", "", "", "Slot_hologram_A+", "Slot_hologram_s"};

// Clear of the equip slots' indices, which the slot layout may carry as its tag.
enum class Child { Equip = 101, Lock, Selection, New, Level, Close };
// Kept apart from the tags, since one tag can appear at two depths: an enhancement role lies above
// the badges at 10, an ordinary selection below them.
enum class Depth { Close = 1, Equip = 3, Lock = 5, Selection = 6, Badge = 10, Role = 11 };

}  // namespace

// Describes one overlay: the layout to load, the tag under which it is replaced, its drawing
// depth, and a control to loop if there is one.
struct cLuckyItemInfoScene::Mark {
  std::string_view layout;
  Child tag;
  Depth depth;
  std::string_view loopingControl = {};
};

bool cLuckyItemInfoScene::InitLuckyItemInfo(int skillUid, CommandHandler onCommand) {
  return build(skillCatalogue().GetSkillUIDInfo(skillUid), std::move(onCommand));
}

bool cLuckyItemInfoScene::InitLuckyItemInfo(cSkillItem* item, CommandHandler onCommand, int scriptNum) {
  // Set before build, which stores it in the button.
  m_Item = item;
  if (!build(item ? item->getSkillInfo() : nullptr, std::move(onCommand))) return false;
  SetScriptNum(scriptNum);
  return true;
}

// Gives a widget for a null item as well: an empty slot without a level, as the enhancement popup
// needs for a free place.
cLuckyItemInfoScene* cLuckyItemInfoScene::withLevel(cSkillItem* item, CommandHandler onCommand, int scriptNum) {
  auto* widget = node();
  widget->InitLuckyItemInfo(item, std::move(onCommand), scriptNum);
  if (item) widget->SetItemLevel(item->getSkillItem().level);
  return widget;
}

bool cLuckyItemInfoScene::build(const _SKILL_UID_INFO* info, CommandHandler onCommand) {
  setAnchorPoint({0, 0});
  // The handler is tested here because it is moved away below.
  m_Slot = CCVxUILayerEx::simpleUI(kFile, onCommand ? "Slot_Btn" : "Slot");
  if (!m_Slot) return false;
  addChild(m_Slot);
  setContentSize(m_Slot->getLayoutBounds().size);
  m_Slot->setCommandTarget(std::move(onCommand));

  // Grade 3 gives Slot_3; an empty slot uses the bare Slot_ frame.
  const std::string frame = info ? formatText("Slot_%d", info->grade) : "Slot_";
  m_Slot->setControlScene("<scene>slot", frame);
  // The plain layout has no such button, so the frame is then set on the scene control alone.
  if (CCVxMenuItemSprite* button = m_Slot->button(kButton)) {
    button->getNormalSprite()->setSceneWithName(frame);
    button->setUserData(m_Item);
  }
  m_Slot->setControlsVisible({"<_scene>class", "<_scene>item"}, info != nullptr);
  if (info) showItem(*info);
  return true;
}

void cLuckyItemInfoScene::showItem(const _SKILL_UID_INFO& info) {
  m_Slot->setControlScene("<_scene>class", formatText("class_%d", info.grade));
  m_Slot->setControlScene("<_scene>item", info.iconScene.view(), true);
  // The range is checked before the table is read, so a grade outside it keeps its icon and merely
  // goes without a hologram.
  if (info.grade < 0 || info.grade >= kSkillGradeCount || kHolograms[info.grade].empty()) return;
  auto* hologram = CCVxSprite::spriteMultiSceneWithFile(kFile, kHolograms[info.grade]);
  if (hologram) hologram->playLooping();
  m_Slot->setControlChild("<_layer>hologram", hologram, kHologramTag);
}

// Scales each axis by itself, so proportions may change: a slot of 100 by 100 put into 50 by 80
// gets 0.5 and 0.8. An empty size is skipped to avoid dividing by zero.
void cLuckyItemInfoScene::UpdateSize(float width, float height) {
  const Size size = getContentSize();
  if (size.width > 0 && size.height > 0) setScale(width / size.width, height / size.height);
}

void cLuckyItemInfoScene::placeIn(CCVxUILayer& layout, std::string_view layer) {
  const Size size = layout.getControlSize(layer);
  UpdateSize(size.width, size.height);
  layout.setControlChild(layer, this, kPlacedTag);
}

// Finds what placeIn put there, by the same tag; null if the layer is missing or holds no such
// widget.
cLuckyItemInfoScene* cLuckyItemInfoScene::placedIn(const CCVxUILayer& layout, std::string_view layer) {
  const Node* holder = layout.getControl(layer);
  return holder ? holder->getChildByTag<cLuckyItemInfoScene>(kPlacedTag) : nullptr;
}

// Removes the old mark first, so there is at most one per tag and repeated calls don't pile up.
// Returns the new layout for further setup, or null if the mark is hidden or can't be loaded.
CCVxUILayer* cLuckyItemInfoScene::setMark(const Mark& mark, bool shown) {
  removeChildByTag(mark.tag);
  CCVxUILayer* layout = shown ? CCVxUILayerEx::simpleUI(kFile, mark.layout) : nullptr;
  if (!layout) return nullptr;
  layout->playControl(mark.loopingControl, true);
  addChild(layout, mark.depth, mark.tag);
  return layout;
}

// Without an item there is no uid to look up, and the mark is removed.
void cLuckyItemInfoScene::SetEquip() {
  setMark({"Slot_epuip", Child::Equip, Depth::Equip, "<scene>equip"},
          m_Item && lucky::slotOf(m_Item->getSkillItem().uid));
}

void cLuckyItemInfoScene::SetLock(int number) {
  if (auto* lock = setMark({"Slot_lock", Child::Lock, Depth::Lock}, number != kNoLock)) {
    lock->setControlScene("<scene>lock", formatText("Slot_shadow_%d", number));
  }
}

void cLuckyItemInfoScene::SetSelect(bool selected) {
  setMark({"Slot_select", Child::Selection, Depth::Selection, "<scene>slect"}, selected);
}

// Shares its tag with SetSelect, so a role replaces an ordinary selection and the other way round.
// For None the layout name doesn't matter, because nothing is loaded.
void cLuckyItemInfoScene::SetEnhanceSelectedType(EnhanceRole role) {
  setMark({role == EnhanceRole::Target ? "slot_enhance1" : "slot_enhance2", Child::Selection, Depth::Role},
          role != EnhanceRole::None);
}

void cLuckyItemInfoScene::SetNewItem(bool isNew) { setMark({"NEW", Child::New, Depth::Badge, "<scene>new"}, isNew); }

void cLuckyItemInfoScene::SetScriptNum(int number) {
  if (getIsButton()) m_Slot->button(kButton)->setScriptNum(number);
}

void cLuckyItemInfoScene::SetItemLevel(int level) {
  // Level 0 shows no badge and removes an earlier one; level 3 shows the scene level3.
  if (auto* mark = setMark({"Slot_level", Child::Level, Depth::Badge}, level > 0)) {
    mark->setControlScene("<scene>level", formatText("level%d", level));
  }
}

// Passing false leaves the existing marks as they are. The close button carries the item just as
// the slot's button does, so a handler reads it the same way. Without a handler there is no close
// button, but the level is still updated.
void cLuckyItemInfoScene::SetEnhanceMode(bool on, int level, CommandHandler onClose) {
  if (!on) return;
  if (auto* close = setMark({"Slot_close", Child::Close, Depth::Close}, static_cast<bool>(onClose))) {
    close->setCommandTarget(std::move(onClose));
    if (Node* button = close->getControl("<btn>slotclose")) button->setUserData(m_Item);
  }
  SetItemLevel(level);
}

}  // namespace quenza
