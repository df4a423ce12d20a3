/*
 * Runs the chat popup, which is either in chat mode or in the mode for editing quick phrases.
 * InitChatPopup lays four parts over the popup and puts a text field in place of a label;
 * switchMultiScene then decides which parts are seen, and UpdateButton follows the mode and the
 * typed text. Buttons of all parts arrive in OnCommand, while the keyboard reaches sendChat
 * through a callback. Received lines go into a shared history, from which the list is drawn.
 */
#include "room/room_chat_popup.h"

#include "engine/actions.h"
#include "net/net.h"
#include "room/chat/chat_history.h"
#include "room/chat/chat_report_popup.h"
#include "room/waiting/room_common.h"
#include "rules/bad_filter.h"
#include "shell/dialogs/message_box.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/string_table.h"
#include "ui/command_table.h"
#include "widgets/keyboard_gateway.h"

namespace quenza {
namespace {

constexpr auto kNobodyToReportText = "s2257";
constexpr auto kReportTooSoonText = "s2263";
constexpr auto kInputStyle = "in1337";
constexpr auto kInput = "<text>chat";
constexpr int kMaxInputCharacters = 20;
constexpr size_t kMaxFilteredBytes = 1024;
constexpr int64_t kReportIntervalSeconds = 30;
constexpr uint8_t kDimOpacity = 180;
constexpr float kDimSeconds = 0.1f;

// The phrase editor lies over the list. The input line, the tip and the report popup share the
// front.
enum Depth { kListDepth = 0, kMacroEditDepth = 2, kFrontDepth = 3 };

}  // namespace

bool cRoomChatPopup::InitChatPopup() {
  if (!initWithMultiSceneOfFile(kRoomLayoutFile, "chatBody", true, ePopupOpenActionType::None)) return false;
  m_bClaimOutsideTouch = true;
  // Actions already running on the dimming layer are stopped first, so that they do not compete
  // with this fade.
  getBackColorLayer()->stopAllActions();
  getBackColorLayer()->runAction(act::fadeTo(kDimSeconds, kDimOpacity));

  chatList_ = addPart("chat_List", kListDepth);
  macroEdit_ = addPart("Qchat", kMacroEditDepth);
  chatInput_ = addPart("chat_input", kFrontDepth);
  chatTipUI_ = addPart("Qchat_tip", kFrontDepth);
  // The parts and the field must exist before switchMultiScene, which uses them without testing
  // for null.
  if (!chatList_ || !macroEdit_ || !chatInput_ || !chatTipUI_ || !createInput()) return false;
  switchMultiScene(roomChatMode::Chat);
  loadUserMacros();
  return true;
}

CCVxUILayerEx* cRoomChatPopup::addPart(std::string_view layout, int depth) {
  auto* part = CCVxUILayerEx::simpleUI(kRoomLayoutFile, layout);
  if (!part) return nullptr;
  part->m_bClaimInsideTouch = false;  // showing the popup switches the touch handling of all its layers on
  part->setCommandTarget(this, &cRoomChatPopup::OnCommand);
  getUIRoot()->addChild(part, depth);
  return part;
}

// The callbacks hold a bare this, so the field must not call them after the popup is gone.
bool cRoomChatPopup::createInput() {
  chatInput_->setTextColor(kInput, trColor(kInputStyle));
  field_ = CTextField::replacing(chatInput_->label(kInput), kMaxInputCharacters);
  if (!field_) return false;
  field_->setCustomIMEDelegate(this);
  field_->setRefreshButton([this] { UpdateButton(); });
  field_->setResizeChatAreaCallback([this](KeyboardInfo keyboard) { resizeChatArea(keyboard); });
  field_->getTrackNode()->setSendChatCallback([this] { sendChat(); });
  return true;
}

// Hiding closes the keyboard first and drops the lists. Showing starts afresh each time, in chat
// mode with an empty input, and opens the keyboard once the list is updated.
void cRoomChatPopup::ShowChat(bool show) {
  if (!field_) return;
  if (!show) closeKeyboard();
  setIsVisible(show);
  field_->setIsEnabled(show);
  if (!show) return removeLists();

  switchMultiScene(roomChatMode::Chat);
  ClearInput();
  UpdateChat();
  field_->onClickTrackMode(true);
  chatTipUI_->playControl("<scene>bg");
}

void cRoomChatPopup::closeKeyboard() {
  if (field_) field_->onClickTrackMode(false);
}

// The line is remembered even while the popup is hidden or phrases are being edited. In those
// cases nothing is redrawn, and ShowChat updates the list at the next opening.
void cRoomChatPopup::AddChat(bool mine, std::string_view name, std::string_view text, std::string_view platformId) {
  rememberChatLine({mine, std::string(name), std::string(text), std::string(platformId)});
  // Only the history changes, so a finger that is on a quick phrase keeps its row.
  if (field_ && getIsVisible() && roomChatMode_ == roomChatMode::Chat) makeChatLog();
}

void cRoomChatPopup::switchMultiScene(roomChatMode mode) {
  // Stored first, because UpdateButton at the end reads the mode from the field.
  roomChatMode_ = mode;
  const bool chatting = mode == roomChatMode::Chat;
  for (CCVxUILayerEx* part : {chatList_, chatInput_, chatTipUI_}) part->setIsVisible(chatting);
  macroEdit_->setIsVisible(!chatting);
  if (!chatting) {
    removeLists();
    closeKeyboard();
  }
  removeChild(chatReportPopup_);
  UpdateButton();
}

void cRoomChatPopup::UpdateButton() {
  const bool chatting = roomChatMode_ == roomChatMode::Chat;
  // Both the send and the ok button need text, whichever mode shows them. The report button works
  // in chat mode only, and not in the game scene.
  const bool hasText = !field_->getContext().empty();
  chatInput_->setControlsVisible({"<btn>send", "<btn>erase"}, chatting);
  chatInput_->setControlVisible("<btn>ok", !chatting);
  chatInput_->setControlEnabled("<btn>send", hasText);
  chatInput_->setControlEnabled("<btn>ok", hasText);
  chatInput_->setControlEnabled("<btn>112", chatting && currentSceneId() != SCENE::Game);
}

void cRoomChatPopup::setInput(const std::string& text) {
  field_->setTitle(text);
  // With the keyboard up, the input method is given the new text as well as the field.
  if (field_->getShowKeyboard()) JRefreshImeFocus(text);
  UpdateButton();
}

void cRoomChatPopup::sendChat() {
  const std::string text = field_->getContext();
  // The keyboard gets here without passing the send button, so its disabled state is not enough
  // and the conditions are tested again. An early return leaves the input as it was.
  if (text.empty() || roomChatMode_ != roomChatMode::Chat) return;
  std::string masked;
  global().getBadFilter()->CheckBadChat(text, masked, kMaxFilteredBytes, "*");
  // If the filter leaves the masked text empty, the line goes out as typed.
  cNet::sharedClass()->SendCS_CHATDATA(currentRoom().number, myUser().uid, ChatKind::Line,
                                       masked.empty() ? text : masked);
  ClearInput();
}

void cRoomChatPopup::OnCommand(Node* sender, const std::string& command) {
  static const CommandTable<cRoomChatPopup> kCommands{
      {"<btn>send", &cRoomChatPopup::sendAndHide},
      {"<btn>cancle", &cRoomChatPopup::cancel},
      {"<btn>erase", &cRoomChatPopup::ClearInput},
      {"<btn>112", &cRoomChatPopup::openReport},
      {"<btn>Qcahtadd", &cRoomChatPopup::beginEditingMacros},
      {"<btn>closeMacro", &cRoomChatPopup::endEditingMacros},
      {"<btn>complete", &cRoomChatPopup::endEditingMacros},
      {"<btn>ok", &cRoomChatPopup::addMacro},
      {"<btn>field%d", &cRoomChatPopup::editMacro},
      {"<btn>close%d", &cRoomChatPopup::deleteMacro},
  };
  // Played before the lookup, so a command without a row in the table clicks too.
  playEffect(Sound::Click);
  kCommands.dispatch(this, sender, command);
}

// The text is read before ShowChat closes the view, which happens even if there was nothing to
// send.
void cRoomChatPopup::sendAndHide() {
  sendChat();
  ShowChat(false);
}

void cRoomChatPopup::cancel() {
  if (roomChatMode_ == roomChatMode::EditMacros) return switchMultiScene(roomChatMode::EditMacros);
  ShowChat(false);
}

void cRoomChatPopup::openReport() {
  closeKeyboard();
  // The interval is inclusive: 30 seconds after the last report a new one is still refused, and
  // from 31 on it is accepted. An empty target list is answered first, whatever the time.
  if (global().getReportTargetList().empty()) {
    cMessageBox::ShowMessageBox(BoxType::Ok, kNobodyToReportText);
  } else if (global().getServerTime() - getLastChatReportTime() <= kReportIntervalSeconds) {
    cMessageBox::ShowMessageBox(BoxType::Ok, kReportTooSoonText);
  } else {
    // An earlier report popup is taken away first, so that two never lie on top of each other.
    removeChild(chatReportPopup_);
    chatReportPopup_ = cChatReportPopup::node();
    addChild(chatReportPopup_, kFrontDepth);
  }
}

}  // namespace quenza
