// What an account starts with.
#pragma once

namespace quenza {
class Random;
struct RuleBook;
}  // namespace quenza

namespace quenza::server {

class Account;

// Starting balances and no character yet.
void outfitNewcomer(Account& account, const RuleBook& rules);
// The chosen card and the starter dice, equipped.
void outfitFirstCharacter(Account& account, int cardItemId, int grade);
// Somebody who has finished the guides and has enough of everything to try every screen.
void outfitReadyPlayer(Account& account, const RuleBook& rules);
// An ordinary player with a random character and level.
void outfitBystander(Account& account, const RuleBook& rules, Random& random);

}  // namespace quenza::server
