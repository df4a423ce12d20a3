/*
 * Stacks help sections into one scrolling page and handles the close and tab buttons. A subclass
 * calls initHelp first, because the later calls look up controls of the loaded layout, and then
 * markTab and showPage. A tab press comes back through onTabPressed, where the subclass chooses
 * the next page.
 */
#include "collection/help/help_popup.h"

#include <algorithm>

#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "widgets/clipping_scroll_layer.h"
#include "widgets/list_content.h"
#include "widgets/scroll_bar.h"

namespace quenza {
namespace {

constexpr auto kBody = "<layer>body";
constexpr auto kFirstTab = "<btn>chacard";
constexpr auto kSecondTab = "<btn>dice";
constexpr int kPageTag = 0;

}  // namespace

bool HelpPopup::initHelp(std::string_view layout) {
  if (!initWithMultiSceneOfFile(kLobbyPopupFile, layout)) return false;
  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &HelpPopup::OnCommand);
  return true;
}

void HelpPopup::showPage(std::vector<CCVxUILayerEx*> sections) {
  std::erase(sections, nullptr);
  // Positions grow upwards from the bottom, so the last section is placed first. Heights 100, 50
  // and 30 from the top down get the positions 80, 30 and 0, in a content 180 high.
  std::ranges::reverse(sections);
  Node* content = Node::node();
  Size total;
  for (CCVxUILayerEx* part : sections) {
    const Size size = part->getLayoutBounds().size;
    part->setContentSize(size);
    part->setPositionY(total.height);
    content->addChild(part);
    // The width is that of the widest section, the height the sum so far, which is also where the
    // next section starts.
    total = {std::max(total.width, size.width), total.height + size.height};
  }
  content->setContentSize(total);

  const Rect view{{}, getControlSize(kBody)};
  auto* page = cClippingScrollLayer::CreateClippingScrollLayer(kPageTag, ScrollType::Vertical, view, content);
  page->getScrollBar()->setThumbColor(kThumbOnPaper);
  setControlChild(kBody, page, kPageTag);
}

void HelpPopup::markTab(HelpTab shown) {
  for (const auto& [name, tab] : {std::pair{kFirstTab, HelpTab::First}, {kSecondTab, HelpTab::Second}}) {
    CCVxMenuItemSprite* item = button(name);
    // A layout without this tab button is skipped.
    if (!item) continue;
    // The open tab is disabled, so it cannot be pressed again, and its parent is raised above the
    // other tab's.
    item->setIsEnabled(tab != shown);
    getUIRoot()->reorderChild(item->getParent(), tab == shown ? 1 : 0);
  }
}

void HelpPopup::OnCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  if (command == "<btn>close") closePopup();
  if (command == kFirstTab) onTabPressed(HelpTab::First);
  if (command == kSecondTab) onTabPressed(HelpTab::Second);
}

}  // namespace quenza
