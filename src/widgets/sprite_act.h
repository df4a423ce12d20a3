// The game's sprite. It prefers the present map's variant of a file, can remove itself when its animation ends, and can
// hand its place to a successor as it does so.
#pragma once

#include "base/property.h"
#include "ui/sprite.h"

namespace quenza {

class CCVxSpriteACT : public CCVxSprite {
 public:
  CCVxSpriteACT();

  // As with CCVxSprite: null without the file, index -1 for a name that it lacks, and not playing yet.
  QZ_CREATOR(CCVxSpriteACT, spriteWithFile, initWithFileByMap)
  static CCVxSpriteACT* spriteSceneWithFile(std::string_view file, SpriteItem scene);
  static CCVxSpriteACT* spriteMultiSceneWithFile(std::string_view file, SpriteItem multiScene);
  bool initWithFileByMap(std::string_view file) { return initWithFile(GetFileNameByPreLoad(file)); }

  // The file that was preloaded under that name, or else the map's.
  static std::string GetFileNameByPreLoad(std::string_view file);
  // "spr/m7/x.vxspr" for "spr/x.vxspr" on map 7, if that exists.
  static std::string GetFileNameByMap(std::string_view file);
  // A map's variant need hold only what differs: a name that it lacks is taken from the common file.
  static std::string fileHolding(std::string_view file, SpriteItem item);

  // The markers by which a multi-scene tells on which level of the board it belongs.
  bool isFrontEffect() const { return hasMarker("FRONT_EFFECT"); }
  bool isBackEffect() const { return hasMarker("BACK_EFFECT"); }
  bool isBlockEffect() const { return hasMarker("BLOCK_EFFECT"); }

  // Removes the sprite at the end of its animation; a looping one goes on the next frame.
  QZ_PROPERTY(bool, Volatilize, false);
  // `next` waits hidden until this sprite volatilizes, then plays in its place and is passed to `onTakeOver`.
  void addNextSpr(CCVxSpriteACT* next, Handler<CCVxSpriteACT*> onTakeOver = {});
  // A second call replaces the time.
  void timeToSayGoodbye(float seconds) { scheduleOnce(&CCVxNode::selfDestroyAndCleanup, seconds); }

  // Runs the action, or the actions in turn, after which getActionEnd() holds.
  Action* setAction(Action* action);
  Action* setAction(const std::vector<Action*>& actions);
  bool getActionEnd() const { return actionEnded_; }
  void initAct() { actionEnded_ = false; }
  // -1 until the first end of the animation. A looping sprite counts every frame.
  int getAniLoopCount() const { return endCount_; }
  void initAni() { endCount_ = -1; }

  void addPositionX(float dx) { addPositionX(Vec2{dx, 0}); }
  void addPositionY(float dy) { addPositionX(Vec2{0, dy}); }
  // Moves along both axes, despite its name.
  void addPositionX(Vec2 offset) { setPosition(getPosition() + offset); }

  // The play-end target, unless the owner sets another.
  void OnAniEnd();
  void OnActionEnd() { actionEnded_ = true; }
  void update(float dt) override;

 private:
  bool hasMarker(std::string_view name) const;
  void handOver();

  bool actionEnded_ = false;
  int endCount_ = -1;
  RefPtr<CCVxSpriteACT> next_;
  bool nextLoops_ = false;
  Handler<CCVxSpriteACT*> onTakeOver_;
};

}  // namespace quenza
