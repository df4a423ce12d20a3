// The overlay on which a tutorial or guide talks to the player: its messages, pointers, spotlight and buttons.
#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/layer.h"

namespace quenza {

class CCVxResizablePopupEx;
class CCVxSprite;

// Files are named from "spr/". What cannot be found or built is left undone.
class cScriptLayer : public Layer {
 public:
  QZ_CREATOR(cScriptLayer, createScriptLayer, initScriptLayer)
  bool initScriptLayer();

  void StartMessage();
  // The button that goes on is shown only with a complete text.
  void SetMessage(std::string_view text, bool complete);
  void EndMessage();

  void LoadAnimation(std::string_view file);
  // Each file has one sprite, and each id one animation. False for a file that was not loaded.
  bool PlayAnimation(std::string_view file, std::string_view scene, bool loop, Vec2 point, int id);
  // Shows a layout, and plays one of its controls.
  void PlayAniFromFile(std::string_view file, std::string_view scene, std::string_view control, bool loop, int id);
  void StopAnimaiton(int id);

  // Darkens all but a control of the iris layout `scene`, which closes in on the point.
  void MaskEffect(std::string_view scene, std::string_view control, Vec2 point, bool closable, float seconds);
  void StopMask();

  // A layout whose buttons the script can ask about. With `peephole`, only touches inside it get through.
  void UIAnimation(std::string_view file, std::string_view scene, Vec2 point, bool peephole);
  void StopUIAnimation();

  void SkipButtonMake();
  void SkipButtonShow(bool show);

  // Spare: nothing in the game calls this. What is on show stays until it is stopped.
  void RemoveAllVxSprite() { sprites_.clear(); }

 private:
  void OnCommand();
  void OnScriptCommand(Node* sender, const std::string& command);
  void hideMessage();
  void askToSkip();
  void addAnimation(Node* animation, int id);
  CCVxSprite* FindSprite(std::string_view file) const;
  // False for a name that is taken.
  bool AddVxSprite(CCVxSprite* sprite, std::string_view name);

  CCVxResizablePopupEx* message_ = nullptr;
  ColorLayer* dim_ = nullptr;
  std::map<std::string, RefPtr<CCVxSprite>, std::less<>> sprites_;
  std::map<int, WeakRef<Node>> animations_;
};

}  // namespace quenza
