/*
 * Looks up the running game's actors through weak references, so an actor that is gone reads as
 * null.
 */
#include "board/in_game_data.h"

#include "rules/rgn_info.h"
#include "state/global.h"

namespace quenza {

void CInGameData::Init() {
  pieces_ = {};
  squares_.clear();
}

CObjectPlayer* CInGameData::getObjectPlayer(int seat) const {
  return seat >= 0 && seat < kMaxSeats ? pieces_[seat].get() : nullptr;
}

CObjectBlock* CInGameData::getObjectBlock(int index) const {
  return index >= 0 && index < getObjectBlockCount() ? squares_[index].get() : nullptr;
}

std::vector<CObjectBlock*> CInGameData::squares() const {
  std::vector<CObjectBlock*> alive(squares_.begin(), squares_.end());
  // Once a square is gone, places in this list no longer match board indices; getObjectBlock()
  // still goes by those.
  std::erase(alive, nullptr);
  return alive;
}

const stMapRgnInfo* CInGameData::getMapData() const {
  const CRgnInfo* rules = global().getRgnInfo();
  return rules ? rules->GetMapRgnInfo(global().getRoomInfo()->mapKind) : nullptr;
}

}  // namespace quenza
