// A button whose normal, selected and disabled looks are sprites. It stands where its artwork lies, and that area is
// what touches hit. Without a selected look it swells when pressed; without a disabled one it turns grey.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "base/property.h"
#include "engine/menu.h"
#include "ui/sprite.h"

namespace quenza {

class CCVxMenuItemSprite : public ImageMenuItem {
 public:
  using OnPress = Handler<Node*>;

  static CCVxMenuItemSprite* itemWithSprite(CCVxSprite* normal, CCVxSprite* selected = nullptr,
                                            CCVxSprite* disabled = nullptr, OnPress onPress = {});
  // A negative number means no such look.
  static CCVxMenuItemSprite* itemWithSheetOfFile(std::string_view file, int normal, int selected = -1,
                                                 int disabled = -1, OnPress onPress = {});
  // When the file has `normal`, the other looks are `normal` + "_s" and + "_d", whatever names are passed.
  static CCVxMenuItemSprite* itemWithSceneOfFile(std::string_view file, std::string_view normal,
                                                 std::string_view selected = {}, std::string_view disabled = {},
                                                 OnPress onPress = {});
  static CCVxMenuItemSprite* itemWithMultiSceneOfFile(std::string_view file, std::string_view normal,
                                                      std::string_view selected = {}, std::string_view disabled = {},
                                                      OnPress onPress = {});
  bool initWithSprite(CCVxSprite* normal, CCVxSprite* selected, CCVxSprite* disabled, OnPress onPress);

  // New looks are centred on the button, which keeps its place and size. An empty name means no such look.
  void setSheetOfFile(std::string_view file, int normal, int selected = -1, int disabled = -1);
  void setSceneOfFile(std::string_view file, std::string_view normal, std::string_view selected = {},
                      std::string_view disabled = {});
  void setMultiSceneOfFile(std::string_view file, std::string_view normal, std::string_view selected = {},
                           std::string_view disabled = {});
  void setNormalSprite(CCVxSprite* sprite);
  void setSelectedSprite(CCVxSprite* sprite);
  void setDisabledSprite(CCVxSprite* sprite);
  CCVxSprite* getNormalSprite() const { return dynamic_cast<CCVxSprite*>(getNormalImage()); }
  CCVxSprite* getSelectedSprite() const { return dynamic_cast<CCVxSprite*>(getSelectedImage()); }
  CCVxSprite* getDisabledSprite() const { return dynamic_cast<CCVxSprite*>(getDisabledImage()); }

  // Scales the artwork, and places the button anew.
  void setNativeScale(Vec2 scale);
  // Takes size and position from the normal look, and starts all looks. False without a normal look.
  bool autoInitByToolRelated();
  // Replaces the press animation.
  void setSelectedAction(Action* action);

  QZ_PROPERTY(std::string, ClickSound);
  // Tells guide scripts which of several like buttons was pressed.
  QZ_PROPERTY(int, ScriptNum, -1);

  void setIsEnabled(bool enabled) override;
  void selected() override;
  void unselected() override;
  void activate() override;

 private:
  struct Pose {
    Vec2 scale{1, 1};
    float rotation = 0;
  };

  void setLooks(CCVxSprite* normal, CCVxSprite* selected, CCVxSprite* disabled);
  void centerLook(CCVxSprite* sprite) const;
  bool animatesPress() const { return selectedAction_ || !getSelectedImage(); }

  RefPtr<Action> selectedAction_;
  Color3 disabledColor_;
  Color3 enabledColor_;
  Vec2 nativeScale_{1, 1};
  std::optional<Pose> rest_;
};

}  // namespace quenza
