// Buttons: a menu follows the finger over its items, and activates the one on which it is lifted.
#pragma once

#include "engine/layer.h"

namespace quenza {

// Anchored at its centre; its content rectangle is the touch area.
class MenuItem : public Node {
 public:
  using Callback = std::function<void(Node* sender)>;

  QZ_NODE(MenuItem)
  MenuItem();

  void setCallback(Callback callback) { callback_ = std::move(callback); }
  // Whether a press gives away what the player would not give by a slip: money, an item, a city (docs/screens.md). Such
  // an item takes none of the taps that just go on from before it came into view, or was last pressed.
  void setCosts(bool costs);
  bool takesPress() const;
  // Says that the item comes up now, and that whoever is tapping on has been waiting for it: it takes the taps of every
  // burst that began before.
  void setAwaited();
  bool isAwaitedSince(int64_t burstBeganMs) const { return burstBeganMs < awaitedUntilMs_; }
  virtual void setIsEnabled(bool enabled) { enabled_ = enabled; }
  bool getIsEnabled() const { return enabled_; }
  bool getIsSelected() const { return selected_; }

  virtual void selected() { selected_ = true; }
  virtual void unselected() { selected_ = false; }
  // Runs the callback, when enabled.
  virtual void activate();
  void onEnter() override;

 private:
  void comeIntoView();
  void watchView();

  Callback callback_;
  int64_t inViewSinceMs_ = 0;
  int64_t awaitedUntilMs_ = 0;
  bool costs_ = false;
  bool enabled_ = true;
  bool selected_ = false;
};

// Shows one of three child nodes, and passes its colour and opacity on to them. The normal image stands in for a
// missing one.
class ImageMenuItem : public MenuItem {
 public:
  QZ_NODE(ImageMenuItem)
  // Takes the normal image's content size.
  bool init(Node* normal, Node* selected = nullptr, Node* disabled = nullptr, Callback callback = {});

  // A new image is anchored at (0, 0).
  void setNormalImage(Node* image) { replaceImage(normal_, image); }
  void setSelectedImage(Node* image) { replaceImage(selectedImage_, image); }
  void setDisabledImage(Node* image) { replaceImage(disabled_, image); }
  Node* getNormalImage() const { return normal_; }
  Node* getSelectedImage() const { return selectedImage_; }
  Node* getDisabledImage() const { return disabled_; }

  void setIsEnabled(bool enabled) override;
  void selected() override;
  void unselected() override;
  void setColor(Color3 color) override;
  void setOpacity(uint8_t opacity) override;

 private:
  void replaceImage(RefPtr<Node>& slot, Node* image);
  void showCurrentImage();

  RefPtr<Node> normal_;
  RefPtr<Node> selectedImage_;
  RefPtr<Node> disabled_;
};

// Its items are its children. It stands at (0, 0), swallows at kMenuTouchPriority, refuses touches while it or an
// ancestor is hidden, and passes its colour and opacity on to its items.
class Menu : public Layer {
 public:
  QZ_NODE(Menu)
  Menu();

  // While set, the menu refuses every new touch.
  void setTouchIgnore(bool ignore) { touchIgnore_ = ignore; }
  MenuItem* getPressedItem() const { return pressed_; }

  bool ccTouchBegan(const Touch& touch) override;
  void ccTouchMoved(const Touch& touch) override;
  void ccTouchEnded(const Touch& touch) override;
  void ccTouchCancelled(const Touch& touch) override;
  void onExit() override;
  void setColor(Color3 color) override;
  void setOpacity(uint8_t opacity) override;

 private:
  MenuItem* itemAt(const Touch& touch) const;
  void press(MenuItem* item);

  RefPtr<MenuItem> pressed_;
  bool touchIgnore_ = false;
};

}  // namespace quenza
