// Makes better cards out of others: enchanting, the class enchant and composing. A refused request costs nothing.
#pragma once

#include <optional>
#include <span>

#include "protocol/owned_item.h"
#include "protocol/requests/account_requests.h"
#include "protocol/requests/item_requests.h"
#include "server/service.h"

namespace quenza {
class QuenzaItemManager;
struct CSC_QUENZA_ITEM_CARD_ENCHANT;
}  // namespace quenza

namespace quenza::server {

class CardCraftService : public Service {
 public:
  explicit CardCraftService(World& world);

 private:
  using Cards = std::vector<stQUENZA_ITEM>;

  void onEnchant(Account& account, const CCS_QUENZA_ITEM_CARD_ENCHANT& request);
  bool mayFeed(const stQUENZA_ITEM& material, const stQUENZA_ITEM& target);
  void rewardTopLevel(Account& account, CSC_QUENZA_ITEM_CARD_ENCHANT& reply);

  void onMix(Account& account, const CCS_QUENZA_ITEM_CARD_MIX& request);
  // Each takes the price and grants the new card, or sends the refusal and gives null.
  const stQUENZA_ITEM* raiseClass(Account& account, const Cards& cards);
  const stQUENZA_ITEM* compose(Account& account, const Cards& cards, bool lucky);
  int drawCharacter(int grade);

  // Each guide gives the card that it has shown being made, once.
  void onEnchantGuideFinished(Account& account, const CCS_SCRIPT_SUCCESS_TUTORIAL_CARD_ENCHANT&);
  void onComposeGuideFinished(Account& account, const CCS_SCRIPT_SUCCESS_TUTORIAL_CARD_COMPOSE&);

  // Nothing unless they are all different character cards that the player owns and has not equipped.
  std::optional<Cards> spareCards(Account& account, std::span<const std::int64_t> uids);
  const QuenzaItemManager& catalogue();
  // 0 for what is no character card.
  int rowOf(const stQUENZA_ITEM& item);
  int levelOf(const stQUENZA_ITEM& card);
  bool isTrainingCard(const stQUENZA_ITEM& card);
};

}  // namespace quenza::server
