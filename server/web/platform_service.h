// The social platform's web service: it checks logins, and serves profiles, friend lists, pictures and messages.
//
// A person's open id is "desktop:" and their name. A token is "<kind>.<serial>.<open id>": the Java side issues the
// first ones, which is all the login there is.
#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "server/service.h"

namespace quenza {
class Json;
class JsonWriter;
}  // namespace quenza

namespace quenza::server {

struct WebRequest;

// These open nothing but the practice server.
struct AppCredentials {
  std::string_view id;
  std::string_view key;
};
inline constexpr AppCredentials kPracticeMessengerApp{"100200300", "00000000111111112222222233333333"};
inline constexpr AppCredentials kPracticeChatApp{"tk-quenza", "44444444555555556666666677777777"};

class PlatformService : public Service {
 public:
  struct Person {
    std::string openId;
    std::string name;
    std::string picture;
    Account* account = nullptr;  // null for a friend who does not play
  };

  struct SharedMessage {
    std::string from;
    std::string to;
    std::string text;
    std::string tag;
    std::string launchParameter;
  };

  explicit PlatformService(World& world);

  // The address of the portrait of that name.
  std::string servePicture(const std::string& name);

  // Gives a person who has yet to log in an account and a place among the friends, which a client reads only once.
  void expect(const std::string& name);

  // Everybody's friends. People who are expected or have logged in are friends of one another too.
  std::vector<Person> friends;
  std::vector<SharedMessage> messages;
  // Access and refresh tokens with a lower serial have expired.
  int oldestAccessToken = 0;
  int oldestRefreshToken = 0;

 private:
  struct Endpoint;
  using Answer = JsonWriter (PlatformService::*)(const std::string& openId, const Json& body);

  void addFriends();
  void serve(const Endpoint& endpoint);
  JsonWriter answer(const Endpoint& endpoint, const WebRequest& request);
  bool isValid(std::string_view token, std::string_view kind, std::string_view openId) const;
  const Person& visitor(const std::string& openId);
  JsonWriter friendList(const std::string& openId, std::string_view pictureMember) const;

  JsonWriter confirm(const std::string& openId, const Json& body);
  JsonWriter refreshToken(const std::string& openId, const Json& body);
  JsonWriter messengerProfile(const std::string& openId, const Json& body);
  JsonWriter chatProfile(const std::string& openId, const Json& body);
  JsonWriter messengerFriends(const std::string& openId, const Json& body);
  JsonWriter chatFriends(const std::string& openId, const Json& body);
  JsonWriter messengerShare(const std::string& openId, const Json& body);
  JsonWriter chatShare(const std::string& openId, const Json& body);

  std::map<std::string, Person> visitors_;  // by open id
};

}  // namespace quenza::server
