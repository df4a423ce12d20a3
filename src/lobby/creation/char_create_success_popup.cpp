/*
 * Shows the accepted name in quotes, and on ok closes and changes to the lobby.
 */
#include "lobby/creation/char_create_success_popup.h"

#include "shell/scene_manager.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"

namespace quenza {
namespace {

constexpr auto kNameChangedText = "s2159";

}  // namespace

bool cCharCreateSuccessPopup::init() {
  if (!initWithMultiSceneOfFile(kLobbyPopupFile, "id_success")) return false;
  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &cCharCreateSuccessPopup::OnCommand);
  return true;
}

void cCharCreateSuccessPopup::InitPopup(bool isNameChange, std::string_view name) {
  setText("<text>id", '"' + std::string(name) + '"');
  // For a new character the layout's own wording stays.
  if (isNameChange) setText("<text>id2", tr(kNameChangedText));
}

void cCharCreateSuccessPopup::OnCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  if (command != "<btn>ok") return;
  // The popup may be gone after this, so the scene change must not use its members.
  removeFromParent();
  changeScene(SCENE::Lobby);
}

}  // namespace quenza
