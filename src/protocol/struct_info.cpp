/*
 * Reads and changes the five building flags of a square, and derives from them what may still be
 * built. Access by kind goes through flagOf and setFlag, which check the kind before using it as
 * an index. The whole-cell questions compare or count the flags directly. Nothing is stored here:
 * the results depend on the arguments alone.
 */
#include "protocol/struct_info.h"

#include <algorithm>
#include <cstddef>

namespace quenza {
namespace {

constexpr uint8_t kBuilt = 1;

// Relies on the kinds being numbered without gaps from Land, 0, to Landmark, 4, the valid indexes
// of built.
bool isKnown(enPROPERTY_KIND kind) { return kind >= enPROPERTY_KIND::Land && kind <= enPROPERTY_KIND::Landmark; }

// Gives the raw byte, which need not be 0 or 1; callers decide what counts.
uint8_t flagOf(const stSTRUCT_CELL& cell, enPROPERTY_KIND kind) {
  return isKnown(kind) ? cell.built[static_cast<size_t>(kind)] : 0;
}

void setFlag(stSTRUCT_CELL& cell, enPROPERTY_KIND kind, uint8_t flag) {
  if (isKnown(kind)) cell.built[static_cast<size_t>(kind)] = flag;
}

}  // namespace

void SetStructBuild(stSTRUCT_CELL& cell, enPROPERTY_KIND kind) { setFlag(cell, kind, kBuilt); }

void SetStructEmpty(stSTRUCT_CELL& cell, enPROPERTY_KIND kind) { setFlag(cell, kind, 0); }

bool IsStructBuild(const stSTRUCT_CELL& cell, enPROPERTY_KIND kind) { return flagOf(cell, kind) == kBuilt; }

bool IsOnlyStructBuild(const stSTRUCT_CELL& cell, enPROPERTY_KIND kind) {
  // Works on a copy with this kind removed: 1, 0, 0, 0, 0 passes for Land, while 1, 1, 0, 0, 0
  // fails because the villa remains.
  stSTRUCT_CELL others = cell;
  SetStructEmpty(others, kind);
  return flagOf(cell, kind) != 0 && IsEmptyStruct(others);
}

bool IsEmptyStruct(const stSTRUCT_CELL& cell) { return std::count(cell.built.begin(), cell.built.end(), kBuilt) == 0; }

bool IsStructSame(const stSTRUCT_CELL& a, const stSTRUCT_CELL& b) { return a.built == b.built; }

bool CanBuildLandMark(const stSTRUCT_INFO& info) {
  // Compares all five bytes exactly, so a flag other than 0 or 1 also rules the landmark out.
  return IsStructSame(info.cell, stSTRUCT_CELL{{kBuilt, kBuilt, kBuilt, kBuilt, 0}});
}

// Flags are only added to out, never cleared, so pass an empty one to get just the options. A city
// with 1, 1, 0, 0, 0 gives 0, 0, 1, 1, 1. The landmark is marked here without the other buildings
// being required; CanBuildLandMark answers that separately.
bool GetCanBuildStruct(const stSTRUCT_INFO& info, SquareType type, stSTRUCT_INFO* out) {
  if (out == nullptr) return false;
  bool marked = false;
  for (const auto kind : kPropertyKinds) {
    // On a tourist square only land passes, so once it is taken nothing is marked and the result
    // is false.
    const bool allowed = kind == enPROPERTY_KIND::Land || !isTouristSquare(type);
    if (!allowed || flagOf(info.cell, kind) != 0) continue;
    SetStructBuild(*out, kind);
    marked = true;
  }
  return marked;
}

}  // namespace quenza
