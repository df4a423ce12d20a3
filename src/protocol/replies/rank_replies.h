// Server messages about weekly scores and rankings.
#pragma once

#include <vector>

#include "protocol/rank_info.h"

namespace quenza {

struct CSC_RESULT_RANK_INFO {
  static constexpr MessageId kId = MessageId::RankPage;
  std::vector<AllRankEntry> entries;

  void fields(auto& wire) { wire(entries); }
};

struct CSC_RESULT_SCORE_RANK_INFO_LIST {
  static constexpr MessageId kId = MessageId::FriendScores;
  std::vector<_UserScoreInfo> scores;

  void fields(auto& wire) { wire(scores); }
};

}  // namespace quenza
