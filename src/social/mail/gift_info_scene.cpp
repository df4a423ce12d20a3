/*
 * Fills one row of the gift box from either a clover or a mail, and answers its button. The two
 * InitGiftInfo overloads each keep their record in a field of their own, and OnCommand tells by
 * those fields what to ask for. A clover row works out its remaining time again on a timer, while
 * a mail row writes its texts once. The mail's kind and its lucky store id choose one of the show
 * methods, which share the helpers for sender, goods and lucky items. The controls that all of
 * them write to come from init(), so that has to succeed first.
 */
#include "social/mail/gift_info_scene.h"

#include "net/net.h"
#include "rules/skill_manager.h"
#include "social/mail/gift_box_open_effect.h"
#include "social/mail/mail_texts.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "state/util.h"
#include "widgets/url_image_layer.h"

namespace quenza {
namespace {

constexpr auto kOneCloverText = "s1495";
constexpr auto kSystemSender = "s1987";

constexpr auto kMessage = "<text>giftMessage";
constexpr auto kDate = "<text>giftDay";
constexpr auto kPhoto = "<layer>userPhoto";
constexpr auto kGoods = "<layer>receiveitem";
constexpr float kCountdownSeconds = 30;
// The grades of a box of lucky items.
constexpr int kNoBox = -1;
constexpr int kNormalBox = 0;
constexpr int kPremiumBox = 1;

const _SKILL_STORE_INFO* storeEntryOf(const _MailBoxInfo& mail) {
  return skillCatalogue().GetSkillStoreInfo(mail.luckyStoreId);
}

// The kind is a raw number from the mail, so it may match no currency. It then gives an empty
// name, which showIcon() takes as nothing to draw.
std::string_view amountIcon(int kind) {
  switch (static_cast<Currency>(kind)) {
    case Currency::RealMoney:
    case Currency::Coins: return "Ruby_1";
    case Currency::BankMoney:
    case Currency::Money: return "Coin_1";
    case Currency::Clovers: return "Clover_1";
    default: return {};
  }
}

}  // namespace

// The name comes from the gift itself, so it shows even when the sender is not found among the
// friends. Only the picture needs the friend's record.
void cGiftInfoScene::InitGiftInfo(cReceiveSocialPointInfo* clover) {
  receiveSocialPointInfo_ = clover;
  const _ReceiveSPointTable& gift = clover->getInfo();
  const cFriendInfo* sender = global().GetFriendInfo(gift.senderUid);
  CUrlImageLayer::addTo(getControl(kPhoto), sender ? sender->getPicture() : "");
  setText("<text>nickName", gift.senderName.view());
  setText(kMessage, giftSentence(tr(kOneCloverText)));
  if (auto* icon = CCVxSprite::spriteMultiSceneWithFile(kGiftFile, "icon")) {
    // The rectangle starts at zero, so the centre is in the control's own coordinates: a control
    // of 80 by 60 puts the icon at (40, 30).
    icon->setPosition(Rect{{}, getControlSize(kGoods)}.center());
    setControlChild(kGoods, icon);
  }

  // The timer is set before the first refresh because that refresh stops it for a clover that has
  // already run out. In the other order such a row would keep its timer until the next tick.
  schedule(&cGiftInfoScene::refreshExpirationDate, kCountdownSeconds);
  refreshExpirationDate();
}

// Works from the server time on each call instead of counting down, so late ticks add up to no
// error. It reads the clover without a check, so only a row filled from a clover may schedule it.
void cGiftInfoScene::refreshExpirationDate() {
  setLeftTime(cloverSecondsLeft(receiveSocialPointInfo_->getInfo().receiveTime,
                                global().getClientOption(ClientOption::SocialPointCutOver), global().getServerTime()));
  setText(kDate, timeLeftText(getLeftTime()));
  if (getLeftTime() <= 0) unschedule(&cGiftInfoScene::refreshExpirationDate);
}

// The lucky store id picks between two methods only for friend and reward mail. For the age, the
// difference is cut to 32 bits, which drops the missing high half: a server time of 2^32 + 100 and
// a mail time of 40 give 2^32 + 60, and so 60 seconds.
void cGiftInfoScene::InitGiftInfo(cMailBoxInfo* held) {
  mailBoxInfo_ = held;
  const _MailBoxInfo& mail = held->getInfo();
  const bool lucky = mail.luckyStoreId > 0;
  switch (mail.kind) {
    case MailKind::Friend: lucky ? showNormalMailSkillItem(mail) : showNormalMailItem(mail); break;
    case MailKind::AdminBox: showAdminBox(mail); break;
    case MailKind::System: showSystemMail(mail); break;
    case MailKind::Reward: lucky ? showAdminMailSkillItem(mail) : showAdminMailItem(mail); break;
    case MailKind::SpecialDraw: showSpGotchaReceiveMail(mail); break;
  }
  // A mail carries only the low half of its time.
  setText(kDate, mailAgeText(static_cast<int32_t>(global().getServerTime() - mail.receiveTime)));
}

// The one mail path that looks up a friend, and so the only one that can show a person's picture.
void cGiftInfoScene::showNormalMailItem(const _MailBoxInfo& mail) {
  showSender(mail.senderName.view(), global().GetFriendInfo(mail.senderId.view()));
  setText(kMessage, friendMailText(mail));
  showGoods(mail);
}

// Here the two kinds of box are told by the skill id.
void cGiftInfoScene::showNormalMailSkillItem(const _MailBoxInfo& mail) {
  // Ids 0 and 1 serve as the box grade as well. Id 1 gives the text and icon of grade 1, while id
  // 57 gives kNoBox and is shown as lucky item 57. Without a store entry only the date is written.
  const _SKILL_STORE_INFO* entry = storeEntryOf(mail);
  if (entry) showLuckyGift(mail, entry->skillUid <= kPremiumBox ? entry->skillUid : kNoBox, entry->skillUid);
}

void cGiftInfoScene::showAdminBox(const _MailBoxInfo& mail) {
  showSender(textOrId(mail.senderName.view()));
  setText(kMessage, messageWithContents(mail));
  if (const _BOX_TYPE_INFO* box = itemCatalogue().GetBoxTypeInfo(mail.boxTypeId)) showIcon(box->iconScene.view());
}

// The sender is a fixed text, not the mail's own name. As the kind is not Friend, friendMailText()
// passes over any amount and words the item, or else the message.
void cGiftInfoScene::showSystemMail(const _MailBoxInfo& mail) {
  showSender(tr(kSystemSender));
  setText(kMessage, friendMailText(mail));
  if (const _ITEM_INFO* item = global().GetItemInfo(mail.itemId)) showIcon(item->iconScene.view());
}

void cGiftInfoScene::showAdminMailItem(const _MailBoxInfo& mail) {
  showSender(textOrId(mail.senderName.view()));
  setText(kMessage, messageWithContents(mail));
  showGoods(mail);
}

void cGiftInfoScene::showAdminMailSkillItem(const _MailBoxInfo& mail) {
  if (const _SKILL_STORE_INFO* entry = storeEntryOf(mail)) showLuckyGift(mail, entry->boxGrade, entry->skillUid);
}

// An item that the mail holds comes before the store entry, which is looked up only without one.
// So a non-null entry below also means that there is no item.
void cGiftInfoScene::showSpGotchaReceiveMail(const _MailBoxInfo& mail) {
  showSender(textOrId(mail.senderName.view()));
  const bool holdsItem = global().GetItemInfo(mail.itemId) != nullptr;
  const _SKILL_STORE_INFO* entry = holdsItem ? nullptr : storeEntryOf(mail);
  entry && entry->skillUid >= 0 ? showLuckyIcon(entry->boxGrade, entry->skillUid) : showGoods(mail);

  // An amount of 500 of a known kind, or an item without an amount, gives the message with its
  // contents in brackets. Without either, a store entry gives the box's text or the lucky item's
  // name. An amount of an unknown kind leaves the message control as it was.
  if (mail.amount > 0 ? isKnownAmountKind(mail.amountKind) : holdsItem) {
    setText(kMessage, messageWithContents(mail));
  } else if (mail.amount <= 0 && entry) {
    setText(kMessage, isBoxGrade(entry->boxGrade)
                          ? luckyGiftText(entry->boxGrade, entry->skillUid)
                          : formatText("%s (%s)", textOrId(mail.message.view()), luckyItemName(entry->skillUid)));
  }
}

void cGiftInfoScene::showSender(std::string_view name, const cFriendInfo* person) {
  setText("<text>nickName", name);
  if (!person) return setControlChild(kPhoto, CCVxSprite::spriteMultiSceneWithFile(kGiftFile, "Vellani"));
  CUrlImageLayer::addTo(getControl(kPhoto), person->getPicture());
}

void cGiftInfoScene::showIcon(std::string_view scene) {
  if (!scene.empty()) cUtil::AddItemIcon(getControl(kGoods), scene, kNoTag, true);
}

// The item wins over the amount. The amount's kind alone chooses the icon otherwise, without a
// look at how large the amount is.
void cGiftInfoScene::showGoods(const _MailBoxInfo& mail) {
  const _ITEM_INFO* item = global().GetItemInfo(mail.itemId);
  showIcon(item ? item->iconScene.view() : amountIcon(mail.amountKind));
}

// Five grades count as boxes but there are two pictures: grade 0 is the normal box, and 1 to 4
// share the premium one.
void cGiftInfoScene::showLuckyIcon(int boxGrade, int skillUid) {
  if (isBoxGrade(boxGrade)) return showIcon(boxGrade == kNormalBox ? "LuckyItem_Normal" : "LuckyItem_Premium");
  cUtil::AddSkillIcon(getControl(kGoods), skillUid, kNoTag);
}

void cGiftInfoScene::showLuckyGift(const _MailBoxInfo& mail, int boxGrade, int skillUid) {
  showSender(mail.senderName.view());
  setText(kMessage, luckyGiftText(boxGrade, skillUid));
  showLuckyIcon(boxGrade, skillUid);
}

// A row is filled by one of the overloads, so one of the two requests goes out. The row does not
// change itself here.
void cGiftInfoScene::OnCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  if (command != "<btn>giftOk") return;
  if (mailBoxInfo_) openMail(mailBoxInfo_->getInfo());
  if (!receiveSocialPointInfo_) return;
  const _ReceiveSPointTable& clover = receiveSocialPointInfo_->getInfo();
  cNet::sharedClass()->SendCS_ASK_RECEIVED_SPOINT(clover.uid, clover.senderUid);
}

}  // namespace quenza
