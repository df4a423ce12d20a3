/*
 * Shows one past game as a row and lets the player bookmark an opponent from it. Init stores the
 * game, and everything later reads that stored record. A press on a plus button remembers the
 * opponent's number and asks a question; the answer comes back to bookMarkMsgBox, which sends the
 * request and forgets the number. Opponents are numbered from 1 in controls and commands, but from
 * 0 in the arrays.
 */
#include "lobby/popups/game_result_history_layer.h"

#include "net/net.h"
#include "shell/dialogs/message_box.h"
#include "shell/scene_manager.h"
#include "state/localize_manager.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/util.h"
#include "ui/command_table.h"

namespace quenza {
namespace {

// A team value outside the three cases gives an empty name, and Init then leaves the layout's own
// result picture.
std::string_view resultScene(const GameResultsHistory& game) {
  switch (game.team) {
    case Team::None: return game.won ? "infoPop_solowin" : "infoPop_sololose";
    case Team::Red: return game.won ? "infoPop_teamwin_r" : "infoPop_teamlose_r";
    case Team::Blue: return game.won ? "infoPop_teamwin_b" : "infoPop_teamlose_b";
  }
  return {};
}

// Points count only where there is an opponent, that is, where the uid isn't 0.
bool anyOpponentScored(const GameResultsHistory& game) {
  for (int index = 0; index < GameResultsHistory::kOpponents; ++index) {
    if (game.opponentUids[index] != 0 && game.opponentPoints[index] != 0) return true;
  }
  return false;
}

}  // namespace

bool cGameResultHistoryLayer::Init(const GameResultsHistory& game) {
  if (!initWithMultiSceneOfFile(kHubFile, "infoPop_lobby_totallist")) return false;
  // Has to come before showOpponent, which reads the game back through getResultHistory().
  setResultHistory(game);
  setCommandTarget(this, &cGameResultHistoryLayer::OnCommand);
  if (const std::string_view scene = resultScene(game); !scene.empty()) setControlScene("<scene>result", scene);
  for (int number = 1; number <= GameResultsHistory::kOpponents; ++number) showOpponent(number);
  setText("<text>result_rankingp", std::to_string(game.ownPoints));
  // The mark needs a bankruptcy in which no opponent scored: opponent points of 0 and 0 show it, 0
  // and 300 hide it.
  setControlVisible("<scene>bankrupt", game.bankrupt && !anyOpponentScored(game));
  return true;
}

// For an empty seat the texts are still written but hidden along with the button. The button also
// needs the GameFriend feature.
void cGameResultHistoryLayer::showOpponent(int number) {
  const GameResultsHistory& game = getResultHistory();
  const bool present = game.opponentUids[number - 1] != 0;
  const std::string name = formatText("<text>id_%d", number);
  const std::string points = formatText("<text>ranking_p%d", number);
  setTextFitted(name, game.opponentNames[number - 1]);
  setText(points, std::to_string(game.opponentPoints[number - 1]));
  setControlsVisible({name, points}, present);
  setControlVisible(formatText("<btn>fplus%d", number), present && isFeatureOn(eLOCALIZE_FUNCID::GameFriend));
}

void cGameResultHistoryLayer::OnCommand(Node* sender, const std::string& command) {
  // The number in the control's name becomes the handler's argument: "<btn>fplus2" calls
  // askToBookmark(2).
  static const CommandTable<cGameResultHistoryLayer> kCommands{
      {"<btn>fplus%d", &cGameResultHistoryLayer::askToBookmark}};
  playEffect(SE::Click);
  kCommands.dispatch(this, sender, command);
}

void cGameResultHistoryLayer::askToBookmark(int number) {
  // Keeps number - 1 inside the opponent arrays, here and later when the remembered number is
  // used.
  if (number < 1 || number > GameResultsHistory::kOpponents) return;
  setSelectButtonNum(number);
  const GameResultsHistory& game = getResultHistory();
  // The question holds the row: the profile may be closed before the answer, which must still remove the box.
  const auto onAnswer = [row = RefPtr<cGameResultHistoryLayer>(this)](Node* sender, const std::string& command) {
    row->bookMarkMsgBox(sender, command);
  };
  cUtil::requestionBookMarking(game.opponentNames[number - 1], game.opponentUids[number - 1], onAnswer, true);
}

void cGameResultHistoryLayer::bookMarkMsgBox(Node*, const std::string& command) {
  playEffect(SE::Click);
  const Node* screen = sceneManager().getCurScene();
  if (!screen) return;
  // Either answer closes the box; just the yes button goes on to send the request.
  if (auto* question = screen->getChildByTag<cMessageBox>(cUtil::kBookmarkQuestionTag)) question->close();
  if (command == cMessageBox::kYesButton && getSelectButtonNum() > 0) {
    cNet::sharedClass()->SendCS_ADD_BOOKMARKFRIEND(getResultHistory().opponentUids[getSelectButtonNum() - 1]);
  }
  // 0 means nobody is chosen, so another answer can't send the same request again.
  setSelectButtonNum(0);
}

}  // namespace quenza
