/*
 * Builds the guide popup from its layout and answers its two commands: one closes it, the other
 * opens the tutorial message box.
 */
#include "shell/settings/guide_popup.h"

#include "shell/dialogs/message_box.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"

namespace quenza {

bool cGuidePopup::InitGuide() {
  if (!initWithMultiSceneOfFile(kLobbyBackgroundFile, "guide_pop", false)) return false;
  m_bClaimOutsideTouch = m_bCloseOnOutsideTouch = true;
  setCommandTarget(this, &cGuidePopup::OnCommand);
  return true;
}

void cGuidePopup::OnCommand(Node*, const std::string& command) {
  // Sounds for every command, even one that neither test below matches.
  playEffect(SE::Click);
  if (command == "<btn>close") closePopup();
  if (command == "<btn>tutorial") cMessageBox::ShowMessageBoxTutorialPopup(false);
}

}  // namespace quenza
