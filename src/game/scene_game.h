// The screen of a running game, and the parent of all that it shows. It turns the server's messages into commands of
// the board, the squares and the pieces, and the player's answers into requests. sceneGame() is the short way to it.
#pragma once

#include "board/in_game_data.h"
#include "board/square_kinds.h"
#include "board/state_machine.h"
#include "protocol/chat.h"
#include "protocol/game/result_records.h"
#include "protocol/requests/game_requests.h"
#include "state/sound_id.h"

namespace quenza {

class cScriptLayer;

// What the last game did to the player's week and level.
struct ScoreResult {
  int64_t weekScore = 0;
  int64_t previousWeekScore = 0;
  bool isFirstOfWeek = false;
  int experience = 0;
  int levelUpMoney = 0;
  int levelUpItemId = 0;
  bool leveledUp = false;
};

class CSceneGame : public CStateMachine {
 public:
  QZ_SCREEN(CSceneGame, SCENE::Game)
  CSceneGame();
  ~CSceneGame() override;
  bool init();

  void StartScene() override;
  void EndScene() override;
  void PauseScene() override;
  void ResumeScene() override;
  void keyBackClicked() override;
  void Enter() override;
  void OnReceive(Packet& packet) override;
  void OnMessage(defaulTel* message) override;

  // Whether a player sits on that client seat.
  static bool CheckPlayerPNum(int seat);
  // A value beyond the enumeration for what is no square.
  static SquareType getRgnPosType(int square);
  // Gives a square a new record, building and demolishing from `delay` on what differs. With -1 nothing is staggered.
  void changeStructMsg(int square, const stSTRUCT_INFO& state, int delay, StructMode mode);
  // The overlay of the board tutorial; null outside it.
  cScriptLayer* GetScriptLayer() const { return scriptLayer_; }
  // Picks a tune for the room's board and plays it.
  void setMapBGM();
  // Changes to the tune for a game's last minutes.
  void playHurryMusic();

  // The app is in the background, or waits for the server's answer after it.
  QZ_PROPERTY(bool, InVisibleProcess);
  // The seconds allowed for the present decision.
  QZ_PROPERTY(float, TurnTime);

  // The player's answers. In the board tutorial they go to the script instead of the server.
  void NET_SELECET_CARD(int delay, CStateMachine* sender);
  void NET_DECIDED_PLAY_TURN(int delay, CStateMachine* sender, int card);
  // `power` is 1 to 100.
  void NET_DONE_THROW(int delay, CStateMachine* sender, int power, ThrowMode mode);
  void NET_DONE_THROW_DICE_EFFECT(int delay, CStateMachine* sender);
  void NET_DONE_MOVE_PLAYER(int delay, CStateMachine* sender);
  void NET_CHANGE_STRUCT(int delay, CStateMachine* sender, int square, bool accepted, const stSTRUCT_CELL& cell);
  void NET_CHANGE_STRUCT_SHOW(int delay, CStateMachine* sender, int square, bool accepted);
  void NET_ISLAND_CHARGE_PAY(int delay, CStateMachine* sender, IslandChoice choice);
  void NET_CHANCE_CARD_CHECK(int delay, CStateMachine* sender, bool use, bool keep);
  void NET_KEEP_CHANCE_CARD_USE(int delay, CStateMachine* sender, int card, bool use);
  void NET_CREATE_OLYMPIC(int delay, CStateMachine* sender, int square, bool accepted);
  void NET_SPACE_TRAVEL(int delay, CStateMachine* sender, int square, bool accepted);
  void NET_BLACKHOLE(int delay, CStateMachine* sender, int square, bool accepted);
  void NET_TAX_CHECK(int delay, CStateMachine* sender);
  // About the square that the player's piece stands on.
  void NET_TAKE_OVER(int delay, CStateMachine* sender, bool accepted);
  void NET_ADD_LOAN(int delay, CStateMachine* sender);
  void NET_BANKRUPTCY(int delay, CStateMachine* sender);
  void NET_AUTOPLAY(int delay, CStateMachine* sender, AutoPlayMode mode);
  void NET_BOKBULBOK_CARD_OK(int delay, CStateMachine* sender);
  void NET_BOKBULBOK_TARGET_MAKE_OK(int delay, CStateMachine* sender);
  // Sends chat. The text "/discon" closes the connection instead.
  void NET_CHEAT(int delay, CStateMachine* sender, ChatKind kind, std::string_view text);

  void INGAME_PLAY_SOUND(int delay, CStateMachine* sender, SE sound);
  // Shows how the game was won, then opens the result screen.
  void INGAME_GAMEOVER_EFFECT(int delay, CStateMachine* sender);
  // Opens the result screen.
  void INGAME_GAMEOVER(int delay, CStateMachine* sender);

  // The records of the game that has ended. The result screen sorts the rows in place.
  QZ_RECORD_PROPERTY(GAMEOVERRESULT, GameResult);
  QZ_RECORD_PROPERTY(SINGLEGAMEOVERRESULT, SingleResult);
  QZ_RECORD_PROPERTY(ScoreResult, ScoreResult);
  // The score result of this game has arrived.
  QZ_PROPERTY(bool, ResultReady);
  // The score result, and the result of a game between people, have arrived and wait for applyResultData().
  QZ_PROPERTY(bool, ScorePending);
  QZ_PROPERTY(bool, GameOver);
  // Writes the waiting results into the player's records.
  void applyResultData();
  // A game that is over counts for the week that ends, and one that still runs for the next.
  void endWeek();
  QZ_PROPERTY(bool, CountedLastWeek);

  // Kept by the messages of a turn, and forgotten with each new game.
  struct TurnMemory {
    int firstSeat = 0;
    int64_t prizeInStartRecord = 0;
    bool rejoined = false;  // without the opening animations
    bool turnWarningShown = false;
    bool timeWarningShown = false;
  };
  QZ_RECORD_PROPERTY(TurnMemory, TurnMemory);

  void removeLayers(std::initializer_list<GameLayer> layers);
  // Once auto play answers, also for what the player is about to be asked.
  void removeQuestions();
  // Plays a multi-scene once in the ending layer; null when it is missing.
  CCVxSpriteACT* playEndingEffect(std::string_view file, std::string_view multiScene, Vec2 position);

 protected:
  bool defersEveryCommand() const override;

 private:
  enum class Phase { Building, Playing };

  void addBoard();
  void startTutorial();
  void abandonTutorial();
  void StartScriptGame();
  void removeResource();
  void InitPreLoading();

  bool iWon() const;
  void playEndEffect(bool won);
  void showWinners(float delaySeconds);
  void compareWinnerAndSetCCMInfo();

  WeakRef<cScriptLayer> scriptLayer_;
  int64_t leftAtMs_ = 0;             // for the background
  BGM mapMusic_ = BGM::WorldBoard1;  // a board without a tune of its own keeps the last one
};

// Only for those who run within a game.
inline CSceneGame& sceneGame() { return *inGame().getSceneGame(); }

}  // namespace quenza
