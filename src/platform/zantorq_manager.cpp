// The platform login: from the SDK's result to the tokens.
#include "platform/zantorq_manager.h"

#include <utility>

#include "engine/jni_helper.h"
#include "platform/hx_platform_callback.h"
#include "platform/login_view.h"
#include "platform/sns_bridge.h"
#include "shell/scene_manager.h"
#include "state/global.h"

namespace quenza {
namespace {

HxPlatform& connectedSdk() {
  HxPlatformCallback::setJavaVM(jni::getJavaVM());
  return *HxPlatform::GetInstance();
}

eSNSTYPE toLoginPlatform(_ePlatform platform) {
  if (platform == _ePlatform::None) return eSNSTYPE::None;
  return platform == _ePlatform::ChatApp ? eSNSTYPE::ChatApp : eSNSTYPE::Messenger;
}

// Some results tell what happened only in words.
LoginFlag meaningOf(const LoginRet& result) {
  const auto says = [&](std::string_view words) { return result.desc.find(words) != std::string::npos; };
  if (result.flag != LoginFlag::SeeDescription) return result.flag;
  if (says("success")) return LoginFlag::Success;
  return says("brisel access token expired") ? LoginFlag::ChatSessionLost : result.flag;
}

void keep(const TokenRet& token, std::string& value, int& expiry) {
  value = token.value;
  expiry = static_cast<int>(token.expiration);
}

}  // namespace

void cZantorqManager::CheckLogin() {
  LoginRet record;
  const eSNSTYPE stored = toLoginPlatform(connectedSdk().HxGetLoginRecord(record));
  const eSNSTYPE chosen = std::exchange(m_GuestLogin, eSNSTYPE::None);
  m_platform = chosen == eSNSTYPE::None ? stored : chosen;
  snsBridge().CheckFacebookLogin(m_platform != eSNSTYPE::None);
}

void cZantorqManager::Login() {
  LoginRet record;
  connectedSdk().HxGetLoginRecord(record) == _ePlatform::None ? DoLogin() : SuccessLogin(record);
}

void cZantorqManager::DoLogin() {
  connectedSdk().HxLogin(m_platform == eSNSTYPE::ChatApp ? _ePlatform::ChatApp : _ePlatform::Messenger);
}

void cZantorqManager::SuccessLogin(const LoginRet& result) {
  switch (meaningOf(result)) {
    case LoginFlag::Success:
    case LoginFlag::ChatTokenRefreshed: return acceptLogin(result);
    case LoginFlag::MessengerCancelled:
    case LoginFlag::MessengerFailed:
    case LoginFlag::ChatCancelled:
    case LoginFlag::ChatFailed:
      Logout();
      if (LoginView* view = loginView()) view->UpdateLobby();
      return;
    case LoginFlag::MessengerSessionLost:
    case LoginFlag::ChatSessionLost: return abandonLogin();
    case LoginFlag::ChatTokenExpired:
    case LoginFlag::ChatTokenStale: return HxPlatform::GetInstance()->HxRefreshTkToken();
    default: return;
  }
}

void cZantorqManager::acceptLogin(const LoginRet& result) {
  m_pf = result.pf;
  m_pfKey = result.pf_key;
  keep(result.tokenOf(TokenType::MessengerAccess), m_jvAccessToken, m_jvAccessTokenExpire);
  keep(result.tokenOf(TokenType::MessengerPay), m_jvPayToken, m_jvPayTokenExpire);
  keep(result.tokenOf(TokenType::ChatAccess), m_tkAccessToken, m_tkAccessTokenExpire);
  keep(result.tokenOf(TokenType::ChatRefresh), m_tkRefreshToken, m_tkRefreshTokenExpire);
  global().setloginUUID(result.open_id);
  sceneManager().setAcceptMirtoLoginInfo(true);
  if (!TkTokenCheck() || !VerifyLogin() || !QueryProfile()) abandonLogin();
}

bool cZantorqManager::TkTokenCheck() {
  if (m_platform != eSNSTYPE::ChatApp || TkCheckAccessToken() || TkRefreshToken()) return true;
  abandonLogin();
  return false;
}

void cZantorqManager::Logout() {
  HxPlatform::GetInstance()->HxLogout();
  m_platform = m_GuestLogin = eSNSTYPE::None;
  snsBridge().CheckFacebookLogin(false);
}

// A failed step and its caller may both give up; the intro starts only once.
void cZantorqManager::abandonLogin() {
  Logout();
  if (currentSceneId() != SCENE::Intro) changeScene(SCENE::Intro);
}

const std::string& cZantorqManager::accessToken() {
  return m_platform == eSNSTYPE::Messenger ? m_jvAccessToken : m_tkAccessToken;
}

}  // namespace quenza
