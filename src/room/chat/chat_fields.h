// The rows of the chat window's two lists.
#pragma once

#include "widgets/ui_layer_ex.h"

namespace quenza {

// A line of the history.
class cChatField : public CCVxUILayerEx {
 public:
  QZ_CREATOR(cChatField, node, InitChatField)
  bool InitChatField(bool mine, std::string_view name, std::string_view text);
};

// A quick phrase, or the button that leads to writing one.
class cChatMacroField : public CCVxUILayerEx {
 public:
  static constexpr int kFixedPhraseCount = 8;
  using PickHandler = Handler<const std::string&>;

  QZ_CREATOR(cChatMacroField, fixedPhrase, InitChatMacroField)
  QZ_CREATOR(cChatMacroField, userPhrase, InitChatUserMacroField)
  QZ_CREATOR(cChatMacroField, addButton, InitBtnField)

  // The board has other phrases than the room.
  bool InitChatMacroField(int index, PickHandler onPick);
  bool InitChatUserMacroField(const std::string& text, PickHandler onPick);
  bool InitBtnField(PickHandler onPick);

 private:
  bool initRow(std::string_view button, std::string_view caption, std::string text, PickHandler onPick);
};

}  // namespace quenza
