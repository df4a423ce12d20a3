// A notice, as a web page or as text, with a tick that keeps it away for a day.
#pragma once

#include <string>

#include "widgets/popup_ex.h"

namespace quenza {

enum class NoticeKind { BeforeLobby = 0, BeforeLobbyDaily = 1, LobbyText = 2, LobbyPage = 3 };

class cNoticePopup : public CCVxPopupEx {
 public:
  // `page` is an address, or the text of a text notice. Null for a daily notice that was put off; the lobby follows.
  QZ_CREATOR(cNoticePopup, createNoticePopup, StartWebView)
  bool StartWebView(std::string_view page, std::string_view title, NoticeKind kind);

 private:
  void toggleTick();
  void dismiss();
  void SaveNoticeTime() const;
  void OnCommand(Node* sender, const std::string& command);

  NoticeKind kind_ = NoticeKind::BeforeLobby;
  std::string storeKey_;
  bool putOff_ = false;
};

}  // namespace quenza
