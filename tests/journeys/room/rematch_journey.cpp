// From the result screen back to where the game began, and into the next game from there.
#include "rules/item_info.h"
#include "rules/recommend_item_manager.h"
#include "server/account/login_service.h"
#include "tests/journeys/room/room_journey.h"

namespace quenza {
namespace {

class Rematch : public RoomJourney {
 protected:
  void playFrom(std::string_view startButton) {
    tap(startButton);
    waitScene(SCENE::Game);
    playUntilMyThrow();
  }

  // Gives up for the player and any partners, since a team has lost only when each of its seats
  // has. The seats are found by taking the enemies out of the turn order: with order 0, 1 and the
  // player on 1, only 1 remains. The list is a copy, because conceding works on the game that it
  // was read from.
  void loseAndWaitForResult() {
    std::vector<int> mySide = serverGame().state().order;
    for (const int enemy : serverGame().state().enemiesOf(mySeat())) std::erase(mySide, enemy);
    for (const int seat : mySide) serverGame().concede(seat);
    waitUntil(showsResult, "the result screen");
  }

  // Against Bob, and back to the match screen.
  void loseForTheThirdTime() {
    // With two losses on the account before the login, the one game played here makes three.
    account().streaks.losses = 2;
    logIn();
    seatBob();
    enterRoom();
    tap("<btn>ready");
    waitFor("<btn>release");
    bob->send(CCS_ASK_STARTGAME{});
    waitScene(SCENE::Game);
    // The opponent's card is put one grade above the player's, which gives the loss a cause that
    // the advice can name. It has to happen before the game is lost.
    global().GetPlayerInfo(1)->user.character.grade = myUser().character.grade + 1;
    loseAndWaitForResult();
    leaveResult(SCENE::Room);
    back();
    waitScene(SCENE::Match);
  }

  // Compares what the client shows with what the server holds, so a charge or reward that only one
  // side booked is noticed.
  void expectBalancesOfServer() {
    EXPECT_EQ(+myUser().clovers, +account().clovers);
    EXPECT_EQ(+myUser().money, +account().money);
    EXPECT_EQ(+myUser().experience, +account().experience);
    EXPECT_EQ(+myUser().friendTickets, +account().friendTickets);
    EXPECT_EQ(+myUser().seedTickets[0], +account().seedTickets[0]);
  }
};

TEST_F(Rematch, TheMasterPaysForEachGameAndTheMagicCardIsUsedUp) {
  options.seatFillDelayMs = 1000;
  account().clovers = 4;
  account().seedTickets[0] = 3;
  enterRoom({.stakeButton = "<btn>business"});
  tap("<btn>item1");
  tap("<btn>item4");
  tap("<btn>okBtn");
  tap("<btn>cardselect");
  playFrom("<btn>start");
  // The name is copied while the game runs, to be looked for in the room afterwards.
  const std::string rival = global().GetPlayerInfo(1)->user.nickname.str();
  serverGame().concede(1);
  waitUntil(showsResult, "the result screen");
  leaveResult(SCENE::Room);

  settleAndShoot("after_game");
  EXPECT_TRUE(shows(rival));
  EXPECT_TRUE(visible("<scene>num"));
  // The booster is still ticked after the game, but the card label is back to its text for no
  // card.
  EXPECT_TRUE(visible("<scene>check1"));
  EXPECT_EQ(textOf("<text>card"), tr("s1868"));
  expectBalancesOfServer();

  // Read after the first game, so the difference below is the cost of the second game alone: the
  // ticked booster from the row of stake 1, and no further card. Clovers go from 4 to 2 and
  // tickets from 3 to 1, one for each game.
  const int64_t money = account().money;
  playFrom("<btn>start");
  EXPECT_EQ(+account().money, money - priceOf(item_id::kBoosters[1][0]));
  EXPECT_EQ(+account().clovers, 2);
  EXPECT_EQ(+account().seedTickets[0], 1);
  expectBalancesOfServer();
}

TEST_F(Rematch, AGuestGetsReadyAgainAndInheritsTheRoomOfAMasterWhoQuits) {
  logIn();
  seatBob();
  enterRoom();
  const auto playWithBob = [&] {
    tap("<btn>ready");
    waitFor("<btn>release");
    bob->send(CCS_ASK_STARTGAME{});
    waitScene(SCENE::Game);
  };
  playWithBob();
  loseAndWaitForResult();
  leaveResult(SCENE::Room);
  EXPECT_TRUE(shows("Bob"));

  playWithBob();
  // Bob quits while the game is still on. The player comes back to the same room as its master,
  // without him.
  bob->send(CCS_ASK_OUTROOM{});
  loseAndWaitForResult();
  leaveResult(SCENE::Room);
  EXPECT_TRUE(global().IsMaster());
  EXPECT_FALSE(shows("Bob"));
  EXPECT_TRUE(shows(tr("s2029")));
}

TEST_F(Rematch, FriendTeamsComeBackByTheTimeOutAndKeepTheirSides) {
  options.seatFillDelayMs = 200;
  account().friendTickets = 2;
  enterRoom({.withFriends = true, .type = GameType::Team});
  tap("<btn>gotoblue");
  waitFor("<btn>gotored");
  playFrom("<btn>start");
  loseAndWaitForResult();
  // Nobody taps the result away here. The screen has to find its own way back to the room.
  sleep(2000);
  shot("result/lost_team");
  waitScene(SCENE::Room);

  EXPECT_TRUE(visible("<btn>gotored"));
  // One of the two tickets went on the first game, and the second game takes the other.
  EXPECT_EQ(textOf("<_text>playTicket"), "1");
  settleAndShoot("friend_teams");
  playFrom("<btn>start");
  // The side was chosen once, before the first game, and is not chosen again for the second.
  EXPECT_EQ(myPlayer().state.team, Team::Blue);
  expectBalancesOfServer();
}

TEST_F(Rematch, EasyAndComputerGamesEndAtTheirOwnScreens) {
  options.seatFillDelayMs = 1000;
  // The easy button is hidden from experienced players, so the account starts from nothing.
  account().experience = 0;
  goToStakes();
  tap("<btn>easy");
  // The second round shows that the screen can start another game after a return.
  for (int game = 0; game < 2; ++game) {
    playFrom("<btn>start");
    loseAndWaitForResult();
    leaveResult(SCENE::EasyMatch);
  }
  tap("<btn>closeBtn");
  tap("<btn>econo");
  waitScene(SCENE::Match);
  // Another board than that of the easy games is chosen, so files left over from them would be
  // noticed.
  rollToNextBoard();
  askForMatch({});
  waitScene(SCENE::Room);
  expectTheFilesOfTheBoard();
  sleep(kSettleMs);
  back();
  waitScene(SCENE::Match);
  back();
  tap("<btn>single");
  for (int game = 0; game < 2; ++game) {
    playFrom("<btn>startSingle");
    loseAndWaitForResult();
    leaveResult(SCENE::AiMatch);
  }
  expectBalancesOfServer();
}

TEST_F(Rematch, TheThirdLossInARowBringsAdviceThatLeadsToTheComputer) {
  loseForTheThirdTime();
  waitFor("<btn>SinglePlay");
  EXPECT_EQ(global().getLossReason(), LossReason::CardGrade);
  EXPECT_EQ(textOf("<text>subtitle"), tr(global().getRecommendItemMgr()->GetRecommendItem1(1)->subtitleId));
  tap("<btn>SinglePlay");
  waitScene(SCENE::AiMatch);
  playFrom("<btn>startSingle");
}

TEST_F(Rematch, TheThirdLossBringsNothingWhereThatIsOff) {
  // Switched off before the login inside loseForTheThirdTime, so the client logs in with the
  // feature already off.
  server().world().service<server::LoginService>().features["ConsecutiveReward"] = 0;
  loseForTheThirdTime();
  // An absence proves something only after the popup has had time to appear.
  sleep(2000);
  EXPECT_FALSE(visible("<btn>SinglePlay"));
}

TEST_F(Rematch, TheLastCloverLeadsOutOfTheRoomAfterTheGame) {
  options.seatFillDelayMs = 1000;
  // The game takes the only clover. As none is left for another, the way back ends at the stakes
  // screen with a notice instead of in the room, and the server has let go of the room too.
  account().clovers = 1;
  enterRoom();
  playFrom("<btn>start");
  loseAndWaitForResult();
  leaveResult(SCENE::MatchMode);
  waitText(tr("s1918"));
  EXPECT_EQ(serverRoom(), nullptr);
}

}  // namespace
}  // namespace quenza
