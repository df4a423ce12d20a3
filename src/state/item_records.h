// What the inventory holds: the server's records of owned items and events, linked to their catalogue rows.
#pragma once

#include "base/property.h"
#include "engine/ref.h"
#include "protocol/event_info.h"
#include "protocol/owned_item.h"

namespace quenza {

struct _ITEM_INFO;
struct _SKILL_UID_INFO;
struct CardProgress;

// An owned card, dice, skin or other item.
class cQuenzaItem : public Ref {
 public:
  // create<cQuenzaItem>(record) makes one that nobody owns, such as a guide's sample card.
  bool init(const stQUENZA_ITEM& record = {}) {
    m_HaveItem = record;
    return true;
  }

  QZ_RECORD_PROPERTY(stQUENZA_ITEM, HaveItem);
  stQUENZA_ITEM* GetHaveItem() { return &m_HaveItem; }
  // The catalogue row of the record's item id; null when there is none. It is looked up, as tables may be reloaded.
  const _ITEM_INFO* getItemInfo() const;

  int64_t uid() const { return m_HaveItem.uid; }
  int grade() const { return m_HaveItem.grade; }
  // Of a character card; 0 for an item that the catalogue lacks.
  int characterRow() const;
  int cardLevel() const;
  CardProgress progress() const;
};

// An owned lucky item.
class cSkillItem : public Ref {
 public:
  bool init(const OWNED_SKILL_INFO& record = {}) {
    m_SkillItem = record;
    return true;
  }

  QZ_PROPERTY(bool, IsNew);
  QZ_RECORD_PROPERTY(OWNED_SKILL_INFO, SkillItem);
  OWNED_SKILL_INFO* GetSkillItem() { return &m_SkillItem; }
  // The catalogue row of the record's skill id; null when there is none.
  const _SKILL_UID_INFO* getSkillInfo() const;
  int GetMaxEnchant() const;
};

class cEventInfo : public Ref {
 public:
  QZ_RECORD_PROPERTY(_EVENT_INFO_CL, EventInfo);
  _EVENT_INFO_CL* GetEventInfo() { return &m_EventInfo; }
};

class cTermEventInfo : public Ref {
 public:
  QZ_RECORD_PROPERTY(TERM_EVENT_INFO, TermEventInfo);
  TERM_EVENT_INFO* GetTermEventInfo() { return &m_TermEventInfo; }
  QZ_PROPERTY(bool, IsResetted);  // it has ended, and its progress was taken back
};

class cEventStoreInfo : public Ref {
 public:
  QZ_RECORD_PROPERTY(_EVENT_STORE_INFO, StoreInfo);
  _EVENT_STORE_INFO* GetStoreInfo() { return &m_StoreInfo; }
};

}  // namespace quenza
