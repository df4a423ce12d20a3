// The base of every actor of a running game: a state, a step that runs sixty times a second, delayed commands,
// children tagged by layer, and the sprites that the actor's layout names as its activities and effects.
#pragma once

#include <array>
#include <map>
#include <string>
#include <string_view>

#include "board/game_layers.h"
#include "board/messenger.h"
#include "shell/scene_base.h"

namespace quenza {

class CCVxSprite;
class CCVxSpriteACT;
struct XTrackData;

// Where the sprite of an activity, or of a part of an effect, comes from.
struct _stateSprite {
  Rect bound;
  std::string name;
  std::string file;
  bool isMultiScene = false;
  std::string sceneName;
  int sceneNumber = -1;
};

class CStateMachine : public cSceneBase {
 public:
  static constexpr float kTickSeconds = 1.0f / 60;
  static constexpr int kNoState = -1;
  static constexpr std::string_view kEffectStart = "EffectStart";
  static constexpr std::string_view kEffectEnd = "EffectEnd";
  static constexpr std::string_view kKeepEffect = "KeepEffect";
  static constexpr std::string_view kReleaseEffect = "ReleaseEffect";

  CStateMachine();

  // States are ints or enumerators. A change to the present state runs Exit and Enter too.
  void changeState(Tag state);
  int getState() const { return state_; }
  bool isInState(Tag state) const { return state_ == state; }
  virtual void Enter() {}
  virtual void Execute() {}
  virtual void Exit() {}
  void startSchedule();
  void UpdateScene(float) override { Execute(); }

  // Receives a delayed command when it is due, and replays it.
  virtual void OnMessage(defaulTel* message);

  void addChildWithZorderTag(Node* node, Tag bit, Tag id = 0) { addChild(node, bit | id, bit | id); }
  Node* getChildWithZorderTag(Tag bit, Tag id = 0) const { return getChildByTag(bit | id); }
  // These remove every child that matches.
  void removeChildWithZorderTag(Tag bit, Tag id = 0) { removeChildWithTag(bit | id); }
  void removeChildWithTag(Tag tag);
  void removeChildByFrontBitTag(Tag mask);
  // The first child whose tag is not negative and shares a bit with the mask.
  Node* getChildByFrontBitTag(Tag mask) const;

  // Lifts a node from this actor's space into that of its parent.
  template <class T>
  T* setWorldPosition(T* node) const {
    if (node) node->setPosition(posAddPos(node->getPosition(), getPosition()));
    return node;
  }
  static Vec2 posAddPos(Vec2 p, Vec2 q) { return p + q; }
  // Cuts `chars` off the end of `text`, and returns that without the leading ones as well.
  static std::string trim(std::string& text, std::string_view chars);
  static std::string_view typeTokenFromString(std::string_view text);
  static std::string_view nameTokenFromString(std::string_view text);

  // Reads the "<activity>", "<effect>", "<linkBound>" and "<coll>" tracks of a multi-scene (docs/squares.md).
  bool activityFromMultiScene(std::string_view file, std::string_view multiScene);
  const std::string& getSpriteFile() const { return m_sprFile; }
  // Names are compared without regard to case. What the layout does not name gives null.
  const _stateSprite* getActivity(std::string_view name) const;
  const _stateSprite* getEffect(std::string_view name, std::string_view part) const;
  // New sprites, playing. `index` picks the variant that many places after the named scene.
  CCVxSpriteACT* getActivitySpr(std::string_view name) const;
  CCVxSpriteACT* getEffectSpr(std::string_view name, std::string_view part, int index = 0) const;
  CCVxSpriteACT* getEffectStartSpr(std::string_view name, int index = 0) const;
  CCVxSpriteACT* getEffectEndSpr(std::string_view name, int index = 0) const;
  CCVxSpriteACT* getEffectKeepSpr(std::string_view name, int index = 0) const;
  CCVxSpriteACT* getEffectReleaseSpr(std::string_view name, int index = 0) const;
  // The start part, with the end part and the keep part chained after it.
  CCVxSpriteACT* setEffectPlayer(std::string_view name, int index, bool atMyPosition) const;

 protected:
  // The first line of every command. With a delay it queues the call with a copy of its arguments and returns true:
  //
  //   if (defer(Command::BlockAlarm, &CObjectBlock::BLOCK_ALARM, delay, sender, bubble, durationMs)) return;
  template <class Actor, class Result, class... Params>
  bool defer(Command id, Result (Actor::*command)(int, CStateMachine*, Params...), int delay, CStateMachine* sender,
             const std::remove_cvref_t<Params>&... arguments) {
    static_assert((!std::is_pointer_v<Params> && ...), "Take texts as string_view and records by reference.");
    if (delay < 1 && !defersEveryCommand()) return false;
    auto replay = [actor = static_cast<Actor*>(this), command](const defaulTel& message) {
      std::apply([&](const auto&... kept) { (actor->*command)(0, message.sender, kept...); },
                 *message.argumentsOf(command));
    };
    using Call = DeferredCall<Actor, Result, Params...>;
    post(id, delay, sender, Call{command, decltype(Call::arguments)(arguments...)}, replay);
    return true;
  }
  // While true, commands without a delay go through the queue too.
  virtual bool defersEveryCommand() const { return false; }

  // In the actor's own space.
  const std::array<Vec2, 4>& getTapPolygon() const { return tapPolygon_; }

  int frameCounter_ = -1;  // -1 after each change of state; Execute counts it up

 private:
  using SpriteTable = std::map<std::string, _stateSprite>;

  void post(Command id, int delay, CStateMachine* sender, std::any call, std::function<void(const defaulTel&)> replay);
  bool readTrack(const XTrackData& track, const CCVxSprite& layout);
  void readTapEdge(std::string_view edge, const XTrackData& track);
  SpriteTable readSprites(const XTrackData& track, const CCVxSprite& layout) const;

  int state_ = kNoState;
  Rect bound_;
  SpriteTable activities_;
  std::map<std::string, SpriteTable> effects_;
  std::string m_sprFile;
  std::array<Vec2, 4> tapPolygon_{};
};

}  // namespace quenza
