/*
 * Shared building steps for simple popups: wiring the closing button, putting content into a
 * scrolling list, stacking parts of different heights and sizing a layout to its bounds.
 */
#include "widgets/plain_popup.h"

#include "state/sound_manager.h"
#include "widgets/clipping_scroll_layer.h"
#include "widgets/list_content.h"

namespace quenza {

bool AcknowledgedPopup::build(std::string_view file, std::string_view layout, std::string_view closingButton) {
  if (!initWithMultiSceneOfFile(file, layout)) return false;
  m_bClaimOutsideTouch = true;
  // The name is copied into the handler, which outlives the string view of this call. Any command
  // makes the click sound, but only this button closes.
  setCommandTarget([this, button = std::string(closingButton)](Node*, const std::string& command) {
    playEffect(SE::Click);
    if (command == button) close();
  });
  return true;
}

cClippingScrollLayer* showScrolling(CCVxUILayer& layout, std::string_view layer, Node* content) {
  if (!layout.getControl(layer)) return nullptr;
  const Rect view{{}, layout.getControlSize(layer)};
  auto* list = cClippingScrollLayer::CreateClippingScrollLayer(0, ScrollType::Vertical, view, content);
  list->getScrollBar()->setThumbColor(kThumbOnPaper);
  layout.setControlChild(layer, list);
  return list;
}

Node* stackVertically(const std::vector<Node*>& parts, float spacing) {
  Node* content = Layer::node();
  Size size{};
  // Goes from the last part to the first because y grows upward. Parts of 30 and 50 with a spacing
  // of 10 put the second at 0 and the first at 60, for a height of 100 that includes a spacing
  // above the first.
  for (auto part = parts.rbegin(); part != parts.rend(); ++part) {
    if (!*part) continue;
    (*part)->setPosition({0, size.height});
    size = {std::max(size.width, (*part)->getContentSize().width),
            size.height + (*part)->getContentSize().height + spacing};
  }
  for (Node* part : parts) content->addChild(part);
  content->setContentSize(size);
  return content;
}

CCVxUILayer* sizedToLayout(CCVxUILayer* layout) {
  if (layout) layout->setContentSize(layout->getLayoutBounds().size);
  return layout;
}

}  // namespace quenza
