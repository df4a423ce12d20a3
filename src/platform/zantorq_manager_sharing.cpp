// The platform manager's invitations and messages, and the following of an invitation that woke the game.
#include <array>

#include "base/files.h"
#include "base/log.h"
#include "base/settings.h"
#include "net/net.h"
#include "platform/hx_platform.h"
#include "platform/signed_request.h"
#include "platform/zantorq_manager.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/string_table.h"

namespace quenza {
namespace {

constexpr auto kMessageTitleText = "sc3011";
constexpr auto kIconFile = "icon.png";
constexpr int64_t kInvitationLifeSeconds = 1000;

// Where in the platform's app a share appears.
constexpr int kChatConversationScene = 0;
constexpr int kTimelineScene = 1;
constexpr int kMessengerConversationScene = 2;

constexpr int kMessengerMessageDestination = 1001;

// cGlobal forgets its invitation at each trip through the intro, which the login may well take.
LaunchParameter lastWakeup;

std::string_view gameTagName() {
  constexpr std::array kNames{"MSG_INVITE", "MSG_FRIEND_EXCEED", "MSG_HEART_SEND", "MSG_SHARE_FRIEND_PVP"};
  return kNames.at(static_cast<size_t>(cZantorqManager::m_gameTag));
}

std::string withoutParagraphs(std::string text) {
  constexpr std::string_view kParagraphEnd = ".\n\n";
  for (size_t at = 0; (at = text.find(kParagraphEnd, at)) != std::string::npos;) {
    text.replace(at, kParagraphEnd.size(), "  ");
  }
  return text;
}

JsonWriter messengerMessage(std::string_view friendOpenId, std::string_view text) {
  return JsonWriter()
      .add("act", 0)
      .add("oauth_consumer_key", settings().m_jvAppid)
      .add("dst", kMessengerMessageDestination)
      .add("flag", 1)
      .add("image_url", settings().shareImage)
      .add("openid", global().getloginUUID())
      .add("access_token", cZantorqManager::m_jvAccessToken)
      .add("appid", messengerAppNumber())
      .add("src", 0)
      .add("summary", text)
      .add("target_url", settings().shareLandingPage)
      .add("title", tr(kMessageTitleText))
      .add("fopenids", std::vector{JsonWriter().add("openid", friendOpenId).add("type", 0)})
      .add("previewText", text)
      .add("game_tag", gameTagName());
}

JsonWriter chatAppMessage(std::string_view friendOpenId, std::string_view text, std::string_view extInfo) {
  return JsonWriter()
      .add("openid", global().getloginUUID())
      .add("fopenid", friendOpenId)
      .add("access_token", cZantorqManager::m_tkAccessToken)
      .add("extinfo", extInfo)
      .add("title", tr(kMessageTitleText))
      .add("description", text)
      .add("media_tag_name", gameTagName())
      .add("thumb_media_id", "");
}

}  // namespace

void cZantorqManager::HxSendMessage(std::string_view, std::string_view text) {
  const Settings& share = settings();
  const std::string description(text);
  if (m_platform == eSNSTYPE::ChatApp) {
    HxPlatform::GetInstance()->HxSendToTamrik(kChatConversationScene, share.shareTitle, description,
                                              share.shareLandingPage, description,
                                              VxFileUtils::GetFileData(kIconFile).value_or(""));
  } else {
    HxPlatform::GetInstance()->HxSendToJv(kMessengerConversationScene, share.shareTitle, description,
                                          share.shareLandingPage, share.shareImage);
  }
}

void cZantorqManager::SendIDStringMessage(std::string_view friendOpenId, std::string_view text,
                                          std::string_view extInfo) {
  Share(friendOpenId, text, extInfo);
}

bool cZantorqManager::Share(std::string_view friendOpenId, std::string_view text, std::string_view extInfo) {
  logInfo("공유 메세지!!!! {}", text);
  const std::string line = withoutParagraphs(std::string(text));
  const PlatformApp app = m_platform == eSNSTYPE::ChatApp ? PlatformApp::ChatApp : PlatformApp::Messenger;
  const std::string& me = global().getloginUUID();
  return reportsSuccess(m_platform == eSNSTYPE::Messenger
                            ? postSigned(app, "/share/jv/", me, messengerMessage(friendOpenId, line))
                            : postSigned(app, "/share/tk/", me, chatAppMessage(friendOpenId, line, extInfo)));
}

void cZantorqManager::PostStory(std::string_view, const std::string& path) {
  if (!TkTokenCheck()) return;
  if (m_platform == eSNSTYPE::Messenger) HxPlatform::GetInstance()->HxSendToJvWithPhoto(kTimelineScene, path);
  if (m_platform != eSNSTYPE::ChatApp) return;
  const std::string picture = VxFileUtils::GetFileData(path).value_or("");
  if (picture.empty()) return;
  HxPlatform::GetInstance()->HxSendToTamrikWithPhoto(kTimelineScene, settings().sharePhotoTag, picture);
}

void cZantorqManager::ReceiveRunParamInfo(const LaunchParameter& invitation) {
  if (invitation.inviteTime == 0) return;
  global().setIsRunParamInvite(true);
  lastWakeup = invitation;
  invitation.storeAsInvitation();
  if (currentSceneId() == SCENE::Lobby && global().getServerConnect()) GetRunParam();
}

void cZantorqManager::GetRunParam() {
  if (!global().getIsRunParamInvite()) return;
  global().setIsRunParamInvite(false);
  if (lastWakeup.isOlderThan(kInvitationLifeSeconds)) return;
  lastWakeup.storeAsInvitation();
  cNet::sharedClass()->InviteFriendReq();
}

}  // namespace quenza
