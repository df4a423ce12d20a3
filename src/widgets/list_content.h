// Lays rows or cards out as the content of a list.
#pragma once

#include "widgets/clipping_scroll_layer.h"

namespace quenza {

// The scroll bar is white unless it is given this colour.
inline constexpr VxColorB kThumbOnPaper{0, 0, 0, 100};

struct ListGrid {
  ScrollType type = ScrollType::Vertical;
  Size cell{};
  float spacing = 0;
  int lanes = 1;  // The columns of a vertical list, or the rows of a horizontal one.
};

// A node of the right size that holds the items in order from the top left. Each item gets the cell's size, and its
// origin is the cell's lower-left corner. Items keep their tags; null ones are left out.
Node* createListContent(const std::vector<Node*>& items, const ListGrid& grid);

}  // namespace quenza
