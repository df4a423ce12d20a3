/*
 * Runs one window in two modes, chatting and editing quick phrases, that share a single input
 * line. InitChatPopup builds the layers and the text field that mode switching relies on, so it
 * has to succeed first. Button commands from the layers meet in one table, which leads to sending,
 * reporting or the phrase methods. A typed line passes the word filter on its way to the server,
 * while lines handed to AddChat go into the history and are drawn only if the chat is showing.
 */
#include "room/chat/room_chat_popup.h"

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
#include "state/sprite_files.h"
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
// The comparison in openReport includes the limit: a report 30 seconds after the last one is still
// refused, and one after 31 is let through.
constexpr int64_t kReportIntervalSeconds = 30;
constexpr uint8_t kDimOpacity = 180;
constexpr float kDimSeconds = 0.1f;

enum Depth { kListDepth = 0, kMacroEditDepth = 2, kFrontDepth = 3 };

}  // namespace

bool cRoomChatPopup::InitChatPopup() {
  if (!initWithMultiSceneOfFile(kLobbyPopupFile, "chatBody", true, ePopupOpenActionType::None)) return false;
  m_bClaimOutsideTouch = true;
  // Actions already running on the background are stopped first, or they could go on changing the
  // opacity against this fade.
  getBackColorLayer()->stopAllActions();
  getBackColorLayer()->runAction(act::fadeTo(kDimSeconds, kDimOpacity));

  m_ChatList = addPart("chat_List", kListDepth);
  m_MacroEdit = addPart("Qchat", kMacroEditDepth);
  m_ChatInput = addPart("chat_input", kFrontDepth);
  m_ChatTipUI = addPart("Qchat_tip", kFrontDepth);
  // The order within this condition matters: createInput uses m_ChatInput, so it runs only once
  // all four layers are known to exist. The mode switch that follows needs the layers and the text
  // field.
  if (!m_ChatList || !m_MacroEdit || !m_ChatInput || !m_ChatTipUI || !createInput()) return false;
  switchMultiScene(roomChatMode::Chat);
  clearUserMacro();
  return true;
}

CCVxUILayerEx* cRoomChatPopup::addPart(std::string_view layout, int depth) {
  auto* part = CCVxUILayerEx::simpleUI(kLobbyPopupFile, layout);
  if (!part) return nullptr;
  part->m_bClaimInsideTouch = false;  // showing the popup switches the touch handling of all its layers on
  part->setCommandTarget(this, &cRoomChatPopup::OnCommand);
  getUIRoot()->addChild(part, depth);
  return part;
}

bool cRoomChatPopup::createInput() {
  // The label in the layout only marks the place and is replaced by a real text field, limited to
  // 20 characters.
  m_TextField = CTextField::replacing(m_ChatInput->label(kInput), kMaxInputCharacters, kInputStyle);
  if (!m_TextField) return false;
  m_TextField->setCustomIMEDelegate(this);
  m_TextField->setRefreshButton([this] { UpdateButton(); });
  m_TextField->setResizeChatAreaCallback([this](KeyboardInfo keyboard) { resizeChatArea(keyboard); });
  m_TextField->getTrackNode()->setSendChatCallback([this] { sendChat(); });
  return true;
}

// Hiding closes the keyboard and drops the lists, so showing has to build them again with
// UpdateChat. Each showing starts in chat mode with an empty line, even if the window was hidden
// in the middle of editing a phrase.
void cRoomChatPopup::ShowChat(bool show) {
  if (!m_TextField) return;
  if (!show) closeKeyboard();
  setIsVisible(show);
  m_TextField->setIsEnabled(show);
  if (!show) return removeLists();

  switchMultiScene(roomChatMode::Chat);
  ClearInput();
  UpdateChat();
  m_TextField->onClickTrackMode(true);
  showChatTips();
}

void cRoomChatPopup::closeKeyboard() {
  if (m_TextField) m_TextField->onClickTrackMode(false);
}

// The line is remembered even while the window is hidden or a phrase is being edited; only the
// redraw depends on those.
void cRoomChatPopup::AddChat(bool mine, std::string_view name, std::string_view text, std::string_view platformId) {
  rememberChatLine({mine, std::string(name), std::string(text), std::string(platformId)});
  // Only the history changes, so a finger that is on a quick phrase keeps its row.
  if (m_TextField && getIsVisible() && m_RoomChatMode == roomChatMode::Chat) makeChatLog();
}

// Switching to the mode that is already set is allowed and useful, as the side effects run again:
// for EditMacros the input line is hidden, the lists are removed and the keyboard is closed. An
// open report popup goes away in both modes.
void cRoomChatPopup::switchMultiScene(roomChatMode mode) {
  m_RoomChatMode = mode;
  const bool chatting = mode == roomChatMode::Chat;
  for (CCVxUILayerEx* part : {m_ChatList, m_ChatInput, m_ChatTipUI}) part->setIsVisible(chatting);
  m_MacroEdit->setIsVisible(!chatting);
  if (!chatting) {
    removeLists();
    closeKeyboard();
  }
  removeChild(m_ChatReportPopup);
  UpdateButton();
}

void cRoomChatPopup::UpdateButton() {
  const bool chatting = m_RoomChatMode == roomChatMode::Chat;
  const bool hasText = !m_TextField->getContext().empty();
  // Send and erase share the input line with ok: the first two belong to chatting, ok to saving a
  // phrase. The send and ok buttons need some text, so this runs again after each change of text
  // or mode.
  m_ChatInput->setControlsVisible({"<btn>send", "<btn>erase"}, chatting);
  m_ChatInput->setControlVisible("<btn>ok", !chatting);
  m_ChatInput->setControlEnabled("<btn>send", hasText);
  m_ChatInput->setControlEnabled("<btn>ok", hasText);
  // Reporting is off while phrases are edited and during a running game.
  m_ChatInput->setControlEnabled("<btn>112", chatting && currentSceneId() != SCENE::Game);
}

void cRoomChatPopup::setInput(const std::string& text) {
  m_TextField->setTitle(text);
  if (m_TextField->getShowKeyboard()) JRefreshImeFocus(text);
  UpdateButton();
}

void cRoomChatPopup::sendChat() {
  const std::string text = m_TextField->getContext();
  // The text field has its own send callback, which may fire while a phrase is being edited; the
  // mode check keeps that phrase from going out as chat.
  if (text.empty() || m_RoomChatMode != roomChatMode::Chat) return;
  std::string masked;
  // The filter writes its result to masked. If that stays empty, the text goes out as it was
  // typed.
  global().getBadFilter()->CheckBadChat(text, masked, kMaxFilteredBytes, "*");
  cNet::sharedClass()->SendCS_CHATDATA(currentRoom().number, myUser().uid, ChatKind::Line,
                                       masked.empty() ? text : masked);
  ClearInput();
}

// In the entries with %d, the number in the control's name becomes the argument, so field3 calls
// editMacro with 3.
void cRoomChatPopup::OnCommand(Node* sender, const std::string& command) {
  static const CommandTable<cRoomChatPopup> kCommands{
      {"<btn>send", &cRoomChatPopup::sendAndHide},
      {"<btn>cancle", &cRoomChatPopup::cancel},
      {"<btn>erase", &cRoomChatPopup::ClearInput},
      {"<btn>112", &cRoomChatPopup::openReport},
      {"<btn>Qcahtadd", &cRoomChatPopup::beginEditingMacros},
      {"<btn>closeMacro", &cRoomChatPopup::endEditingMacros},
      {"<btn>complete", &cRoomChatPopup::completeMacros},
      {"<btn>ok", &cRoomChatPopup::addMacro},
      {"<btn>field%d", &cRoomChatPopup::editMacro},
      {"<btn>close%d", &cRoomChatPopup::deleteMacro},
  };
  playEffect(SE::Click);
  kCommands.dispatch(this, sender, command);
}

// The send button closes the window after sending, unlike the text field's own callback, which
// sends and leaves it open.
void cRoomChatPopup::sendAndHide() {
  sendChat();
  ShowChat(false);
}

void cRoomChatPopup::cancel() {
  // While a phrase is being edited, repeating the switch hides the input line without saving, and
  // the player stays in the editor.
  if (m_RoomChatMode == roomChatMode::EditMacros) return switchMultiScene(roomChatMode::EditMacros);
  ShowChat(false);
}

void cRoomChatPopup::openReport() {
  closeKeyboard();
  if (global().getReportTargetList().empty()) {
    cMessageBox::ShowMessageBox(BoxType::Ok, kNobodyToReportText);
  } else if (global().getServerTime() - getLastChatReportTime() <= kReportIntervalSeconds) {
    cMessageBox::ShowMessageBox(BoxType::Ok, kReportTooSoonText);
  } else {
    // A report popup that is still open is removed first, so repeated presses do not stack them.
    removeChild(m_ChatReportPopup);
    m_ChatReportPopup = cChatReportPopup::node();
    addChild(m_ChatReportPopup, kFrontDepth);
  }
}

}  // namespace quenza
