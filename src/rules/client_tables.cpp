/*
 * Fills the small lookup tables from data files and answers queries on them. load runs one loader
 * per file through a list of member pointers, while the computer-match rewards have a loader that
 * is called separately. Lookups hand out pointers to rows, which do not outlive a reload of their
 * table or, for the lucky-item book, resetForLogin.
 */
#include "rules/client_tables.h"

#include "rules/table_file.h"

namespace quenza {

// The tables do not depend on each other, so one that is missing does not hold the others back.
LoadResult ClientTables::load(std::string_view directory) {
  const std::pair<const char*, bool (ClientTables::*)(const std::string&)> loaders[] = {
      {"LuckyItemDictionary.dat", &ClientTables::LoadLuckyItemDictionary},
      {"ClientOption.dat", &ClientTables::LoadClientOptionData},
      {"CardPackSpr.dat", &ClientTables::LoadCardPackSprData},
      {"Hvo_ConnectInfo.dat", &ClientTables::LoadHvoInfo},
  };
  LoadResult result;
  for (const auto& [name, loader] : loaders) {
    // Joined without a separator, so the directory must end in a slash.
    const std::string path = std::string(directory) + name;
    // The loader runs before the result is tested, so later files still load after a failure. If
    // the second and fourth fail, failedPath names ClientOption.dat.
    if (!(this->*loader)(path) && result) result.failedPath = path;
  }
  return result;
}

bool ClientTables::LoadAiRewardInfo(const std::string& path) {
  m_AiReward.clear();
  return loadRows(path, m_AiReward);
}

bool ClientTables::LoadLuckyItemDictionary(const std::string& path) {
  m_LuckItemDictionary.clear();
  return loadKeyed(path, m_LuckItemDictionary, &_LuckyItemDictionary::skillUid);
}

bool ClientTables::LoadCardPackSprData(const std::string& path) {
  m_CardPacSpr.clear();
  return loadKeyed(path, m_CardPacSpr, &_CardPackSpr::itemInfoId);
}

bool ClientTables::LoadClientOptionData(const std::string& path) {
  const auto values = readRecords<int64_t>(path);
  // Eight values in the file fill the six options and the rest are dropped; four leave the last
  // two options as they were.
  if (values) std::copy_n(values->begin(), std::min(values->size(), options_.size()), options_.begin());
  return values.has_value();
}

bool ClientTables::LoadHvoInfo(const std::string& path) {
  gateways_.clear();
  return loadRows(path, gateways_);
}

const _AI_REWARD_INFO* ClientTables::aiReward(int difficulty) const {
  // The row's position counts, not its difficulty field: difficulty 1 is row 0. Widening first
  // keeps the subtraction from overflowing at the lowest int.
  return rowAt(m_AiReward, int64_t{difficulty} - 1);
}

const _LuckyItemDictionary* ClientTables::GetLuckyItemDictionary(int skillUid) const {
  return findRow(m_LuckItemDictionary, skillUid);
}

const _CardPackSpr* ClientTables::GetCardPackSpr(int itemInfoId) const { return findRow(m_CardPacSpr, itemInfoId); }

int64_t ClientTables::getClientOption(ClientOption option) const { return options_.at(static_cast<size_t>(option)); }

void ClientTables::setClientOption(int64_t value, ClientOption option) {
  options_.at(static_cast<size_t>(option)) = value;
}

void ClientTables::resetForLogin() {
  m_LuckItemDictionary.clear();
  options_ = {};
}

}  // namespace quenza
