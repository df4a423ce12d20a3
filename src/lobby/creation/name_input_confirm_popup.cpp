/*
 * Holds a typed nickname until the player agrees, then sends it as one of two requests.
 * InitNameInputConfirm stores which case it is along with the data for it, and OnCommand picks
 * createCharacter or changeName by that flag.
 */
#include "lobby/creation/name_input_confirm_popup.h"

#include "lobby/creation/char_create_scene.h"
#include "net/net.h"
#include "rules/item_info.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"

namespace quenza {

bool cNameInputConfirmPopup::InitNameInputConfirm(bool isNameChange, std::string name, int userNum, int itemInfoUID) {
  setIsNameChange(isNameChange);
  nickname_ = std::move(name);
  setUserNum(userNum);
  setItemInfoUID(itemInfoUID);

  if (!initWithMultiSceneOfFile(kLobbyPopupFile, isNameChange ? "idchange_pop" : "id_pop")) return false;
  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &cNameInputConfirmPopup::OnCommand);
  setControlCosts("<btn>ok");
  setText("<text>id", isNameChange ? '"' + nickname_ + '"' : nickname_);
  if (const _ITEM_INFO* change = global().GetItemInfo(item_id::kNicknameChange)) {
    setText("<_text>cost", std::to_string(change->wholePrice()));
  }
  return true;
}

void cNameInputConfirmPopup::OnCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  if (command == "<btn>ok") getIsNameChange() ? changeName() : createCharacter();
  // Runs for every command, so any button other than ok simply cancels.
  close();
}

// The name is left with the screen only if the request went out. cCharCreateScene::onCreated reads
// it when the server accepts.
void cNameInputConfirmPopup::createCharacter() const {
  if (!cNet::sharedClass()->SendCS_CREATE_GAME_CHAR(getUserNum(), getItemInfoUID(), nickname_)) return;
  if (auto* screen = sceneManager().current<cCharCreateScene>()) screen->setRequestedName(nickname_);
}

void cNameInputConfirmPopup::changeName() const {
  const _ITEM_INFO* change = global().GetItemInfo(item_id::kNicknameChange);
  if (!change) return;
  // A price equal to the coins held is enough: at a price of 100, 100 coins send the request and
  // 99 lead to the shop.
  if (change->wholePrice() > myPlayer().GetHaveCoin()) return sceneManager().BuildGotoShop(Currency::Coins);
  cNet::sharedClass()->SendCS_QUENZA_ITEM_NICKNAME_RESET(change->id, nickname_);
}

}  // namespace quenza
