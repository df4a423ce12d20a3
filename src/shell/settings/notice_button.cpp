/*
 * Loads the lobby's notice button from a sprite scene, lets its owner replay the entrance, and
 * turns a press into opening the game notice page.
 */
#include "shell/settings/notice_button.h"

#include "engine/actions.h"
#include "shell/web_pages.h"
#include "state/sound_manager.h"

namespace quenza {
namespace {

constexpr auto kButton = "<btn>event";

}  // namespace

bool cNoticeButton::InitNoticeButton() {
  if (!initWithMultiSceneOfFile("spr/lobby_main_event.vxspr", "btn_event1", false)) return false;
  adjustUINodeToPivot();
  setCommandTarget(this, &cNoticeButton::OnCommand);
  return true;
}

void cNoticeButton::ShowAction(float delay, float fade) {
  Node* item = button(kButton);
  if (!item) return;
  // Ends an entrance still under way, so that a repeated call doesn't leave two sequences acting
  // on one node.
  item->stopAllActions();
  item->setIsVisible(false);
  item->runAction(act::sequence(act::delay(delay), act::show(), act::fadeIn(fade)));
}

void cNoticeButton::OnCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  if (command == kButton) showNoticePage(NoticePage::Game);
}

}  // namespace quenza
