// The platform manager's questions to the web service, and the translation of its replies for the SnsBridge.
#include "base/log.h"
#include "base/settings.h"
#include "base/thread.h"
#include "platform/frame_queue.h"
#include "platform/hx_platform.h"
#include "platform/signed_request.h"
#include "platform/sns_bridge.h"
#include "platform/zantorq_manager.h"
#include "state/global.h"

namespace quenza {
namespace {

bool onMessenger() { return cZantorqManager::m_platform == eSNSTYPE::Messenger; }

const std::string& myOpenId() { return global().getloginUUID(); }

LoginRet storedLogin() {
  LoginRet record;
  HxPlatform::GetInstance()->HxGetLoginRecord(record);
  return record;
}

// A question that can be put from any thread.
struct Question {
  std::optional<std::string> ask() const { return postSigned(app, path, openId, body); }

  PlatformApp app;
  std::string path;
  JsonWriter body;
  std::string openId = myOpenId();
};

Question toMessenger(std::string path) {
  JsonWriter body;
  body.add("appid", messengerAppNumber())
      .add("accessToken", cZantorqManager::m_jvAccessToken)
      .add("openid", myOpenId());
  return {PlatformApp::Messenger, std::move(path), body};
}

template <class OpenIds>
Question toChatApp(std::string path, std::string_view member, const OpenIds& openIds) {
  return {PlatformApp::ChatApp, std::move(path),
          JsonWriter().add("accessToken", cZantorqManager::m_tkAccessToken).add(member, openIds)};
}

Question forFriends() {
  return onMessenger() ? toMessenger("/relation/jvfriends/")
                       : toChatApp("/relation/tkfriends_profile/", "openid", myOpenId());
}

JsonWriter person(std::string_view id, const Json& source, const Json& picture) {
  return JsonWriter()
      .add("user_id", id)
      .add("nickname", source["nickName"].text())
      .add("profile_image_url", picture.text());
}

void publishProfile(JsonWriter profile) {
  snsBridge().ParseMyInfo(profile.add("friend_nickname", "").add("message_blocked", "false").text());
}

Json pictureOfFriend(const Json& entry) {
  if (!onMessenger()) return entry["picture"];
  for (const char* size : {"jvpicture100", "jvpicture50", "jvpicture30"}) {
    if (entry[size].isText()) return entry[size];
  }
  return {};
}

}  // namespace

bool cZantorqManager::TkCheckAccessToken() {
  const LoginRet login = storedLogin();
  const auto reply = postSigned(
      PlatformApp::ChatApp, "/auth/check_token/", login.open_id,
      JsonWriter().add("accessToken", login.tokenOf(TokenType::ChatAccess).value).add("openid", login.open_id));
  const std::optional<int64_t> result = resultOf(Json::parse(reply.value_or("")));
  logInfo("check token {}", result ? std::to_string(*result) : "unanswered");
  return result == 0;
}

bool cZantorqManager::TkRefreshToken() {
  const LoginRet login = storedLogin();
  JsonWriter body;
  body.add("appid", settings().m_tkAppid).add("refreshToken", login.tokenOf(TokenType::ChatRefresh).value);
  const auto reply = postSigned(PlatformApp::ChatApp, "/auth/refresh_token/", login.open_id, body);
  return reply && SetTkParseRefresh(*reply);
}

bool cZantorqManager::SetTkParseRefresh(std::string_view reply) {
  const Json tokens = Json::parse(reply);
  if (resultOf(tokens) != 0) return false;
  m_tkRefreshToken = tokens["refreshToken"].text();
  m_tkRefreshTokenExpire = tokens["expiresIn"].intOrZero();
  m_tkAccessToken = tokens["accessToken"].text();
  logInfo("The chat app's token was refreshed");
  return true;
}

bool cZantorqManager::VerifyLogin() {
  if (m_platform == eSNSTYPE::ChatApp) return true;
  JsonWriter body;
  body.add("appid", messengerAppNumber()).add("openid", myOpenId());
  body.add("openkey", m_jvAccessToken).add("userip", "127.0.0.1");
  return reportsSuccess(postSigned(PlatformApp::Messenger, "/auth/verify_login/", myOpenId(), body));
}

bool cZantorqManager::QueryProfile() {
  if (onMessenger()) return SetJvParseProfile(toMessenger("/relation/jvprofile/").ask().value_or(""));
  return SetTkParseProfile(toChatApp("/relation/tkprofile/", "openids", std::vector{myOpenId()}).ask().value_or(""));
}

bool cZantorqManager::acceptsProfile(const Json& reply) {
  const std::optional<int64_t> result = resultOf(reply);
  if (result && result != 0) abandonLogin();
  return result == 0;
}

bool cZantorqManager::SetJvParseProfile(std::string_view reply) {
  const Json profile = Json::parse(reply);
  if (!acceptsProfile(profile)) return false;
  publishProfile(person(myOpenId(), profile, profile["picture100"])
                     .add("vip", profile["ochre_vip"].intOrZero())
                     .add("vip_level", profile["ochre_vip_level"].intOrZero()));
  return true;
}

bool cZantorqManager::SetTkParseProfile(std::string_view reply) {
  const Json answer = Json::parse(reply);
  const std::vector<Json> profiles = answer["lists"].items();
  if (!acceptsProfile(answer) || profiles.empty()) return false;
  publishProfile(person(myOpenId(), profiles.front(), profiles.front()["picture"]));
  return true;
}

bool cZantorqManager::QueryFriends() {
  const auto reply = forFriends().ask();
  return reply && SetZantorqParseFriends(*reply);
}

void cZantorqManager::RefreshFriendList() {
  static VxThread worker;
  if (worker.isRunning()) return;
  worker.CreateThread([question = forFriends()] {
    const auto reply = question.ask();
    if (!reply) return;
    FrameQueue::shared().post([reply, openId = question.openId] {
      if (openId == myOpenId()) SetZantorqParseFriends(*reply);
    });
  });
}

bool cZantorqManager::SetZantorqParseFriends(std::string_view reply) {
  const Json list = Json::parse(reply)["lists"];
  if (!list) return false;
  std::vector<JsonWriter> friends;
  for (const Json& entry : list.items()) {
    friends.push_back(person(entry["openid"].text(), entry, pictureOfFriend(entry)).add("message_blocked", "false"));
    if (friends.size() == SnsBridge::kMaxFriends) break;
  }
  snsBridge().ParseFriendInfo(
      JsonWriter().add("status", 0).add("friends_count", std::ssize(friends)).add("app_friends_info", friends).text());
  return true;
}

}  // namespace quenza
