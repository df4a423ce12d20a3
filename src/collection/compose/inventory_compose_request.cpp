// The questions that lead to a compose, and its request.
#include "collection/compose/inventory_compose.h"
#include "collection/compose/lucky_compose_popup.h"
#include "collection/guides.h"
#include "net/net.h"
#include "shell/dialogs/message_box.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/sound_manager.h"

namespace quenza {
namespace {

constexpr auto kComposeTitle = "s1839";
constexpr auto kComposeQuestion = "s1840";
constexpr auto kComposeCaption = "s1842";
constexpr auto kCancelCaption = "s1843";
constexpr auto kFreeLuckTitle = "s2095";
constexpr auto kFreeLuckQuestion = "s2096";
constexpr auto kFreeLuckCaption = "s2097";
constexpr auto kNoLuckyMaterialText = "s2798";
constexpr auto kOkCaption = "s2799";
constexpr auto kMaxedCardWarning = "s2890";
constexpr auto kLevelledCardWarning = "s2891";
constexpr auto kKeepCaption = "s2892";
constexpr auto kGoOnCaption = "s2893";

constexpr int kLuckyPopupDepth = 2;

bool suitsLuckyCompose(const cQuenzaItem* card) {
  return itemCatalogue().CanUseMixCharacterMaterial(card->grade(), card->characterRow(), true);
}

// A string id, or null when no enchanting would be lost.
const char* warningFor(const OwnedItems& cards) {
  const char* warning = nullptr;
  for (const cQuenzaItem* card : cards) {
    // A maxed card settles the matter at once, whereas a levelled one only notes its warning and
    // the search goes on. Levels 3 of 5 and 5 of 5 therefore give the maxed warning in either
    // order.
    if (card->cardLevel() >= maxLevelOf(*card)) return kMaxedCardWarning;
    if (card->cardLevel() > 1) warning = kLevelledCardWarning;
  }
  return warning;
}

}  // namespace

void cInventoryCompose::askToCompose() {
  // Set before any question, because the answers arrive later and Composite reads the choice only
  // then. This also undoes a lucky attempt that was cancelled.
  m_IsLuckyCompose = false;
  if (CheckComposeCard()) ask(kComposeQuestion, kComposeTitle, kComposeCaption);
}

void cInventoryCompose::askToComposeLucky() {
  m_IsLuckyCompose = true;
  // Must precede the grade check, which would take empty slots for cards of the lowest grade.
  if (!CheckComposeCard()) return;
  // Cards of the lowest grade alone skip the priced offer and its coin check. The plain question
  // is asked instead, but m_IsLuckyCompose stays true and goes into the request.
  if (getLuckyComposeGradeType() == 0) return ask(kFreeLuckQuestion, kFreeLuckTitle, kFreeLuckCaption);
  if (!std::ranges::all_of(slottedCards(), suitsLuckyCompose)) {
    cMessageBox::ShowMessageBox(BoxType::Ok, kNoLuckyMaterialText)->SetBtnText(kOkCaption);
    return;
  }
  auto* offer = cLuckyComposePopup::node();
  if (!offer) return;
  offer->InitLuckyComposePopup(itemCatalogue().GetCardGradeMixLuckyPrice(getLuckyComposeGradeType()));
  offer->setCommandTarget(this, &cInventoryCompose::OnCommandLuckyCompose);
  addChild(offer, kLuckyPopupDepth, kPopupTag);
}

// Both kinds of compose share this question and its handler; m_IsLuckyCompose tells them apart.
// The tag is what lets the handlers find and close the box.
void cInventoryCompose::ask(std::string_view question, std::string_view title, std::string_view yesCaption) {
  cMessageBox::ShowMessageBox(BoxType::TitledYesNo, question, title, {this, &cInventoryCompose::OnCommandCompose}, this)
      ->SetBtnText(yesCaption, kCancelCaption)
      ->setTag(kPopupTag);
}

void cInventoryCompose::OnCommandCompose(Node* sender, const std::string& command) {
  playEffect(SE::Click);
  if (passToGuide(sender, command)) return;
  // The box is not closed here, as confirmCompose does so itself; the guide may call that
  // directly.
  if (command == cMessageBox::kYesButton) return confirmCompose();
  closeChildPopup(kPopupTag);
}

void cInventoryCompose::OnCommandLuckyCompose(Node*, const std::string& command) {
  playEffect(SE::Click);
  closeChildPopup(kPopupTag);
  if (command != cMessageBox::kOkButton) return;
  // The price is worked out anew from the slots. Having exactly that many coins is enough.
  if (myUser().coins() < itemCatalogue().GetCardGradeMixLuckyPrice(getLuckyComposeGradeType()))
    return sceneManager().BuildGotoShop(Currency::Coins);
  confirmCompose();
}

void cInventoryCompose::confirmCompose() {
  // Closes the question before a warning takes over the same tag, so that the next closing finds
  // the right box.
  closeChildPopup(kPopupTag);
  const char* warning = warningFor(slottedCards());
  if (!warning) return Composite();
  cMessageBox::ShowMessageBox(BoxType::YesNo, warning, {}, {this, &cInventoryCompose::OnCommandLevelCheckCompose}, this)
      ->SetBtnText(kGoOnCaption, kKeepCaption)
      ->setTag(kPopupTag);
}

void cInventoryCompose::OnCommandLevelCheckCompose(Node*, const std::string& command) {
  playEffect(SE::Click);
  closeChildPopup(kPopupTag);
  if (command == cMessageBox::kYesButton) Composite();
}

void cInventoryCompose::Composite() {
  cNet& net = *cNet::sharedClass();
  if (isGuideRunning(OutGameGuide::CardCompose)) {
    // The guide's slots hold sample numbers, so the request carries no cards.
    net.SendCS_SCRIPT_SUCCESS_TUTORIAL_CARD_COMPOSE();
  } else {
    // Sends all five slots, with -1 in the empty ones. They are not emptied here; that is left to
    // the refresh that follows the compose.
    net.SendCS_QUENZA_ITEM_CARD_MIX(myUser().userNumber, m_IsLuckyCompose, slots_, false);
  }
}

}  // namespace quenza
