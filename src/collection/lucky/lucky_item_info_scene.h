// The slot of one lucky item, as every screen shows it: the frame of its grade, its icon, and the marks asked for.
#pragma once

#include "state/item_records.h"
#include "ui/ui_layer.h"

namespace quenza {

enum class EnhanceRole { None = 0, Target = 1, Material = 2 };

class cLuckyItemInfoScene : public CCVxLayer {
 public:
  using CommandHandler = CCVxUILayer::CommandHandler;
  static constexpr int kNoLock = -1;
  static constexpr int kNoScriptNum = -1;

  QZ_NODE(cLuckyItemInfoScene)

  // Without an item, or for an unknown id, the slot is empty. With a handler it is the button "<btn>slot", whose user
  // data is the owned item.
  bool InitLuckyItemInfo(int skillUid, CommandHandler onCommand = {});
  bool InitLuckyItemInfo(cSkillItem* item, CommandHandler onCommand = {}, int scriptNum = kNoScriptNum);
  // A slot with the item, which may be null, and its level.
  static cLuckyItemInfoScene* withLevel(cSkillItem* item, CommandHandler onCommand = {}, int scriptNum = kNoScriptNum);

  CCVxUILayer* getSlot() const { return m_Slot; }
  cSkillItem* getItem() const { return m_Item; }
  bool getIsButton() const { return m_Slot && m_Slot->button("<btn>slot"); }

  void UpdateSize(float width, float height);
  void UpdateScale(float scale) { setScale(scale); }
  void UpdateScale(float x, float y) { setScale(x, y); }
  // Fills a layer of the layout, in place of the slot that was there.
  void placeIn(CCVxUILayer& layout, std::string_view layer);
  static cLuckyItemInfoScene* placedIn(const CCVxUILayer& layout, std::string_view layer);

  // Marks the item if the player wears it.
  void SetEquip();
  // Covers it with the lock of that slot number, from 1.
  void SetLock(int number);
  // The select mark and the enhancement mark replace each other.
  void SetSelect(int64_t uid) { SetSelect(m_Item && m_Item->getSkillItem().uid == uid); }
  void SetSelect(bool selected);
  void SetEnhanceSelectedType(EnhanceRole role);
  void SetNewItem(bool isNew);
  void SetScriptNum(int number);
  void SetItemLevel(int level);
  // Shows the level and, with a handler, the button "<btn>slotclose".
  void SetEnhanceMode(bool on, int level, CommandHandler onClose = {});

 private:
  struct Mark;

  bool build(const _SKILL_UID_INFO* info, CommandHandler onCommand);
  void showItem(const _SKILL_UID_INFO& info);
  CCVxUILayer* setMark(const Mark& mark, bool shown);

  CCVxUILayer* m_Slot = nullptr;
  RefPtr<cSkillItem> m_Item;
};

}  // namespace quenza
