// The popups that ask nothing of the rules, and the advisor of easy mode.
#include <gtest/gtest.h>
#include "board/in_game_data.h"
#include "board/object_block.h"
#include "board/object_board.h"
#include "game/popups/easy_mode_info_popup.h"
#include "game/scene_game.h"
#include "rules/map_kinds.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/string_table.h"
#include "tests/support/game_journey.h"
#include "widgets/popup_x.h"

namespace quenza {
namespace {

class NoticesJourney : public GameJourney {
 protected:
  static CObjectBoard& board() { return *inGame().getObjectBoard(); }

  // Waits for the popup, then lets it settle before the picture is taken.
  void look(PopupType type, const std::string& name) {
    waitPopup(type);
    sleep(700);
    shot("game/" + name);
  }
  void waitClosed(PopupType type) {
    // The 3500 ms are part of the check: a notice that is meant to close by itself fails the test
    // if it stays longer.
    waitUntil([&] { return !popup(type); }, "the popup to close", 3500);
  }
};

TEST_F(NoticesJourney, NoticesCloseByThemselvesAndTheBlackHoleHelpByItsButton) {
  startGame({.mapKind = kSpaceMap});
  tap("<btn>blackhole");
  look(PopupType::BlackHoleInfo, "black_hole_info");
  tap("<btn>close");
  waitClosed(PopupType::BlackHoleInfo);

  // Called on the board directly, so the notice needs no turn of play to bring it up.
  board().BOARD_POP_NOTICE1(0, nullptr, "popTripleBouble", "popTripleBoubleText", "s3574");
  waitText(tr("s3574"));
  waitClosed(PopupType::Notice1);

  // 3 + 5 takes the piece 8 squares on, to the island.
  throwDice(3, 5);
  look(PopupType::Notice, "island_notice");
  waitClosed(PopupType::Notice);
}

TEST_F(NoticesJourney, GivingUpEndsAComputerGame) {
  startGame({.type = GameType::Computer});
  tap("<btn>stop");
  look(PopupType::Quit, "quit");
  // Cancelling first shows that the question can be withdrawn and asked again; only the second
  // round is confirmed.
  tap("<btn>cancle");
  waitClosed(PopupType::Quit);
  tap("<btn>stop");
  tap("<btn>btnOk");
  waitUntil([] { return inGame().getObjectBoard()->getGameOver(); }, "the end of the game");
}

TEST_F(NoticesJourney, ThePlayersCardSwitchesAutoPlayOnAndTheIndicatorOff) {
  startGame();
  // Panel 1 is the rival's and panel 0 the player's own. Auto play is offered only on the latter,
  // and the friend button is missing there.
  tapPanel(1);
  look(PopupType::PlayerInfo, "rival_info");
  EXPECT_EQ(textOf("<text>popName"), global().GetPlayerInfo(1)->user.nickname.str());
  EXPECT_FALSE(visible("<btn>autoPlayer"));
  tap("<btn>closeBtn");
  waitClosed(PopupType::PlayerInfo);

  tapPanel(0);
  look(PopupType::PlayerInfo, "my_info");
  EXPECT_FALSE(visible("<btn>friend+"));
  tap("<btn>autoPlayer");
  look(PopupType::AutoPlay, "auto_play");
  EXPECT_TRUE(me().autoPlay);
  tap("<btn>auto");
  waitUntil([&] { return !me().autoPlay; }, "auto play to end");
}

TEST_F(NoticesJourney, FourPicturesAtMostComeBackAsABalloon) {
  startGame({.mapKind = kParkMap});
  tap("<btn>emoticon");
  look(PopupType::Emoticon, "emoticons");
  // "back" takes imoticon_2 away again, so 1, 7, 3 and 22 fill the four places and the last tap,
  // on imoticon_0, adds nothing.
  for (const char* button : {"imoticon_1", "imoticon_2", "back", "tab_talk", "imoticon_7", "tab_num", "imoticon_3",
                             "tab_city", "imoticon_22", "imoticon_0"}) {
    tap(fmt::format("<btn>{}", button));
  }
  look(PopupType::Emoticon, "emoticons_chosen");
  tap("<btn>okBtn");

  std::vector<std::string> pictures;
  const auto collect = [&](Node& node) {
    const auto* sprite = dynamic_cast<CCVxSprite*>(&node);
    // Only sprites from the emoticon file count; the rest of the scene is passed over.
    if (!sprite || !sprite->getFileName().ends_with("pop_imoticon.vxspr")) return;
    pictures.push_back(sprite->getSceneName(sprite->getIndex()));
  };
  waitClosed(PopupType::Emoticon);
  sleep(500);
  shot("game/emoticons_sent");
  sceneGame().forEachInTree(collect);
  // The names hold the page and then the picture: 7 from the talk tab is imoticon_3_7. Their order
  // is that of choosing.
  EXPECT_EQ(pictures, (std::vector<std::string>{"imoticon_0_1", "imoticon_3_7", "imoticon_4_3", "imoticon_5_22"}));
}

class AdvisorJourney : public NoticesJourney {
 protected:
  static constexpr GameTable kEasyTable{.mapKind = kEasyMap, .stake = kEasyStake};

  // A null result means that the advisor declined to show the tip.
  static bool showTip(EasyTip tip) { return cEasyModeInfoPopup::ShowEasyModeInfoPopup(tip) != nullptr; }
  // The tip's own value is the tag of its popup in the game scene.
  static bool showsTip(EasyTip tip) { return sceneGame().getChildByTag(tip) != nullptr; }
};

TEST_F(AdvisorJourney, ExplainsTheAirportAndMarksTheResortThatWins) {
  constexpr int kLastResort = 14;
  startGame(kEasyTable, [](server::Game& game) {
    // With these four resorts in hand, the one on square 14 completes the win. From square 21 a
    // throw of 1 + 2 reaches the airport.
    for (const int resort : {4, 9, 18, 25}) game.giveSquare(0, resort);
    game.placePiece(0, 21);
  });
  throwDice(1, 2);
  waitText(tr("s3303"));
  waitPopup(PopupType::Notice);
  // Queues the dice of a later throw, so that the game goes on to the advice with a known result.
  serverGame().rigging().dice.push_back({1, 2});
  waitUntil([] { return showsTip(EasyTip::Recommendation); }, "the advice", kTurnPatienceMs);
  sleep(1000);
  shot("game/advisor");
  const Node* mark = board().getChildByTag(BoardTag::EasyRecommendation);
  ASSERT_TRUE(mark);
  const auto squares = inGame().squares();
  const auto distance = [&](CObjectBlock* square) {
    return square->getBlockOriginByBoard().distanceTo(mark->getPosition());
  };
  // The mark carries a position but no square number, so the square nearest to it is taken as the
  // marked one.
  EXPECT_EQ((*std::ranges::min_element(squares, {}, distance))->getIndex(), kLastResort);
}

TEST_F(AdvisorJourney, TipsComeOneAtATimeAndOnlySoOften) {
  using enum EasyTip;
  startGame(kEasyTable);
  EXPECT_TRUE(showTip(Start));
  // A tip that is already up is not shown again, and the game's own Throw tip must not appear
  // beside it. The touch that follows leaves Start standing, while the same touch closes Landmark
  // further down.
  EXPECT_FALSE(showTip(Start));
  sleep(800);
  EXPECT_FALSE(showsTip(Throw));
  touch({100, 40});
  sleep(800);
  EXPECT_TRUE(showsTip(Start));

  EXPECT_TRUE(showTip(Landmark));
  sleep(800);
  touch({100, 40});
  sleep(800);
  EXPECT_FALSE(showsTip(Landmark));

  EXPECT_TRUE(showTip(Olympic));
  sleep(800);
  // Stopping a tip bars it from then on, so Olympic is refused although it was shown only once.
  tap("<_btn>stop");
  EXPECT_FALSE(showTip(Olympic));

  // The second showing of Start is also its last: it goes away by itself within 7 seconds, and a
  // third is refused. Reset then clears both this count and the stop on Olympic.
  EXPECT_TRUE(showTip(Start));
  sleep(7000);
  EXPECT_FALSE(showsTip(Start));
  EXPECT_FALSE(showTip(Start));
  cEasyModeInfoPopup::ShowEasyModeInfoPopup(None, EasyTipMode::Reset);
  EXPECT_TRUE(showTip(Start) && showTip(Olympic));
}

}  // namespace

}  // namespace quenza
