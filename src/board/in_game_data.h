// Where the actors of the running game find each other; inGame() is the short way to it. It owns none of them.
#pragma once

#include <array>
#include <vector>

#include "base/shared.h"
#include "engine/ref.h"
#include "protocol/seat_state.h"

namespace quenza {

class CObjectBlock;
class CObjectBoard;
class CObjectPlayer;
class CSceneGame;
struct stMapRgnInfo;

class CInGameData : public Shared<CInGameData> {
 public:
  // Forgets the pieces and squares of the previous game.
  void Init();

  // Each is null when there is none, or no longer; so is a seat or an index out of range.
  CSceneGame* getSceneGame() const { return scene_; }
  CObjectBoard* getObjectBoard() const { return board_; }
  CObjectPlayer* getObjectPlayer(int seat) const;
  CObjectBlock* getObjectBlock(int index) const;
  // The squares in board order.
  std::vector<CObjectBlock*> squares() const;
  int getObjectBlockCount() const { return static_cast<int>(squares_.size()); }
  // The board table of the room's map kind.
  const stMapRgnInfo* getMapData() const;

  void setSceneGame(WeakRef<CSceneGame> scene) { scene_ = std::move(scene); }
  void setObjectBoard(WeakRef<CObjectBoard> board) { board_ = std::move(board); }
  void setObjectPlayer(int seat, WeakRef<CObjectPlayer> piece) { pieces_.at(seat) = std::move(piece); }
  void addObjectBlock(WeakRef<CObjectBlock> square) { squares_.push_back(std::move(square)); }

 private:
  WeakRef<CSceneGame> scene_;
  WeakRef<CObjectBoard> board_;
  std::array<WeakRef<CObjectPlayer>, kMaxSeats> pieces_;
  std::vector<WeakRef<CObjectBlock>> squares_;
};

inline CInGameData& inGame() { return *CInGameData::sharedClass(); }

}  // namespace quenza
