/*
 * Shows one introduction page and adds the following one to the lobby when it is destroyed. The
 * page number is kept in Type, where OnDestroy() finds it. The chain ends after the last page for
 * this kind of login, or when there is no lobby scene to hold another.
 */
#include "lobby/popups/lobby_explanation.h"

#include "engine/actions.h"
#include "lobby/lobby_scene.h"
#include "state/account_facts.h"
#include "widgets/plain_popup.h"
#include "widgets/touch_priority.h"

namespace quenza {
namespace {

struct Page {
  std::string_view layout;
  float buttonDelay;
};

constexpr Page kPages[] = {{"Step_03", 0.5f}, {"Step_02", 0.7f}, {"Step_04", 1.1f}, {"Step_01", 0.7f}};
constexpr int kPageCount = std::size(kPages);
constexpr int kGuestPageCount = 2;  // the others are about friends

}  // namespace

void cLobbyExplanation::InitLobbyExplanation(int page) {
  setType(page);
  // Returns before the destroy handler is set, so an invalid page opens no successor.
  if (page < 0 || page >= kPageCount) return;
  if (!initWithMultiSceneOfFile("spr/lobby_info.vxspr", kPages[page].layout, false, ePopupOpenActionType::Fade)) return;
  adjustUINodeToPivot();
  m_bCloseOnInsideTouch = m_bCloseOnOutsideTouch = true;
  m_eCloseActionType = ePopupCloseActionType::Fade;
  changeTouchPriority(touch_priority::kAboveMenus);
  setOnDestroyTarget(this, &cLobbyExplanation::OnDestroy);

  if (Node* ok = getControl("<btn>ok")) {
    // The button appears after the page's own delay, 1.1 seconds on page 2.
    ok->setIsVisible(false);
    ok->runAction(act::sequence(act::delay(kPages[page].buttonDelay), act::show()));
  }
}

void cLobbyExplanation::OnDestroy() {
  const int next = getType() + 1;
  // For a guest the chain ends after page 1, because next is then 2, the guest page count.
  if (next >= (isPlatformLogin() ? kPageCount : kGuestPageCount) || !lobbyScene()) return;
  lobbyScene()->getRoot()->addChild(makeFilled(&cLobbyExplanation::InitLobbyExplanation, next), LobbyDepth::QueuedPopup,
                                    LobbyTag::Explanation);
}

}  // namespace quenza
