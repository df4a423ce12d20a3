/*
 * Puts the platform manager behind the shell's hooks and the network's session interface. The
 * manager's state is static, so the session and the hooks store nothing themselves and read the
 * current values at each call.
 */
#include "app/wiring.h"
#include "net/net.h"
#include "platform/frame_queue.h"
#include "platform/java_gateway.h"
#include "platform/zantorq_manager.h"
#include "platform/zq_web_view.h"
#include "shell/shell_hooks.h"
#include "state/state_hooks.h"

namespace quenza {
namespace {

using Manager = cZantorqManager;

class ZantorqSession : public PlatformSession {
  eSNSTYPE platform() const override { return Manager::m_platform; }
  bool checkTokens() override { return Manager::TkTokenCheck(); }
  std::string pfKey() const override { return Manager::m_pfKey; }

  // Every platform but ChatApp gets the second pair, whose second token is a pay token and not a
  // refresh token.
  PlatformTokens tokens(eSNSTYPE platform) const override {
    if (platform == eSNSTYPE::ChatApp) return {Manager::m_tkAccessToken, Manager::m_tkRefreshToken};
    return {Manager::m_jvAccessToken, Manager::m_jvPayToken};
  }
};

Node* makeWebView(Node* space, Rect area, int viewId, std::string_view url) {
  ZqWebView* view = ZqWebView::node();
  view->setBoundRect(space, area, viewId);
  view->ShowWebView(url);
  return view;
}

}  // namespace

void wirePlatform() {
  // Assigns the whole table at once, so a hook left out of the list falls back to its default. In
  // setShareTag, every tag but Boast counts as an invitation.
  shellHooks().platform = {
      .current = [] { return Manager::m_platform; },
      .checkLogin = Manager::CheckLogin,
      .logout = Manager::Logout,
      .unregister = Manager::Unregister,
      .useTestService =
          [](bool test) { Manager::m_ServerKind = test ? Manager::ServerKind::Test : Manager::ServerKind::Live; },
      .setShareTag =
          [](ShareTag tag) { Manager::m_gameTag = tag == ShareTag::Boast ? GameTag::FriendExceed : GameTag::Invite; },
      .sendMessage = Manager::SendIDStringMessage,
      .openBrowser = cUrlLink::UrlLink,
      .openFullScreenPage = [](std::string_view url) { JShowWebViewEX(url); },
      .makeWebView = makeWebView,
  };
  stateHooks().resetLimitedUser = [] { Manager::m_bLimitUser = false; };

  // Static because cNet is given only its address, which must stay valid after this function
  // returns.
  static ZantorqSession session;
  cNet::sharedClass()->setPlatformSession(&session);
  FrameQueue::shared().start();
}

}  // namespace quenza
