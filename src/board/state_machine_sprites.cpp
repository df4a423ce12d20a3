// The activities and effects that an actor's layout names, and the sprites made from them.
#include "base/text.h"
#include "base/tokenizer.h"
#include "board/board_sprites.h"
#include "board/state_machine.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

// Stands in for an empty file token. makeSprite answers it with null, so a layout can name an
// activity or a part that draws nothing.
constexpr std::string_view kNoSprite = "NoSpr";
constexpr size_t kTokensPerSprite = 4;  // name, file, kind, scene

std::deque<VxString> tokensOf(const XTrackData& track) {
  const XScript* script = track.GetDataAsScript();
  return scriptParser(script ? script->text : "", true);
}

// An empty token gives "NoSpr", "*" gives the layout's own file, and "dice" would give
// "spr/dice.vxspr".
std::string fileOfToken(const std::string& token, const std::string& layoutFile) {
  if (token.empty()) return std::string(kNoSprite);
  return token == "*" ? layoutFile : "spr/" + token + ".vxspr";
}

// Only the name asked for is lowered here, so whatever fills a table has to store its keys in
// lower case. The result points into the table and must not outlive it.
template <class Table>
const typename Table::mapped_type* lookUp(const Table& table, std::string_view name) {
  const auto found = table.find(toLower(name));
  return found == table.end() ? nullptr : &found->second;
}

CCVxSpriteACT* makeSprite(const _stateSprite* record, int index) {
  if (!record || equalsIgnoringCase(record->file, kNoSprite)) return nullptr;
  CCVxSpriteACT* sprite = record->isMultiScene
                              ? CCVxSpriteACT::spriteMultiSceneWithFile(record->file, record->sceneName)
                              : CCVxSpriteACT::spriteSceneWithFile(record->file, record->sceneName);
  if (!sprite) return nullptr;
  // The variant is counted from the scene that the record names: if that has index 12, an `index`
  // of 2 shows 14. A sprite with a negative index stays as it was made.
  if (index != 0 && sprite->getIndex() >= 0) {
    const int variant = sprite->getIndex() + index;
    record->isMultiScene ? sprite->setMultiScene(variant, false) : sprite->setScene(variant, false);
  }
  sprite->setContentSize(record->bound.size);
  // With the anchor at zero, a position means the corner of the sprite, which lets getEffectSpr
  // place it by the origin of the bound.
  sprite->setAnchorPoint({});
  sprite->playAnimation();
  return sprite;
}

}  // namespace

// Reading stops at the first track that fails, and what earlier tracks stored stays in the tables.
bool CStateMachine::activityFromMultiScene(std::string_view file, std::string_view multiScene) {
  const CCVxSpriteACT* layout = CCVxSpriteACT::spriteMultiSceneWithFile(file, multiScene);
  const XMSceneData* data = layout ? layout->getMultiScene(multiScene) : nullptr;
  if (!data) return false;
  // Has to be set before the tracks are read, because readSprites resolves "*" to it.
  m_sprFile = file;
  return std::ranges::all_of(data->tracks, [&](const XTrackData& track) { return readTrack(track, *layout); });
}

// Takes in one track by the type token of its name. Types it doesn't know are passed over and
// count as success, so a layout may hold other tracks too.
bool CStateMachine::readTrack(const XTrackData& track, const CCVxSprite& layout) {
  const std::string type = toLower(typeTokenFromString(track.name));
  const std::string_view name = nameTokenFromString(track.name);
  const XSceneRef* scene = track.GetDataAsScene();
  if (type == "<coll>") {
    readTapEdge(name, track);
  } else if (type == "<linkbound>" && scene) {
    // The records copy this bound as they are read, so the track has to come before the activities
    // and effects that are to use it. Those read earlier keep the bound of that moment.
    bound_ = {scene->position, layout.getBoundingRect(CCVxSprite::DrawingType::Scene, scene->scene).size};
  } else if (type == "<activity>") {
    // merge keeps entries that are already there, so the first of two activities with the same
    // name wins, even across tracks.
    activities_.merge(readSprites(track, layout));
  } else if (type == "<effect>") {
    // An effect has to consist of whole groups of four: seven tokens make the whole layout fail.
    // An activity with seven gives one record, and the other three tokens are dropped.
    if (tokensOf(track).size() % kTokensPerSprite != 0) return false;
    effects_.emplace(toLower(name), readSprites(track, layout));
  }
  return true;
}

// Each of the two tracks keeps two corners of the polygon in its rectangle.
void CStateMachine::readTapEdge(std::string_view edge, const XTrackData& track) {
  const XScript* script = track.GetDataAsScript();
  if (!script) return;
  const Vec2 first(script->rect.left, script->rect.top);
  const Vec2 second(script->rect.right, script->rect.bottom);
  // The first edge is stored backwards and the second forwards. If both run the same way, the four
  // corners then go round the polygon instead of crossing it.
  if (edge == "1") {
    tapPolygon_[0] = second;
    tapPolygon_[1] = first;
  } else if (edge == "2") {
    tapPolygon_[2] = first;
    tapPolygon_[3] = second;
  }
}

CStateMachine::SpriteTable CStateMachine::readSprites(const XTrackData& track, const CCVxSprite& layout) const {
  const std::deque<VxString> tokens = tokensOf(track);
  SpriteTable table;
  // Takes four tokens at a time and stops before an incomplete group: nine tokens give two
  // records, and the ninth is ignored. A name that comes twice in a track keeps its first record.
  for (size_t i = 0; i + kTokensPerSprite <= tokens.size(); i += kTokensPerSprite) {
    const std::string name = toLower(tokens[i]);
    const bool isMultiScene = equalsIgnoringCase(tokens[i + 2], "ms");
    const std::string& scene = tokens[i + 3];
    const int number = isMultiScene ? layout.getMultiSceneNo(scene) : layout.getSceneNo(scene);
    table.emplace(name, _stateSprite{bound_, name, fileOfToken(tokens[i + 1], m_sprFile), isMultiScene, scene, number});
  }
  return table;
}

const _stateSprite* CStateMachine::getActivity(std::string_view name) const { return lookUp(activities_, name); }

const _stateSprite* CStateMachine::getEffect(std::string_view name, std::string_view part) const {
  const SpriteTable* parts = lookUp(effects_, name);
  return parts ? lookUp(*parts, part) : nullptr;
}

CCVxSpriteACT* CStateMachine::getActivitySpr(std::string_view name) const { return makeSprite(getActivity(name), 0); }

CCVxSpriteACT* CStateMachine::getEffectSpr(std::string_view name, std::string_view part, int index) const {
  const _stateSprite* record = getEffect(name, part);
  CCVxSpriteACT* sprite = makeSprite(record, index);
  // A sprite exists only if there was a record, so the record needs no check of its own.
  if (sprite) sprite->setPosition(record->bound.origin);
  return sprite;
}

CCVxSpriteACT* CStateMachine::getEffectStartSpr(std::string_view name, int index) const {
  return getEffectSpr(name, kEffectStart, index);
}

CCVxSpriteACT* CStateMachine::getEffectEndSpr(std::string_view name, int index) const {
  return getEffectSpr(name, kEffectEnd, index);
}

CCVxSpriteACT* CStateMachine::getEffectKeepSpr(std::string_view name, int index) const {
  return getEffectSpr(name, kKeepEffect, index);
}

CCVxSpriteACT* CStateMachine::getEffectReleaseSpr(std::string_view name, int index) const {
  return getEffectSpr(name, kReleaseEffect, index);
}

// Plays start, then end, then keep; without an end part, keep follows the start directly. Without
// a start part nothing is made. With `atMyPosition` each part is moved into the space of the
// actor's parent: a bound at (10, 5) in an actor at (100, 50) gives (110, 55).
CCVxSpriteACT* CStateMachine::setEffectPlayer(std::string_view name, int index, bool atMyPosition) const {
  const auto makePart = [&](std::string_view part) {
    CCVxSpriteACT* sprite = getEffectSpr(name, part, index);
    return atMyPosition ? setWorldPosition(sprite) : sprite;
  };
  CCVxSpriteACT* start = makePart(kEffectStart);
  if (!start) return nullptr;
  start->setVolatilize(true);
  CCVxSpriteACT* last = start;
  if (CCVxSpriteACT* end = makePart(kEffectEnd)) {
    start->addNextSpr(end);
    end->setVolatilize(true);
    last = end;
  }
  last->addNextSpr(looping(makePart(kKeepEffect)));
  return start;
}

}  // namespace quenza
