// Shows one skin large, and buys it or puts it on.
#pragma once

#include "collection/skins/skin_info_scene.h"
#include "widgets/popup_ex.h"

namespace quenza {

class cSkinInfoPopup : public CCVxPopupEx {
 public:
  QZ_NODE(cSkinInfoPopup)
  bool init();
  void InitSkinInfoPopup(const _SKIN_INTEGRATION_INFO& skin, SkinState state);

  // The price in coins, and whether the player has that much.
  static int64_t GetMoney(int skinId);
  static bool CheckMoney(int skinId);

  QZ_PROPERTY(SkinState, SkinState, SkinState::Unknown);
  QZ_PROPERTY(int, SeleteSkinInfoUID);

 private:
  void showOffer();
  void OnCommand(Node* sender, const std::string& command);
  void buy();
  void wear();
};

}  // namespace quenza
