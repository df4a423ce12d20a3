// The first step from the lobby towards a game: the choice of a stake, of easy mode, or of playing the computer.
#pragma once

#include "shell/scene_base.h"

namespace quenza {

struct FreeChargeTimeReply;

class cMatchModeScene : public cSceneBase {
 public:
  enum class TicketCheck { Ok = 0, NoClovers = 1, NoTicket = 3 };

  QZ_SCREEN(cMatchModeScene, SCENE::MatchMode)
  bool init();

  void StartScene() override;
  void EndScene() override;
  void OnReceive(Packet& packet) override;
  void keyBackClicked() override;

  // Offers what is lacking for sale.
  TicketCheck CheckTicket(int seed);
  // Goes on to that stake's screen, without checks.
  void SelectSeed(int seed);
  void UpdateTicketCount();

 private:
  bool buildLayouts();
  Node* createStakeList() const;
  void ShowBonusEvent();
  void OnCommand(Node* sender, const std::string& command);
  void chooseStake(int seed);
  void onFreeChargeTime(const FreeChargeTimeReply& reply);

  RefPtr<CCVxUILayerEx> m_UILayer;
  RefPtr<CCVxUILayerEx> m_EasyButtonLayer;
  RefPtr<CCVxUILayerEx> m_ButtonLayer;
};

}  // namespace quenza
