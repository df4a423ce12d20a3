// Toasts: notices that lie over the screen without asking anything. They take texts, not string ids, and leave after a
// while or when touched; the touch still reaches what lies below. Each replaces its predecessor.
#pragma once

#include "shell/overlay_tags.h"
#include "widgets/resizable_popup_ex.h"

namespace quenza {

class Toast : public CCVxResizablePopupEx {
 protected:
  bool initToast(std::string_view layout, std::string_view text, Tag tag);
  void showOnScreen(OverlayDepth depth);
};

// The server's alert. It takes the place of an open message box.
class cNoticeBox : public Toast {
 public:
  QZ_CREATOR(cNoticeBox, node, InitNoticeBox)
  bool InitNoticeBox(std::string_view text);
  static cNoticeBox* ShowNoticeBox(std::string_view text);
};

// A strip along the top whose text rolls by.
class cRollNoticeBox : public Toast {
 public:
  QZ_CREATOR(cRollNoticeBox, node, InitNoticeBox)
  bool InitNoticeBox(std::string_view text, bool lobby);
  static cRollNoticeBox* ShowNoticeBox(std::string_view text, bool lobby);

 private:
  void startRolling(size_t textBytes);
  void SlideNoticeBox();
};

// News of favourite friends.
class cBookMarkNoticeBox : public Toast {
 public:
  QZ_CREATOR(cBookMarkNoticeBox, node, InitNoticeBox)
  bool InitNoticeBox(std::string_view text, Tag tag);
  static cBookMarkNoticeBox* ShowNoticeBox(std::string_view text, Tag tag = OverlayTag::BookmarkToast);
  static void removeNoticeBox();
};

// Says that the player was removed from the match. The caller adds it.
class cKickAlretPop : public Toast {
 public:
  QZ_CREATOR(cKickAlretPop, ShowKickAlretPop, InitKickAlretPop)
  bool InitKickAlretPop();
};

}  // namespace quenza
