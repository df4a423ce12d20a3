// A screen, panel or list row built from one multi-scene of a ".vxspr" layout (docs/screens.md). Each named track
// becomes a control, found by its full name ("<btn>ok"); the unnamed tracks stay as decoration; a button press reaches
// the owner as a command, which is that name.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "base/format.h"
#include "ui/font.h"
#include "ui/menu_item_sprite.h"

namespace quenza {

// A control other than a font that CCVxUILayer::setText can fill.
class TextControl {
 public:
  virtual ~TextControl() = default;
  virtual void showText(std::string_view text) = 0;
};

class CCVxUILayer : public CCVxLayer {
 public:
  using CommandHandler = Handler<Node*, const std::string&>;

  // What the layout says about one control.
  struct ControlProperty {
    std::string name;
    Rect rect;        // In the space of the parent control, if there is one.
    Rect layoutRect;  // Always in the layout's space.
    Vec2 scale{1, 1};
    const XTrackData* track = nullptr;
    WeakRef<Node> parent;  // Of a "<_...>" control: the plain control before it.

    Vec2 center() const { return rect.center(); }
    // isType("text") holds for "<text>" and "<_text>", in any case.
    bool isType(std::string_view kind) const;
  };

  CCVxUILayer();

  // Takes the multi-scene by name or number. Null, or false, when it is missing. A layer is built only once.
  QZ_CREATOR(CCVxUILayer, simpleUI, initWithMultiSceneOfFile)
  bool initWithMultiSceneOfFile(std::string_view file, SpriteItem multiScene);

  // "<btn>" and "ok" of "<btn>ok".
  static std::string_view typeTokenFromString(std::string_view fullName);
  static std::string_view nameTokenFromString(std::string_view fullName);

  // Controls. An exact name wins over one that differs in case. Null when it is absent or of another class.
  Node* getControl(std::string_view name) const;
  template <class T>
  T* control(std::string_view name) const {
    return dynamic_cast<T*>(getControl(name));
  }
  CCVxSprite* sprite(std::string_view name) const { return control<CCVxSprite>(name); }
  CCVxFont* label(std::string_view name) const { return control<CCVxFont>(name); }
  CCVxMenuItemSprite* button(std::string_view name) const { return control<CCVxMenuItemSprite>(name); }
  const ControlProperty* getControlProperty(std::string_view name) const;
  const ControlProperty* getControlProperty(const Node* node) const;

  // Shorthands that do nothing, or give an empty answer, for a control that is absent.
  void setText(std::string_view name, std::string_view text);
  // Cuts the text to the control's width, and marks the cut with "...".
  void setTextFitted(std::string_view name, std::string_view text);
  void setTextColor(std::string_view name, VxColorB color);
  std::string getText(std::string_view name) const;
  // The text that the control was built with.
  std::string getLayoutText(std::string_view name) const;
  // Takes that text as a printf format.
  template <class... Args>
  void formatControlText(std::string_view name, const Args&... args) {
    setText(name, formatText(getLayoutText(name), args...));
  }
  void setControlVisible(std::string_view name, bool visible);
  void setControlsVisible(std::initializer_list<std::string_view> names, bool visible);
  bool isControlVisible(std::string_view name) const;
  void setControlEnabled(std::string_view name, bool enabled);
  bool isControlEnabled(std::string_view name) const;
  // Keeps a button from taps that just go on: see MenuItem::setCosts.
  void setControlCosts(std::string_view name, bool costs = true);
  // Plays another scene of the layout's file in a "<scene>" control, and returns the sprite.
  CCVxSprite* setControlScene(std::string_view name, std::string_view scene, bool loop = false);
  // Shows a "<scene>" control and plays it from its start, and returns the sprite.
  CCVxSprite* playControl(std::string_view name, bool loop = false);
  // Puts `child` into a control (usually a "<layer>") in place of the one with that tag; null only removes.
  void setControlChild(std::string_view name, Node* child, Tag tag = 0);
  Size getControlSize(std::string_view name) const;

  // Commands go to the target, or without one to onCommand.
  void setCommandTarget(CommandHandler handler) { onCommand_ = std::move(handler); }
  template <class T, class Method>
  void setCommandTarget(T* target, Method method) {
    setCommandTarget({target, method});
  }
  virtual void onCommand(Node* /*sender*/, const std::string& /*command*/) {}
  // Acts as if the control had been pressed. Returns whether it exists.
  bool sendCommand(std::string_view name);
  void defaultMenuCallback(Node* sender);
  std::string getCommand(const Node* node) const;
  // No command is delivered while off.
  virtual void enableUI(bool enabled) { uiEnabled_ = enabled; }
  bool isUIEnabled() const { return uiEnabled_; }

  // Tells the on-destroy target and removes the layer.
  virtual void destroyUI();
  void setOnDestroyTarget(Handler<Node*> handler) { onDestroy_ = std::move(handler); }
  template <class T, class Method>
  void setOnDestroyTarget(T* target, Method method) {
    setOnDestroyTarget({target, method});
  }
  // Removes the layer after a while. An owner that needs to know keeps a WeakRef to it.
  void timeToSayGoodbye(float seconds) { scheduleOnce(&CCVxUILayer::callbackSayGoodbye, seconds); }
  bool getTimeSayGoodByeEnabled() const { return isScheduled(&CCVxUILayer::callbackSayGoodbye); }

  // The parent of the decoration and of the top-level controls; its space is the layout's.
  CCVxNode* getUIRoot() const { return root_; }
  const Rect& getLayoutBounds() const { return bounds_; }
  const std::string& getLayoutFile() const { return file_; }
  const std::string& getLayoutName() const { return multiScene_; }
  // For looking things up in the file. It is never drawn.
  CCVxSprite* getLayoutSprite() const { return layout_; }
  Action* getTrackAction(SpriteItem track, bool relative) const;
  CCVxSprite* getEffectSpriteContainingTrack(std::string_view name) const;

  // Leaves everything at its layout co-ordinates. With `centered`, the root scales and turns about the bounds' centre.
  void adjustUINodeToPivot(bool centered = true);
  // Centres the bounds in the layer, which is as large as the screen unless it was resized.
  void adjustUINodeToCenter();
  void adjustUINodeAgain(bool keepPosition = true);

  // The font of text controls that the string table does not style. Set it before building.
  void setFont(std::string_view file, float size, CCVxFont::FontQuality quality = {});
  static void setDefaultFont(std::string_view file, CCVxFont::FontQuality quality = {});
  const std::string& getFontName() const { return hasOwnFont() ? font_.file : s_defaultFontName; }
  float getFontSize() const { return hasOwnFont() ? font_.size : s_defaultFontSize; }
  CCVxFont::FontQuality getFontQuality() const { return hasOwnFont() ? font_.quality : s_defaultFontQuality; }

  // Takes effect on the next frame, for the whole tree, and lasts until a layer registers for touches anew.
  void changeTouchPriority(int priority);
  static void setDefaultTouchPriorityOfMenu(int priority) { s_defaultTouchPriorityOfMenu = priority; }
  void recursiveLayerTouchEnabled(bool enabled);
  void setTouchIgnoreForControl(bool ignore);
  // Also switches the touch handling of every layer inside.
  void setIsVisible(bool visible) override;
  bool ccTouchBegan(const Touch& touch) override;

  // While its own touch handling is on, as a popup's is, the layer swallows touches that begin inside its bounds.
  bool m_bClaimInsideTouch = true;

 protected:
  struct Control {
    std::string name;
    RefPtr<Node> node;
    std::string layoutText;
  };

  // Override it to make "<custom>" controls. Null makes none.
  virtual Node* onCreateControl(const ControlProperty& property) { return createDefaultControl(property); }
  virtual Node* createDefaultControl(const ControlProperty& property);
  // Places a text in its control's box.
  static CCVxFont* placeText(CCVxFont* text, const ControlProperty& property);
  // Registers the node and adds it to `parent`, or to the root. A button gets a menu of its own.
  bool addControl(Node* node, std::string_view name, Node* parent = nullptr);
  bool registerControl(Node* node, std::string_view name);
  const std::vector<Control>& getControls() const { return controls_; }

  Vec2 convertLayoutToNodeSpace(Vec2 point, const Node* node) const;
  bool isInsideLayout(const Touch& touch) const;
  void setLayoutBounds(const Rect& bounds) { bounds_ = bounds; }

 private:
  enum class Placement { Pivot, CenteredPivot, Center };

  struct FontChoice {
    std::string file;
    float size = 0;
    CCVxFont::FontQuality quality{};
  };

  bool createUIFromMultiScene(std::string_view file, SpriteItem multiScene);
  void createTracks(const XMSceneData& layout);
  std::unique_ptr<ControlProperty> makeControlProperty(const XTrackData& track);
  void addDecoration(int firstTrack, int lastTrack);
  CCVxMenuItemSprite* createButton(const ControlProperty& property, const XSceneRef& reference);
  CCVxSprite* createScene(const ControlProperty& property, const XSceneRef& reference);
  CCVxFont* createText(const ControlProperty& property, const XScript& script) const;
  void startTrackReplays();
  void place(Placement placement);
  void applyTouchPriority();
  void callbackSayGoodbye() { removeFromParent(); }
  bool hasOwnFont() const { return !font_.file.empty(); }

  static std::string s_defaultFontName;
  static constexpr float s_defaultFontSize = 18;
  static inline CCVxFont::FontQuality s_defaultFontQuality{};
  static inline int s_defaultTouchPriorityOfMenu = kMenuTouchPriority;

  std::string file_;
  std::string multiScene_;
  FontChoice font_;
  RefPtr<CCVxSprite> layout_;
  RefPtr<CCVxNode> root_;
  Rect bounds_;
  Placement placement_ = Placement::CenteredPivot;
  bool uiEnabled_ = false;
  int pendingTouchPriority_ = kMenuTouchPriority;
  std::vector<RefPtr<CCVxSprite>> decoration_;
  std::vector<Control> controls_;
  std::vector<std::unique_ptr<ControlProperty>> properties_;
  CommandHandler onCommand_;
  Handler<Node*> onDestroy_;

  // Only while building.
  std::string lastPlainControl_;
  std::vector<std::pair<Node*, const XTrackData*>> pendingReplays_;
};

}  // namespace quenza
