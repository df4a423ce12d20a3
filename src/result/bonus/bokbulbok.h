// The draw game: a card names a fate, its drawer starts a roulette, and that picks whom the fate befalls. The server
// has decided both beforehand.
#pragma once

#include "protocol/game/side_game_records.h"
#include "result/bonus/side_game_layer.h"
#include "state/room_seats.h"

namespace quenza {

class CCVxFont;
class CCVxPopupX;
class SpriteItem;

class cBokbulbok : public SideGameLayer {
 public:
  QZ_NODE(cBokbulbok)

  void InitBokbulbok(const SScBokbulbokCardOpen& start);
  void playRoulette(const SScBokbulbokTargetMakeStart& result);

  QZ_PROPERTY(SScBokbulbokCardOpen, BokbulbokData);
  QZ_PROPERTY(int, Pnum, kNoSeat);  // the drawer's seat

 private:
  // Replaces the popup of the step before. False when the layout is missing.
  bool openStep(SpriteItem layout);
  // From 0; none for a kind that this client does not know.
  std::optional<int> kindIndex() const;
  CCVxFont* getInfoText(Size size) const;
  void showFate(std::initializer_list<std::string_view> titles, std::string_view info);
  void showScene(std::string_view control, std::string_view firstScene, int offset, bool play);
  void introduceFate();
  void step0_End(float elapsed);
  void showDrawer();
  void OnCommand(Node* sender, const std::string& command);
  void pauseTurn() const;
  void bokbulbokEnd();

  WeakRef<CCVxPopupX> step_;
};

}  // namespace quenza
