// The boards that the player may choose.
#include <algorithm>

#include "base/random.h"
#include "rules/map_kinds.h"
#include "state/global.h"
#include "state/localize_manager.h"

namespace quenza {

// Starts from empty lists, so that a second call does not list a map twice.
void cGlobal::CEnableMapInfo::Reload() {
  *this = {};
  _add(kWorldMap);
  if (isFeatureOn(eLOCALIZE_FUNCID::SpaceMap)) _add(kSpaceMap);
  _add(kParkMap);
  if (CanSelectMap()) _add(kRandomMap);
}

void cGlobal::CEnableMapInfo::_add(int kind) {
  choices_.push_back(kind);
  // The random entry stays out of realMaps_, so a pick from that list is never kRandomMap again.
  if (kind != kRandomMap) realMaps_.push_back(kind);
}

int cGlobal::CEnableMapInfo::FindIdx(int kind) const {
  const auto found = std::ranges::find(choices_, kind);
  return found == choices_.end() ? -1 : static_cast<int>(found - choices_.begin());
}

int cGlobal::CEnableMapInfo::GetNextMapKind(int kind, int step) const {
  const int index = FindIdx(kind);
  if (index < 0) return kWorldMap;
  const int count = static_cast<int>(choices_.size());
  // The remainder of step can be negative, and adding count brings the sum back to 0 or above:
  // with 3 choices, index 0 and step -4 give (0 - 1 + 3) % 3 = 2, the last choice.
  return choices_[(index + step % count + count) % count];
}

int cGlobal::CEnableMapInfo::GetRandomMapKind() const {
  return realMaps_.size() > 1 ? clientRandom().pick(realMaps_) : kWorldMap;
}

int cGlobal::getSelectMapKind(bool resolveRandom) {
  if (!resolveRandom || getSelectMapKind() != CEnableMapInfo::kRandomMap) return getSelectMapKind();
  maps_.Reload();
  return maps_.GetRandomMapKind();
}

}  // namespace quenza
