// The boards that the player may choose.
#include <algorithm>

#include "base/random.h"
#include "rules/map_kinds.h"
#include "state/global.h"
#include "state/localize_manager.h"

namespace quenza {

void cGlobal::CEnableMapInfo::Reload() {
  *this = {};
  _add(kWorldMap);
  if (isFeatureOn(Feature::SpaceMap)) _add(kSpaceMap);
  _add(kParkMap);
  if (CanSelectMap()) _add(kRandomMap);
}

void cGlobal::CEnableMapInfo::_add(int kind) {
  m_choices.push_back(kind);
  if (kind != kRandomMap) m_realMaps.push_back(kind);
}

int cGlobal::CEnableMapInfo::FindIdx(int kind) const {
  const auto found = std::ranges::find(m_choices, kind);
  return found == m_choices.end() ? -1 : static_cast<int>(found - m_choices.begin());
}

int cGlobal::CEnableMapInfo::GetNextMapKind(int kind, int step) const {
  const int index = FindIdx(kind);
  if (index < 0) return kWorldMap;
  const int count = static_cast<int>(m_choices.size());
  return m_choices[(index + step % count + count) % count];
}

int cGlobal::CEnableMapInfo::GetRandomMapKind() const {
  return m_realMaps.size() > 1 ? clientRandom().pick(m_realMaps) : kWorldMap;
}

int cGlobal::getSelectMapKind(bool resolveRandom) {
  if (!resolveRandom || getSelectMapKind() != CEnableMapInfo::kRandomMap) return getSelectMapKind();
  m_maps.Reload();
  return m_maps.GetRandomMapKind();
}

}  // namespace quenza
