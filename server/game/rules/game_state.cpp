/*
 * Answers the rules' questions by combining the board's figures with the players' teams, abilities
 * and cash. Nothing here changes the state or keeps a result, so each answer fits the moment of
 * the call. The lists of seats build on playing, and wealth builds on the squares that a seat owns
 * itself, without those of a partner.
 */
#include "server/game/rules/game_state.h"

#include <algorithm>

#include "server/game/rules/team_colour.h"

namespace quenza::server {

LuckyItem Player::luckyItem(SkillEffect effect) const {
  // Callers can calculate with a missing item as it is, since 0 percent changes no amount.
  const auto found = luckyItems.find(effect);
  return found == luckyItems.end() ? LuckyItem{} : found->second;
}

SeatState Player::seatState() const {
  return {.team = team,
          .ready = ReadyState::Ready,
          .teamColor = teamColorOf(team),
          .cash = cash,
          .accumulatedTotal = received,
          .autoPlay = autoPlay ? AutoPlayMode::On : AutoPlayMode::Off,
          .bankrupt = bankrupt(),
          .buffs = buffs,
          .heldCard = static_cast<uint8_t>(heldCard),
          .oddEvenUses = static_cast<uint8_t>(oddEvenUses),
          .diceBoosters = diceBooster ? 1 : 0};
}

bool GameState::allied(int seat, int other) const {
  // Two players without a team have equal team values but are still enemies. A seat is its own
  // ally, which keeps it out of enemiesOf.
  return seat == other || (players[seat].team != Team::None && players[seat].team == players[other].team);
}

Squares GameState::squaresOf(int seat) const {
  return board.where([&](int square) { return owns(seat, square); });
}

Squares GameState::squaresOfSide(int seat) const {
  return board.where([&](int square) { return sideOwns(seat, square); });
}

int64_t GameState::estate(int seat) const {
  int64_t total = 0;
  for (const int square : squaresOf(seat)) total += board.value(square);
  return total;
}

// The discounts are those of the square's owner, whoever asks, so the square must have one.
int64_t GameState::salePrice(int square) const {
  const Player& owner = players[board[square].owner];
  return board.salePrice(square, owner.ability(Ability::BuildDiscount), owner.ability(Ability::FeeDiscount));
}

int64_t GameState::buildPrice(int seat, int square, const stSTRUCT_CELL& kinds) const {
  return players[seat].discounted(board.buildPrice(square, kinds), Ability::BuildDiscount);
}

int64_t GameState::takeoverPrice(int seat, int square) const {
  return players[seat].discounted(board.takeoverPrice(square), Ability::TakeOverDiscount);
}

// One affordable kind is enough. Land that is on offer but too dear ends the search, even if a
// later kind would cost less.
bool GameState::canAffordToBuild(int seat, int square) const {
  for (const auto kind : board.buildableKinds(square, players[seat].laps)) {
    if (buildPrice(seat, square, cellOf(kind)) <= players[seat].cash) return true;
    if (kind == enPROPERTY_KIND::Land) return false;
  }
  return false;
}

Seats GameState::playing() const {
  // Works on a copy, which keeps the play order and leaves `order` whole.
  Seats seats = order;
  std::erase_if(seats, [&](int seat) { return !players[seat].isPlaying(); });
  return seats;
}

Seats GameState::enemiesOf(int seat) const {
  Seats seats = playing();
  std::erase_if(seats, [&](int other) { return allied(seat, other); });
  return seats;
}

int GameState::richest() const {
  return bestOf(playing(), [&](int seat) { return worth(seat); });
}

int GameState::poorest(const Seats& among) const {
  // The sign is turned because bestOf looks for the highest score: of 300 and 500, -300 wins.
  // `among` must not be empty.
  return bestOf(among, [&](int seat) { return -worth(seat); });
}

bool isAmong(int item, const std::vector<int>& items) {
  return std::find(items.begin(), items.end(), item) != items.end();
}

}  // namespace quenza::server
