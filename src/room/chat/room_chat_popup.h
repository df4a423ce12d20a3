// The chat window of a room and of a running game: the history, an input line, and quick phrases, six of which the
// player may write. The history itself is kept in cGlobal.
#pragma once

#include <array>
#include <optional>

#include "widgets/popup_ex.h"
#include "widgets/text_field.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {

class cClippingScrollLayer;

class cRoomChatPopup : public CCVxPopupEx, public CustomIMEDelegate {
 public:
  QZ_NODE(cRoomChatPopup)

  // Call it once, after node().
  bool InitChatPopup();
  void ShowChat(bool show);
  void AddChat(bool mine, std::string_view name, std::string_view text, std::string_view platformId);
  void closeKeyboard();
  CTextField* getTextField() const { return m_TextField; }

  void TextFieldAttachWithIME() override { UpdateButton(); }
  void TextFieldDetachWithIME() override { UpdateButton(); }

  QZ_PROPERTY(int64_t, LastChatReportTime);  // server time of the last accepted report

 private:
  enum class roomChatMode { Chat, EditMacros };
  static constexpr int kUserMacroCount = 6;

  CCVxUILayerEx* addPart(std::string_view layout, int depth);
  bool createInput();
  void switchMultiScene(roomChatMode mode);
  void UpdateButton();
  void setInput(const std::string& text);
  void ClearInput() { setInput(""); }
  void showChatTips() { m_ChatTipUI->playControl("<scene>bg"); }
  void sendChat();

  // The two lists.
  void UpdateChat();
  void makeChatLog();
  void makeMacroButtons();
  void removeLists();
  Rect listArea(std::string_view control) const;
  cClippingScrollLayer* addList(std::string_view control, const std::vector<CCVxUILayerEx*>& rows);
  void resizeChatArea(KeyboardInfo keyboard);

  void OnCommand(Node* sender, const std::string& command);
  void sendAndHide();
  void cancel();
  void openReport();

  // The player's own phrases, numbered from 1 as their controls are.
  void clearUserMacro();  // reads them anew from the store
  void saveMacro(int number, const std::string& text);
  void beginEditingMacros();
  void endEditingMacros();
  void editMacro(int number);
  bool addMacro();  // false when the phrase is refused
  void completeMacros();
  void deleteMacro(int number);
  void showUserMacroTips();

  CCVxUILayerEx* m_ChatList = nullptr;
  CCVxUILayerEx* m_ChatInput = nullptr;
  CCVxUILayerEx* m_MacroEdit = nullptr;
  CCVxUILayerEx* m_ChatTipUI = nullptr;
  CTextField* m_TextField = nullptr;
  WeakRef<cClippingScrollLayer> m_ChatScrollLayer;
  WeakRef<cClippingScrollLayer> m_MacroScrollLayer;
  WeakRef<Node> m_ChatReportPopup;
  roomChatMode m_RoomChatMode = roomChatMode::Chat;
  std::array<std::string, kUserMacroCount> userMacros_;
  std::optional<int> m_CurrentEditField;
  float keyboardHeight_ = 0;
};

}  // namespace quenza
