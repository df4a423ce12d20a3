/*
 * Places items in a grid from the top left: a vertical list fills each row before the next, a
 * horizontal one each column.
 */
#include "widgets/list_content.h"

#include <algorithm>

namespace quenza {

Node* createListContent(const std::vector<Node*>& items, const ListGrid& grid) {
  Node* content = CCVxNode::node();
  for (Node* item : items) content->addChild(item, 0);

  const bool vertical = grid.type == ScrollType::Vertical;
  const int lanes = std::max(grid.lanes, 1);
  // Rounds up, so 7 items in 3 lanes take 3 lines.
  const int lines = (content->getChildrenCount() + lanes - 1) / lanes;
  const Vec2 pitch{grid.cell.width + grid.spacing, grid.cell.height + grid.spacing};
  const Vec2 span = pitch.scaledBy(vertical ? Vec2{lanes, lines} : Vec2{lines, lanes});
  // The pitch counts one spacing too many on each axis. An empty list would go below zero without
  // the max.
  const Size size{std::max(span.x - grid.spacing, 0.0f), std::max(span.y - grid.spacing, 0.0f)};
  content->setContentSize(size);

  int index = 0;
  for (Node* item : content->getChildren()) {
    const Vec2 cell = vertical ? Vec2{index % lanes, index / lanes} : Vec2{index / lanes, index % lanes};
    item->setContentSize(grid.cell);
    // The y axis points up, so rows are counted down from the upper edge.
    item->setPosition(cell.x * pitch.x, size.height - grid.cell.height - cell.y * pitch.y);
    ++index;
  }
  return content;
}

}  // namespace quenza
