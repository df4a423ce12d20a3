#include "shell/playing.h"

#include "rules/map_kinds.h"
#include "shell/scene_manager.h"
#include "state/global.h"

namespace quenza {
namespace {

Play kindOf(const ROOMINFO& room) {
  if (room.gameType == GameType::Computer) return Play::Computer;
  if (room.friendRoom) return Play::Friends;
  return room.stake == kEasyStake ? Play::Easy : Play::Automatic;
}

}  // namespace

void setPlaying(const Playing& playing) {
  PlayProperties& values = global();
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
  setPlaying({.kind = kindOf(room),
              .stake = room.stake,
              .type = room.gameType,
              .board = room.mapKind,
              .players = room.maxPlayers});
}

}  // namespace quenza
