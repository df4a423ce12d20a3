/*
 * Settles whether a held card saves its owner from a toll or an attack. A refusal changes nothing;
 * a played card is spent either way, and the opponent's lucky item may still take away its effect.
 */
#include "server/game/rules/defence.h"

#include "server/game/rules/computer_player.h"
#include "server/game/rules/effects.h"
#include "server/game/rules/questions.h"

namespace quenza::server {

Task<bool> offerDefence(Table& table, SScDefenceOffer offer, int opponent) {
  const int seat = offer.serverSeat;
  // Only a reply that names the offered card is accepted.
  const auto answer = co_await ask<CCS_KEEP_CHANCE_CARD_USE>(
      table, {seat, TurnState::Defence, offer},
      [&](const auto& reply) { return reply.card == static_cast<int>(offer.card); },
      [&] { return CCS_KEEP_CHANCE_CARD_USE{.use = computer::wantsToDefend(table, offer)}; });
  if (!answer.use) co_return false;

  const int piercing = table.tryLuckyItem(opponent, SkillEffect::PierceDefence);
  if (piercing > 0) {
    // useHeldCard has no place for a lucky skill, so a pierced card is removed and reported by
    // hand.
    table.player(seat).heldCard = ChanceCard::None;
    table.tell(SScChanceCardUsed{.serverSeat = seat,
                                 .card = offer.card,
                                 .square = offer.square,
                                 .otherServerSeat = opponent,
                                 .luckySkillId = piercing});
  } else {
    useHeldCard(table, seat, offer.square, offer.attack);
  }
  co_await table.pause(pacing::kCardUse);
  co_return piercing == 0;
}

}  // namespace quenza::server
