/*
 * Picks, fills and answers the popups of chance cards. A card number is first turned into a layout
 * name by the tables at the top, and a card that fits none opens no popup. For a drawn card, set
 * opens the layout and then fills in picture and texts, so the steps that use layout_ must come
 * after openLayout. Its buttons end in answer, which sends the choice to the server and closes the
 * popup. The notice for attack cards has no commands of its own here.
 */
#include "game/popups/chance_pop_ups.h"

#include <algorithm>
#include <array>

#include "base/text.h"
#include "game/popups/popup_helpers.h"
#include "game/scene_game.h"
#include "rules/rgn_info.h"
#include "script/script_system.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "ui/command_table.h"
#include "ui/node_helpers.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

// The names of these two multi-scenes tell where the cards' texts are in the string table.
constexpr int kTextPrefixScene = 0;
constexpr int kTextBaseScene = 1;

// Scene names of one grade's card, by what the player may do with it. kCardLayouts lists them in
// the numeric order of the grades, so a new grade must be added at its own index.
struct CardLayouts {
  std::string_view look, use, acknowledge, keep;
};

// By ChanceCardGrade.
constexpr std::array<CardLayouts, 3> kCardLayouts{{
    {"goldCloseCard", "goldUseCard", "goldOkCard", "goldGetCard"},
    {"silverCloseCard", "silverUseCard", "silverOkCard", "silverGetCard"},
    {"bronzeCloseCard", "bronzeUsecard", "bronzeOkCard", "bronxeGetCard"},
}};

// Empty for a record that fits no layout.
std::string_view layoutOf(const stGK_TYPE_DATA& card, bool lookOnly) {
  // The cast to an unsigned type makes a negative grade huge, so the one comparison below catches
  // both ends of the range.
  const auto grade = static_cast<size_t>(card.grade);
  if (grade >= kCardLayouts.size()) return {};
  const CardLayouts& layouts = kCardLayouts[grade];
  // Looking on comes before the card's mode, so a card seen by others never offers use or keep.
  if (lookOnly) return layouts.look;
  switch (card.mode) {
    case ChanceCardMode::Optional: return layouts.use;
    case ChanceCardMode::Benefit:
    case ChanceCardMode::Penalty: return card.keep ? layouts.keep : layouts.acknowledge;
  }
  // Reached by a mode outside the listed three; the empty name then keeps the popup closed.
  return {};
}

struct AttackNotice {
  ChanceCard card;
  std::string_view layout, title;
};

constexpr std::array<AttackNotice, 6> kAttackNotices{{
    {ChanceCard::Earthquake, "popEarthquake", "earthquake"},
    {ChanceCard::SellOut, "popSellout", "sellOut"},
    {ChanceCard::Blackout, "popCityBlackout", "blackout"},
    {ChanceCard::YellowDust, "popYellowSandstorm", "yellowSand"},
    {ChanceCard::Epidemic, "popEpidemic", "epidemic"},
    {ChanceCard::AlienInvasion, "popAlieninvasion", "alien"},
}};

// Gives null for a number that is no attack card. The result points into a constant table, so it
// stays valid and nobody has to free it.
const AttackNotice* noticeOf(int card) {
  const auto found = std::ranges::find(kAttackNotices, static_cast<ChanceCard>(card), &AttackNotice::card);
  return found == kAttackNotices.end() ? nullptr : &*found;
}

}  // namespace

void CChanceCardPopUp::set(int card, bool lookOnly, bool itemEffect) {
  const std::string_view scene = layoutOf(global().getRgnInfo()->GetGkTypeData(card), lookOnly);
  if (scene.empty() || !openLayout(PopupType::ChanceCard, kChanceCardFile, scene)) return;
  if (lookOnly) closeAfterReading();
  showFace(card);
  // Comes after showFace, so the icon is added to a filled card and the root is then hidden with
  // everything in it.
  if (itemEffect) prepareItemEffect();
  playEffect(SE::ChanceCard);
}

void CChanceCardPopUp::showFace(int card) {
  const CCVxSprite* file = layout_->getLayoutSprite();
  const std::string prefix = file->getMultiSceneName(kTextPrefixScene);
  // Each card takes two neighbouring entries, title and then contents. With a base of 100, card 1
  // uses 100 and 101 and card 3 uses 104 and 105. The sum is 64 bits wide, so a large number
  // doesn't overflow.
  const int64_t title = leadingInt(file->getMultiSceneName(kTextBaseScene)) + 2 * (int64_t{card} - 1);
  if (CCVxSprite* picture = layout_->sprite("<scene>base")) {
    picture->setScene(card);
    picture->playLooping();
  }
  layout_->setText("<text>Subject", tr(prefix + std::to_string(title)));
  layout_->setText("<text>Contents", tr(prefix + std::to_string(title + 1)));
}

void CChanceCardPopUp::prepareItemEffect() {
  if (auto* icon = CCVxSpriteACT::spriteMultiSceneWithFile(kChanceEffectFile, "EftCardIcon")) {
    icon->playLooping();
    layout_->setControlChild("<layer>cardBuff", icon);
  }
  Node* root = layout_->getUIRoot();
  // Running actions are stopped first, as one still scaling or fading the root would undo the
  // values set below.
  root->stopAllActions();
  root->setScale(1);
  root->setIsVisible(false);
  ccvxRecursiveSetOpacity(root, 0);
}

void CChanceCardPopUp::onCommand(Node* sender, const std::string& command) {
  static const CommandTable<CChanceCardPopUp> kCommands{
      {"<btn>use", &CChanceCardPopUp::answer, true},    {"<btn>get", &CChanceCardPopUp::answer, true},
      {"<btn>pass", &CChanceCardPopUp::answer, false},  {"<btn>ok", &CChanceCardPopUp::answer, false},
      {"<btn>close", &CChanceCardPopUp::answer, false},
  };
  // The hold is set before the answer is reported and dispatched, so it is already in place when
  // the popup closes.
  if (scriptOverlayIsUp()) scriptSystem().setPopupHold(true);
  reportAnswerToTutorial();
  kCommands.dispatch(this, sender, command);
}

// Shared by all five buttons: use and get send true, while pass, ok and close send false. A card
// that is merely acknowledged therefore sends a reply too.
void CChanceCardPopUp::answer(bool use) {
  sceneGame().NET_CHANCE_CARD_CHECK(0, nullptr, use, use);
  closeUiPopUp();
}

void CChanceSelectNoticePopUp::set(int card, int titleCard) {
  const AttackNotice* notice = noticeOf(card);
  // The null test must stay first, as the layout name is read through the same pointer.
  if (!notice || !openLayout(PopupType::ChanceSelectNotice, kNoticeFile, notice->layout, Placement::InPlace)) return;
  if (const AttackNotice* titled = noticeOf(titleCard)) {
    layout_->setControlChild("<layer>title", CCVxSpriteACT::spriteSceneWithFile(kNoticeFile, titled->title));
  }
}

}  // namespace quenza
