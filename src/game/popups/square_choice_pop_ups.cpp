#include "game/popups/square_choice_pop_ups.h"

#include "base/text.h"
#include "board/object_block.h"
#include "board/object_board.h"
#include "game/popups/popup_helpers.h"
#include "game/scene_game.h"
#include "game/ui_hud.h"
#include "net/net.h"
#include "protocol/chance_card.h"
#include "state/global.h"
#include "state/sprite_files.h"
#include "ui/sprite_actions.h"

namespace quenza {
namespace {

constexpr int kFirstOlympicMultiplier = 2;
constexpr float kFadeAwaySeconds = 0.5f;

}  // namespace

bool SquareChoiceNotice::openNotice(PopupType type, std::string_view scene) {
  return openLayout(type, kNoticeFile, scene, Placement::InPlace);
}

void SquareChoiceNotice::openTwoStepNotice(PopupType type, std::string_view scene, int stage) {
  if (!openNotice(type, scene)) return;
  // Each stage replaces the notice before it, which must look like one notice that stays.
  layout_->skipOpenAction();
  layout_->setIsTouchEnabled(false);
  setSceneCtrlisVisible(stage == 0 ? "<text>popText_2" : "<text>popText_2_Dark", false);
  setSceneCtrlisVisible("<scene>check1", stage != 0);
  setSceneCtrlisVisible("<scene>check2", stage != 0 && stage != 1);
}

void SquareChoiceNotice::onCommand(Node*, const std::string& command) {
  if (equalsIgnoringCase(command, "<btn>taxOk") || equalsIgnoringCase(command, "<btn>Cancel")) decline();
}

void SquareChoiceNotice::endChoice() {
  CObjectBlock::changeStateOfAll(SquareState::Idle);
  closeUiPopUp();
}

void CCOlympicPopUp::set(int level) {
  if (!openNotice(PopupType::Olympic, "popOlympic")) return;
  layout_->formatControlText("<text>popText_2", level + kFirstOlympicMultiplier);
}

void CCOlympicPopUp::decline() {
  cNet::sharedClass()->SendCS_CREATE_OLYMPIC(myUser().userNumber, 0, false);
  endChoice();
}

void CFreeBuildPopUp::decline() {
  if (scriptOverlayIsUp()) return;
  layout_->enableUI(false);
  layout_->runAction(act::sequence(CCVxRecurseFadeTo::actionWithDuration(kFadeAwaySeconds, 0),
                                   act::call(this, &CUIPopUp::autoRemove)));
  CObjectBlock::changeStateOfAll(SquareState::Idle);
  sceneGame().NET_CHANGE_STRUCT_SHOW(0, nullptr, 0, false);
}

// The offer stops the bar of the player's panel, but not the server's clock.
void CSpaceTravePopUp::set() {
  if (!openNotice(PopupType::Tour, "popSpacetour")) return;
  const CUIHud* panel = inGame().getObjectBoard()->getHud(kMySeat);
  const float secondsLeft = panel ? panel->getRemainingTurnTime() : 0;
  CCVxSprite* bar = layout_->sprite("<scene>timeBar");
  if (!bar || secondsLeft <= 0) return layout_->setControlVisible("<scene>timeBar", false);
  bar->m_fSpeed = 1 / secondsLeft;  // its animation is one second long
  bar->replayAnimation();
}

void CSpaceTravePopUp::decline() {
  sceneGame().NET_SPACE_TRAVEL(0, nullptr, 0, false);
  endChoice();
}

void CBlackHolePopUp::decline() {
  sceneGame().NET_BLACKHOLE(0, nullptr, 0, false);
  endChoice();
}

void CExchangePopUp::decline() {
  cNet::sharedClass()->SendCS_ATTACK(myUser().userNumber, false, static_cast<int>(ChanceCard::CityExchange), 0, 0, 0);
  endChoice();
}

}  // namespace quenza
