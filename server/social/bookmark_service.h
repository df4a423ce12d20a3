// Bookmarks: the players whom somebody has marked as favourites, and how the two have fared against each other.
#pragma once

#include <map>
#include <optional>

#include "protocol/friend_info.h"
#include "protocol/requests/social_requests.h"
#include "server/service.h"

namespace quenza::server {

struct Bookmark {
  std::int64_t addedTime = 0;
  bool dismissed = false;  // the other player has struck it from their list
  int wins = 0;
  int losses = 0;
  std::int64_t score = 0;
};

// Those that an account has made itself (`Account::data`).
struct Bookmarks {
  std::map<std::int64_t, Bookmark> byUid;

  bool has(const Account& other) const { return byUid.contains(other.uid()); }
};

// By the viewer's own bookmark, or by one of the other's that the viewer has not dismissed.
bool isInBookmarkLists(Account& viewer, Account& other);

class BookmarkService : public Service {
 public:
  explicit BookmarkService(World& world);

  // Tells both players.
  void add(Account& account, Account& other);

  void onAccountCreated(Account& account) override;
  void onLogin(Account& account) override;

 private:
  void onAdd(Account& account, const CCS_ADD_BOOKMARKFRIEND& request);
  void onRemove(Account& account, const CCS_DEL_BOOKMARKFRIEND& request);
};

}  // namespace quenza::server
