// The screen where the player equips, buys and upgrades dice. It applies an upgrade whichever screen is shown.
#pragma once

#include "shell/scene_base.h"

namespace quenza {

class cInventoryDice;
struct DiceUpgradedReply;

class cInventoryDiceScene : public cSceneBase {
 public:
  QZ_SCREEN(cInventoryDiceScene, SCENE::InventoryDice)
  bool init();

  void StartScene() override;
  void EndScene() override;
  void OnReceive(Packet& packet) override;
  void keyBackClicked() override;

  cInventoryDice* getDice() const { return m_Dice; }
  void UpdateDiceScene();
  // Keeps what the panel shows.
  void updatePrices();
  // Shows the equipped dice in the panel.
  void UpdateEquipDice(bool animate);
  void showPreview(int itemInfoId);

 private:
  void OnCommand();
  void onUpgraded(const DiceUpgradedReply& reply);

  cInventoryDice* m_Dice = nullptr;
};

}  // namespace quenza
