// The board tutorial: a game that the script plays out without a server.
#include "base/random.h"
#include "board/object_board.h"
#include "board/pieces/object_player.h"
#include "game/scene_game.h"
#include "script/script_layer.h"
#include "script/script_mgr.h"
#include "script/script_system.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/string_table.h"

namespace quenza {
namespace {

constexpr auto kScriptFile = "Script/Tutorial.lua";
constexpr auto kOpponentNameText = "to1000";
constexpr int kOpponentSeat = 1;
constexpr int kOpponentCard = 40002;
constexpr int kOpponentDice = 60009;
constexpr int64_t kOpponentCash = 350'000;
constexpr int64_t kMyCash = 5'000'000;
constexpr int kLeastAbility = 10;
constexpr int kAbilitySpread = 50;
constexpr int kDiceValue = 10;

// Both records are replaced whole, so fields not named here fall back to their defaults and
// nothing of an earlier room remains. The opponent stands first in the play order.
void openRoom() {
  *global().getRoomInfo() = {.teamsAssigned = true,
                             .playerCount = 2,
                             .maxPlayers = 2,
                             .playersInGame = 2,
                             .turnsLeft = 20,
                             .secondsLeft = 20'000,
                             .turnLimit = 30,
                             .timeLimit = 20'000};
  *global().getEtcRoomInfo() = {.playOrder{kOpponentSeat, kMySeat, kNoSeat, kNoSeat}};
}

// Keeps the user and resets the rest of the seat. Server and client seat are the same number, as
// no server deals out seats here. Whatever the player's state needs beyond team and cash has to be
// set after this call.
void takeSeat(int seat, int64_t cash) {
  cPlayer& player = *global().GetPlayerInfo(seat);
  player = {.user = player.user, .serverSeat = seat, .clientSeat = seat, .state{.team = Team::None, .cash = cash}};
  player.user.character.diceValue = kDiceValue;
  player.user.character.diceLevel = 0;
}

void seatOpponent() {
  USERINFO user{.uid = 1,
                .userNumber = kOpponentSeat,
                .nickname = tr(kOpponentNameText),
                .character{.cardItemId = kOpponentCard, .diceUid = kOpponentDice, .diceItemId = kOpponentDice},
                .bankMoney = 100'000};
  for (int i = 0; i < kAbilityCount; ++i) {
    // Drawn anew for each ability, from 10 up to 59.
    user.character.abilities[i] = kLeastAbility + clientRandom().below(kAbilitySpread);
  }
  // The user has to be in place before takeSeat(), which keeps the user it finds on the seat.
  global().SetPlayerInfo(kOpponentSeat, user);
  takeSeat(kOpponentSeat, kOpponentCash);
}

AbilityValues cardAbilities(const stCHARINFO& character) {
  const cQuenzaItem* card = inventory().GetItem(character.cardUid);
  if (!card) return {};
  return itemCatalogue()
      .GetCharacterTypeAbilityInfo(card->characterRow(), card->grade(), card->getHaveItem().experience)
      .value_or(AbilityValues{});
}

// The level comes from the item in the inventory, so the diceLevel of 0 that takeSeat() wrote has
// no effect on it. Without the item, or without a table entry, the dice add nothing.
AbilityValues diceAbilities(const stCHARINFO& character) {
  const cQuenzaItem* dice = inventory().GetItem(character.diceUid);
  if (!dice) return {};
  return itemCatalogue().GetDiceAbilityInfo(character.diceItemId, dice->getHaveItem().level).value_or(AbilityValues{});
}

// takeSeat() comes first because it would wipe the odd-even uses set below it.
void seatMe() {
  takeSeat(kMySeat, kMyCash);
  global().setMyPosPNum(kMySeat);
  myPlayer().state.oddEvenUses = 1;
  myPlayer().oddEvenUsesAtStart = 1;

  stCHARINFO& character = myUser().character;
  const AbilityValues card = cardAbilities(character);
  const AbilityValues dice = diceAbilities(character);
  // Written over the old values and not added to them, so a repeated tutorial does not pile up: a
  // card's 30 and the dice's 5 give 35 each time.
  for (int i = 0; i < kAbilityCount; ++i) character.abilities[i] = card[i] + dice[i];
}

}  // namespace

// Makes the script layer before the game, since the player panels ask the scene for it when they
// decide which buttons to show. The script is loaded only once the board stands, and its "Load"
// function runs before skipping is started for those who have finished the tutorial already.
void CSceneGame::startTutorial() {
  scriptLayer_ = cScriptLayer::createScriptLayer();
  if (!scriptLayer_) return abandonTutorial();
  StartScriptGame();
  if (!inGame().getObjectBoard()) {  // the box that says so leads away
    scriptLayer_ = nullptr;
    return scriptMgr().SetUseInGameScript(false);
  }
  addChildWithZorderTag(scriptLayer_, GameLayer::Other);
  if (!scriptMgr().LoadScript(kScriptFile)) return abandonTutorial();
  scriptMgr().CallFn("Load", 1);
  if (myUser().tutorialDone) scriptSystem().StartSkip();
}

// Script mode ends at once, while the way to the lobby waits for the next run of the scheduler.
void CSceneGame::abandonTutorial() {
  scriptMgr().SetUseInGameScript(false);
  // The change to this scene is still under way.
  runAfter(0, [] { changeScene(SCENE::Lobby); });
}

// The room and both seats are filled in before the board is added, so that the board finds its
// players. If there is no board afterwards, startTutorial() notices and gives up.
void CSceneGame::StartScriptGame() {
  global().ClearOtherPlayerInfo();
  openRoom();
  seatOpponent();
  seatMe();

  addBoard();
  if (CObjectBoard* board = inGame().getObjectBoard()) {
    board->BOARD_SET_STARTINFO(0, this, false);
    board->BOARD_STOP_TIMER(0, this);
  }
  if (CObjectPlayer* piece = inGame().getObjectPlayer(kMySeat)) piece->m_roundCount = 1;
}

}  // namespace quenza
