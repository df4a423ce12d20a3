// How a square draws one kind of structure.
#pragma once

#include "board/object_block.h"

namespace quenza {

struct CObjectBlock::Structure {
  enPROPERTY_KIND kind;
  std::string_view effect;
  StructSlot slot;
  unsigned part;
  // How far apart the colours' variants lie in the sprite file. A landmark's variant is its square's instead.
  int colourStride;
  int removalColourStride;
};

}  // namespace quenza
