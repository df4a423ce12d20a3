// Reporting a player for what was said: first who, then why, then a confirmation.
#pragma once

#include "widgets/popup_ex.h"

namespace quenza {

struct _ReportTargeInfo;

class cChatReportPopup : public CCVxPopupEx {
 public:
  QZ_NODE(cChatReportPopup)
  bool init();

 private:
  void makeTargetUserList();
  void makeReasonList(const _ReportTargeInfo& target);
  void refreshTitle(bool choosingTarget);
  void showList(const std::vector<Node*>& rows);
  void confirm(const _ReportTargeInfo& target, int reason);
  void OnCommand();
};

}  // namespace quenza
