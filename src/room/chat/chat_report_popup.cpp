/*
 * Leads the player through a report inside one popup: a list of players gives way to a list of
 * reasons, and picking a reason opens a question whose confirmation sends the report. The popup
 * keeps no record of the choices; each row's callback carries what was picked so far to the next
 * step. The closing command can end it at either list, and nothing is sent before the
 * confirmation.
 */
#include "room/chat/chat_report_popup.h"

#include "net/net.h"
#include "room/chat/chat_history.h"
#include "shell/dialogs/message_box.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "widgets/list_content.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

constexpr auto kChooseTargetTitle = "s2239";
constexpr auto kChooseReasonTitle = "s2349";
constexpr auto kConfirmTitle = "s2171";
constexpr auto kConfirmQuestion = "s2172";
constexpr auto kReportCaption = "s2173";
constexpr auto kCancelCaption = "s2174";
constexpr auto kListPlace = "<layer>List";
constexpr float kRowHeight = 44;

struct reportReason {
  std::string_view textId;
  int value;  // on the wire
};
// Rows appear in the order of this table, but the server gets the value and not the position: the
// first row sends 6 and the last sends 1. Rows can be reordered freely as long as each text keeps
// its value.
constexpr std::array<reportReason, 8> kReasons{
    {{"s2350", 6}, {"s2351", 8}, {"s2352", 4}, {"s2353", 7}, {"s2354", 5}, {"s2362", 2}, {"s2363", 3}, {"s2364", 1}}};

Node* createRow(std::string_view text, Handler<> onPick) {
  auto* row = CCVxUILayerEx::simpleUI(kLobbyPopupFile, "pop_112slot");
  if (!row) return nullptr;
  row->setTextFitted("<text>id", text);
  row->setCommandTarget([onPick = std::move(onPick)] {
    playEffect(SE::Click);
    onPick();
  });
  return row;
}

}  // namespace

bool cChatReportPopup::init() {
  if (!initWithMultiSceneOfFile(kLobbyPopupFile, "pop_112", false)) return false;
  setCommandTarget(this, &cChatReportPopup::OnCommand);
  makeTargetUserList();
  return true;
}

void cChatReportPopup::makeTargetUserList() {
  std::vector<Node*> rows;
  for (const _ReportTargeInfo& target : global().getReportTargetList()) {
    // The target is copied into the callback, because the row is tapped long after this loop and
    // the global list may have changed by then.
    rows.push_back(createRow(target.name, [this, target] { makeReasonList(target); }));
  }
  refreshTitle(true);
  showList(rows);
}

// The target passed in belongs to the callback of the tapped row. Each reason row therefore takes
// its own copy, and showList, which puts new rows in place of the old ones, comes last.
void cChatReportPopup::makeReasonList(const _ReportTargeInfo& target) {
  std::vector<Node*> rows;
  rows.reserve(kReasons.size());
  for (const reportReason& reason : kReasons) {
    rows.push_back(createRow(tr(reason.textId), [this, target, reason] { confirm(target, reason.value); }));
  }
  refreshTitle(false);
  showList(rows);
}

void cChatReportPopup::refreshTitle(bool choosingTarget) {
  setText("<text>title", tr(choosingTarget ? kChooseTargetTitle : kChooseReasonTitle));
}

void cChatReportPopup::showList(const std::vector<Node*>& rows) {
  // Rows take the full width of the list's place in the layout and a fixed height, so the list
  // only needs to scroll vertically.
  const Rect view{{}, getControlSize(kListPlace)};
  Node* content = createListContent(rows, {.cell = {view.size.width, kRowHeight}});
  setControlChild(kListPlace, cClippingScrollLayer::CreateClippingScrollLayer(0, ScrollType::Vertical, view, content));
}

void cChatReportPopup::confirm(const _ReportTargeInfo& target, int reason) {
  // The callback holds copies of the id and the reason and does not touch the popup, which is
  // closed below while the question is still open. A player without a platform id can be picked,
  // but confirming then sends nothing.
  const auto callbackChatReport = [id = target.platformId, reason] {
    if (!id.empty()) cNet::sharedClass()->SendCS_CHAT_REPORT(makeChatReport(id, reason));
  };
  cMessageBox::Ask(trf(kConfirmQuestion, target.name), kConfirmTitle, callbackChatReport)
      ->SetBtnText(kReportCaption, kCancelCaption);
  close();
}

void cChatReportPopup::OnCommand() {
  playEffect(SE::Click);
  close();
}

}  // namespace quenza
