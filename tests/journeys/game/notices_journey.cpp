// The popups that ask nothing of the rules.
#include <gtest/gtest.h>
#include "board/in_game_data.h"
#include "board/object_board.h"
#include "game/scene_game.h"
#include "rules/map_kinds.h"
#include "rules/rule_book.h"
#include "server/social/bookmark_service.h"
#include "server/world.h"
#include "state/global.h"
#include "state/string_table.h"
#include "tests/support/game_journey.h"
#include "widgets/popup_x.h"

namespace quenza {
namespace {

// The tests open popups that don't wait on a rule of the game, take their pictures and see them
// close. look() waits for a popup and lets it settle before the screenshot, and waitClosed() gives
// it a limited time to go, whether by itself or after a button. What the popup switches or stores
// is then checked on the client, on the server or on both.
class NoticesJourney : public GameJourney {
 protected:
  static CObjectBoard& board() { return *inGame().getObjectBoard(); }

  void look(PopupType type, const std::string& name) {
    waitPopup(type);
    sleep(700);
    shot("game/" + name);
  }
  void waitClosed(PopupType type) {
    waitUntil([&] { return !popup(type); }, "the popup to close", 3500);
  }
};

TEST_F(NoticesJourney, NoticesCloseByThemselvesAndTheBlackHoleHelpByItsButton) {
  startGame({.mapKind = kSpaceMap});
  tap("<btn>blackhole");
  look(PopupType::BlackHoleInfo, "black_hole_info");
  tap("<btn>close");
  waitClosed(PopupType::BlackHoleInfo);

  // Opened on the board directly, so no rare event has to be played out to see it.
  board().BOARD_POP_NOTICE1(0, nullptr, "popTripleBouble", "popTripleBoubleText", "s3574");
  waitText(tr("s3574"));
  waitClosed(PopupType::Notice1);

  // 3 + 5 leads from the start to square 8, the island, which brings up its notice.
  throwDice(3, 5);
  look(PopupType::Notice, "island_notice");
  waitClosed(PopupType::Notice);
}

TEST_F(NoticesJourney, GivingUpEndsAComputerGame) {
  startGame({.type = GameType::Computer});
  tap("<btn>stop");
  look(PopupType::Quit, "quit");
  // Cancelling comes first and must only close the popup. The second time the player confirms.
  tap("<btn>cancle");
  waitClosed(PopupType::Quit);
  tap("<btn>stop");
  tap("<btn>btnOk");
  waitUntil([] { return inGame().getObjectBoard()->getGameOver(); }, "the end of the game");
}

TEST_F(NoticesJourney, ThePlayersCardSwitchesAutoPlayOnAndTheIndicatorOff) {
  startGame();
  tapPanel(1);
  look(PopupType::PlayerInfo, "rival_info");
  EXPECT_EQ(textOf("<text>popName"), global().GetPlayerInfo(1)->user.nickname.str());
  // Auto play can be switched on only from the player's own card, and the bookmark button is
  // absent there.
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

TEST_F(NoticesJourney, ARivalWithAnAccountIsBookmarkedOnce) {
  logIn();
  server::Account& rival = games().computerPlayer(1);
  // The account is changed before the game starts, so that the rival enters it with a connection
  // id and a lucky item.
  rival.user.dbConnectId = 1;
  rival.user.luckyItems[0] = rival.grantLuckyItem(server().world().rules().skills.skills().begin()->first);
  startGame();
  tapPanel(1);
  look(PopupType::PlayerInfo, "rival_lucky_item");
  tap("<btn>friend+");
  // The client learns of the bookmark from the server's answer, so from here on both sides must
  // have it.
  waitUntil([&] { return global().getBookMarkFriendInfo(rival.uid()) != nullptr; }, "the bookmark");
  EXPECT_TRUE(server().player().data<server::Bookmarks>().byUid.contains(rival.uid()));
  EXPECT_FALSE(popup(PopupType::PlayerInfo));

  tapPanel(1);
  waitFor("<btn>friend+");
  // The bookmark exists now, so the button is still there but can't be pressed again.
  EXPECT_FALSE(enabled("<btn>friend+"));
  tap("<btn>slot");
  look(PopupType::PlayerInfo, "rival_lucky_tip");
  EXPECT_NE(textOf("<text>itemstat"), "");
}

TEST_F(NoticesJourney, FourPicturesAtMostComeBackAsABalloon) {
  startGame({.mapKind = kParkMap});
  tap("<btn>emoticon");
  look(PopupType::Emoticon, "emoticons");
  // The back button takes 2 out again, which leaves 1, 7, 3 and 22 from four tabs. With four
  // chosen, the last tap on 0 must have no effect.
  for (const char* button : {"imoticon_1", "imoticon_2", "back", "tab_talk", "imoticon_7", "tab_num", "imoticon_3",
                             "tab_city", "imoticon_22", "imoticon_0"}) {
    tap(fmt::format("<btn>{}", button));
  }
  look(PopupType::Emoticon, "emoticons_chosen");
  tap("<btn>okBtn");

  std::vector<std::string> pictures;
  // Walks the whole scene and picks out the sprites by their file, which is why the popup has to
  // be closed first.
  const auto collect = [&](Node& node) {
    const auto* sprite = dynamic_cast<CCVxSprite*>(&node);
    if (!sprite || !sprite->getFileName().ends_with("pop_imoticon.vxspr")) return;
    pictures.push_back(sprite->getSceneName(sprite->getIndex()));
  };
  waitClosed(PopupType::Emoticon);
  sleep(500);
  waitRoundTrip();
  shot("game/emoticons_sent");
  sceneGame().forEachInTree(collect);
  // The number in the middle goes with the tab and the last one with the button, in the order of
  // the taps.
  EXPECT_EQ(pictures, (std::vector<std::string>{"imoticon_0_1", "imoticon_3_7", "imoticon_4_3", "imoticon_5_22"}));
}

}  // namespace
}  // namespace quenza
