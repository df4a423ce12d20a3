// What the enchant tab, its popups and its animation share.
#pragma once

namespace quenza {

class cQuenzaItem;

inline constexpr auto kEnchantFile = "spr/lobby_card_enchant.vxspr";
inline constexpr auto kCardSlotLayer = "<layer>cardslot";
inline constexpr auto kExpGaugeLayer = "<layer>expGauge";

// The popups that the enchant tab puts beside itself, into the inventory's root.
enum class EnchantPopup { Materials = 1, ConfirmedMaterials = 3, ClassEnchant = 5, CardInfo = 6, GuideMaterials = 100 };

// How far the card is through its level; 1 at the top.
float levelProgress(const cQuenzaItem& card);

}  // namespace quenza
