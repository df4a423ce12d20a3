/*
 * Whole games run through GameService, from a client's request to the results stored in the
 * accounts. Bot clients talk to a practice server on a stepped clock, so long games take no real
 * waiting. Hooks on the service alter a setup or rig a game as it starts, and must be set before
 * the request that starts it. After that, playOut() lets auto play finish, and the tests compare
 * the messages in the inbox with the account and the game state.
 */
#include <gmock/gmock.h>

#include <set>

#include "base/clock.h"
#include "protocol/game/turn_records.h"
#include "protocol/replies/account_replies.h"
#include "protocol/replies/room_replies.h"
#include "rules/rule_book.h"
#include "server/game/game_service.h"
#include "server/game/rules/game.h"
#include "server/world.h"
#include "tests/support/bot_client.h"

namespace quenza::server {
namespace {

using enum MessageId;

class Games : public testing::Test {
 protected:
  // The inbox is emptied so that replies to the login are not mistaken for those of a game.
  Games() {
    Clock::useStepped();
    account = ann.logIn("ann");
    ann.inbox.clear();
  }
  // The clock is shared by the whole program, so later tests would inherit the stepped one.
  ~Games() override { Clock::useRealTime(); }

  // Ann against Bob and two computer players.
  void startRoomGame(GameType type, RoomItemChoice items = {}) {
    rival = bob.logIn("bob");
    // Ann sits in seat 2 and Bob in seat 1, which the tests use as indexes. In a team game Ann
    // plays with the computer in seat 0, and Bob with the one in seat 3.
    games.start({.room{.masterUid = account->uid(), .stake = kBusinessStake, .gameType = type},
                 .seats{Entrant{&games.computerPlayer(0), true, Team::Red}, Entrant{rival, false, Team::Blue},
                        Entrant{account, false, Team::Red, items}, Entrant{&games.computerPlayer(1), true, Team::Blue}},
                 .onEnd = [this] { ++endings; }});
    ann.poll();
  }

  void playOut() {
    ann.send(CCS_AUTOPLAY{.mode = AutoPlayMode::On});
    // Moves the clock in steps of ten seconds, up to an hour of game time, so a game that hangs
    // fails its test instead of looping forever. The poll after the loop fetches what was sent at
    // the very end.
    for (int seconds = 0; games.isPlaying(*account) && seconds < 3600; seconds += 10) {
      Clock::advance(10'000);
      ann.poll();
    }
    ann.poll();
  }

  PracticeServer server;
  GameService& games = server.world().service<GameService>();
  // Declared after the server, so that the clients are destroyed before it.
  BotClient ann{server};
  BotClient bob{server};
  Account* account = nullptr;
  Account* rival = nullptr;
  int endings = 0;
};

TEST_F(Games, EachComputerPlayerHasACharacterOfItsOwnWithAbilities) {
  std::set<int> cards;
  for (int number = 0; number < games.computerPlayerCount(); ++number) {
    const USERINFO& user = games.computerPlayer(number).user;
    // insert() reports false when an earlier computer player already has the same card.
    EXPECT_TRUE(cards.insert(+user.character.cardItemId).second) << user.nickname.str();
    EXPECT_GT(+user.character.abilities[0], 0) << user.nickname.str();
  }
}

TEST_F(Games, AWinAgainstTheComputerPaysItsRewardAndTheRoomCanBeLeft) {
  const USERINFO before = account->user;
  games.onGameStart = [](Game& game) {
    // Seat 0 lacks one resort for the monopoly. The rigged 1 and 3 lead from the start to square
    // 4, where auto play buys it.
    for (const int resort : {9, 14, 18, 25}) game.giveSquare(0, resort);
    game.rigging() = {.dice{{1, 3}}, .firstSeat = 0};
  };
  ann.send(CCS_SINGLE_MATCH{.mapKind = 2, .difficulty = 3});
  EXPECT_EQ(ann.inboxIds().front(), RoomCreated);
  const auto start = ann.take<SScGameStart>().value();
  EXPECT_EQ(start.serverSeatOf(account->uid()), 0);
  EXPECT_EQ(+start.room.playersInGame, 2);
  EXPECT_EQ(+account->user.clovers, before.clovers - 1);

  playOut();
  const auto result = ann.take<SINGLEGAMEOVERRESULT>().value();
  EXPECT_TRUE(result.result == SingleResult::TourismMonopoly);
  const auto progress = ann.take<CSC_RESULT_PLAYER_EXP_RANKSCORE>().value();
  EXPECT_GT(+progress.experience, +before.experience);
  // The reward belongs to difficulty 3. Money from a level gained in this game comes on top, so it
  // has to be counted in as well.
  EXPECT_EQ(+account->user.money,
            before.money + server.world().rules().client.aiReward(3)->maxGold() + progress.levelUpMoney);
  EXPECT_FALSE(account->runningGameMap);
  // Auto play answered in time, so no question ran out.
  EXPECT_EQ(games.timeouts(), 0);

  ann.send(CCS_ASK_OUTROOM{});
  EXPECT_TRUE(ann.take(RoomLeft));
}

TEST_F(Games, TheComputerLeavesThePersonTheFirstPickOfACard) {
  ann.send(CCS_SINGLE_MATCH{.mapKind = 0, .difficulty = 1});
  // Even after eight seconds the computer has not picked. Once Ann has chosen, its own pick
  // follows within a second.
  ann.wait(8000);
  EXPECT_FALSE(ann.take<SScOrderCardPicked>());
  ann.send(CCS_DECIDED_PLAY_TURN{.card = 1});
  ann.wait(1000);
  EXPECT_EQ(+ann.take<SScOrderCardPicked>().value().serverSeat, 0);
  EXPECT_EQ(+ann.take<SScOrderCardPicked>().value().serverSeat, 1);
}

TEST_F(Games, TwoLevelsAtOnceReportTheItemOfTheFirst) {
  const auto& boards = server.world().rules().boards;
  account->user.experience = 0;
  while (boards.GetExpToLevel(account->user.experience + 1) < 5) account->user.experience += 1;
  // The raised bonus makes one win worth enough experience to climb past level 5 as well.
  games.adjustSetup = [](GameSetup& setup) { setup.seats[0]->abilities[static_cast<int>(Ability::ExpBonus)] = 9000; };
  ann.send(CCS_SINGLE_MATCH{.mapKind = 0, .difficulty = 3});
  games.gameOf(*account)->concede(1);
  playOut();
  // Without a second level gained, the check below could not tell the first level's item from the
  // last one's.
  ASSERT_THAT(boards.GetExpToLevel(account->user.experience), testing::AllOf(testing::Gt(5), testing::Lt(10)));
  EXPECT_EQ(+ann.take<CSC_RESULT_PLAYER_EXP_RANKSCORE>().value().levelUpItemId, +boards.levelInfo(5)->rewardItemId);
}

TEST_F(Games, AWinOfAutoPlayForSomebodyWhoLeftGoesToTheNextBest) {
  games.onGameStart = [](Game& game) {
    // Bob, in seat 1, is one resort short and throws first, so auto play wins for him after he
    // leaves. Ann's million makes her the next best.
    for (const int resort : {9, 14, 18, 25}) game.giveSquare(1, resort);
    game.setCash(2, 1'000'000);
    game.rigging() = {.dice{{1, 3}}, .firstSeat = 1};
  };
  startRoomGame(GameType::Solo);
  const int wins = account->user.wins;
  bob.send(CCS_ASK_OUTROOM{});
  playOut();
  // The game itself still names Bob's seat as the winner. The win is passed on only in the
  // accounts and the result rows, where Bob comes last and no monopoly bonus is paid.
  ASSERT_EQ(games.gameOf(*account)->state().outcome->winner, 1);
  EXPECT_EQ(+account->user.wins, wins + 1);
  const auto result = ann.take<GAMEOVERRESULT>().value();
  for (const GAMEOVERUSERINFO& row : result.rows) {
    EXPECT_EQ(row.rank == 0, row.uid == account->uid());
    EXPECT_EQ(row.rank == 3, row.uid == rival->uid());
    EXPECT_EQ(+row.monopolyBonus, 0);
  }
}

TEST_F(Games, GivingUpLosesAndEarnsNothing) {
  const int64_t money = account->user.money;
  ann.send(CCS_SINGLE_MATCH{.mapKind = 0, .difficulty = 1});
  ann.send(CCS_SINGLE_MATCH_GIVEUP{});
  ann.poll();
  EXPECT_TRUE(ann.take<SINGLEGAMEOVERRESULT>().value().result == SingleResult::Lost);
  EXPECT_EQ(+account->user.money, money);
  EXPECT_EQ(+account->user.abandonedGames, 1);
}

TEST_F(Games, AComputerGameThatCannotBePlayedIsRefused) {
  // The map kind is too low and then too high, then the difficulty is 0 and 4, just outside 1 to
  // 3.
  for (const CCS_SINGLE_MATCH request : {CCS_SINGLE_MATCH{-1, 1}, {5, 1}, {0, 0}, {0, 4}}) {
    ann.send(request);
    EXPECT_TRUE(ann.take<RequestResultReply>());
  }
  // The same kind of request is valid now, but there is no clover left to pay for it.
  account->user.clovers = 0;
  ann.send(CCS_SINGLE_MATCH{0, 1});
  EXPECT_FALSE(games.isPlaying(*account));
}

TEST_F(Games, EnteringTakesTheTicketTheBoostersAndTheMagicCard) {
  account->user.magicCard = static_cast<int>(ChanceCard::Angel);
  // Copied before the start, which charges the account and clears the magic card.
  const USERINFO before = account->user;
  const int oddEven = item_id::kBoosters[kBusinessStake][0];
  startRoomGame(GameType::Solo, {.oddEven = oddEven, .diceBooster = item_id::kBoosters[0][2]});

  const auto start = ann.take<SScRoomGameStart>().value();
  EXPECT_EQ(+start.users[2].userNumber, +before.userNumber);
  EXPECT_EQ(start.seats[2].oddEvenUses, 3);
  EXPECT_EQ(start.seats[2].heldCard, +before.magicCard);
  EXPECT_FALSE(games.gameOf(*account)->state().players[2].diceBooster);  // another stake's
  // Just the odd-even item is paid for. The dice booster belongs to stake 0, so it is neither used
  // nor charged.
  EXPECT_EQ(+account->user.money, before.money - server.world().rules().items.GetItemInfo(oddEven)->wholePrice());
  EXPECT_EQ(+account->user.seedTickets[0], before.seedTickets[0] - 1);
  EXPECT_EQ(+account->user.magicCard, 0);
}

TEST_F(Games, APlayerWhoVanishesIsPlayedForAndTheOthersFinish) {
  startRoomGame(GameType::Team);
  bob.disconnect();
  playOut();
  EXPECT_EQ(endings, 1);
  // The vanished player's turns are played for him rather than left to run out.
  EXPECT_EQ(games.timeouts(), 0);
  EXPECT_THAT(ann.inboxIds(), testing::Contains(ScoreResult));

  std::vector<int> ranks;
  const auto result = ann.take<GAMEOVERRESULT>().value();
  for (const GAMEOVERUSERINFO& row : result.rows) {
    ranks.push_back(row.rank);
    EXPECT_EQ(row.scoreChange > 0, row.rank == 0);
    if (row.uid == account->uid()) EXPECT_EQ(+row.weekScore, +account->user.weekScore);
  }
  EXPECT_THAT(ranks, testing::UnorderedElementsAre(0, 0, 1, 1));
  // Ann and Bob are on opposite teams and both accounts are new, so exactly one of them has a team
  // win.
  EXPECT_EQ(account->user.teamWins + rival->user.teamWins, 1);
}

TEST_F(Games, ALoginLeadsBackIntoTheRunningGameUnlessThePlayerLeftIt) {
  startRoomGame(GameType::Solo);
  // Losing the connection keeps Ann's place in the game, while Bob's request to leave gives his up
  // for good.
  ann.disconnect();
  bob.send(CCS_ASK_OUTROOM{});
  EXPECT_FALSE(games.isPlaying(*rival));
  EXPECT_FALSE(rival->runningGameMap);
  bob.wait(60'000);

  // The inbox still holds the start message from before the break, which take() could return in
  // place of the new one.
  ann.inbox.clear();
  EXPECT_TRUE(ann.askMaster("ann").value().server.leftRunningGame);
  ann.logIn("ann");
  const auto start = ann.take<SScGameStart>().value();
  const auto board = ann.take<SScGameState>().value();
  const Player& player = games.gameOf(*account)->state().players[2];
  // Makes sure that the game has moved on, since the comparisons below would prove little at the
  // starting position.
  EXPECT_GT(player.square + player.laps, 0);
  EXPECT_EQ(+start.seats[2].cash, player.cash);
  EXPECT_EQ(+board.positions[2], player.square);

  ann.send(CCS_INGAME_REFRESH{});
  EXPECT_TRUE(ann.take(GameRefreshed));
  playOut();
  EXPECT_TRUE(ann.take(GameOver));
  bob.poll();
  // Bob is still connected but has left, so he is not told of the end, though his loss is
  // recorded.
  EXPECT_FALSE(bob.take(GameOver));
  EXPECT_EQ(+rival->user.streaks.losses, 1);
}

}  // namespace

}  // namespace quenza::server
