/*
 * Checks how the social screens pick, order and word their entries. Friends are written into the
 * global record map and read back as one string of ids, so a single comparison covers both who is
 * listed and in what order. Mail rows are built as real nodes and judged by the text of their
 * label.
 */
#include <set>

#include "protocol/mail_info.h"
#include "social/friends/friend_list_scene.h"
#include "social/gift_boxes/box_prize.h"
#include "social/mail/gift_info_scene.h"
#include "social/mail/mail_texts.h"
#include "tests/support/state_fixture.h"

namespace quenza {
namespace {

using SocialLists = StateFixture;

cFriendInfo& addFriend(const std::string& id, const std::string& name, bool plays) {
  // A repeated id changes the existing record. The connect id of 1 set below matters: with -1 a
  // friend drops out of the lists.
  cFriendInfo& person = *findOrAddRecord(global().getFriendData(), id);
  person.setUID(id);
  person.setName(name);
  person.setDBConnectID(1);
  person.setIsFriend(plays);
  return person;
}

std::string idsOf(FriendListKind kind) {
  std::string ids;
  for (const cFriendInfo* person : listedFriends(kind)) ids += person->getUID();
  return ids;
}

TEST_F(SocialLists, EachKindChoosesAndOrdersItsFriends) {
  addFriend("a", "Offline", true);
  cFriendInfo& hidden = addFriend("b", "Hidden", true);
  hidden.setIsLogin(true);
  hidden.setHideLoginInfo(true);
  addFriend("c", "Online", true).setIsLogin(true);
  addFriend("d", "Seated", true).setIsLogin(true);
  global().players()[2].user.loginId = "d";
  addFriend("e", "Unknown", true).setDBConnectID(-1);
  addFriend("x", "Bo", false);
  addFriend("y", "Al", false);
  addFriend("z", "Al", false);

  // Visible login puts c first. b hides its login and so ranks with the offline a, d is left out
  // because it already holds a seat, and e has no valid connect id.
  EXPECT_EQ(idsOf(FriendListKind::RoomFriends), "cab");
  EXPECT_EQ(idsOf(FriendListKind::GiftReceivers), "cdab");
  // Names decide here, and the two called Al stay in id order, so y and z come before x.
  EXPECT_EQ(idsOf(FriendListKind::AppInvitations), "yzx");
}

TEST_F(SocialLists, TimesAreWordedByTheirLargestUnits) {
  EXPECT_EQ(mailAgeText(59), "Sent a moment ago");
  EXPECT_EQ(mailAgeText(60), "Sent 1m ago");
  // One day and two minutes has no whole hour, and the zero unit is skipped.
  EXPECT_EQ(mailAgeText(86'400 + 120), "Sent 1d 2m ago");
  EXPECT_EQ(timeLeftText(59), "Wilts in under a minute ");
  EXPECT_EQ(timeLeftText(0), "Wilted");
  // Both calls take off the 100 seconds between 1000 and 1100. A first argument of 999 gives a
  // span of 30 days, 1000 one of 3 days.
  EXPECT_EQ(cloverSecondsLeft(999, 1000, 1100), 2'592'000 - 100);
  EXPECT_EQ(cloverSecondsLeft(1000, 1000, 1100), 259'200 - 100);
}

TEST_F(SocialLists, AMailIsDescribedByItsKind) {
  constexpr int kPack = item_id::kGiftCardPack;
  const std::pair<_MailBoxInfo, std::string> cases[] = {
      {{.amountKind = 4, .amount = 3, .kind = MailKind::Friend}, "Sent you 3 Clovers!"},
      {{.itemId = kPack, .kind = MailKind::System}, "Sent you Gift Pack!"},
      {{.message = "100%s", .itemId = 12345, .kind = MailKind::System}, "100%s"},
      {{.message = "Hi", .itemId = kPack, .kind = MailKind::Reward}, "Hi (Pack of cards)"},
      {{.message = "Hi", .amountKind = 10, .amount = 1, .kind = MailKind::Reward}, "Hi"},
      {{.message = "Hi", .amountKind = 10, .amount = 1, .kind = MailKind::SpecialDraw}, ""},
      {{.kind = MailKind::SpecialDraw, .luckyStoreId = 1}, "Lucky Capsule"},
      {{.kind = MailKind::Reward, .luckyStoreId = 9999}, ""},
  };
  for (const auto& [mail, text] : cases) {
    auto* row = cGiftInfoScene::node();
    row->InitGiftInfo(create<cMailBoxInfo>(mail));
    EXPECT_EQ(row->getText("<text>giftMessage"), text);
  }
}

TEST_F(SocialLists, DecoysDifferFromThePrizeAndFromEachOther) {
  for (int draw = 0; draw < 50; ++draw) {
    const auto [first, second] = drawDecoys(eFreeRandomBox::Normal, item_id::kGiftCardPack, true);
    // The id of a default prize is in the set too, so a decoy that was left unfilled also brings
    // the size below four.
    EXPECT_EQ(std::set({first.id, second.id, item_id::kGiftCardPack, BoxPrize{}.id}).size(), 4u);
  }
}

}  // namespace

}  // namespace quenza
