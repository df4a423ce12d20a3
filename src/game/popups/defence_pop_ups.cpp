/*
 * Asks whether to play the held card against a toll or an attack, and passes the answer to the
 * game scene. Each popup's set goes through openOffer, which stores the card and picks the layout,
 * and then words the threat in it. A false from openOffer means that no layout was opened, so set
 * must return before it touches one. The buttons come back through onCommand to answer, which
 * relies on the card stored at opening.
 */
#include "game/popups/defence_pop_ups.h"

#include <map>

#include "board/object_board.h"
#include "game/popups/popup_helpers.h"
#include "game/scene_game.h"
#include "rules/map_kinds.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "ui/command_table.h"

namespace quenza {
namespace {

constexpr std::string_view kThreatText = "<text>defence_text_1";

// Empty for an attack that is not in the table. On the space map the id gets a prefix, so
// Earthquake looks up "sp_s1194" instead of "s1194"; a new entry therefore needs both strings.
std::string attackName(ChanceCard attack) {
  using enum ChanceCard;
  static const std::map<ChanceCard, std::string> kNameIds{
      {Earthquake, "s1194"}, {CityExchange, "s1196"}, {SellOut, "s1198"},       {Blackout, "s1200"},
      {YellowDust, "s1202"}, {Epidemic, "s1208"},     {AlienInvasion, "s1210"},
  };
  const auto found = kNameIds.find(attack);
  if (found == kNameIds.end()) return {};
  return tr(global().getRoomInfo()->mapKind == kSpaceMap ? "sp_" + found->second : found->second);
}

}  // namespace

bool DefenceOffer::openOffer(PopupType type, int card, std::string_view angelScene) {
  card_ = static_cast<ChanceCard>(card);
  std::string_view scene;
  if (card_ == ChanceCard::Angel) scene = angelScene;
  if (card_ == ChanceCard::HalfToll) scene = "popDefense_2";
  if (card_ == ChanceCard::Shield) scene = "popDefense_4";
  // The scene is still empty here for a card that defends against nothing, and the offer is
  // refused before any layout is opened.
  if (scene.empty() || !openLayout(type, kNoticeFile, scene)) return false;
  layout_->setControlCosts("<btn>btnOk");
  return true;
}

void DefenceOffer::onCommand(Node* sender, const std::string& command) {
  static const CommandTable<DefenceOffer> kCommands{
      {"<btn>btnOk", &DefenceOffer::answer, true},
      {"<btn>cancle", &DefenceOffer::answer, false},
  };
  kCommands.dispatch(this, sender, command);
}

void DefenceOffer::answer(bool use) {
  closeUiPopUp();
  sceneGame().NET_KEEP_CHANCE_CARD_USE(0, nullptr, static_cast<int>(card_), use);
  if (!use) return;
  // The coupon serves both offers, but only its use against a toll leaves a discount pending on
  // the board.
  if (getPopupType() == PopupType::TollDefence && card_ == ChanceCard::HalfToll) {
    inGame().getObjectBoard()->setTollDiscountPending(true);
  }
  playEffect(SE::DefenceCard);
}

void CDepenceTollPopUp::set(int, int card, int, int64_t toll) {
  if (!openOffer(PopupType::TollDefence, card, "popDefense_1")) return;
  // The shield's and the coupon's layouts serve both offers, and word their threat for only one.
  if (card_ == ChanceCard::Shield) return setSceneCtrlisVisible(kThreatText, false);
  layout_->formatControlText(kThreatText, moneyText(toll));
  // Whole-number division drops the odd unit: a toll of 1001 is shown as 500.
  if (card_ == ChanceCard::HalfToll) layout_->formatControlText("<text>defence_text_3", moneyText(toll / 2));
}

void CDepenceAttackPopUp::set(int, int card, int square, int attackCard) {
  if (!openOffer(PopupType::AttackDefence, card, "popDefense_3")) return;
  if (card_ == ChanceCard::HalfToll) return layout_->setControlsVisible({kThreatText, "<text>defence_text_3"}, false);
  layout_->formatControlText(kThreatText, squareName(square), attackName(static_cast<ChanceCard>(attackCard)));
}

}  // namespace quenza
