/*
 * Sells lucky boxes from an animated machine, and supplies the price and funds checks that other
 * code can share. The popup opens with its buttons hidden, plays the opening animation once, and
 * then shows the buttons and a looping machine. A press on a box goes through the funds check,
 * then a question, and only a yes sends the purchase to the server. Leaving brings back the lobby
 * music and refreshes the lucky item screen if that is the current one.
 */
#include "collection/lucky/gotcha_popup.h"

#include "collection/guides.h"
#include "collection/lucky/lucky_item_scene.h"
#include "net/net.h"
#include "rules/skill_manager.h"
#include "shell/dialogs/message_box.h"
#include "shell/scene_manager.h"
#include "shell/shell_hooks.h"
#include "state/gift_points.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/sound_manager.h"
#include "state/string_table.h"
#include "state/util.h"
#include "ui/command_table.h"

namespace quenza {
namespace {

using namespace skill_store_id;

constexpr auto kBuyCaption = "s2686";
constexpr auto kCancelCaption = "s2687";
constexpr auto kNormalQuestion = "s3255";
constexpr auto kPremiumQuestion = "s3256";
constexpr auto kNormalQuestionWithPoints = "s3361";
constexpr auto kPremiumQuestionWithPoints = "s3362";

// The wording with gift points is used only if the server has them switched on and this way of
// earning them is active; otherwise the plain question appears.
std::string questionFor(int kind) {
  const bool premium = kind == kPremiumBox;
  if (global().getGameServerInfo()->socialPointsOff || !earnsGiftPoints(GiftPointWay::LuckyItem)) {
    return tr(premium ? kPremiumQuestion : kNormalQuestion);
  }
  return trf(premium ? kPremiumQuestionWithPoints : kNormalQuestionWithPoints, giftPointsFor(GiftPointWay::LuckyItem));
}

// The player has agreed to the question.
void buyMessageBox(int kind) { cNet::sharedClass()->SendCS_BUY_SKILL_BOX(kind); }

// The first premium box takes only bought coins into account.
int64_t fundsFor(int kind) {
  if (kind == kPremiumBox) return myUser().paidCoins;
  // Buying the premium box again counts GetHaveCoin() instead, and any other kind is paid with
  // money.
  return kind == kPremiumBoxAgain ? myPlayer().GetHaveCoin() : +myUser().money;
}

}  // namespace

// Funds equal to the price are enough: 300 covers a price of 300. A kind the store doesn't have
// gives false without opening the shop.
bool checkLuckyBoxFunds(int kind) {
  const _SKILL_STORE_INFO* box = skillCatalogue().GetSkillStoreInfo(kind);
  if (!box) return false;
  if (fundsFor(kind) >= box->price) return true;
  // Both premium kinds lead to the coin shop, even though their funds are counted differently.
  sceneManager().BuildGotoShop(kind == kPremiumBox || kind == kPremiumBoxAgain ? Currency::Coins : Currency::Money);
  return false;
}

void showLuckyBoxPrice(CCVxUILayer& layout, std::string_view control, int kind) {
  if (const auto* box = skillCatalogue().GetSkillStoreInfo(kind))
    layout.setText(control, cUtil::NumToMoney(box->price));
}

bool cGotchaPopup::init() {
  if (!initWithMultiSceneOfFile(lucky::kBoxFile, "Gacha_pop_UI", false, ePopupOpenActionType::None)) return false;
  adjustUINodeToPivot();
  m_bClaimOutsideTouch = true;
  m_eCloseActionType = ePopupCloseActionType::Fade;
  setCommandTarget(this, &cGotchaPopup::OnCommand);
  // The buttons stay hidden until endStartAni, so nothing can be bought during the opening
  // animation.
  showButtons(false);
  setBuyPriceButton();
  lucky::playOnce(*this, "Gacha_pop_start", {this, &cGotchaPopup::endStartAni});
  return true;
}

// Called when the opening animation is over. The buttons appear even if the machine's sprite can't
// be loaded.
void cGotchaPopup::endStartAni() {
  showButtons(true);
  auto* machine = CCVxSprite::spriteMultiSceneWithFile(lucky::kBoxFile, "Gacha_pop");
  if (machine) machine->playLooping();
  setControlChild(lucky::kStageLayer, machine);
}

void cGotchaPopup::showButtons(bool shown) {
  setControlsVisible({"<scene>bg", "<btn>close", "<btn>gacha_Nomal", "<btn>gacha_Premium"}, shown);
}

void cGotchaPopup::setBuyPriceButton() {
  showLuckyBoxPrice(*this, "<_text>price1", kNormalBox);
  showLuckyBoxPrice(*this, "<_text>price2", kPremiumBox);
}

void cGotchaPopup::OnCommand(Node* sender, const std::string& command) {
  static const CommandTable<cGotchaPopup> kCommands{
      {"<btn>close", &cGotchaPopup::leave},
      {"<btn>gacha_Nomal", &cGotchaPopup::offer, kNormalBox},
      {"<btn>gacha_Premium", &cGotchaPopup::offer, kPremiumBox},
  };
  playEffect(SE::Click);
  // A press that the guide takes is not dispatched.
  if (!passToGuide(sender, command)) kCommands.dispatch(this, sender, command);
}

void cGotchaPopup::offer(int kind) {
  if (!checkLuckyBoxFunds(kind)) return;
  // The answer captures only the kind and not this popup, so it doesn't rely on the popup still
  // being there.
  cMessageBox::Ask(questionFor(kind), {}, [kind] { buyMessageBox(kind); })
      ->SetBtnText(kBuyCaption, kCancelCaption)
      ->setTag(kQuestionTag);
}

void cGotchaPopup::leave() {
  // Replaces the fade chosen in init, and so has to be set before close().
  m_eCloseActionType = ePopupCloseActionType::FoldVertically;
  close();
  playMusic(BGM::Lobby);
  // Another screen may be current, in which case there is no list to refresh.
  if (auto* screen = sceneManager().current<cLuckyItemScene>()) screen->UpdateSkillItemList();
}

}  // namespace quenza
