// The operator's notices.
#pragma once

#include "engine/layer.h"

namespace quenza {

class cAdminMessagePopup : public Layer {
 public:
  QZ_NODE(cAdminMessagePopup)
  bool init() { return false; }          // TODO(ranks)
  void pushMessage(std::string_view) {}  // TODO(ranks)
  void createNotice() {}                 // TODO(ranks)
};

}  // namespace quenza
