// One row of the gift box: a clover with the time that it keeps, or a mail.
#pragma once

#include "social/mail/mail_texts.h"
#include "social/people_list.h"
#include "state/social_records.h"
#include "state/sprite_files.h"

namespace quenza {

class cGiftInfoScene : public ListRow {
 public:
  QZ_NODE(cGiftInfoScene)
  bool init() { return buildRow(kGiftFile, "giftInfor"); }

  void InitGiftInfo(cReceiveSocialPointInfo* clover);
  void InitGiftInfo(cMailBoxInfo* mail);
  void refreshExpirationDate();
  void OnCommand(Node* sender, const std::string& command) override;

  cMailBoxInfo* getMailBoxInfo() const { return mailBoxInfo_; }
  cReceiveSocialPointInfo* getReceiveSocialPointInfo() const { return receiveSocialPointInfo_; }
  QZ_PROPERTY(int64_t, LeftTime);  // seconds

 private:
  void showNormalMailItem(const _MailBoxInfo& mail);
  void showNormalMailSkillItem(const _MailBoxInfo& mail);
  void showAdminBox(const _MailBoxInfo& mail);
  void showSystemMail(const _MailBoxInfo& mail);
  void showAdminMailItem(const _MailBoxInfo& mail);
  void showAdminMailSkillItem(const _MailBoxInfo& mail);
  void showSpGotchaReceiveMail(const _MailBoxInfo& mail);

  // Without a friend, the picture is the game's mascot.
  void showSender(std::string_view name, const cFriendInfo* person = nullptr);
  void showIcon(std::string_view scene);
  void showGoods(const _MailBoxInfo& mail);
  // A box of lucky items for the grades that boxes have, else that lucky item.
  void showLuckyIcon(int boxGrade, int skillUid);
  void showLuckyGift(const _MailBoxInfo& mail, int boxGrade, int skillUid);

  RefPtr<cMailBoxInfo> mailBoxInfo_;
  RefPtr<cReceiveSocialPointInfo> receiveSocialPointInfo_;
};

}  // namespace quenza
