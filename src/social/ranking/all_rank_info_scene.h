// One row of the ranking of all users.
#pragma once

#include "social/people_list.h"
#include "state/social_records.h"

namespace quenza {

class cAllRankInfoScene : public ListRow {
 public:
  QZ_NODE(cAllRankInfoScene)

  void InitAllRankInfo(cAllRankInfo* entry);
  void UpdateAllRankInfo();
  void OnCommand(Node* sender, const std::string& command) override;
  cAllRankInfo* getAllRankInfo() const { return allRankInfo_; }

 private:
  void showCard();

  RefPtr<cAllRankInfo> allRankInfo_;
};

}  // namespace quenza
