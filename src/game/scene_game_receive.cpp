#include "game/board_messages.h"
#include "game/game_over_messages.h"
#include "game/scene_game.h"
#include "game/session_messages.h"
#include "game/turn_messages.h"
#include "script/script_mgr.h"
#include "script/script_system.h"

namespace quenza {
namespace {

Dispatch dispatch(CSceneGame& scene, Packet& packet) {
  Dispatch result = dispatchSessionMessage(scene, packet);
  if (!inGame().getObjectBoard()) return result;
  for (const auto next : {dispatchTurnMessage, dispatchGameOverMessage, dispatchBoardMessage}) {
    if (result == Dispatch::NoHandler) result = next(scene, packet);
  }
  return result;
}

}  // namespace

void CSceneGame::OnReceive(Packet& packet) {
  if (scriptMgr().GetUseInGameScirpt() && packet.id() == MessageId::AutoPlayChanged) return;
  const Dispatch result = dispatch(*this, packet);
  const bool gaveUp = result == Dispatch::Dropped || result == Dispatch::Declined;
  if (!gaveUp && scriptMgr().GetUseInGameScirpt()) scriptSystem().StopProcess();
}

}  // namespace quenza
