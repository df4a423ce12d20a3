// The opening of a box that came by mail. It covers the screen while it plays, and then shows what was inside.
#pragma once

#include "widgets/popup_ex.h"

namespace quenza {

struct _MailBoxInfo;

// Selects the mail and offers to accept it, after its box has opened if it has one.
void openMail(const _MailBoxInfo& mail);

class cGiftBoxOpenEffect : public CCVxPopupEx {
 public:
  QZ_NODE(cGiftBoxOpenEffect)

  // `animation` is the number of a multi-scene among the shop's goods. False when it cannot be shown.
  bool InitGiftBoxOpenEffect(int animation);
  void EndEffect();
};

}  // namespace quenza
