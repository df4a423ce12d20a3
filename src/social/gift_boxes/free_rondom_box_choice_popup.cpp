/*
 * Runs the choice of a gift box through three stages: Choosing takes one tap, Waiting holds until
 * the server answers or the time runs out, and Revealing opens the boxes and leads to the result
 * popup. stage_ guards each step, so late taps, repeated answers and the timeout have no effect
 * once their stage has passed. initPopup has to run after init, because the animations it adds
 * depend on the box type. The free functions at the end open this popup over the current screen,
 * directly or after a check of the player's coins.
 */
#include "social/gift_boxes/free_rondom_box_choice_popup.h"

#include "net/net.h"
#include "rules/game_limits.h"
#include "rules/item_info.h"
#include "shell/lobby_tags.h"
#include "shell/scene_manager.h"
#include "social/gift_boxes/free_rondom_box_result_popup.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "ui/command_table.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

constexpr int kPopupDepth = 3;
constexpr float kSecondsBetweenBoxes = 0.4f;
constexpr float kRevealSeconds = 2;
constexpr float kAnswerSeconds = 15;

enum class BoxChild { Closed = 0, Open = 1 };
// The picked box shines behind its prize; the others veil theirs.
enum class BoxDepth { Picked = -1, Closed = 1, Missed = 2 };

std::string layerOf(int box) { return formatText("<layer>gift_%d", box); }
std::string labelOf(int box) { return formatText("<text>gift_%d", box); }

// Removing the holder of the same tag first means that a second popup of one sort replaces the
// first instead of lying over it.
void showOnScreen(Node* popup, ScreenPopup tag) {
  Node* screen = sceneManager().getCurScene();
  if (!screen) return;
  screen->removeChildByTag(tag);
  screen->addChild(popup, kPopupDepth, tag);
}

}  // namespace

bool cFreeRondomBoxChoicePopup::init() {
  if (!initWithMultiSceneOfFile(kGiftBoxFile, "gift_2")) return false;
  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &cFreeRondomBoxChoicePopup::OnCommand);
  return true;
}

void cFreeRondomBoxChoicePopup::initPopup(eFreeRandomBox type) {
  boxType_ = type;
  for (int box = 1; box <= kBoxCount; ++box) {
    setText(labelOf(box), "");
    setControlCosts(formatText("<btn>?_%d", box));
    if (CCVxSprite* closed = addAnimation(box, "Close", "", BoxDepth::Closed, BoxChild::Closed)) closed->playLooping();
  }
}

CCVxSprite* cFreeRondomBoxChoicePopup::addAnimation(int box, std::string_view state, std::string_view suffix,
                                                    Tag zOrder, Tag tag) {
  Node* holder = getControl(layerOf(box));
  if (!holder) return nullptr;
  // Box types bought with coins share the pictures of their grade. Opening a picked box 2 of the
  // NormalForCoins type asks for Open_Normal_2_Me, and a closed box 1 of either special type for
  // Close_Daebak_1.
  const std::string name = formatText("%s_%s_%d%s", state, isNormalBox(boxType_) ? "Normal" : "Daebak", box, suffix);
  CCVxSprite* animation = CCVxSpriteACT::spriteMultiSceneWithFile(kGiftBoxFile, name);
  holder->addChild(animation, zOrder, tag);
  return animation;
}

void cFreeRondomBoxChoicePopup::OnCommand(Node*, const std::string& command) {
  // A command that does not match becomes 0, which the range test below rejects, as boxes count
  // from 1.
  const int box = matchCommand("<btn>?_%d", command).value_or(0);
  if (stage_ == Stage::Choosing && box >= 1 && box <= kBoxCount) pick(box);
}

void cFreeRondomBoxChoicePopup::pick(int box) {
  playEffect(SE::Click);
  // Leaving Choosing before the request goes out makes a second tap harmless, so one popup sends
  // one request.
  stage_ = Stage::Waiting;
  choiceBox_ = box;
  // The value of the enum is the index into the limits, 0 to 3, so its order must match that
  // array.
  const int boxItemId = global().limits().FREE_RANDOMBOX_ITEMINFO_UID[static_cast<size_t>(boxType_)];
  if (!cNet::sharedClass()->SendCS_USE_FREERANDOMBOX(boxItemId)) return closePopup();
  scheduleOnce(&cFreeRondomBoxChoicePopup::giveUp, kAnswerSeconds);
}

void cFreeRondomBoxChoicePopup::giveUp() {
  if (stage_ == Stage::Waiting) closePopup();
}

void cFreeRondomBoxChoicePopup::GettedItem(int id, bool isItem) {
  // The first answer moves the stage to Revealing, and any later one returns here. This also
  // disarms giveUp, which closes the popup in the Waiting stage alone.
  if (std::exchange(stage_, Stage::Revealing) == Stage::Revealing) return;
  prize_ = BoxPrize::resolve(id, isItem);
  // Takes the raw id, since BoxPrize::resolve may have replaced it with that of the skill.
  const auto decoys = drawDecoys(boxType_, id, isItem);
  setControlVisible("<text>pickHint", false);
  size_t missed = 0;
  for (int box = 1; box <= kBoxCount; ++box) {
    setControlVisible(formatText("<btn>?_%d", box), false);
    // Each missed box advances the counter before its delay is computed. With box 2 picked, box 2
    // opens at once, box 1 after 0.4 seconds with decoys[0], and box 3 after 0.8 with decoys[1].
    // All are open before the result comes at 2 seconds.
    const BoxPrize& shown = box == choiceBox_ ? prize_ : decoys[missed++];
    const float delay = box == choiceBox_ ? 0 : kSecondsBetweenBoxes * static_cast<float>(missed);
    // The prize is captured by value because the decoys are gone by the time a delayed box opens.
    runAfter(delay, [this, box, shown] { openBox(box, shown); });
  }
  scheduleOnce(&cFreeRondomBoxChoicePopup::ViewResultPopup, kRevealSeconds);
}

void cFreeRondomBoxChoicePopup::openBox(int box, const BoxPrize& prize) {
  setControlChild(layerOf(box), nullptr, BoxChild::Closed);
  setText(labelOf(box), prize.name);
  prize.addIconTo(getControl(layerOf(box)));
  const bool picked = box == choiceBox_;
  CCVxSprite* opening =
      addAnimation(box, "Open", picked ? "_Me" : "", picked ? BoxDepth::Picked : BoxDepth::Missed, BoxChild::Open);
  if (opening) opening->playAnimation();
}

void cFreeRondomBoxChoicePopup::ViewResultPopup() {
  if (auto* result = cFreeRondomBoxResultPopup::node()) {
    // Passes the box type on, so that the result can offer another box of the same grade.
    result->SetIcon(prize_, boxType_);
    showOnScreen(result, ScreenPopup::GiftBoxPrize);
  }
  closePopup();
}

void showBoxChoice(eFreeRandomBox type) {
  auto* choice = cFreeRondomBoxChoicePopup::node();
  if (!choice) return;
  choice->initPopup(type);
  showOnScreen(choice, ScreenPopup::GiftBoxDraw);
}

// Accepts the free and the coin types alike. The price is only compared here, not deducted; the
// ForCoins type makes pick send the item id of a paid box.
void offerBoxForCoins(eFreeRandomBox grade) {
  const _ITEM_INFO* box = boxOnSale(grade);
  if (!box) return;
  if (myPlayer().GetHaveCoin() < box->wholePrice()) return sceneManager().BuildGotoShop(Currency::Coins);
  showBoxChoice(isNormalBox(grade) ? eFreeRandomBox::NormalForCoins : eFreeRandomBox::SpecialForCoins);
}

void showBoxPrice(CCVxUILayer& layout, std::string_view button, std::string_view caption, eFreeRandomBox grade) {
  const _ITEM_INFO* box = boxOnSale(grade);
  layout.setControlEnabled(button, box != nullptr);
  if (box) layout.setText(caption, std::to_string(box->wholePrice()));
}

}  // namespace quenza
