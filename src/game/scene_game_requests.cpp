/*
 * Turns the player's decisions into requests to the game server. A command first passes its own
 * id, method and arguments to defer(); if that returns true, the call ends there and nothing is
 * sent yet. Otherwise the request goes out at once, in most cases under the player's user number.
 * While a script runs, OnMessage() hands incoming messages to the script system instead of the
 * state machine. Two commands differ: NET_CHEAT acts on one text before it asks defer(), and
 * INGAME_PLAY_SOUND stays on this device.
 */
#include "board/pieces/object_player.h"
#include "game/scene_game.h"
#include "net/net.h"
#include "script/script_mgr.h"
#include "script/script_system.h"
#include "state/global.h"
#include "state/sound_manager.h"

namespace quenza {
namespace {

constexpr std::string_view kDisconnectCommand = "/discon";
// Power comes in as a percentage and leaves as a fraction.
constexpr float kFullPower = 100;

// The shared network object has to exist by the time a request is sent, as the pointer is not
// tested.
cNet& server() { return *cNet::sharedClass(); }
// Read when the request is sent and not when the command was first given, because the callers ask
// for it after defer().
int myNumber() { return myUser().userNumber; }

}  // namespace

// True for as long as there is a script layer, whatever delay a command asks for.
bool CSceneGame::defersEveryCommand() const { return scriptSystem().IsScriptLayer(); }

// A script receives every message, NetCheat included. Without a script, NetCheat is the one id
// that is not passed on to the state machine.
void CSceneGame::OnMessage(defaulTel* message) {
  if (scriptMgr().GetUseInGameScirpt()) return scriptSystem().OnMessage(message);
  if (message->id != Command::NetCheat) CStateMachine::OnMessage(message);
}

// Sends the same request as NET_DECIDED_PLAY_TURN, with 0 in the place of the card.
void CSceneGame::NET_SELECET_CARD(int delay, CStateMachine* sender) {
  if (defer(Command::NetSelecetCard, &CSceneGame::NET_SELECET_CARD, delay, sender)) return;
  server().SendCS_DECIDED_PLAY_TURN(myNumber(), 0);
}

void CSceneGame::NET_DECIDED_PLAY_TURN(int delay, CStateMachine* sender, int card) {
  if (defer(Command::NetDecidedPlayTurn, &CSceneGame::NET_DECIDED_PLAY_TURN, delay, sender, card)) return;
  server().SendCS_DECIDED_PLAY_TURN(myNumber(), card);
}

// A power of 75 is sent as 0.75. Nothing is clamped here, so the caller has to keep the power
// between 0 and 100.
void CSceneGame::NET_DONE_THROW(int delay, CStateMachine* sender, int power, ThrowMode mode) {
  if (defer(Command::NetDoneThrow, &CSceneGame::NET_DONE_THROW, delay, sender, power, mode)) return;
  server().SendCS_DONE_THROW_DICE(myNumber(), static_cast<float>(power) / kFullPower, mode);
}

void CSceneGame::NET_DONE_THROW_DICE_EFFECT(int delay, CStateMachine* sender) {
  if (defer(Command::NetDoneThrowDiceEffect, &CSceneGame::NET_DONE_THROW_DICE_EFFECT, delay, sender)) return;
  server().SendCS_DONE_THROW_DICE_EFFECT(myNumber());
}

void CSceneGame::NET_DONE_MOVE_PLAYER(int delay, CStateMachine* sender) {
  if (defer(Command::NetDoneMovePlayer, &CSceneGame::NET_DONE_MOVE_PLAYER, delay, sender)) return;
  server().SendCS_DONE_MOVE_PLAYER(myNumber());
}

// A refusal is sent as well, with accepted false and the square and cell passed on as they came,
// so the server gets an answer either way.
void CSceneGame::NET_CHANGE_STRUCT(int delay, CStateMachine* sender, int square, bool accepted,
                                   const stSTRUCT_CELL& cell) {
  if (defer(Command::NetChangeStruct, &CSceneGame::NET_CHANGE_STRUCT, delay, sender, square, accepted, cell)) return;
  server().SendCS_CHANGE_STRUCT(myNumber(), square, accepted, cell);
}

// Carries the same square and answer as NET_CHANGE_STRUCT but no cell, and goes out as a separate
// request.
void CSceneGame::NET_CHANGE_STRUCT_SHOW(int delay, CStateMachine* sender, int square, bool accepted) {
  if (defer(Command::NetChangeStructShow, &CSceneGame::NET_CHANGE_STRUCT_SHOW, delay, sender, square, accepted)) return;
  server().SendCS_CHANGE_STRUCT_SHOW(myNumber(), square, accepted);
}

void CSceneGame::NET_ISLAND_CHARGE_PAY(int delay, CStateMachine* sender, IslandChoice choice) {
  if (defer(Command::NetIslandChargePay, &CSceneGame::NET_ISLAND_CHARGE_PAY, delay, sender, choice)) return;
  server().SendCS_ISLAND_CHARGE_PAY(myNumber(), choice);
}

// The two flags are passed on independently; no combination is ruled out here.
void CSceneGame::NET_CHANCE_CARD_CHECK(int delay, CStateMachine* sender, bool use, bool keep) {
  if (defer(Command::NetChanceCardCheck, &CSceneGame::NET_CHANCE_CARD_CHECK, delay, sender, use, keep)) return;
  server().SendCS_CHANCE_CARD_CHECK(myNumber(), use, keep);
}

void CSceneGame::NET_KEEP_CHANCE_CARD_USE(int delay, CStateMachine* sender, int card, bool use) {
  if (defer(Command::NetKeepChanceCardUse, &CSceneGame::NET_KEEP_CHANCE_CARD_USE, delay, sender, card, use)) return;
  server().SendCS_KEEP_CHANCE_CARD_USE(myNumber(), card, use);
}

// Like the travel and black hole requests below, this names a square together with the answer, so
// declining also takes a square number.
void CSceneGame::NET_CREATE_OLYMPIC(int delay, CStateMachine* sender, int square, bool accepted) {
  if (defer(Command::NetCreateOlympic, &CSceneGame::NET_CREATE_OLYMPIC, delay, sender, square, accepted)) return;
  server().SendCS_CREATE_OLYMPIC(myNumber(), square, accepted);
}

void CSceneGame::NET_SPACE_TRAVEL(int delay, CStateMachine* sender, int square, bool accepted) {
  if (defer(Command::NetSpaceTravel, &CSceneGame::NET_SPACE_TRAVEL, delay, sender, square, accepted)) return;
  server().SendCS_SPACE_TRAVEL(myNumber(), square, accepted);
}

void CSceneGame::NET_BLACKHOLE(int delay, CStateMachine* sender, int square, bool accepted) {
  if (defer(Command::NetBlackhole, &CSceneGame::NET_BLACKHOLE, delay, sender, square, accepted)) return;
  server().SendCS_BLACKHOLE_CHOOSE(myNumber(), square, accepted);
}

void CSceneGame::NET_TAX_CHECK(int delay, CStateMachine* sender) {
  if (defer(Command::NetTaxCheck, &CSceneGame::NET_TAX_CHECK, delay, sender)) return;
  server().SendCS_TAX_CHECKED(myNumber());
}

// The caller names no square: it is read from the player's own piece after defer(), so it is where
// the piece stands at the moment of sending. Without a piece nothing is sent.
void CSceneGame::NET_TAKE_OVER(int delay, CStateMachine* sender, bool accepted) {
  if (defer(Command::NetTakeOver, &CSceneGame::NET_TAKE_OVER, delay, sender, accepted)) return;
  const CObjectPlayer* piece = inGame().getObjectPlayer(kMySeat);
  if (piece) server().SendCS_TAKE_OVER(myNumber(), piece->m_curPos, accepted);
}

void CSceneGame::NET_ADD_LOAN(int delay, CStateMachine* sender) {
  if (defer(Command::NetAddLoan, &CSceneGame::NET_ADD_LOAN, delay, sender)) return;
  server().SendCS_ADD_LOAN(myNumber());
}

void CSceneGame::NET_BANKRUPTCY(int delay, CStateMachine* sender) {
  if (defer(Command::NetBankruptcy, &CSceneGame::NET_BANKRUPTCY, delay, sender)) return;
  server().SendCS_BANKRUPTCY(myNumber());
}

// Only reports the wish to the server; no local state changes here.
void CSceneGame::NET_AUTOPLAY(int delay, CStateMachine* sender, AutoPlayMode mode) {
  if (defer(Command::NetAutoplay, &CSceneGame::NET_AUTOPLAY, delay, sender, mode)) return;
  server().SendCS_AUTOPLAY(myNumber(), mode);
}

void CSceneGame::NET_BOKBULBOK_CARD_OK(int delay, CStateMachine* sender) {
  if (defer(Command::NetBokbulbokCardOk, &CSceneGame::NET_BOKBULBOK_CARD_OK, delay, sender)) return;
  server().SendCS_BOKBULBOK_CARD_OK(myNumber());
}

void CSceneGame::NET_BOKBULBOK_TARGET_MAKE_OK(int delay, CStateMachine* sender) {
  if (defer(Command::NetBokbulbokTargetMakeOk, &CSceneGame::NET_BOKBULBOK_TARGET_MAKE_OK, delay, sender)) return;
  server().SendCS_BOKBULBOK_TARGET_MAKE_OK(myNumber());
}

void CSceneGame::NET_CHEAT(int delay, CStateMachine* sender, ChatKind kind, std::string_view text) {
  // Tested before defer(), so it works at once even with a delay or under a script. The text has
  // to match exactly and is not sent as chat. The socket is closed before the message box goes up.
  if (text == kDisconnectCommand) {
    server().closeGameServerSocket();
    server().ShowMessageBoxDisconnect(DisconnectKind::ConnectionLost);
    return;
  }
  if (defer(Command::NetCheat, &CSceneGame::NET_CHEAT, delay, sender, kind, text)) return;
  // Chat is addressed by room number and uid, where the other requests use the user number.
  server().SendCS_CHATDATA(global().getRoomInfo()->number, myUser().uid, kind, text);
}

// Goes through defer() like the requests, so that a sound can be timed along with them.
void CSceneGame::INGAME_PLAY_SOUND(int delay, CStateMachine* sender, SE sound) {
  if (defer(Command::InGamePlaySound, &CSceneGame::INGAME_PLAY_SOUND, delay, sender, sound)) return;
  playEffect(sound);
}

}  // namespace quenza
