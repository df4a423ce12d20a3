// The beginners' way into a game: the player picks boosters and is matched with one opponent on the easy board. The
// loading scene serves as the waiting room, and this screen starts the game from there.
#pragma once

#include "room/booster_choice.h"
#include "shell/scene_base.h"

namespace quenza {

struct ReadyChangedReply;

class cEasyMatchScene : public cSceneBase {
 public:
  QZ_SCREEN(cEasyMatchScene, SCENE::EasyMatch)
  bool init();

  void StartScene() override;
  void EndScene() override;
  void OnReceive(Packet& packet) override;

  // Reads the boosters from the catalogue, again after it was reloaded.
  void InitItemInfomation();
  // Tells the player that the wait for an opponent ran out.
  void KickPopUp();

 private:
  void showOwnSeat();
  void OnCommand(Node* sender, const std::string& command);
  void showInfo();
  void EasyModePlay();

  void InitItemCheck();
  void toggleItem(int number);
  void SetCheck(int index, bool on);
  void SetUnCheckMessage(int index, bool show);

  void onReadyChanged(const ReadyChangedReply& reply);

  CCVxUILayerEx* m_UILayer = nullptr;
  CCVxUILayerEx* m_Alert = nullptr;
  BoosterChoice boosters_;
};

}  // namespace quenza
