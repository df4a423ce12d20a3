// What the server answers when character cards are composed, enchanted or dressed.
#pragma once

#include <vector>

#include "protocol/mail_info.h"
#include "protocol/message_id.h"
#include "protocol/owned_item.h"

namespace quenza {

#pragma pack(push, 1)

struct CardsComposedReply {
  static constexpr MessageId kId = MessageId::CardsComposed;
  static constexpr int kSlots = 5;
  std::int64_t usedUids[kSlots]{};
  stQUENZA_ITEM card;
  WireBool lucky;
  WireBool classEnchant;
};
static_assert(sizeof(CardsComposedReply) == 198);

struct EnchantGuideReply {
  static constexpr MessageId kId = MessageId::EnchantGuideFinished;
  stQUENZA_ITEM card;
};

struct ComposeGuideReply {
  static constexpr MessageId kId = MessageId::ComposeGuideFinished;
  stQUENZA_ITEM card;
};

#pragma pack(pop)

struct CSC_QUENZA_ITEM_CARD_ENCHANT {
  static constexpr MessageId kId = MessageId::CardEnchanted;
  stQUENZA_ITEM card;
  // The reward for reaching the top level, if either has a uid.
  OWNED_SKILL_INFO luckyItem;
  _MailBoxInfo mail;
  std::vector<std::int64_t> materialUids;

  void fields(auto& wire) {
    wire(card);
    wire(luckyItem);
    wire(mail);
    wire.block(materialUids);
  }
};

struct CSC_QUENZA_EQUIPSKIN_ITEM {
  static constexpr MessageId kId = MessageId::SkinEquipped;
  std::vector<stQUENZA_ITEM> cards;  // those whose skin has changed

  void fields(auto& wire) { wire(cards); }
};

}  // namespace quenza
