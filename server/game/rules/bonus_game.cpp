/*
 * Runs a double-or-nothing guessing game on high and low cards. playBonusGame takes the stake
 * before the first card, then alternates between turnCard and a new guess until the player loses,
 * stops or reaches the last round. One result record lives through all the rounds and carries the
 * growing gain, which is paid out once at the end.
 */
#include "server/game/rules/computer_player.h"
#include "server/game/rules/money.h"
#include "server/game/rules/questions.h"
#include "server/game/rules/side_games.h"

namespace quenza::server {
namespace {

bool isAffordableBet(Table& table, int seat, int betKey) {
  const auto bet = static_cast<OptionId>(betKey);
  // The range test comes first, so a key from the client that is not a bonus bet is never looked
  // up as an option.
  return bet >= OptionId::BonusBetLow && bet <= OptionId::BonusBetHigh && table.option(bet) <= table.player(seat).cash;
}

// The stake is chosen with the first guess, which cannot be skipped.
Task<CCS_BETTING_MACAU> askForGuess(Table& table, int seat, int round, std::optional<Message> prompt) {
  return ask<CCS_BETTING_MACAU>(
      table, {seat, TurnState::BonusGame, std::move(prompt), pacing::kBonusEntrance},
      [&table, seat, round](const auto& bet) {
        // Later rounds ignore the bet key, because the stake was fixed by the first answer and
        // stays in the result record.
        const bool guesses = bet.choice == BetChoice::Low || bet.choice == BetChoice::High;
        return round == 0 ? guesses && isAffordableBet(table, seat, bet.betKey)
                          : guesses || bet.choice == BetChoice::Stop;
      },
      [&table, seat, round] { return computer::chooseBet(table, seat, round); });
}

// With the game gone from the player's screen nothing is left to press, so auto play ends what it began.
Task<CCS_BETTING_MACAU> askForNextGuess(Table& table, int seat, int round) {
  if (table.player(seat).seesBonusGame) co_return co_await askForGuess(table, seat, round, std::nullopt);
  co_await table.pause(pacing::kComputerThought);
  co_return computer::chooseBet(table, seat, round);
}

void turnCard(Table& table, BetChoice guess, SScBettingMacauResult& result) {
  const auto isRight = [&](int card) { return isHighCard(card) == (guess == BetChoice::High); };
  const auto loaded = takeRigged(table.rigging.playingCards);
  int card = loaded.value_or(table.random.below(kPlayingCardCount));
  // Luck is rolled only after a wrong guess on a card that was not rigged. If it succeeds, the
  // loop below draws again until a card fits the guess.
  result.showsCardEffect = !loaded && !isRight(card) &&
                           table.chancePerMille(table.player(result.serverSeat).ability(Ability::BonusGameLuck));
  while (result.showsCardEffect && !isRight(card)) card = table.random.below(kPlayingCardCount);
  result.card = card;
  result.won = isRight(card);
  result.round += result.won;
  // The gain starts as the stake, so 100 grows to 200, 400 and 800 with successive wins, and one
  // wrong guess makes it 0.
  result.gain = result.won ? result.gain * 2 : 0;
}

SScBettingMacau opening(Table& table, int seat) {
  SScBettingMacau start{.serverSeat = seat};
  for (int i = 0; i < SScBettingMacau::kHistoryLength; ++i) start.history[i] = table.random.below(kPlayingCardCount);
  return start;
}

}  // namespace

Task<> playBonusGame(Table& table, int seat) {
  // This also guarantees that the low bet, which the computer falls back on, can be paid.
  if (table.player(seat).cash < table.option(OptionId::BonusBetLow)) {
    co_await table.notify(seat, NoticeReason::NoMoneyToBet);
    co_return;
  }
  table.player(seat).seesBonusGame = true;
  table.player(seat).missedBonusMessage = table.player(seat).autoPlay;
  CCS_BETTING_MACAU bet = co_await askForGuess(table, seat, 0, opening(table, seat));
  const int64_t stake = table.option(static_cast<OptionId>(bet.betKey));
  transfer(table, {.payer = seat, .amount = stake});

  SScBettingMacauResult result{.serverSeat = seat, .betKey = bet.betKey, .gain = stake};
  while (bet.choice != BetChoice::Stop) {
    turnCard(table, bet.choice, result);
    table.tell(result);
    table.player(seat).missedBonusMessage = table.player(seat).autoPlay;
    co_await table.pause(pacing::kBonusRound);
    if (!result.won || result.round == kBonusGameRounds) break;
    bet = co_await askForNextGuess(table, seat, result.round);
  }
  // Stopping is possible only after a win, so the gain is kept while the marks of the last card
  // are cleared from the closing message.
  if (bet.choice == BetChoice::Stop) {
    result.stopped = true;
    result.won = result.showsCardEffect = false;
    table.tell(result);
  }
  co_await table.pause(result.gain > 0 ? pacing::kBonusWin : pacing::kBonusLoss);
  transfer(table, {.payee = seat, .amount = result.gain});
}

}  // namespace quenza::server
