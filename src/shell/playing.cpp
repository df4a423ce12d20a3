/*
 * Turns a description of what is being played into the global play properties, the tutorial switch
 * and the easy loading flag. The room overload works out the kind from the room's fields, then
 * hands over to the other.
 */
#include "shell/playing.h"

#include "engine/key_value_store.h"
#include "rules/map_kinds.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/option.h"

namespace quenza {
namespace {

Play kindOf(const ROOMINFO& room) {
  // The order decides: a computer game in a friend room counts as Computer, and the stake matters
  // only when neither test holds.
  if (room.gameType == GameType::Computer) return Play::Computer;
  if (room.friendRoom) return Play::Friends;
  return room.stake == kEasyStake ? Play::Easy : Play::Automatic;
}

}  // namespace

void setPlaying(const Playing& playing) {
  PlayProperties& values = global();
  // Read before the reset below, which would wipe the old value: with 0 passed and 2 stored, 2 is
  // written back.
  const int difficulty = playing.difficulty > 0 ? playing.difficulty : values.getAiDifficulty();
  values = {};
  values.setMatchModeMulti(playing.kind != Play::None && playing.kind != Play::Friends);
  values.setSelectGameType(playing.type);
  values.setSelectSeedType(playing.stake);
  values.setSelectMapKind(playing.board);
  values.setSelectMaxUser(playing.players);
  values.setAiPlayFlag(playing.kind == Play::Computer);
  values.setAiDifficulty(difficulty);
  shellHooks().script.playTutorial(playing.kind == Play::Tutorial);
  sceneManager().setEasyGameLoading(playing.kind == Play::Easy && sceneManager().getMapKind() == kEasyMap);
}

void setPlaying(const ROOMINFO& room) {
  const Play kind = kindOf(room);
  // The server does not tell the difficulty, and the app may have been started anew since it was chosen.
  const int difficulty = kind == Play::Computer ? KeyValueStore::shared().getInt(store_key::kLastPlayDifficulty) : 0;
  setPlaying({.kind = kind,
              .stake = room.stake,
              .type = room.gameType,
              .board = room.mapKind,
              .players = room.maxPlayers,
              .difficulty = difficulty});
}

}  // namespace quenza
