#include "room/matching/easy_mode_info_pop.h"

#include "state/sound_manager.h"
#include "widgets/list_content.h"

namespace quenza {
namespace {

constexpr auto kFile = "spr/lobby_pop.vxspr";
constexpr auto kListArea = "<layer>ipop_in";
constexpr VxColorB kScrollThumbColor{0, 0, 0, 100};

}  // namespace

bool cEasyModeInfoPop::init() {
  auto* page = CCVxUILayerEx::simpleUI(kFile, "easymode_ipop_in");
  if (!page || !initWithMultiSceneOfFile(kFile, "easymode_ipop")) return false;
  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &cEasyModeInfoPop::OnCommand);

  Node* content = createListContent({page}, {.cell = page->getLayoutBounds().size});
  auto* list = cClippingScrollLayer::CreateClippingScrollLayer(0, ScrollType::Vertical, {{}, getControlSize(kListArea)},
                                                               content);
  list->getScrollBar()->setThumbColor(kScrollThumbColor);
  setControlChild(kListArea, list);
  return true;
}

void cEasyModeInfoPop::OnCommand(Node*, const std::string& command) {
  playEffect(Sound::Click);
  if (command == "<btn>closeBtn") closePopup();
}

}  // namespace quenza
