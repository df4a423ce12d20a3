// The choice of a board: its pictures roll by under a drag or a tap on either side, with a line about the one in the
// middle and a button for its help.
#pragma once

#include <optional>

#include "engine/layer.h"
#include "ui/handler.h"

namespace quenza {

class CCVxPopupEx;
class CCVxSprite;
class CCVxUILayerEx;

// The scene of a board's picture in the matching screens' file; -1 for a board that has none.
int GetSceneNoMapSelect(int kind);

class MapCarousel : public Layer {
 public:
  using CommandHandler = Handler<Node*, const std::string&>;

  QZ_NODE(MapCarousel)
  // `layout` has the carousel's controls. `suffix` ends the names of the rolls and of the help button's layout, whose
  // commands go to `onCommand`. Needs the list of choosable boards to be loaded.
  bool init(CCVxUILayerEx* layout, std::string_view suffix, const CommandHandler& onCommand);

  // The board that it shows, or rolls to.
  int getMapKind() const;
  // Comes to rest on the chosen board, and closes the help.
  void reset();
  // Acts on the carousel's own commands.
  void OnCommand(Node* sender, const std::string& command);

  bool ccTouchBegan(const Touch& touch) override;
  void ccTouchMoved(const Touch& touch) override;
  void ccTouchEnded(const Touch& touch) override;
  void ccTouchCancelled(const Touch& touch) override;

  Handler<> onTouchOutside;

 private:
  // As steps in the list of boards.
  enum class enDragDirection { Previous = -1, None = 0, Next = 1 };

  CCVxSprite* rollTowards(enDragDirection direction) const;
  int neighbour(enDragDirection direction) const;
  bool isMoving() const;

  void initSelectMapUI(int kind, bool dragging, float ratio);
  void showRoll(enDragDirection direction, bool dragging, float ratio);
  void roll(enDragDirection direction);
  void rollLeftSelectMap() { roll(enDragDirection::Next); }
  void rollRightSelectMap() { roll(enDragDirection::Previous); }
  void endRollMapType(enDragDirection direction);
  void rollByTap(Vec2 point);
  void turnBack();
  void reverseRatio();

  void refreshMapinfo();
  void showMapInfoPopup();
  void closeMapInfoPopup();

  RefPtr<CCVxUILayerEx> m_UILayer;
  CCVxUILayerEx* m_MapHelpUi = nullptr;
  CCVxSprite* m_SprRollLeft = nullptr;
  CCVxSprite* m_SprRollRight = nullptr;
  WeakRef<CCVxPopupEx> m_MapInfoPopup;
  CommandHandler onCommand_;

  int m_MapKind = 0;
  std::optional<float> m_DragStart;
  enDragDirection m_DragDirection = enDragDirection::None;
  bool m_SkipEndCallback = false;  // the board was already advanced for the running roll
  bool turningBack_ = false;
};

}  // namespace quenza
