/*
 * Plays complete games from seeded setups and checks that the messages they send are enough to
 * reconstruct them. An onlooker follows each game by its messages alone, and after every step its
 * picture is compared with the game's own state. Further tests show that a seed fixes the whole
 * course of a game and that refused requests leave no mark on it. No server or client takes part;
 * the tests advance the game's time themselves.
 */
#include <gmock/gmock.h>

#include "protocol/requests/game_requests.h"
#include "tests/server/game_onlooker.h"
#include "tests/support/computer_games.h"
#include "tests/support/log_capture.h"

namespace quenza::server {
namespace {

// A limit in game time, not real time; a game still going after this hour counts as stuck.
constexpr Millis kLongestGame = 60 * 60 * 1000;

// Nobody submits anything, so the result depends on the setup alone.
std::vector<Message> transcript(const GameSetup& setup) {
  Game game(bakedRules(), setup);
  game.advanceTo(kLongestGame);
  return game.takeMessages();
}

// A request of any kind whose fields are plausible often enough to be accepted now and then.
Message randomRequest(Random& random, const Player& player) {
  // Often the player's own square, otherwise a number from a range that starts below zero, so that
  // squares that cannot exist are tried too.
  const auto square = [&] { return random.percent(40) ? player.square : random.between(-2, 42); };
  const auto small = [&] { return random.between(-1, 4); };
  const auto flag = [&] { return random.percent(80); };
  CCS_CHANGE_STRUCT order{0, square(), flag()};
  for (auto& built : order.cell.built) built = random.percent(40);
  CCS_SELL_FOR_TOLL sale{0, flag()};
  // Selects a single kind of sale; the others keep their defaults.
  sale.sell[random.below(kSellFlagCount)] = true;
  // Braced lists evaluate their elements from left to right, unlike the arguments of a call in
  // parentheses. That keeps the draws below in a fixed order, so a seed gives the same requests
  // everywhere.
  switch (random.below(20)) {
    case 0: return CCS_DECIDED_PLAY_TURN{0, small()};
    case 1: return CCS_DONE_THROW_DICE{0, small() / 3.0f, static_cast<ThrowMode>(small())};
    case 2: return CCS_DONE_THROW_DICE_EFFECT{};
    case 3: return CCS_DONE_MOVE_PLAYER{};
    case 4: return order;
    case 5: return sale;
    case 6: return CCS_CHANGE_STRUCT_SHOW{0, square(), flag()};
    case 7: return CCS_SPACE_TRAVEL{0, square(), flag()};
    case 8: return CCS_TAKE_OVER{0, square(), flag()};
    case 9: return CCS_CREATE_OLYMPIC{0, square(), flag()};
    case 10: return CCS_BLACKHOLE_CHOOSE{0, square(), flag()};
    case 11: return CCS_ISLAND_CHARGE_PAY{0, static_cast<IslandChoice>(small())};
    case 12: return CCS_ADD_LOAN{0, flag()};
    case 13: return CCS_CHANCE_CARD_CHECK{0, flag(), flag()};
    case 14: return CCS_KEEP_CHANCE_CARD_USE{0, random.between(16, 20), flag()};
    case 15: return CCS_ATTACK{0, flag(), random.between(11, 21), square(), small(), square()};
    case 16: return CCS_BETTING_MACAU{0, static_cast<BetChoice>(small()), random.between(21, 25), flag()};
    case 17: return CCS_TAX_CHECKED{};
    case 18: return CCS_AUTOPLAY{0, AutoPlayMode::Off};
    // Sends an id with an empty body, so the server's reading of requests that are too short is
    // exercised as well.
    default: return Message(static_cast<MessageId>(random.between(3108, 3220)), {});
  }
}

TEST(WholeGames, EndAndReportEveryChangeUsingEveryMessageAndEnding) {
  std::set<MessageId> seen;
  std::set<EndKind> endings;
  for (int seed = 0; seed < 1000; ++seed) {
    Game game(bakedRules(), variedSetup(seed));
    GameOnlooker onlooker(game);
    while (!game.isOver()) {
      ASSERT_LT(game.due(), kLongestGame) << "seed " << seed;
      // Goes exactly to the next moment at which something is due, so a difference shows up at the
      // step that caused it and not only at the end.
      game.advanceTo(game.due());
      onlooker.follow(game.takeMessages());
      ASSERT_EQ(onlooker.difference(), "") << "seed " << seed << " at " << game.now();
    }
    // Moves the entries out of the onlooker's set, which is not used again.
    seen.merge(onlooker.seen);
    endings.insert(game.state().outcome->kind);
  }

  const std::set<MessageId> notFromComputers{MessageId::AutoPlayChanged, MessageId::CasinoGameStart,
                                             MessageId::CasinoGameResult};
  for (const auto& [first, last] : {std::pair{4508, 4515}, {4600, 4600}, {4602, 4627}, {4700, 4720}, {4722, 4723}}) {
    for (int id = first; id <= last; ++id) {
      // Exactly one must hold: the id was seen, or it is listed as one that computers never cause.
      // An id that is listed and yet seen fails too.
      EXPECT_NE(seen.contains(MessageId(id)), notFromComputers.contains(MessageId(id))) << id;
    }
  }
  using enum EndKind;
  // A set is iterated in ascending order, so the endings have to be listed in the order of their
  // enum values, and each must have occurred at least once.
  EXPECT_THAT(endings, testing::ElementsAre(TripleMonopoly, LineMonopoly, TourismMonopoly, TeamLineMonopoly,
                                            TeamTourismMonopoly, LastSurvivor, LimitReached));
}

TEST(WholeGames, FollowFromTheSeed) {
  GameSetup setup = variedSetup(7);
  const auto first = transcript(setup);
  EXPECT_TRUE(first == transcript(setup));
  // Only the seed changes, so the setup's other choices cannot be what makes the games differ.
  ++setup.seed;
  EXPECT_FALSE(first == transcript(setup));
}

// The twin gets only the requests that were accepted, so any trace of a refused one sets the two games apart.
TEST(WholeGames, AreUntouchedByRefusedRequests) {
  const LogCapture quiet;  // every request that is cut short is logged
  for (int seed = 0; seed < 20; ++seed) {
    GameSetup setup = variedSetup(seed);
    // Seats of computers become seats of people, so that decisions are open to the random
    // requests.
    for (auto& player : setup.seats) {
      if (player) player->isComputer = false;
    }
    Game game(bakedRules(), setup);
    Game twin(bakedRules(), setup);
    GameOnlooker onlooker(game);
    Random random(seed);
    while (!game.isOver()) {
      // Mostly the seat whose turn it is, which gives requests a chance to be accepted; the rest
      // test players who speak out of turn.
      const int seat = random.percent(80) ? game.state().turnSeat : random.below(kMaxSeats);
      const Message request = randomRequest(random, game.state().players[seat]);
      // Both games stand at the same time here, and both advance by the same 100 ms afterwards. An
      // accepted request therefore reaches the twin at the very same moment.
      if (game.submit(seat, request)) twin.submit(seat, request);
      game.advanceTo(game.now() + 100);
      twin.advanceTo(twin.now() + 100);

      const auto messages = game.takeMessages();
      ASSERT_TRUE(messages == twin.takeMessages()) << "seed " << seed;
      onlooker.follow(messages);
      ASSERT_EQ(onlooker.difference(), "") << "seed " << seed << " at " << game.now();
    }
  }
}

}  // namespace

}  // namespace quenza::server
