/*
 * Shows two sound switches and a logout button, and sends each tap through a command table to its
 * handler. The popup keeps no copy of the settings: a handler flips the flag in the sound manager,
 * then InitOptionPopup redraws everything from there. Logging out takes the other path and ends in
 * a scene change.
 */
#include "shell/settings/option_popup.h"

#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "ui/command_table.h"

namespace quenza {
namespace {

cSoundManager& sound() { return *cSoundManager::sharedClass(); }

}  // namespace

bool cOptionPopup::init() {
  if (!initWithMultiSceneOfFile(kLobbyPopupFile, "lobbyOption")) return false;
  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &cOptionPopup::OnCommand);
  InitOptionPopup();
  return true;
}

void cOptionPopup::InitOptionPopup() {
  // A guest is logged in too, so the login type has to be checked as well.
  setControlEnabled("<btn>optionBtn_3", currentSceneId() == SCENE::Lobby && global().getIsLogin() &&
                                            global().getLoginType() != kGuestLogin);
  setText("<text>popBtnText_1", tr(sound().GetBGMOn() ? "switchOn" : "switchOff"));
  setText("<text>popBtnText_2", tr(sound().GetSEOn() ? "switchOn" : "switchOff"));
  setControlVisible("<_scene>on_1", sound().GetBGMOn());
  setControlVisible("<_scene>on_2", sound().GetSEOn());
}

void cOptionPopup::OnCommand(Node* sender, const std::string& command) {
  static const CommandTable<cOptionPopup> kCommands{
      {"<btn>optionBtn_1", &cOptionPopup::toggleMusic},
      {"<btn>optionBtn_2", &cOptionPopup::toggleEffects},
      {"<btn>optionBtn_3", &cOptionPopup::logOut},
      {"<btn>closeBtn", &cOptionPopup::close},
  };
  // Played before the dispatch, so it follows the effects setting as it was before the tap:
  // switching effects off still clicks here.
  playEffect(SE::Click);
  kCommands.dispatch(this, sender, command);
}

void cOptionPopup::toggleMusic() {
  sound().SetBGMOn(!sound().GetBGMOn());
  InitOptionPopup();
}

void cOptionPopup::toggleEffects() {
  sound().SetSEOn(!sound().GetSEOn());
  playEffect(SE::Click);  // heard only when effects have just come on
  InitOptionPopup();
}

void cOptionPopup::logOut() {
  shellHooks().platform.logout();
  destroyUI();
  changeScene(SCENE::Intro);
}

}  // namespace quenza
