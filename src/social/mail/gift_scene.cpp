/*
 * Runs the popup with its two tabs of clovers and mail. UpdateInfo() settles the tab, sets the
 * controls that depend on it and ends in UpdateList(), which builds all rows anew from the global
 * lists. The stored tab decides which list is read, counted and paged. Reaching the bottom asks
 * the server for more, starting from the last uid held.
 */
#include "social/mail/gift_scene.h"

#include "net/net.h"
#include "protocol/replies/reward_replies.h"
#include "social/mail/gift_info_scene.h"
#include "state/account_facts.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "ui/command_table.h"

namespace quenza {
namespace {

constexpr auto kCloverTab = "<btn>heart";
constexpr auto kMailTab = "<btn>item";
constexpr auto kNewMailMark = "<scene>icon_new";
constexpr auto kListArea = "<layer>giftinforslot";
// selectTab() gives the tabs the orders 0 and 1, so 2 keeps the mark in front of both.
constexpr int kAboveTabs = 2;

// Serves both lists, since the record's type selects the InitGiftInfo overload. If a row cannot be
// made, the loop ends and the rows made so far are kept.
std::vector<Node*> makeRows(const auto& records) {
  std::vector<Node*> rows;
  for (const auto& [uid, record] : records) {
    auto* row = cGiftInfoScene::node();
    if (!row) break;
    row->InitGiftInfo(record.get());
    rows.push_back(row);
  }
  return rows;
}

// Sends the same request as a single clover's button, with kAllGifts in place of both the gift's
// uid and the sender's.
void acceptAllClovers(cGiftScene&) {
  cNet::sharedClass()->SendCS_ASK_RECEIVED_SPOINT(CloversAcceptedReply::kAllGifts, CloversAcceptedReply::kAllGifts);
}

}  // namespace

bool cGiftScene::init() {
  if (!initWithMultiSceneOfFile(kGiftFile, "bg")) return false;
  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &cGiftScene::OnCommand);
  if (Node* mark = getControl(kNewMailMark)) getUIRoot()->reorderChild(mark, kAboveTabs);
  return true;
}

// The state has to be set first, because every step after it reads the tab through showsMail().
// Without social points, a call for the clover tab ends up on mail.
void cGiftScene::UpdateInfo(GiftTab tab) {
  setState(hasSocialPoints() ? tab : GiftTab::Mail);
  showTabs();
  setControlsVisible({"<btn>receiveall_h", "<text>giftnumtext", "<text>giftnumtext2", "<scene>giftnum"}, !showsMail());
  setControlVisible("<scene>giftnum2", showsMail());
  setControlVisible("<btn>receiveall_i", false);
  setControlVisible(kNewMailMark, !showsMail() && global().getTotalMailBoxCount() > 0);
  UpdateList();
}

// Without social points the clover tab is hidden and the mail tab takes its place, so that no gap
// stays in front of it.
void cGiftScene::showTabs() {
  showsMail() ? selectTab(*this, kMailTab, kCloverTab) : selectTab(*this, kCloverTab, kMailTab);
  Node* clovers = getControl(kCloverTab);
  Node* mail = getControl(kMailTab);
  if (hasSocialPoints() || !clovers || !mail) return;
  clovers->setIsVisible(false);
  mail->setPosition(clovers->getPosition());
}

void cGiftScene::UpdateList() {
  const auto rows = showsMail() ? makeRows(global().getMailBoxList()) : makeRows(global().getReceiveSPList());
  setControlChild(kListArea, createRowList(rows, {{}, getControlSize(kListArea)}, 0, this), kListTag);
  setControlVisible("<scene>empty", rows.empty());
  setControlEnabled("<btn>receiveall_h", !rows.empty());
  // This is the full count, not the number of rows: with 20 mails loaded out of 57, the text says
  // 57.
  const int total = showsMail() ? global().getTotalMailBoxCount() : global().getTotalReceiveSPCount();
  setText("<text>giftnum", std::to_string(total));
}

// A smaller active count than the total means that there are records still to fetch. Once the two
// are equal, reaching the bottom sends nothing.
void cGiftScene::scrollLayerScrolling(bool, bool bottom) {
  cGlobal& state = global();
  if (!bottom || !state.getIsLogin()) return;
  if (showsMail() && state.GetMailBoxActiveCount() < state.getTotalMailBoxCount()) {
    cNet::sharedClass()->SendCS_MAIL_BOX_LIST(state.getLastOwnedMailUid());
  } else if (!showsMail() && state.GetReceiveSPActiveCount() < state.getTotalReceiveSPCount()) {
    cNet::sharedClass()->SendCS_SPOINT_RECEIVE_LIST(state.getLastOwnedReceiveSPUid());
  }
}

void cGiftScene::OnCommand(Node* sender, const std::string& command) {
  static const CommandTable<cGiftScene> kCommands{
      {"<btn>close", &cGiftScene::close},
      {kCloverTab, &cGiftScene::UpdateInfo, GiftTab::Clovers},
      {kMailTab, &cGiftScene::UpdateInfo, GiftTab::Mail},
      {"<btn>receiveall_h", acceptAllClovers},
  };
  playEffect(SE::Click);
  kCommands.dispatch(this, sender, command);
}

}  // namespace quenza
