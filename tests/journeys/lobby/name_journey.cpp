/*
 * Follows the player's name from the keyboard to the server and back, both for a new character and
 * for a paid change. Names that break the rules are turned down by the client without a request,
 * while a name in use is refused by the server after the player confirms it. Name and coins change
 * only with a successful answer, and a second attempt during a slow one must have no effect.
 */
#include "collection/cards/card_info_scene.h"
#include "protocol/requests/login_requests.h"
#include "rules/item_info.h"
#include "state/inventory.h"
#include "state/string_table.h"
#include "tests/journeys/lobby/lobby_journey.h"

namespace quenza {
namespace {

using NameJourney = LobbyJourney;

TEST_F(NameJourney, ANewPlayerPicksACharacterAndAName) {
  options.newAccount = true;
  server().world().addBystander("somebody", "Taken");
  logIn();
  sleep(4000);  // the login ends meanwhile, in the lobby that is off stage
  // No character is picked yet, so there is nothing to create.
  EXPECT_FALSE(enabled("<btn>create"));
  shot("lobby/create_empty");
  tap("<btn>char8_select");
  EXPECT_EQ(textOf("<text>name"), "Scout");
  tap("<btn>char2_select");
  EXPECT_EQ(textOf("<text>name"), "Mimi");
  sleep(800);
  shot("lobby/create");
  EXPECT_TRUE(find("<layer>characterFace")->getChildByTag<cCardInfoScene>(1));
  tap("<btn>i");
  sleep(800);
  shot("lobby/create_help");
  tap("<btn>close");

  tap("<btn>create");
  // The line break submits the name. One letter is below the minimum of two.
  enterName("A\n");
  waitText("must be 2 to 8");
  tap("<btn>okBtn");
  // The backspace in front is for the letter of the attempt before.
  enterName("\bidiot\n");
  waitText("isn't allowed");
  tap("<btn>okBtn");
  // Two wide blanks, a mark that reverses the direction of writing, and two signs from beyond the
  // 16-bit range. With 2, 3 and 2 characters their length is fine, so it is the characters that
  // are refused.
  for (const char* name : {"\u3000\u3000", "a\u202Eb", "\U00012000\U00012001"}) {
    enterName(std::string(name) + "\n");
    waitText("isn't allowed");
    tap("<btn>okBtn");
  }
  shot("lobby/name_input");
  EXPECT_EQ(server().requestCount(MessageId::CreateCharacter), 0);

  // Differs from the bystander's name only in its capital, which is enough for the server to call
  // it taken.
  enterName("taken\n");
  tap("<btn>ok");
  waitText(tr("sc3008"));
  EXPECT_EQ(global().getNickName(), "");
  tap("<btn>okBtn");

  // After the server's refusal the input has to be opened again, unlike after the client's own
  // refusals above.
  tap("<btn>create");
  enterName("Zoë\n");
  tap("<btn>ok");
  waitText("\"Zoë\"");
  sleep(600);
  shot("lobby/created");
  tap("<btn>ok");
  waitScene(SCENE::Lobby);
  EXPECT_EQ(textOf("<_text>Name"), "Zoë");
  EXPECT_EQ(global().getNickName(), "Zoë");
  // The second character has index 1, as the count starts at 0.
  EXPECT_EQ(+account().character.cardItemId, inventory().GetFristCreateCardInfo(1)->itemInfoId);
  sleep(1000);
  EXPECT_FALSE(visible("Loading_touch"));
}

TEST_F(NameJourney, AChangeCountsOnlyOnceTheServerAgrees) {
  server().world().addBystander("somebody", "Taken");
  logIn();
  const std::string oldName = global().getNickName();
  const int64_t coins = account().coins();

  tap("<_btn>idchange");
  enterName("Nova");
  back();
  sleep(500);
  EXPECT_FALSE(visible("<_text>cost")) << "the back key only closes the keyboard";
  EXPECT_EQ(textOf("<text>idinput"), "Nova");
  tap("<btn>noBtn");
  waitGone("<text>idinput");
  EXPECT_FALSE(visible("<_text>cost")) << "cancelling does not submit";

  tap("<_btn>idchange");
  enterName("Taken\n");
  tap("<btn>ok");
  tap("<btn>okBtn");
  EXPECT_EQ(global().getNickName(), oldName);

  tap("<_btn>idchange");
  enterName("Nova\n");
  // Read from the window, so the charge at the end is compared with what the player was shown. The
  // refused name before must have cost nothing.
  const int price = std::stoi(textOf("<_text>cost"));
  sleep(600);
  shot("lobby/name_change");
  tap("<btn>ok");
  waitText("name has been changed");
  waitGone("<_text>cost");
  tap("<btn>ok");
  EXPECT_EQ(textOf("<_text>Name"), "Nova");
  EXPECT_EQ(account().coins(), coins - price);
}

TEST_F(NameJourney, OnlyTheFirstNameCountsWhileItsAnswerTakesLong) {
  options.newAccount = true;
  logIn();
  sleep(4000);  // the login ends meanwhile
  const auto tryNames = [&](std::string_view button) {
    // The answer takes 40 seconds and each attempt about 16, so the second name is confirmed while
    // the first is still unanswered.
    server().line().roundTripMs = 40'000;
    for (const char* name : {"Nova\n", "Vega\n"}) {
      tap(button);
      enterName(name);
      tap("<btn>ok");
      sleep(16'000);
    }
    waitText("\"Nova\"");
    server().line().roundTripMs = 0;
    tap("<btn>ok");
    sleep(1000);
    EXPECT_EQ(account().nickname.str(), "Nova");
    EXPECT_EQ(textOf("<_text>Name"), "Nova");
  };
  tap("<btn>char2_select");
  tryNames("<btn>create");
  // Gives the server's account another name and enough coins, so that Nova is a real change in the
  // second round.
  account().nickname = "Zoe";
  account().paidCoins = 1000;
  server().player().sendBalances();
  sleep(1000);
  const int64_t coins = account().coins();
  tryNames("<_btn>idchange");
  // One price for two attempts.
  EXPECT_EQ(account().coins(), coins - global().GetItemInfo(item_id::kNicknameChange)->wholePrice());
}

TEST_F(NameJourney, AChangeIsNotAskedForWithoutTheCoins) {
  logIn();
  deliver(CoinBalanceReply{0});
  // One coin short of the price. This has to come after deliver(), which leaves the balance at its
  // own marker.
  myUser().paidCoins = global().GetItemInfo(item_id::kNicknameChange)->wholePrice() - 1;
  tap("<_btn>idchange");
  enterName("Nova\n");
  tap("<btn>ok");
  waitText(tr("s2026"));
  EXPECT_EQ(server().requestCount(MessageId::ChangeNickname), 0);
}

}  // namespace

}  // namespace quenza
