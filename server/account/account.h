// One player as the practice server knows them. Changing an account tells the client nothing: follow it with the
// send function for what changed.
#pragma once

#include <any>
#include <map>
#include <optional>
#include <string_view>
#include <typeindex>

#include "protocol/message.h"
#include "protocol/result_code.h"
#include "protocol/user_info.h"

namespace quenza::server {

class Connection;
class World;

// Begins the log line about a request that a stricter server would refuse.
inline constexpr std::string_view kBadRequestPrefix = "Practice server: bad request";

class Account {
 public:
  explicit Account(World& world) : world_(world) {}
  Account(const Account&) = delete;
  Account& operator=(const Account&) = delete;

  std::int64_t uid() const { return user.uid; }
  bool online() const { return connection != nullptr; }
  bool hasCharacter() const { return user.character.cardUid > 0; }

  // Logs a request that carries another number than this account's.
  void checkUserNumber(MessageId request, int number) const;

  // What a service keeps for each account: its own type, default-constructed on first use.
  template <class T>
  T& data() {
    std::any& slot = data_[typeid(T)];
    return slot.has_value() ? std::any_cast<T&>(slot) : slot.emplace<T>();
  }

  // Belongings. A card's or a dice's top level comes from the tables.
  stQUENZA_ITEM& grantItem(int itemId, int grade = 0);
  OWNED_SKILL_INFO& grantLuckyItem(int skillId, int level = 0);
  stQUENZA_ITEM* findItem(std::int64_t itemUid);
  OWNED_SKILL_INFO* findLuckyItem(std::int64_t itemUid);
  // False, and nothing changes, unless the player owns this card or dice.
  bool equip(std::int64_t itemUid);
  // Brings `user.character` up to date after the equipped card, its skin or the dice changed.
  void refreshCharacter();

  // False, and nothing is taken, when the player has less.
  bool spendCoins(std::int64_t amount);
  bool spendMoney(std::int64_t amount);
  bool spendClovers(std::int64_t amount);

  // Messages to a player who is offline are lost.
  void send(const Message& message) const;
  void sendResult(ResultCode code) const;
  void sendUserInfo() const;
  // Money, clovers, coins and the win and loss counters.
  void sendBalances() const;
  // Tickets and the magic card. In the stake scene the client takes this for the answer to a ticket purchase.
  void sendInstantItems() const;
  // The client forgets the shop's event prices on receiving this.
  void sendItems() const;
  void sendLuckyItems() const;

  USERINFO user;
  std::map<std::int64_t, stQUENZA_ITEM> items;          // by uid
  std::map<std::int64_t, OWNED_SKILL_INFO> luckyItems;  // by uid
  int group = 0;
  int channel = 0;
  // The map kind while the player has a seat in a running game. The login then leads back into that game.
  std::optional<int> runningGameMap;
  bool isBystander = false;  // no person ever plays it
  Connection* connection = nullptr;

 private:
  World& world_;
  std::map<std::type_index, std::any> data_;
};

}  // namespace quenza::server
