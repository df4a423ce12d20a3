// Every rule table in one bundle, for a server or a test that wants a copy of its own.
#pragma once

#include <string_view>

#include "rules/client_tables.h"
#include "rules/global_data_manager.h"
#include "rules/quenza_item_manager.h"
#include "rules/recommend_item_manager.h"
#include "rules/rgn_info.h"
#include "rules/skill_manager.h"

namespace quenza {

struct RuleBook {
  RuleBook() { boards.SetGlobalDataManager(&options); }
  RuleBook(const RuleBook&) = delete;
  RuleBook& operator=(const RuleBook&) = delete;

  // `directory` ends in a slash, and is absolute or found through the search paths.
  LoadResult load(std::string_view directory = kDataDirectory);

  GlobalDataManager options;
  CRgnInfo boards;
  QuenzaItemManager items;
  SkillManager skills;
  ClientTables client;
  RecommendItemManager recommendations;
};

}  // namespace quenza
