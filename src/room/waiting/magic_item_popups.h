// The magic card, a chance card drawn in the room and taken into the next game: buying one, and seeing what it is.
#pragma once

#include "widgets/popup_ex.h"

namespace quenza {

struct _ITEM_INFO;

struct MagicCardLook {
  std::string_view nameId;  // empty for a card that is not known here
  std::string_view picture;
};

MagicCardLook ownedMagicCard();
// The catalogue's first draw, or its redraw while the player has a card.
const _ITEM_INFO* nextMagicCardDraw();
void showMagicCardTooDear();

class cMagicItemPopup : public CCVxPopupEx {
 public:
  QZ_CREATOR(cMagicItemPopup, node, InitMagicItemPopup)
  bool InitMagicItemPopup();

 private:
  void OnCommand(Node* sender, const std::string& command);
};

// Shows the owned card, to keep or to draw again.
class cMagicItemResultPopup : public CCVxPopupEx {
 public:
  QZ_CREATOR(cMagicItemResultPopup, node, InitMagicItemResultPopup)
  bool InitMagicItemResultPopup(bool withEffect);

 private:
  void SetEffect();
  void VisibleControl(bool visible);
  void ShowInfo() { VisibleControl(true); }
  void OnCommand(Node* sender, const std::string& command);
};

}  // namespace quenza
