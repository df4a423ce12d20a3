/*
 * Plays the opening of a lucky box and then shows what was in it, as two popups in turn. The first
 * plays an entry effect and brings out the capsule. A command from the capsule starts the opening
 * effect together with a timer. The timer puts the second popup on the current screen, and the end
 * of the effect closes the first. Both keep their own copy of the prize and look its kind up in
 * one table, which picks the art and the next box on offer.
 */
#include "collection/lucky/lucky_item_popup.h"

#include "collection/guides.h"
#include "collection/lucky/gotcha_popup.h"
#include "collection/lucky/lucky_items.h"
#include "net/net.h"
#include "rules/skill_manager.h"
#include "script/script_system.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/sound_manager.h"
#include "state/string_table.h"
#include "state/util.h"

namespace quenza {
namespace {

using namespace skill_store_id;

constexpr auto kReceivedText = "s2694";
constexpr auto kInBagText = "s2438";
constexpr auto kInMailText = "s2443";
constexpr int kOpeningDepth = 3;
constexpr float kResultSeconds = 2;
constexpr int kNoBox = -1;

struct BoxLook {
  int kind;
  std::string_view capsule = "Premium";
  std::string_view effect = "Premium";
  // The box whose price the result shows.
  int nextBox = kNoBox;
};

constexpr std::array<BoxLook, 6> kLooks{{
    {LuckyPrize::kCardReward, "LevelFull", "LevelFull"},
    {kNormalBox, "Normal", "Normal", kNormalBoxAgain},
    {kPremiumBox, "Premium", "Premium", kPremiumBoxAgain},
    {kGuideBox, "Premium", "Normal", kNormalBoxAgain},
    {kNormalBoxAgain, "Normal", "Normal", kNormalBoxAgain},
    {kPremiumBoxAgain, "Premium", "Premium", kPremiumBoxAgain},
}};

// A kind without a row gets the defaults of BoxLook: Premium art and no next box.
BoxLook lookOf(int kind) {
  const auto found = std::ranges::find(kLooks, kind, &BoxLook::kind);
  return found == kLooks.end() ? BoxLook{kind} : *found;
}

}  // namespace

void cLuckyItemPopup::show(const LuckyPrize& prize) {
  if (Node* screen = sceneManager().getCurScene()) screen->addChild(create(prize), kOpeningDepth, kTag);
}

bool cLuckyItemPopup::setItemTypeAndCreatePopup(const LuckyPrize& prize) {
  prize_ = prize;
  // A guide forces the Normal capsule whatever the kind. The opening effect in OnCommand still
  // follows the table.
  const std::string_view capsule = isGuideRunning() ? "Normal" : lookOf(prize.Itemtype).capsule;
  const std::string layout = formatText("LuckyItemOpen_UI_%s", capsule);
  if (!initWithMultiSceneOfFile(lucky::kBoxFile, layout, true, ePopupOpenActionType::None)) return false;
  adjustUINodeToPivot();
  m_bClaimOutsideTouch = true;
  m_eCloseActionType = ePopupCloseActionType::None;
  setCommandTarget(this, &cLuckyItemPopup::OnCommand);
  // A card reward has no entry effect, so its capsule stays as the layout shows it.
  if (prize.Itemtype == LuckyPrize::kCardReward) return true;

  // Hidden until the entry effect ends and endStartAni shows it again.
  showCapsule(false);
  lucky::playOnce(*this, formatText("Effect_Luckyitem_%s", capsule), {this, &cLuckyItemPopup::endStartAni});
  return true;
}

void cLuckyItemPopup::showCapsule(bool shown) { setControlsVisible({"<scene>title", "<btn>capsule"}, shown); }

void cLuckyItemPopup::endStartAni() {
  setControlChild(lucky::kStageLayer, nullptr);
  showCapsule(true);
}

void cLuckyItemPopup::OnCommand() {
  playEffect(SE::Click);
  showCapsule(false);
  // The timer and the effect run side by side, and whichever ends first brings up the result.
  scheduleOnce(&cLuckyItemPopup::showLuckyItemInfoPopup, kResultSeconds);
  lucky::playOnce(*this, formatText("LuckyItemOpen_Effect_%s", lookOf(prize_.Itemtype).effect),
                  {this, &cLuckyItemPopup::EndLuckyEffect});
}

void cLuckyItemPopup::showLuckyItemInfoPopup() {
  // With the timer gone, EndLuckyEffect sees that the result is already up and does not add a
  // second one.
  unschedule(&cLuckyItemPopup::showLuckyItemInfoPopup);
  Node* screen = sceneManager().getCurScene();
  // The result belongs to the screen, so it stays when this popup closes. Depth 0 puts it under
  // the opening, which lies at 3.
  if (screen) screen->addChild(cLuckyItemInfoPopup::create(prize_), 0, cLuckyItemInfoPopup::kTag);
}

void cLuckyItemPopup::EndLuckyEffect() {
  // One long frame can end the effect before the timer is due.
  if (isScheduled(&cLuckyItemPopup::showLuckyItemInfoPopup)) showLuckyItemInfoPopup();
  global().clearMaxEnchantReward();
  if (isGuideRunning()) {
    scriptSystem().ScriptFunctionCall("EndLuckyEffect", 1);
    playMusic(BGM::Lobby);
  }
  close();
}

bool cLuckyItemInfoPopup::setItemTypeAndCreatePopup(const LuckyPrize& prize) {
  prize_ = prize;
  const int nextBox = lookOf(prize.Itemtype).nextBox;
  // Without a next box there is nothing to offer, so another layout is used.
  if (!initWithMultiSceneOfFile(lucky::kLayoutFile, nextBox == kNoBox ? "ItemGet_pop_full" : "ItemGet_pop"))
    return false;
  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &cLuckyItemInfoPopup::OnCommand);
  // Hides the currency that does not apply: coins for kPremiumBoxAgain, dia for the rest.
  setControlVisible(nextBox == kPremiumBoxAgain ? "<_scene>coin" : "<_scene>dia", false);
  showLuckyBoxPrice(*this, "<_text>price", nextBox);
  setControlCosts("<btn>gacha");
  showPrize();
  return true;
}

void cLuckyItemInfoPopup::showPrize() {
  // Without a record the popup still opens, with its layout texts unchanged. Without a book entry
  // it shows the icon and where the item went, but no name or effect.
  const _SKILL_UID_INFO* info = skillCatalogue().GetSkillUIDInfo(prize_.SkillUID);
  if (!info) return;
  cUtil::AddSkillIcon(getControl(lucky::kItemLayer), info->uid, kNoTag);
  setText("<text>iteminfo", tr(prize_.InvenToryFull ? kInMailText : kInBagText));
  const _LuckyItemDictionary* entry = global().GetLuckyItemDictionary(info->uid);
  if (!entry) return;
  setText("<text>itemname", formatText("%s %s", tr(entry->nameId.view()), tr(kReceivedText)));
  setText("<text>itemfuntion", trf(entry->statFormatId.view(), +info->baseValue));
}

void cLuckyItemInfoPopup::OnCommand(Node* sender, const std::string& command) {
  playEffect(SE::Click);
  // A guide may take the command, and then the popup stays open.
  if (passToGuide(sender, command)) return;
  const int nextBox = lookOf(prize_.Itemtype).nextBox;
  // The guide box has a next box in the table, but its button only closes the popup.
  if (command == "<btn>gacha" && nextBox != kNoBox && prize_.Itemtype != kGuideBox) {
    // When the funds check fails, nothing is sent and the popup stays.
    if (!checkLuckyBoxFunds(nextBox)) return;
    cNet::sharedClass()->SendCS_BUY_SKILL_BOX(nextBox);
  }
  close();
}

}  // namespace quenza
