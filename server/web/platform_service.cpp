/*
 * Plays the part of two login platforms, a messenger and a chat service, for the client's web
 * requests. The constructor registers the endpoints, and their requests pass through answer, which
 * checks the signature and the token before it calls the endpoint's own method. Visitors are
 * remembered when they are expected or ask for their profile, and then show up in the friend lists
 * of others. Shares are kept in messages.
 */
#include "server/web/platform_service.h"

#include <fmt/format.h>

#include <algorithm>

#include "base/clock.h"
#include "base/files.h"
#include "base/json.h"
#include "base/md5.h"
#include "base/text.h"
#include "server/web/web_service.h"
#include "server/world.h"

namespace quenza::server {
namespace {

// Clients list friends by open id, and this puts people above the made-up friends.
constexpr std::string_view kPersonPrefix = "desktop:";
constexpr std::string_view kMessengerAccess = "jv-access";
constexpr std::string_view kChatAccess = "tk-access";
constexpr std::string_view kChatRefresh = "tk-refresh";

// Signed timestamps are expected nine hours, or 32400 seconds, behind Clock::epochSeconds().
constexpr int64_t kClockLagSeconds = 9 * 60 * 60;
constexpr int64_t kSignatureLifeSeconds = 5 * 60;
constexpr int kTokenLifeSeconds = 2 * 60 * 60;

// Each has a picture in assets/sprites/platform/portraits.lua.
constexpr const char* kPlayingFriends[] = {"Mabel", "Otto",  "Priya", "Jonas", "Yuna",
                                           "Felix", "Amara", "Theo",  "Ines",  "Kofi"};
constexpr const char* kOtherFriends[] = {"Greta", "Milo", "Suki"};
constexpr const char* kVisitorPictures[] = {"visitor1", "visitor2", "visitor3", "visitor4"};

enum class Result { Ok = 0, BadSignature = -1, BadToken = -2 };

JsonWriter reply(Result result = Result::Ok) { return JsonWriter().add("ret", static_cast<int>(result)); }

std::string parameter(const WebRequest& request, const std::string& name) {
  const auto found = request.parameters.find(name);
  return found == request.parameters.end() ? "" : found->second;
}

// A timestamp that is missing or isn't a number counts as 0 and falls outside the window of five
// minutes either way. The signature is the MD5 of the app key followed by the timestamp exactly as
// sent, so the text is hashed, not the parsed number.
bool isSignedBy(const AppCredentials& app, const WebRequest& request) {
  const std::string timestamp = parameter(request, "timestamp");
  const int64_t now = Clock::epochSeconds() - kClockLagSeconds;
  const int64_t signedAt = parseInteger(timestamp).value_or(0);
  return signedAt >= now - kSignatureLifeSeconds && signedAt <= now + kSignatureLifeSeconds &&
         parameter(request, "appid") == app.id && parameter(request, "sig") == md5Hex(std::string(app.key) + timestamp);
}

}  // namespace

// One row of the routing: the web path, the member of the JSON body that holds the token, the kind
// of token it must be, and the method that answers. The kind also decides whose app key is
// checked.
struct PlatformService::Endpoint {
  const char* path;
  const char* tokenMember;
  std::string_view tokenKind;
  Answer answer;
};

PlatformService::PlatformService(World& world) : Service(world) {
  // The friends must be there early, because MailService takes the first one as the sender of a
  // present.
  addFriends();
  serve({"/auth/verify_login/", "openkey", kMessengerAccess, &PlatformService::confirm});
  serve({"/relation/jvprofile/", "accessToken", kMessengerAccess, &PlatformService::messengerProfile});
  serve({"/relation/jvfriends/", "accessToken", kMessengerAccess, &PlatformService::messengerFriends});
  serve({"/share/jv/", "access_token", kMessengerAccess, &PlatformService::messengerShare});
  serve({"/auth/check_token/", "accessToken", kChatAccess, &PlatformService::confirm});
  serve({"/auth/refresh_token/", "refreshToken", kChatRefresh, &PlatformService::refreshToken});
  serve({"/relation/tkprofile/", "accessToken", kChatAccess, &PlatformService::chatProfile});
  serve({"/relation/tkfriends_profile/", "accessToken", kChatAccess, &PlatformService::chatFriends});
  serve({"/share/tk/", "access_token", kChatAccess, &PlatformService::chatShare});
}

void PlatformService::addFriends() {
  const auto add = [this](const std::string& name) -> Person& {
    return friends.emplace_back(Person{"friend:" + name, name, servePicture(name)});
  };
  for (const char* name : kPlayingFriends) {
    Person& person = add(name);
    // Friends who play get an account in the world and share their picture with it. The others get
    // no account here and merely appear in the friend lists.
    person.account = &world().addBystander(person.openId, name);
    person.account->user.pictureUrl = person.picture;
  }
  for (const char* name : kOtherFriends) add(name);
}

std::string PlatformService::servePicture(const std::string& name) {
  const std::string file = fmt::format("portraits/{}.png", toLower(name));
  world().web().route("/" + file, [file](const WebRequest&) {
    // The file is read at each request, and a missing one gives an empty body.
    return WebResponse{.body = VxFileUtils::GetFileData(file).value_or(""), .contentType = "image/png"};
  });
  return world().web().url("/" + file);
}

void PlatformService::expect(const std::string& name) {
  const Person& person = visitor(std::string(kPersonPrefix) + name);
  Account& account = world().accountOf(person.openId);
  // An account without a character keeps its nickname as it is.
  if (account.hasCharacter()) account.user.nickname = name;
}

void PlatformService::serve(const Endpoint& endpoint) {
  // The endpoint is captured by value, since the constructor passes temporaries that are gone when
  // a request arrives.
  world().web().route(endpoint.path, [this, endpoint](const WebRequest& request) {
    return WebResponse{answer(endpoint, request).text()};
  });
}

JsonWriter PlatformService::answer(const Endpoint& endpoint, const WebRequest& request) {
  // Refresh tokens belong to the chat service too, so whatever isn't a messenger token is checked
  // against the chat app.
  const AppCredentials& app = endpoint.tokenKind == kMessengerAccess ? kPracticeMessengerApp : kPracticeChatApp;
  if (request.method != "POST" || !isSignedBy(app, request)) return reply(Result::BadSignature);
  const Json body = Json::parse(request.body);
  const std::string openId = parameter(request, "openid");
  // The open id comes from the request's parameters and the token from its body. The two must
  // agree, so a token can't be used with another open id.
  if (!isValid(body[endpoint.tokenMember].text(), endpoint.tokenKind, openId)) return reply(Result::BadToken);
  return (this->*endpoint.answer)(openId, body);
}

// A token reads kind.serial.openId, such as tk-access.3.desktop:Ann. The serial is read after the
// first dot, then the token is rebuilt and compared as a whole, so other spellings like 03 fail.
// Without a dot, npos + 1 wraps to 0 and the comparison fails as well. Raising the oldest serial
// ends the tokens below it. Made-up friends can't log in, as their ids start with "friend:".
bool PlatformService::isValid(std::string_view token, std::string_view kind, std::string_view openId) const {
  const int serial = leadingInt(token.substr(token.find('.') + 1));
  return openId.starts_with(kPersonPrefix) && token == fmt::format("{}.{}.{}", kind, serial, openId) &&
         serial >= (kind == kChatRefresh ? oldestRefreshToken : oldestAccessToken);
}

const PlatformService::Person& PlatformService::visitor(const std::string& openId) {
  if (!visitors_.contains(openId)) {
    // Pictures are given out in turn, so the fifth visitor gets visitor1 again. The size is read
    // before the new entry is added.
    const std::string picture = servePicture(kVisitorPictures[visitors_.size() % std::size(kVisitorPictures)]);
    // The open id must start with the person prefix, since its length is cut off to get the name:
    // desktop:Ann becomes Ann. Callers ensure this through expect or isValid.
    visitors_[openId] = {openId, openId.substr(kPersonPrefix.size()), picture};
  }
  return visitors_[openId];
}

// The two platforms name the picture member differently, so the caller passes it. The person
// asking is left out, and the other visitors follow the made-up friends.
JsonWriter PlatformService::friendList(const std::string& openId, std::string_view pictureMember) const {
  std::vector<JsonWriter> entries;
  const auto list = [&](const Person& person) {
    if (person.openId == openId) return;
    entries.push_back(
        JsonWriter().add("openid", person.openId).add("nickName", person.name).add(pictureMember, person.picture));
  };
  std::ranges::for_each(friends, list);
  for (const auto& [id, person] : visitors_) list(person);
  return reply().add("lists", entries);
}

// Nothing is left to check here, because answer has already refused a bad signature or token.
JsonWriter PlatformService::confirm(const std::string&, const Json&) { return reply(); }

JsonWriter PlatformService::refreshToken(const std::string& openId, const Json& body) {
  // The new access token carries the lowest serial that isValid still accepts, so it works until
  // oldestAccessToken is raised. The refresh token goes back unchanged.
  return reply()
      .add("accessToken", fmt::format("{}.{}.{}", kChatAccess, oldestAccessToken, openId))
      .add("refreshToken", body["refreshToken"].text())
      .add("expiresIn", kTokenLifeSeconds);
}

JsonWriter PlatformService::messengerProfile(const std::string& openId, const Json&) {
  const Person& me = visitor(openId);
  return reply().add("nickName", me.name).add("picture100", me.picture);
}

JsonWriter PlatformService::chatProfile(const std::string& openId, const Json&) {
  const Person& me = visitor(openId);
  // Here the profile is wrapped in a list of one, while the messenger's stands directly in the
  // reply.
  return reply().add("lists", std::vector{JsonWriter().add("nickName", me.name).add("picture", me.picture)});
}

JsonWriter PlatformService::messengerFriends(const std::string& openId, const Json&) {
  return friendList(openId, "jvpicture100");
}

JsonWriter PlatformService::chatFriends(const std::string& openId, const Json&) {
  return friendList(openId, "picture");
}

JsonWriter PlatformService::messengerShare(const std::string& openId, const Json& body) {
  // One share can name several receivers, and each gets a record of its own; with an empty list
  // nothing is recorded, but the reply is still Ok.
  for (const Json& receiver : body["fopenids"].items()) {
    messages.push_back({openId, receiver["openid"].text(), body["summary"].text(), body["game_tag"].text()});
  }
  return reply();
}

JsonWriter PlatformService::chatShare(const std::string& openId, const Json& body) {
  messages.push_back({openId, body["fopenid"].text(), body["description"].text(), body["media_tag_name"].text(),
                      body["extinfo"].text()});
  return reply();
}

}  // namespace quenza::server
