// The base of every decision and information popup of a running game: a window-sized layer whose one child is the
// layout that the player sees. Each subclass has a set() of its own, through which the board's openPopup() fills it.
// Answering closes only the layout; the empty layer stays until the board removes its tag.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/layer.h"
#include "widgets/popup_x.h"

// Gives a popup class its factories.
#define QZ_GAME_POPUP(Class) \
  QZ_NODE(Class)             \
  static Class* createUIPopUp() { return node(); }

namespace quenza {

enum class PopupType {
  Purchase,
  PurchaseLandmark,
  PurchaseTourist,
  TakeOver,
  ChanceCard,
  Olympic,
  FreeBuild,
  Tour,
  BlackHole,
  EscapeIsland,
  Tax,
  Transfer,
  Exchange,
  ChanceNotice,
  ChanceSelectNotice,
  Notice,
  Notice1,
  MustSell,
  Bankrupt,
  BankLoan,
  PlayOrder,
  TollDefence,
  AttackDefence,
  Quit,
  Emoticon,
  PlayerInfo,
  CityInfo,
  BlackHoleInfo,
  AutoPlay,
};

class CUIPopUp : public Layer {
 public:
  bool init();

  PopupType getPopupType() const { return type_; }
  // Null before set(), when the layout could not be made, and once it has closed.
  CCVxPopupX* getLayout() const { return layout_; }

  void closeUiPopUp();
  void autoClose() { closeUiPopUp(); }
  // Takes the layout away without its close animation.
  void autoRemove();

  bool getSceneCtrlisVisible(std::string_view name) const;
  void setSceneCtrlisVisible(std::string_view name, bool visible);

 protected:
  enum class Placement {
    Centered,
    CenteredSeeThrough,  // touches inside it reach what lies below
    InPlace,             // see-through, and at its own co-ordinates: the board's for a child of the board
  };
  // How a text control takes its value.
  enum class TextKind { Plain, FromTable };

  // Makes and adds the layout, whose commands play their sound and go to onCommand. False when it is missing; the
  // members below need it.
  bool openLayout(PopupType type, std::string_view file, std::string_view scene,
                  Placement placement = Placement::Centered);
  virtual void onCommand(Node* /*sender*/, const std::string& /*command*/) {}
  void onLayoutCommand(Node* sender, const std::string& command);

  // Closes the layout when the player has had time to read it.
  void closeAfterReading();
  // The layout spins out of the square and lands in the middle of the screen.
  void setBlockToViewAction(int square);
  // Shows the square's name, title bar and picture.
  void setCityName(int square);
  // Fills "<layer>landmark" with what can be built on that city, in its owner's colour or else the local player's.
  void showLandmark(int square);
  static std::string moneyText(int64_t amount);
  void showMoney(std::string_view control, int64_t amount);
  // One control for each visit to a resort, with which its toll doubles.
  void showVisitTolls(std::initializer_list<std::string_view> controls, int64_t toll);
  static void changCtrlMultiScene(CCVxPopup* layout, std::string_view control, TextKind kind, std::string_view value);
  // Puts a node in place of a "<scene>" control's own picture.
  static void changCtrlMultiScene(CCVxPopup* layout, std::string_view control, Node* picture);

  WeakRef<CCVxPopupX> layout_;

 private:
  PopupType type_{};
};

}  // namespace quenza
