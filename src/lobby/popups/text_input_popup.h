// A modal popup with one text field and a cancel button. Closing the keyboard submits what was typed.
#pragma once

#include "widgets/popup_ex.h"
#include "widgets/text_field.h"

namespace quenza {

class cMessageBox;

class TextInputPopup : public CCVxPopupEx, public CustomIMEDelegate {
 public:
  void TextFieldDetachWithIME() override;

  QZ_PROPERTY(WeakRef<CTextField>, TextField);
  QZ_PROPERTY(WeakRef<cMessageBox>, ErrorPopup);

 protected:
  // The field takes the place of the text control `input`, and at most `limit` characters. `fontId` is a string id.
  bool build(std::string_view layout, std::string_view input, int limit, std::string_view fontId);
  // Never called for an empty or a cancelled text.
  virtual void submit(const std::string& text) = 0;
  void refuseBannedText();

 private:
  void OnCommand(Node* sender, const std::string& command);
  void OnRetry();
};

}  // namespace quenza
