// What several people who play one game see of each other. The player looks on from this process; the others are
// clients without screens, for whom auto play decides.
#include "board/object_block.h"
#include "board/object_board.h"
#include "protocol/requests/account_requests.h"
#include "rules/rgn_info.h"
#include "server/account/account.h"
#include "server/game/rules/game.h"
#include "state/social_records.h"
#include "state/util.h"
#include "tests/journeys/room/room_journey.h"

namespace quenza {
namespace {

using enum enPROPERTY_KIND;

constexpr auto kMabel = "friend:Mabel";
// The server's seats: two against two.
constexpr int kMe = 0, kMate = 1, kMabelsSeat = 2, kOttosSeat = 3;
// A throw of 3 takes the player from 10 to 13, the partner from 17 to 20 and both rivals from 7 to
// 10.
constexpr int kMyCity = 10, kRivalsCity = 13, kOutOfTheWay = 20;
constexpr int kThrow = 3;

class BetweenPlayers : public RoomJourney {
 protected:
  // One of the platform's friends comes into the player's room, ready to play.
  struct Guest {
    // The steps build on each other: log in, enter the channel, then the room, and only there
    // report as ready. The account is a reference into the server's world, so a guest must not
    // outlive the server, and the id must belong to an existing account.
    Guest(server::PracticeServer& server, std::string_view id, const server::Room& room)
        : account(*server.world().findAccount(id)), client(server) {
      account.isBystander = false;
      client.logIn(id);
      client.send(CCS_ASK_ENTERCHAN{room.group, room.channel});
      client.send(CCS_ASK_ENTERROOM{.roomNumber = room.info().number, .roomKey = room.info().key});
      client.send(CCS_READY{.state = ReadyState::NotReady});
      client.send(CCS_READY{.state = ReadyState::Ready});
    }

    server::Account& account;
    BotClient client;
  };

  const server::GameState& state() { return serverGame().state(); }
  static std::string money(int64_t amount) { return cUtil::NumToKorAccountMoney(amount); }
};

TEST_F(BetweenPlayers, FourFriendsInTwoTeamsSeeOnePriceOneTollAndOneColour) {
  account().friendTickets = 1;
  enterRoom({.withFriends = true, .type = GameType::Team});
  // The guests come in the order of the seat constants, which later lines use to reach them.
  Guest mate(server(), "friend:Amara", *serverRoom());
  Guest mabel(server(), kMabel, *serverRoom());
  Guest otto(server(), "friend:Otto", *serverRoom());
  // Three against one: the warning must appear, but no search for players, as the room is full.
  // Her return to Blue makes the teams even again before the start.
  mabel.client.send(CCS_SELECT_TEAM{.team = Team::Red});
  sleep(kSettleMs);
  settleAndShoot("uneven_teams");
  EXPECT_TRUE(shows(tr("roomUnevenTeams")));
  EXPECT_FALSE(shows(tr("s2053"))) << "nobody is left to be found";
  mabel.client.send(CCS_SELECT_TEAM{.team = Team::Blue});

  // Otto's card makes everything cheaper for him, and his lucky item doubles the tolls that he gets.
  for (auto& ability : otto.account.user.character.abilities) ability = 200;
  games().adjustSetup = [&](server::GameSetup& setup) {
    setup.seats[kOttosSeat]->luckyItems[SkillEffect::TollBonus] = {.percent = 100};
  };
  // Has to be set before start is tapped. The guests have no screen to play on, so the server
  // plays for them, and the player goes first.
  games().onGameStart = [](server::Game& game) {
    for (const int seat : {kMate, kMabelsSeat, kOttosSeat}) game.setAutoPlay(seat, true);
    game.rigging().firstSeat = kMe;
    // None of these is a square on which a piece lands below, so no festival mixes into the tolls.
    game.rigging().festivals = {1, 3, 31};
    game.giveSquare(kOttosSeat, kRivalsCity, Villa);
    game.giveSquare(kMe, kMyCity, Villa);
  };
  tap("<btn>start");
  waitScene(SCENE::Game);
  playUntilMyThrow();

  tapSquare(kRivalsCity);
  waitPopup(PopupType::CityInfo);
  sleep(kSettleMs);
  shot("room/price_of_a_rivals_city");
  // The price depends on who asks, so the client's text is held against the server's price for
  // this very player.
  EXPECT_EQ(textOf("<text>price"), money(state().takeoverPrice(kMe, kRivalsCity)));
  tap("<btn>close");
  waitGone("<btn>Recom");

  serverGame().placePiece(kMe, kRivalsCity - kThrow);
  serverGame().placePiece(kMate, kOutOfTheWay - kThrow);
  for (const int rival : {kMabelsSeat, kOttosSeat}) serverGame().placePiece(rival, kMyCity - kThrow);
  // One throw each for the three who follow the player.
  serverGame().rigging().dice = {{1, 2}, {1, 2}, {1, 2}};
  sleep(2500);
  const int64_t cash = me().cash;
  throwDice(1, 2);
  const auto tollIsShown = [&] { return visible("<_text>defaultToll") || visible("<_text>discountToll"); };
  waitUntil(tollIsShown, "the toll");
  sleep(kSettleMs);
  shot("room/doubled_toll");
  // The cash was read before the throw, so the difference is what was really paid. It must exceed
  // the plain toll of the square, and the screen must show the paid amount, not the plain one.
  EXPECT_GT(cash - me().cash, state().board.toll(kRivalsCity));
  EXPECT_EQ(textOf("<_text>discountToll"), money(cash - me().cash));

  const std::string question = tr("bubbleConsideringTakeover");
  playUntil([&] { return shows(question); }, "a rival to think of my city");
  const int rival = state().turnSeat;
  // If the city had already changed hands, the bubble would be showing a decision that was past.
  EXPECT_TRUE(state().owns(kMe, kMyCity)) << "the question comes after its answer";
  settleAndShoot("takeover_bubble");
  playUntil([&] { return state().turnSeat != rival; }, "the next turn");
  sleep(kSettleMs);
  EXPECT_FALSE(shows(question));

  playUntilMyThrow();
  // Kept before Otto leaves: his colour must stay the same on the result screen although he is
  // gone.
  const int colour = global().GetColorBySvrPNum(kOttosSeat);
  otto.client.send(CCS_ASK_OUTROOM{});
  serverGame().concede(kMabelsSeat);
  waitUntil(showsResult, "the result screen");
  sleep(2000);
  shot("room/result_without_a_player");
  EXPECT_EQ(global().GetColorBySvrPNum(kOttosSeat), colour);

  // Reads the score that this client holds for Mabel. It must follow both her loss and her later
  // purchase, neither of which was made here.
  const auto scoreShown = [] { return global().GetFriendInfo(kMabel)->getScore(); };
  EXPECT_EQ(scoreShown(), +mabel.account.user.weekScore);
  const int64_t lowered = mabel.account.user.weekScore;
  mabel.client.send(CCS_BUY_RANK_SCORE_SHIELD{});
  sleep(kSettleMs);
  // Lets messages already on their way arrive before the two sides are compared.
  waitRoundTrip();
  EXPECT_GT(+mabel.account.user.weekScore, lowered);
  EXPECT_EQ(scoreShown(), +mabel.account.user.weekScore);
}

TEST_F(BetweenPlayers, ABankruptWhoLeavesStillRisesToTheNextLevel) {
  logIn();
  // One point short of the next level. The client has its own copy since the login, so both are
  // set and start out equal.
  account().experience = myUser().experience = global().getRgnInfo()->GetLevelToMaxExp(global().GetMyLevel() + 1) - 1;
  account().money = 0;
  startGame({.players = 3}, [](server::Game& game) {
    game.giveSquare(kMate, kRivalsCity, Landmark);
    // With a cash of 1 the toll of the landmark three squares ahead cannot be paid.
    game.setCash(kMe, 1);
    game.placePiece(kMe, kRivalsCity - kThrow);
  });
  const int level = global().GetMyLevel();
  throwDice(1, 2);
  playUntil([&] { return me().bankrupt(); }, "the end of my money");
  tap("<btn>exit");
  waitScene(SCENE::Match);
  // The player is already out of the room, but the game goes on for the other two. Cutting it to
  // one turn brings its end near, and only then are experience and level compared.
  serverGame().setTurnsLeft(1);
  waitUntil([&] { return serverGame().isOver(); }, "the others to finish", kTurnPatienceMs);
  sleep(kSettleMs);
  waitRoundTrip();
  EXPECT_EQ(+myUser().experience, +account().experience);
  EXPECT_EQ(global().GetMyLevel(), level + 1);
}

}  // namespace
}  // namespace quenza
