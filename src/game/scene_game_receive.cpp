/*
 * Offers a server packet to the session handlers, which need no board, then to the board handlers
 * if the first had none for it, and lets a running script move on afterwards.
 */
#include "game/messages/dispatch.h"
#include "game/scene_game.h"
#include "script/script_mgr.h"
#include "script/script_system.h"

namespace quenza {

void CSceneGame::OnReceive(Packet& packet) {
  if (scriptMgr().GetUseInGameScirpt() && packet.id() == MessageId::AutoPlayChanged) return;
  Dispatch result = dispatchSessionMessage(*this, packet);
  if (result == Dispatch::NoHandler) result = dispatchBoardMessage(*this, packet);
  // A packet that was dropped or declined changed nothing the script could be waiting for, so its
  // process is left alone.
  const bool gaveUp = result == Dispatch::Dropped || result == Dispatch::Declined;
  if (!gaveUp && scriptMgr().GetUseInGameScirpt()) scriptSystem().StopProcess();
}

}  // namespace quenza
