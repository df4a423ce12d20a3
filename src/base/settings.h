// What the app hands to the library before it starts: service addresses and keys, which are not built in.
#pragma once

#include <cstdint>
#include <string>

namespace quenza {

struct Settings {
  // Hosts are reached by verified HTTPS unless they begin with "http://".
  std::string cdnHost;
  std::string platformHost;
  std::string platformTestHost;
  std::string siteHost = "pelixquenza.example";
  std::string supportHost = "support.pelixquenza.example";
  std::string supportGameCode = "pelixquenza";

  // The game's registration with the messenger (jv) and with the chat app (tk).
  std::string m_jvAppid;
  std::string m_jvAppKey;
  std::string m_tkAppid;
  std::string m_tkAppKey;

  // What shared invitations show and lead to.
  std::string shareTitle = "Pelix Quenza";
  std::string shareLandingPage = "https://pelixquenza.example/play";
  std::string shareImage = "https://pelixquenza.example/share.png";
  std::string sharePhotoTag = "quenza";

  uint16_t gatewayPort = 80;
};

Settings& settings();

// The host with its scheme and without a trailing slash, ready to have a path appended.
std::string serviceUrl(std::string host);

}  // namespace quenza
