// One past game in the player's profile: how it ended, everybody's points, and a way to bookmark each opponent.
#pragma once

#include "protocol/friend_info.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {

class cGameResultHistoryLayer : public CCVxUILayerEx {
 public:
  QZ_CREATOR(cGameResultHistoryLayer, node, Init)
  bool Init(const GameResultsHistory& game);

  QZ_RECORD_PROPERTY(GameResultsHistory, ResultHistory);
  QZ_PROPERTY(int, SelectButtonNum);  // the opponent, from 1, whose bookmark is being confirmed

 private:
  void showOpponent(int number);
  void OnCommand(Node* sender, const std::string& command);
  void askToBookmark(int number);
  void bookMarkMsgBox(Node* sender, const std::string& command);
};

}  // namespace quenza
