/*
 * Ends a game and checks the result screen that follows. An ending comes either from the server's
 * own rules, through a concession or a monopoly of resorts, or from a result message that the test
 * fills in and pushes itself. The first kind checks what is reckoned and stored, the second how
 * given rows are laid out. Expectations compare texts found by control name with the server's
 * account and with the client's copy in myUser(). Values that shape a reckoned result must be in
 * the account before the game ends.
 */
#include "result/result.h"

#include <filesystem>

#include "game/scene_game.h"
#include "net/net.h"
#include "protocol/requests/room_requests.h"
#include "rules/item_info.h"
#include "server/account/account.h"
#include "server/social/ranking_service.h"
#include "server/social/week.h"
#include "server/web/web_service.h"
#include "server/world.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/util.h"
#include "tests/support/game_journey.h"

namespace quenza {
namespace {

constexpr auto kExit = "<btn>Exit";
constexpr auto kNext = "<btn>popClose";
constexpr int kSettleMs = 2'000;

class ResultJourney : public GameJourney {
 protected:
  USERINFO& account() { return server().player().user; }
  // Zero after the screen has closed means that the player went back to the room and kept the
  // place in it; one means that the client asked to leave.
  int leaveRequests() { return server().requestCount(CCS_ASK_OUTROOM::kId); }

  // Adds up both paths, so the count rises whichever friend list is fetched. The server counts
  // from its start, so compare with an earlier reading.
  int friendListsAsked() {
    return server().web().hits("/relation/jvfriends/") + server().web().hits("/relation/tkfriends_profile/");
  }

  // Conceding for seat 1 gives the player the win, conceding for mySeat() the loss. The server
  // works out the result itself, including the new week score.
  void endByConcession(int seat) {
    serverGame().concede(seat);
    waitUntil(showsResult, "the result screen");
  }

  // Leaves the player one purchase from owning every resort, and makes it.
  void winByResorts() {
    for (const int resort : {4, 9, 14, 18}) serverGame().giveSquare(mySeat(), resort);
    // From square 20 a throw of 2 and 3 leads to 25, the resort still missing. The pause lets the
    // moved piece settle before the dice are thrown.
    serverGame().placePiece(mySeat(), 20);
    sleep(kSettleMs);
    throwDice(2, 3);
    playToTheEnd();
  }

  // A row for the player on that seat, with amounts that tell the seats apart.
  static GAMEOVERUSERINFO rowOf(uint8_t seat, uint8_t rank) {
    // Reads the client's list of players, so a game must have started. Seat 2 with rank 0 gets
    // 3,000 and a bonus of 100, shown as 3,100, and a score change of 450; seat 1 with a lower
    // rank gets -301.
    const USERINFO& user = global().GetPlayerInfo(seat)->user;
    return {.uid = user.uid,
            .nickname = user.nickname,
            .serverSeat = seat,
            .rank = rank,
            .cardItemId = user.character.cardItemId,
            .weekScore = -20,
            .prizeMoney = 1'000 * (seat + 1),
            .vipBonus = 100,
            .scoreChange = rank == 0 ? 450 : -300 - seat};
  }

  // Pushes the message past the rules of the running game, so the screen shows just the rows that
  // were given.
  void endWith(const Message& result) {
    server().push(result);
    waitUntil(showsResult, "the result screen");
    sleep(kSettleMs);
  }

  // Collects the visible texts of one control, sorted by falling height, as y grows upwards. The
  // height is the key: two controls at exactly the same height would leave only one text.
  std::vector<std::string> fromTheTop(std::string_view control) {
    std::map<float, std::string, std::greater<>> texts;
    sceneGame().forEachInTree([&](Node& node) {
      if (node.getName() == control && node.isVisibleInTree()) {
        texts[node.worldBoundingBox().center().y] = node.displayedText();
      }
    });
    std::vector<std::string> list;
    for (const auto& [y, text] : texts) list.push_back(text);
    return list;
  }

  // Appends equal entries to the client's history. Only the first opponent's place is filled, the
  // others stay zero, and age is counted back from the server's time.
  static void addHistory(int games, int64_t opponent, int64_t points, int64_t age) {
    const GameResultsHistory game{
        .opponentUids{opponent}, .opponentPoints{points}, .time = global().getServerTime() - age};
    for (int i = 0; i < games; ++i) global().getGameHistory().emplace_back(create<cGameResultHistoryInfo>(game));
  }
};

using testing::ElementsAre;

TEST_F(ResultJourney, AWinnerSeesLevelRecordAndRankInTurn) {
  // One point short: the win lifts the player to level 2, which brings up the level window before
  // the record and the rank.
  account().experience = 99;
  startGame();
  // Without friends there would be nobody to pass, and the rank window expected below could not
  // come.
  ASSERT_FALSE(global().getFriendData().empty());
  account().weekScore = 9'000'000;  // past every friend
  winByResorts();
  sleep(kSettleMs);
  shot("result/won_2");
  // Exit stays disabled while the windows for level, record and rank are still to come.
  EXPECT_FALSE(enabled(kExit));
  EXPECT_EQ(textOf("<_text>weekScore"), cUtil::NumToMoney(account().weekScore));

  EXPECT_EQ(textOf("<_imgNum>level"), "2");
  EXPECT_EQ(textOf("<text>reward_1"), "+500");
  sleep(kSettleMs);
  shot("result/level_up");
  tap("<btn>ok_2");
  EXPECT_TRUE(std::filesystem::exists(home.path() + "popup_capture_breaking.png"));

  // The picture number carries an underscore in front of the amount.
  EXPECT_EQ(textOf("<_imgNum>score"), "_" + cUtil::NumToMoney(account().weekScore));
  sleep(kSettleMs);
  shot("result/record");
  tap(kNext);

  EXPECT_EQ(textOf("<_text>>Info_2_rank"), "1");
  EXPECT_EQ(textOf("<_text>Info_1_rank"), "2");
  sleep(kSettleMs);
  shot("result/rank_up");
  tap("<btn>btnBoast_2");
  waitFor("<btn>yesBtn");
  EXPECT_TRUE(shows(global().GetJuniorFriend()->getName()));
  tap("<btn>noBtn");

  tap("<btn>resultGuide");
  waitText("You owned all the resorts");
  sleep(800);
  shot("result/guide");
  tap("<btn>ok");
  // Counted before leaving, so that the return to the room can be held to one single fetch. The
  // extra second after the first fetch gives a second one time to show up.
  const int friendLists = friendListsAsked();
  tap(kExit);
  waitScene(SCENE::Room);
  waitUntil([&] { return friendListsAsked() > friendLists; });
  sleep(1'000);
  EXPECT_EQ(friendListsAsked(), friendLists + 1);
  EXPECT_EQ(leaveRequests(), 0);
  // The unary plus hands the macro a plain value instead of a reference to the field.
  EXPECT_EQ(+myUser().experience, +account().experience);
  EXPECT_EQ(+myUser().bestWeekScore, +account().weekScore);
}

TEST_F(ResultJourney, AWinThatPassesNobodyIsNoClimbAmongFriendsAlsoAfterALostLine) {
  // Everybody has 1,000,000 points except Kofi, who has none and has not played this week. The
  // player also has 0 but keeps a time of the last game, and so already stands in the ranking. One
  // win stays far below a million and passes nobody.
  for (server::Account& player : server().world().accounts()) player.user.weekScore = 1'000'000;
  server::Account& kofi = *server().world().findAccount("friend:Kofi");
  kofi.user.weekScore = kofi.data<server::Week>().lastGameTime = 0;
  account().weekScore = 0;  // played and lost
  // A best score this high keeps the record window out of the chain.
  account().bestWeekScore = 9'000'000;
  startGame();
  // Taken before the line is lost, so the comparison at the end covers both the reconnection and
  // the win.
  const int rank = cUtil::GetRank(global().getloginUUID(), false);
  loseConnection();
  touch(kWorldCenter);
  waitScene(SCENE::Reconnect);
  waitScene(SCENE::Game);
  sleep(kSettleMs);
  waitRoundTrip();
  endByConcession(1);
  waitUntil([&] { return enabled(kExit); }, "the end of the chain");
  EXPECT_EQ(cUtil::GetRank(global().getloginUUID(), false), rank);
  EXPECT_FALSE(visible("<_text>>Info_2_rank"));
}

TEST_F(ResultJourney, TheFirstWinOfAWeekEntersTheRankingOfFriends) {
  account().bestWeekScore = 9'000'000;
  // With no game this week the player is not ranked yet. Unlike in the test above, the same
  // concession now makes the rank window appear.
  account().weekScore = server().player().data<server::Week>().lastGameTime = 0;
  startGame();
  endByConcession(1);
  waitFor("<_text>>Info_2_rank");
}

TEST_F(ResultJourney, ALoserBuysTheScoreBackOnce) {
  // The loss takes 90 points, which leaves 4,910. The shield costs 100 and brings the score back
  // to 5,000.
  account().weekScore = 5'000;
  startGame();
  endByConcession(mySeat());
  const int64_t money = account().money;
  EXPECT_EQ(textOf("<text>subNum_2"), "90");
  EXPECT_EQ(textOf("<_text>okCost"), "100");
  EXPECT_EQ(+account().weekScore, 4'910);
  sleep(800);
  shot("result/shield");
  tap("<btn>ok");
  waitUntil([&] { return myUser().money == money - 100; }, "the new balance");
  EXPECT_EQ(textOf("<_text>weekScore"), "5,000");
  // The loser's row is the lowest, and its change of score drops to 0 once the loss is bought
  // back.
  EXPECT_THAT(fromTheTop("<_text>record").back(), "0");
  EXPECT_TRUE(enabled(kExit));

  // Sends the purchase again without the screen, which no longer offers it. The server must
  // neither charge another 100 nor raise the score above 5,000.
  cNet::sharedClass()->SendCS_BUY_RANK_SCORE_SHIELD();
  sleep(500);
  EXPECT_EQ(+account().weekScore, 5'000);
  EXPECT_EQ(+account().money, money - 100);
}

TEST_F(ResultJourney, AWeekThatEndsOverTheResultKeepsItsScoreAndShowsWhatTheGameBrought) {
  account().experience = 99;
  account().bestWeekScore = 0;
  startGame();
  endByConcession(1);
  // Must be read before the week turns, because the turn sets the running score to 0.
  const int64_t score = account().weekScore;
  ASSERT_GT(score, 0);
  server().world().service<server::RankingService>().turnWeek();
  // Once the client holds the old score as last week's, the remaining windows must still show what
  // this game brought.
  waitUntil([&] { return global().getMyLastWeekRankScore() == score; }, "the new week");
  waitFor("<btn>ok_2");
  EXPECT_EQ(textOf("<_imgNum>level"), "2");
  tap("<btn>ok_2");
  waitFor("<_imgNum>score");
  EXPECT_THAT(textOf("<_imgNum>score"), testing::EndsWith(cUtil::NumToMoney(score)));
  tap(kNext);
  tap(kExit);
  waitScene(SCENE::Room);
  EXPECT_EQ(+myUser().weekScore, 0);
  EXPECT_EQ(global().getMyUpdateDateTime(), 0);
  EXPECT_EQ(cUtil::GetRank(global().getloginUUID(), false), cUtilRank::kUnranked);
}

TEST_F(ResultJourney, NoShieldIsOfferedToWhoeverCannotPay) {
  account().weekScore = 5'000;
  startGame();
  // One below the shield's price of 100.
  account().money = 99;
  endByConcession(mySeat());
  EXPECT_FALSE(enabled(kExit));
  // The chain has to finish by itself, as no window waits for a tap. Looking for the offer only
  // after that shows that it was left out and not merely late.
  waitUntil([&] { return enabled(kExit); }, "the end of the chain", 3'000);
  EXPECT_FALSE(visible("<text>subNum_2"));
}

TEST_F(ResultJourney, AnItemForALevelIsShownAsItsPictureAndTheSeasonsPointsBesideTheRows) {
  startGame();
  inventory().AddEventInfo(
      {.uid = 901, .kind = EventKind::OptionOverride, .state = EventState::Running, .endTime = INT64_MAX});
  // The event with this number is entered in the inventory first, so that it can be found when it
  // is applied.
  global().setApplySPointEventSeq(901);
  GAMEOVERRESULT result{.rows{rowOf(0, 0), rowOf(1, 1)}};
  result.rows[0].seasonPoints = 35;
  // Goes out ahead of the result, so that the level and its item are known when the screen opens.
  server().push(CSC_RESULT_PLAYER_EXP_RANKSCORE{.levelUpItemId = item_id::kBusinessTicket, .leveledUp = true});
  endWith(result);
  EXPECT_THAT(textOf("<text>point"), testing::HasSubstr("35"));
  shot("result/season");
  EXPECT_EQ(waitFor("<layer>item")->getChildrenCount(), 1);
  EXPECT_THAT(textOf("<text>itemname"), testing::HasSubstr("Business"));
  sleep(kSettleMs);
  shot("result/level_up_item");
}

TEST_F(ResultJourney, FourRowsGoByRankAndTheScreenLeavesByItself) {
  startGame({.players = 4});
  // Rows come in seat order but ranks count from 0: seat 2 is first, then 3, 0 and 1. That gives
  // 3,100, 4,100, 1,100 and 2,100 from the top, and the player's rank 2 reads as 3.
  GAMEOVERRESULT result{.rows{rowOf(0, 2), rowOf(1, 3), rowOf(2, 0), rowOf(3, 1)}, .endKind = EndKind::LineMonopoly};
  result.rows[0].vipPercent = 10;
  result.rows[2].luckySkillId = 41;
  global().setMoneyIncreaseEvent(50);
  endWith(result);
  EXPECT_THAT(fromTheTop("<_text>money"), ElementsAre("3,100", "4,100", "1,100", "2,100"));
  EXPECT_THAT(fromTheTop("<_text>record"), ElementsAre("450", "-303", "-300", "-301"));
  EXPECT_EQ(textOf("<_imgNum>rankBig"), "3");
  // The rows carry a week score of -20, yet the screen shows 0.
  EXPECT_EQ(textOf("<_text>weekScore"), "0");
  EXPECT_EQ(textOf("<_text>percent"), "+10%");
  EXPECT_TRUE(shows("Gold x1.5"));
  EXPECT_TRUE(enabled(kExit));
  // With the 2,000 inside endWith, the screen is still there after 24,500 ms and gone after
  // 25,200.
  sleep(15'000);
  shot("result/lost_4");
  sleep(7'500);
  EXPECT_TRUE(showsResult());
  sleep(700);
  EXPECT_FALSE(showsResult());
  EXPECT_EQ(leaveRequests(), 0);
}

TEST_F(ResultJourney, MeetingARivalTooOftenLeadsOutOfTheRoom) {
  startGame({.players = 3});
  const int64_t rival = global().GetPlayerInfo(1)->user.uid;
  // Only the ten games against the rival at 30,000 count here. The others fail on one point each:
  // an opponent who is absent, exactly 20,000 points, or an age of 3,601. Ten are still allowed;
  // the game at 20,001 is the eleventh and tips the check.
  addHistory(11, 4'242, 30'000, 0);  // their empty places are nobody
  addHistory(10, rival, 30'000, 0);
  addHistory(1, rival, 20'000, 0);
  addHistory(1, rival, 30'000, 3'601);
  EXPECT_FALSE(cResult::CheckAbuse());
  addHistory(1, rival, 20'001, 0);

  endWith(GAMEOVERRESULT{.rows{rowOf(1, 1), rowOf(0, 0)}});
  shot("result/won_3");
  EXPECT_EQ(textOf("<_imgNum>money"), "1,000");
  EXPECT_TRUE(visible("<_text>bankruptcy"));
  waitUntil([&] { return leaveRequests() == 1; }, "the request to leave");
}

TEST_F(ResultJourney, TheWinningTeamStandsOnTopWithItsBestPlayerMarked) {
  startGame({.players = 4, .type = GameType::Team});
  // Seats 0 and 2 win together. The list starts with the partner's 3,100, followed by the losers
  // from seats 3 and 1, while the player's own 1,000 and the bonus of 200 make the large 1,200.
  GAMEOVERRESULT result{.rows{rowOf(0, 0), rowOf(1, 1), rowOf(2, 0), rowOf(3, 1)},
                        .endKind = EndKind::TeamLineMonopoly};
  result.rows[0].mvpBonus = 200;
  result.rows[0].vipPercent = 10;
  endWith(result);
  shot("result/won_team");
  EXPECT_THAT(fromTheTop("<_text>money"), ElementsAre("3,100", "4,100", "2,100"));
  EXPECT_EQ(textOf("<_imgNum>money"), "1,200");
  EXPECT_EQ(fromTheTop("<_scene>mvp").size(), 1u);
  EXPECT_TRUE(shows("VIP bonus"));
}

TEST_F(ResultJourney, TheGoldOfAMonopolyAgainstTheComputerCountsUp) {
  startGame({.type = GameType::Computer});
  const _AI_REWARD_INFO& reward = *global().aiReward(1);
  winByResorts();
  // Both amounts stand apart at first; about three seconds later the first has grown to their sum.
  EXPECT_EQ(textOf("<text>WIN_Gold"), std::to_string(reward.minGold));
  EXPECT_EQ(textOf("<text>TourReward"), std::to_string(reward.tourismMonopolyGold));
  sleep(1'900);
  shot("result/single_won");
  sleep(1'000);
  EXPECT_EQ(textOf("<text>WIN_Gold"), std::to_string(reward.minGold + reward.tourismMonopolyGold));
  tap(kExit);
  waitUntil([&] { return leaveRequests() == 1; }, "the request to leave", 1'000);
}

TEST_F(ResultJourney, ALossAgainstTheComputerGivesATip) {
  startGame({.type = GameType::Computer});
  // 999 and ten percent make 1,098.9, and the fraction is dropped.
  endWith(SINGLEGAMEOVERRESULT{.money = 999, .vipPercent = 10});
  shot("result/single_lost");
  EXPECT_EQ(textOf("<text>Lose_Gold"), "1098");
  EXPECT_NE(textOf("<text>Tip"), "");
  waitUntil([&] { return leaveRequests() == 1; }, "the request to leave");
}

}  // namespace
}  // namespace quenza
