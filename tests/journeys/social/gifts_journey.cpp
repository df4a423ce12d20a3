/*
 * Covers what reaches a player as a gift: clovers, mails with money, boxes, packs or capsules, and
 * the free boxes that gift points pay for. The fixture works on the server's mailbox and clover
 * list directly, while the client learns of changes through login, posted mails or pushed replies.
 * Several tests use that gap and change the server's account silently, so that the client asks for
 * something the server then refuses. Most end by checking that both sides agree.
 */
#include <set>

#include "protocol/replies/account_replies.h"
#include "protocol/replies/mail_replies.h"
#include "rules/game_limits.h"
#include "server/social/clover_gift_service.h"
#include "server/social/grants.h"
#include "server/social/mail_service.h"
#include "shell/lobby_tags.h"
#include "shell/scene_manager.h"
#include "state/inventory.h"
#include "tests/journeys/social/shop_journey.h"

namespace quenza {
namespace {

using server::MailService;

class GiftsJourney : public ShopJourney {
 protected:
  // Returns the stored mails by reference, so clearing them changes the server without telling the
  // client.
  auto& mails() { return server().player().data<server::Mailbox>().mails; }
  auto& clovers() { return server().player().data<server::CloverGifts>().received; }
  // Goes through the mail service, so a player who is logged in is told of the new mail.
  void post(const _MailBoxInfo& mail) { server().world().service<MailService>().post(server().player(), mail); }
  void openMailTab() {
    tap("<btn>Mail");
    tap("<btn>item");
  }
};

TEST_F(GiftsJourney, CloversAreAcceptedSinglyOrAllAtOnce) {
  account().clovers = 10;
  logIn();
  tap("<btn>Mail");
  settledShot("mail_clovers");
  EXPECT_EQ(textOf("<text>giftnum"), "3");
  EXPECT_TRUE(shows("Wilts in 2d 23h"));
  // The server's account is filled up without a message, so the client still expects to receive.
  // The refusal must leave all three clovers waiting.
  account().clovers = global().limits().MAX_S_POINT;
  tap("<btn>receiveall_h");
  waitText("can't hold any more clovers");
  tap("<btn>okBtn");
  EXPECT_EQ(textOf("<text>giftnum"), "3");

  account().clovers = 10;
  tap("<btn>giftOk");
  waitUntil([&] { return textOf("<text>giftnum") == "2"; });
  tap("<btn>receiveall_h");
  waitGone("<btn>giftOk");
  settledShot("mail_empty");
  EXPECT_FALSE(enabled("<btn>receiveall_h"));
  EXPECT_TRUE(clovers().empty());
  // Ten plus one accepted singly plus two accepted together make 13.
  EXPECT_EQ(+myUser().clovers, 13);
  expectInStepWithServer();
}

TEST_F(GiftsJourney, AMailIsGrantedOnceAndABoxOpensFirst) {
  const int64_t money = account().money;
  logIn();
  openMailTab();
  settledShot("mail_list");
  EXPECT_TRUE(shows("Welcome aboard! (Gold)"));
  EXPECT_TRUE(shows("Sent you 10 Diamonds!"));
  tap("<btn>giftOk");
  settledShot("mail_accept");
  EXPECT_EQ(textOf("<text>popInfor_3"), "2,000 Gold");
  tap("<btn>okBtn");
  // The second tap may still hit the closing window; the request count below shows that the mail
  // was not accepted twice.
  tryTap("<btn>okBtn");
  waitUntil([&] { return !shows("Welcome aboard!"); });
  EXPECT_EQ(server().requestCount(MessageId::AcceptMail), 1);
  EXPECT_EQ(+account().money, money + 2000);
  expectInStepWithServer();

  // Both lists are emptied, the server's and the client's, so the box is the one mail left and its
  // button cannot be confused with another.
  mails().clear();
  global().getMailBoxList().clear();
  _MailBoxInfo box = MailService::amountMail("Weekly prize", Currency::Coins, 7);
  box.kind = MailKind::AdminBox;
  box.boxTypeId = 3;
  post(box);
  waitText("Weekly prize (Diamonds)");
  tap("<btn>giftOk");
  settledShot("mail_box_opening");
  // The button is held back while the box opens; the tap that follows waits for it.
  EXPECT_FALSE(visible("<btn>okBtn"));
  tap("<btn>okBtn");
  waitGone("<btn>giftOk");
  EXPECT_TRUE(mails().empty());
  expectInStepWithServer();
}

TEST_F(GiftsJourney, APackAndACapsuleFromTheMailShowWhatTheyHeld) {
  // Mails with an amount are dropped, which leaves the pack and the capsule as the first and
  // second to accept.
  std::erase_if(mails(), [](const auto& mail) { return mail.second.amount > 0; });
  logIn();
  const size_t cards = inventory().GetHaveItemList(ItemType::CharacterCard, ItemOrder::Newest).size();
  openMailTab();
  tap("<btn>giftOk");
  tap("<btn>okBtn");
  waitFor("<btn>open");
  EXPECT_TRUE(sceneManager().getCurScene()->getChildByTag(ScreenPopup::CardPack))
      << "only this one knows the kind of its pack";
  tap("<btn>open");
  waitFor("<btn>Receive");
  settledShot("mail_pack");
  tap("<btn>Receive");
  EXPECT_EQ(textOf("<_text>card_num"), std::to_string(cards + 1));

  tap("<btn>giftOk");
  tap("<btn>okBtn");
  tap("<btn>capsule");
  waitFor("<btn>gacha");
  settledShot("mail_capsule");
  expectInStepWithServer();
}

TEST_F(GiftsJourney, AMailOnOfferDoesNotOutlastTheLobby) {
  mails().clear();
  post(MailService::amountMail("Plain", Currency::Money, 1));
  _MailBoxInfo box = MailService::amountMail("Boxed", Currency::Coins, 7);
  box.kind = MailKind::AdminBox;
  box.boxTypeId = 3;
  post(box);
  logIn();
  // The two buttons belong to the plain mail and the box, which reach their popup by different
  // ways. The scene changes shortly after the tap, and the long wait after the return would reveal
  // a popup that was merely late.
  for (const char* accept : {"<btn>giftOk#0", "<btn>giftOk#1"}) {
    openMailTab();
    tap(accept);
    sleep(200);
    changeScene(SCENE::Shop);  // as an invitation would
    waitScene(SCENE::Shop);
    back();
    waitScene(SCENE::Lobby);
    sleep(5000);
    ASSERT_FALSE(visible("<btn>okBtn")) << accept;
  }
}

TEST_F(GiftsJourney, ScrollingToTheEndFetchesTheRestOfTheMail) {
  for (int count = 0; count < 20; ++count) post(MailService::amountMail("More", Currency::Money, 1));
  logIn();
  openMailTab();
  // Four mails are there from the start, so 20 more make 24. The total counts them all while the
  // client holds the first 20.
  EXPECT_EQ(textOf("<text>giftnum"), "24");
  EXPECT_EQ(global().GetMailBoxActiveCount(), 20);
  // The limit of 12 swipes lets a missing fetch fail the check below instead of looping for ever.
  for (int swipe = 0; swipe < 12 && global().GetMailBoxActiveCount() < 24; ++swipe) {
    drag({300, 100}, {300, 330});
    sleep(1000);
  }
  EXPECT_EQ(global().GetMailBoxActiveCount(), 24);
}

TEST_F(GiftsJourney, TheMailBadgeAddsTheLargestCountsWithoutOverflowing) {
  logIn();
  server().push(CSC_MAIL_BOX_LIST{.total = INT32_MAX});
  server().push(CSC_SPOINT_RECEIVE_LIST{.total = INT32_MAX});
  sleep(500);
  waitRoundTrip();
  // Each total is cut to WireCount::kLimit on arrival, so the badge shows twice that limit and the
  // sum does not wrap.
  EXPECT_EQ(textOf("<text>MailCount"), std::to_string(2 * WireCount::kLimit));
}

TEST_F(GiftsJourney, WithoutSocialPointsThereIsOnlyMail) {
  logIn();
  global().getGameServerInfo()->socialPointsOff = true;
  tap("<btn>Mail");
  waitText("Welcome aboard!");
  EXPECT_FALSE(visible("<btn>heart"));
  EXPECT_FALSE(visible("<btn>receiveall_h"));
}

TEST_F(GiftsJourney, GiftPointsEarnATicketThatOpensOneOfThreeBoxes) {
  // With the 5 and 7 points granted below, 95 becomes 107, enough for the one ticket that the
  // normal box then uses up.
  account().giftPoints = 95;
  account().freeBoxTickets = 0;
  logIn();
  grantGiftPoints(server().world(), server().player(), GiftPointWay::Clover);
  grantGiftPoints(server().world(), server().player(), GiftPointWay::Boast, 7);
  waitText("+5 gift points");
  settledShot("gift_points");
  waitText("+7 gift points");
  waitGone("<_text>point");

  tap("<btn>freeTicket");
  settledShot("boxes_offer");
  EXPECT_FALSE(enabled("<btn>special"));
  tap("<btn>normal");
  settledShot("boxes_closed");
  const size_t mailCount = mails().size();
  tap("<btn>?_3");
  waitUntil([&] { return !textOf("<text>gift_3").empty(); });
  // The chosen box shows its prize first, and the other two follow after a moment.
  EXPECT_EQ(textOf("<text>gift_1"), "");
  sleep(500);
  settledShot("boxes_open");
  const std::string prize = textOf("<text>gift_3");
  // A set drops duplicates, so a size of 4 proves that the three prizes differ from one another
  // and that none is empty.
  EXPECT_EQ(std::set({prize, textOf("<text>gift_1"), textOf("<text>gift_2"), std::string()}).size(), 4u);
  EXPECT_EQ(textOf("<text> gift"), prize);
  settledShot("boxes_prize");
  EXPECT_EQ(mails().size(), mailCount + 1);
  EXPECT_EQ(+myUser().freeBoxTickets, 0);
  EXPECT_FALSE(enabled("<btn>normal"));

  const int64_t coins = account().coins();
  tap("<btn>dia");
  tap("<btn>?_1");
  tap("<btn>ok");
  EXPECT_EQ(account().coins(), coins - 10);
  expectInStepWithServer();
}

TEST_F(GiftsJourney, ABoxWhoseAnswerIsLostGivesTheScreenBack) {
  account().freeBoxTickets = 1;
  logIn();
  tap("<btn>freeTicket");
  tap("<btn>normal");
  // The answer never arrives, so the boxes have to go away by themselves and leave the lobby
  // usable, which the way to the shop proves.
  server().line().lostAnswers = {MessageId::FreeBoxPrize};
  tap("<btn>?_2");
  waitGone("<btn>?_2");
  tap("<btn>close");
  tap("<btn>Shop");
  waitScene(SCENE::Shop);
}

TEST_F(GiftsJourney, ABoxThatCannotBePaidForLeavesNoPopupStuck) {
  account().freeBoxTickets = 1;
  logIn();
  // The ticket vanishes on the server after login. The client still offers the box, sends its
  // request and has to clear the boxes when it is refused.
  account().freeBoxTickets = 0;
  tap("<btn>freeTicket");
  tap("<btn>normal");
  tap("<btn>?_2");
  waitGone("<btn>?_2");
  tap("<btn>okBtn");

  // This time the client is told that the coins are gone, so it must stop the player itself: the
  // request count stays at the 1 from before.
  server().player().spendCoins(account().coins());
  server().player().sendBalances();
  waitRoundTrip();
  tap("<btn>freeTicket");
  tap("<btn>speial_dia");
  waitFor("<btn>okBtn");
  EXPECT_FALSE(visible("<btn>?_2"));
  EXPECT_EQ(server().requestCount(MessageId::OpenFreeBox), 1);
}

}  // namespace

}  // namespace quenza
