// Where a new player picks one of the starting characters and gives it a name.
#pragma once

#include "shell/scene_base.h"

namespace quenza {

struct CharacterCreatedReply;

class cCharCreateScene : public cSceneBase {
 public:
  static constexpr int kNoSelection = -1;

  QZ_SCREEN(cCharCreateScene, SCENE::CharCreate)
  bool init();

  void StartScene() override;
  void OnReceive(Packet& packet) override;
  void keyBackClicked() override;

  CCVxUILayerEx* getUILayer() const { return m_UILayer; }
  QZ_PROPERTY(int, SelectIndex, kNoSelection);
  // The name that was sent to the server. It becomes the player's when the server accepts it.
  QZ_PROPERTY(std::string, RequestedName);

 private:
  void UpdateInfo();
  void UpdateSelectCharacter(int index);
  void showStarter(int index);
  void OnCommand(Node* sender, const std::string& command);
  void askName();
  void explainAbilities();
  void onCreated(const CharacterCreatedReply& reply);

  CCVxUILayerEx* m_UILayer = nullptr;
};

}  // namespace quenza
