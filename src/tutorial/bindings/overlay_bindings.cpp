// Messages, animations and sounds over the screen.
#include "engine/menu.h"
#include "script/script_layer.h"
#include "script/script_system.h"
#include "shell/scene_manager.h"
#include "state/sound_manager.h"
#include "tutorial/bindings/game_library.h"

namespace quenza::bindings {
namespace {

using Text = std::string_view;

// Scripts number their own sounds from here.
constexpr int kFirstScriptSound = 64;
using SoundId = Within<0, std::numeric_limits<int>::max() - kFirstScriptSound>;
// Moves a script's number past the first 64 values: 0 becomes 64 and 5 becomes 69. The upper bound
// of SoundId leaves room for the addition, so it cannot overflow.
SE scriptSound(SoundId id) { return static_cast<SE>(kFirstScriptSound + id); }

// Calls a method of the active script layer, and does nothing while there is none. Arguments are
// passed on as they are, so they must fit the method's own parameters.
template <class Method, class... Args>
void onOverlay(Method method, Args... arguments) {
  if (cScriptLayer* layer = scriptSystem().activeLayer()) (layer->*method)(arguments...);
}

void LuaStartMessage() { onOverlay(&cScriptLayer::StartMessage); }
void LuaEndMessage() { onOverlay(&cScriptLayer::EndMessage); }

Then LuaMessage(Text id) {
  // An empty id shows no message, so the script goes on at once and does not wait for one.
  if (id.empty()) return Then::GoOn;
  // Goes to the script system and not through onOverlay, so the script waits even when no layer is
  // active.
  scriptSystem().SetMessage(id);
  return Then::Wait;
}

void LuaAnimationLoad(FileName file) { onOverlay(&cScriptLayer::LoadAnimation, file); }
void LuaAnimationStop(int id) { onOverlay(&cScriptLayer::StopAnimaiton, id); }

void LuaAnimationPlay(FileName file, Text scene, Flag loop, int x, int y, int id) {
  onOverlay(&cScriptLayer::PlayAnimation, file, scene, loop, Vec2(x, y), id);
}

void LuaAniPlayFromFile(FileName file, Text scene, Text control, bool loop, int id) {
  onOverlay(&cScriptLayer::PlayAniFromFile, file, scene, control, loop, id);
}

void LuaMaskEffect(Text scene, Text control, int x, int y, Flag closable, float seconds) {
  onOverlay(&cScriptLayer::MaskEffect, scene, control, Vec2(x, y), closable, seconds);
}

void LuaStopMask() { onOverlay(&cScriptLayer::StopMask); }

void LuaUIPlay(FileName file, Text scene, int x, int y, Flag peephole) {
  onOverlay(&cScriptLayer::UIAnimation, file, scene, Vec2(x, y), peephole);
}

void LuaStopUI() { onOverlay(&cScriptLayer::StopUIAnimation); }

// Whether the player could press something there.
Boolean LuaHasButton(int x, int y) {
  // Stays false when there is no current scene.
  bool found = false;
  if (Node* screen = sceneManager().getCurScene()) {
    screen->forEachInTree([&](Node& node) {
      const auto* item = dynamic_cast<MenuItem*>(&node);
      // Once a button is found, the short circuit skips the tests for the remaining nodes, as the
      // walk itself is not stopped. A button counts only if it is enabled, visible along with its
      // parents, and has the point, in world coordinates, inside its box.
      found = found || (item && item->getIsEnabled() && item->isVisibleInTree() &&
                        item->worldBoundingBox().contains(Vec2(x, y)));
    });
  }
  return {found};
}

void LuaHudScale(Flag zoomIn) { scriptSystem().HudScale(zoomIn); }

void LuaSoundInsert(SoundId id, FileName path) {
  // As with the standard maps, emplace keeps an entry that is already there, so the first path
  // given for a number stays. A script has to insert a sound before it plays it by number.
  cSoundManager::sharedClass()->getSETable().emplace(scriptSound(id), path);
}
void LuaSoundEffectIndexPlay(SoundId id) { playEffect(scriptSound(id)); }
// Plays straight from the path, so the sound needs no number and no earlier insertion.
void LuaSoundEffectFileNamePlay(FileName path) { cSoundManager::sharedClass()->PlaySE(path); }
void LuaSoundEffectStop() { cSoundManager::sharedClass()->StopSE(); }

}  // namespace

Table overlay() {
  // The double underscore in the sound entry for file names is part of the name that scripts must
  // use.
  static constexpr luaL_Reg kBindings[]{
      {"SMES", bind<LuaStartMessage>},
      {"EMES", bind<LuaEndMessage>},
      {"MES", bind<LuaMessage>},
      {"ANI_LOAD", bind<LuaAnimationLoad>},
      {"ANI_STOP", bind<LuaAnimationStop>},
      {"ANI_PLAY", bind<LuaAnimationPlay>},
      {"ANI_PLAY_FROM_FILE", bind<LuaAniPlayFromFile>},
      {"MASKEFFECT", bind<LuaMaskEffect>},
      {"STOPMASK", bind<LuaStopMask>},
      {"UIPLAY", bind<LuaUIPlay>},
      {"STOPUI", bind<LuaStopUI>},
      {"HAS_BUTTON", bind<LuaHasButton>},
      {"HUD_SCALE", bind<LuaHudScale>},
      {"SOUND_INSERT", bind<LuaSoundInsert>},
      {"SOUND_EFFECT_INDEX_PLAY", bind<LuaSoundEffectIndexPlay>},
      {"SOUND_EFFECT_FILENAME__PLAY", bind<LuaSoundEffectFileNamePlay>},
      {"SOUND_EFFECT_STOP", bind<LuaSoundEffectStop>},
  };
  return kBindings;
}

}  // namespace quenza::bindings
