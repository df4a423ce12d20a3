// The choice of a board and of whom to play with: anybody or friends, in teams or each for themselves. The answers
// to its requests lead into a room (matching/room_entry.h).
#pragma once

#include "protocol/room_info.h"
#include "shell/scene_base.h"

namespace quenza {

class CCVxPopupEx;
class CCVxSprite;
class MapCarousel;

enum class MatchMode { Automatic = 0, Friends = 1 };

class cMatchScene : public cSceneBase {
 public:
  QZ_SCREEN(cMatchScene, SCENE::Match)
  bool init();

  void StartScene() override;
  void EndScene() override;
  void OnReceive(Packet& packet) override;
  void keyBackClicked() override;

  QZ_PROPERTY(MatchMode, Multi, MatchMode::Automatic);
  // Stores the choices and asks for a match.
  void PlayGo(int maxPlayers, GameType gameType);
  void ShowPopUp(ShopPopupType type, const _ITEM_INFO* item, bool sale) override;

 private:
  void OnCommand(Node* sender, const std::string& command);

  // A mode's button unfolds into its two ways to play.
  void foldModes();
  void EnableMatch();
  void ShowMatch(MatchMode mode);
  void ShowBtn();
  void BtnAniEnd();
  std::string ofChosenMode(std::string_view controlFormat) const;

  // The choice of the number of players.
  void buildSoloSelectUI();
  void showSoloSelectUI();
  void EndSoloCountAnimation();
  void InvisibleSoloSelectUI();

  CCVxUILayerEx* m_UILayer = nullptr;
  MapCarousel* carousel_ = nullptr;
  WeakRef<CCVxPopupEx> m_SoloCountSelectPopup;
  CCVxSprite* m_SoloCountSelectSpr = nullptr;
};

}  // namespace quenza
