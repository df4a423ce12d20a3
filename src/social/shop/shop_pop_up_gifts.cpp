// The shop popups that choose a gift's recipient, tell that it was sent, and accept a mail.
#include "net/net.h"
#include "rules/skill_manager.h"
#include "shell/dialogs/message_box.h"
#include "social/friends/friend_list_scene.h"
#include "social/mail/mail_texts.h"
#include "social/shop/shop_pop_up.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "ui/sprite.h"
#include "widgets/url_image_layer.h"

namespace quenza {
namespace {

constexpr int kPhotoTag = 1;
constexpr auto kNotPlayingText = "s2076";
constexpr auto kSystemSenderText = "s1987";

// Null when the selected uid matches no mail in the list, so callers have to test it.
const cMailBoxInfo* selectedMail() {
  return findRecord(global().getMailBoxList(), global().getSelectGiftOwnedMailUid());
}

}  // namespace

void cShopPopUp::fillFriendChoice(const _ITEM_INFO& item) {
  setText("<text>userName", "");
  setText("<text>popInfor_2", itemName(item));
  // An item priced in real money shows its tier's label, others the number.
  showPrice(priceText(item, item.priceKind == Currency::RealMoney), item.priceKind);
  // No friend is chosen yet; SelectGiftFriend() enables the button.
  setControlEnabled("<btn>okBtn", false);
  if (auto* friends = cFriendListScene::node()) {
    // The list starts at the origin of the control that holds it and takes its full size.
    friends->InitFriendList(FriendListKind::GiftReceivers, Rect{{}, getControlSize("<layer>list")});
    setControlChild("<layer>list", friends);
  }
}

void cShopPopUp::SelectGiftFriend(std::string_view uid) {
  const cFriendInfo* person = global().GetFriendInfo(uid);
  if (getPopupType() != ShopPopupType::ChooseFriend || !person) return;
  // A friend with a connect id of 0 or less is refused with a message. An earlier choice stays on
  // show, and the button stays as it was.
  if (person->getDBConnectID() <= 0) {
    cMessageBox::ShowMessageBox(BoxType::Ok, kNotPlayingText);
    return;
  }
  showFriend("<text>userName", *person);
  setControlEnabled("<btn>okBtn", true);
}

void cShopPopUp::fillGiftSent(const _ITEM_INFO& item) {
  const cFriendInfo* person = global().GetFriendInfo(global().getSelectGiftFriendUID());
  // A friend who cannot be found leaves the layout's own texts.
  if (!person) return;
  showFriend("<text>popInfor_2", *person);
  setText("<text>popInfor_3", itemName(item));
}

void cShopPopUp::showFriend(std::string_view nameControl, const cFriendInfo& person) {
  setTextFitted(nameControl, person.getName());
  // The old photo is taken out first, or choosing several friends in turn would pile photos up.
  // The new one gets the same tag, by which the next call finds it.
  setControlChild("<layer>userPhoto", nullptr, kPhotoTag);
  if (auto* photo = CUrlImageLayer::addTo(getControl("<layer>userPhoto"), person.getPicture())) {
    photo->setTag(kPhotoTag);
  }
}

void cShopPopUp::fillMail() {
  const cMailBoxInfo* record = selectedMail();
  if (!record) return;
  const _MailBoxInfo& mail = record->getInfo();
  setControlChild("<layer>userPhoto", CCVxSprite::spriteMultiSceneWithFile(kGiftFile, "Vellani"), kPhotoTag);
  // Other kinds of mail get their texts from showSpGotchaReceiveMail() and keep the picture set
  // above.
  if (mail.kind != MailKind::AdminBox && mail.kind != MailKind::System) return showSpGotchaReceiveMail(record);

  const bool fromAdmin = mail.kind == MailKind::AdminBox;
  setTextFitted("<text>popInfor_2", fromAdmin ? textOrId(mail.senderName) : tr(kSystemSenderText));
  // In an admin's mail an amount goes before the item; a system mail names the item even if it
  // carries an amount.
  if (fromAdmin && mail.amount > 0) return setText("<text>popInfor_3", amountText(mail));
  if (getItemInfo()) setText("<text>popInfor_3", itemName(*getItemInfo()));
}

void cShopPopUp::showSpGotchaReceiveMail(const cMailBoxInfo* record) {
  const _MailBoxInfo& mail = record->getInfo();
  // The item named is the mail's own, looked up only if the popup has an item too.
  const _ITEM_INFO* item = getItemInfo() ? global().GetItemInfo(mail.itemId) : nullptr;
  const auto* lucky = mail.luckyStoreId > 0 ? skillCatalogue().GetSkillStoreInfo(mail.luckyStoreId) : nullptr;
  setTextFitted("<text>popInfor_2", textOrId(mail.senderName));
  // The first that applies wins: amount, item, lucky gift, message. A mail with amount 500 and an
  // item shows the amount; with amount 0 it shows the item's name.
  setText("<text>popInfor_3", mail.amount > 0 ? amountText(mail)
                              : item          ? itemName(*item)
                              : lucky         ? luckyGiftText(lucky->boxGrade, lucky->skillUid)
                                              : textOrId(mail.message));
}

void cShopPopUp::acceptMail() {
  // The mail is looked up again on acceptance, and nothing is sent if it has left the list
  // meanwhile.
  if (const cMailBoxInfo* mail = selectedMail()) cNet::sharedClass()->SendCS_RECEIVED_MAILBOX(mail->getInfo().uid);
}

}  // namespace quenza
