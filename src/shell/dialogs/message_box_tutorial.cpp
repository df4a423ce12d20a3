// The ready-made boxes that offer, skip and end the tutorial and the guides.
#include "rules/map_kinds.h"
#include "shell/dialogs/message_box.h"
#include "shell/playing.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/option.h"

namespace quenza {
namespace {

constexpr auto kTutorialTitle = "s1694";
constexpr auto kFirstOfferText = "s1695";
constexpr auto kRepeatOfferText = "s1848";
constexpr auto kStartCaption = "s1849";
constexpr auto kNotNowCaption = "s1850";
constexpr auto kSkipText = "s2065";
constexpr auto kSkipCaption = "s2066";
constexpr auto kGoOnCaption = "s2067";
constexpr auto kCompleteText = "s2093";
constexpr auto kCompleteCaption = "s2094";

// One offer of a guide, with the string ids of its box.
struct GuideOffer {
  OutGameGuide guide;
  std::string_view body, yes, no;
  // The key that is handed to SaveCheckTime when the player refuses.
  std::string_view dailyGate;
};

constexpr GuideOffer kEnchantOffer{OutGameGuide::CardEnchant, "s2331", "s2333", "s2332", store_key::kEnchantGate};
constexpr GuideOffer kComposeOffer{OutGameGuide::CardCompose, "s2398", "s2400", "s2399", store_key::kComposeGate};
constexpr GuideOffer kLuckyItemOffer{OutGameGuide::LuckyItem, "s2697", "s2699", "s2698", store_key::kLuckyItemGate};
constexpr GuideOffer kLuckyEnchantOffer{OutGameGuide::LuckyItemEnchant, "s3249", "s2699", "s2698",
                                        store_key::kLuckyItemEnchantGate};

// Starts the board tutorial.
void OnCommandTutorial() {
  // The map is written to the playing state and to the room info, and the two must agree. Both are
  // set before the change to the loading scene.
  setPlaying({.kind = Play::Tutorial, .board = kWorldMap});
  global().getRoomInfo()->mapKind = kWorldMap;
  changeScene(SCENE::InGameLoading);
}

void OnCommandTutorialSkip() {
  // For a player whose tutorialDone is not set, yes does nothing beyond closing the box.
  if (myUser().tutorialDone) shellHooks().script.acceptTutorialResult();
}

void OnCommandTutorialComplete() { changeScene(SCENE::MatchMode); }

void startGuide(OutGameGuide guide) {
  // The two lucky item guides first take the friend invitation off the current screen, so a screen
  // must be up when they start. The card guides leave it alone.
  const bool overLuckyItems = guide == OutGameGuide::LuckyItem || guide == OutGameGuide::LuckyItemEnchant;
  if (overLuckyItems) sceneManager().getCurScene()->removeChildByTag(OverlayTag::FriendInvite);
  shellHooks().collection.startGuide(guide);
}

// Yes starts the guide and no saves the time under the offer's key, so accepting leaves that key
// untouched. The handlers hold copies of the offer, since they run after this function has
// returned.
cMessageBox* show(const GuideOffer& offer) {
  return cMessageBox::Ask(
             offer.body, {}, [offer] { startGuide(offer.guide); }, [offer] { cGlobal::SaveCheckTime(offer.dailyGate); })
      ->SetBtnText(offer.yes, offer.no);
}

}  // namespace

// SetBtnText ignores this type, so the captions come from the layout. The repeat text is used
// whether or not the tutorial was done before.
cMessageBox* cMessageBox::ShowMessageBoxTutorial() {
  return Show(BoxType::TutorialStart, kRepeatOfferText, kTutorialTitle, OnCommandTutorial);
}

cMessageBox* cMessageBox::ShowMessageBoxTutorialPopup(bool isMatchsceneChange) {
  const auto refuse = [isMatchsceneChange] {
    // tutorialDone is read when the player refuses, while the text below is chosen when the box
    // opens. With the flag set and the tutorial not done, a refusal opens MatchMode; once it is
    // done, a refusal only closes the box.
    if (isMatchsceneChange && !myUser().tutorialDone) changeScene(SCENE::MatchMode);
  };
  return Ask(myUser().tutorialDone ? kRepeatOfferText : kFirstOfferText, kTutorialTitle, OnCommandTutorial, refuse)
      ->SetBtnText(kStartCaption, kNotNowCaption);
}

cMessageBox* cMessageBox::ShowMessageBoxTutorialSkip() {
  // Yes is the button that skips, hence the warning look. No has no handler, so the tutorial
  // simply goes on.
  return Ask(kSkipText, {}, OnCommandTutorialSkip)->SetBtnText(kSkipCaption, kGoOnCaption)->warnOfYes();
}

cMessageBox* cMessageBox::ShowMessageBoxTutorialComplete() {
  return Show(BoxType::Ok, kCompleteText, {}, OnCommandTutorialComplete)->SetBtnText(kCompleteCaption);
}

cMessageBox* cMessageBox::ShowMessageBoxTutorialCardEnchant() { return show(kEnchantOffer); }
cMessageBox* cMessageBox::ShowMessageBoxTutorialCardCompose() { return show(kComposeOffer); }
cMessageBox* cMessageBox::ShowMessageBoxTutorialLuckItem() { return show(kLuckyItemOffer); }
cMessageBox* cMessageBox::ShowMessageBoxTutorialLuckItemEnchant() { return show(kLuckyEnchantOffer); }

}  // namespace quenza
