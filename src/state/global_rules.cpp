// cGlobal's rule tables, and what they say about the local player.
#include <algorithm>

#include "base/log.h"
#include "rules/bad_filter.h"
#include "rules/global_data_manager.h"
#include "rules/recommend_item_manager.h"
#include "rules/rgn_info.h"
#include "rules/room_rules.h"
#include "state/global.h"
#include "state/inventory.h"

namespace quenza {
namespace {

constexpr int kMaxFreeCharges = 5;

bool reported(const LoadResult& result) {
  if (!result) logError("cannot load {}", result.failedPath);
  return static_cast<bool>(result);
}

}  // namespace

cBadFilter* cGlobal::getBadFilter() {
  if (!m_badFilter) {
    m_badFilter = std::make_unique<cBadFilter>();
    m_badFilter->init();
  }
  return m_badFilter.get();
}

bool cGlobal::LoadRgnInfo() {
  m_rgnInfo = std::make_unique<CRgnInfo>();
  m_rgnInfo->SetGlobalDataManager(m_inventory->getGlobalDataManager());
  return reported(m_rgnInfo->LoadRgnInfo());
}

void cGlobal::ClearRgnInfo() { m_rgnInfo.reset(); }

bool cGlobal::LoadRecommendItemMgr() {
  if (m_recommendations) return true;
  m_recommendations = std::make_unique<RecommendItemManager>();
  return reported(m_recommendations->Init());
}

void cGlobal::ClearRecommendItemMgr() { m_recommendations.reset(); }

int64_t cGlobal::GetOptionData(OptionId id) {
  const int grade = getRoomInfo()->stake;
  return GetOptionData(grade >= 0 && grade < kStakeGradeCount ? grade : 0, id);
}

int64_t cGlobal::GetOptionData(int grade, OptionId id) const {
  return m_inventory->getGlobalDataManager()->GetOptionData(grade, id);
}

const GameLimits& cGlobal::limits() const { return m_inventory->getGlobalDataManager()->limits(); }
const _ITEM_INFO* cGlobal::GetItemInfo(int id) const { return m_inventory->GetItemInfo(id); }
cQuenzaItem* cGlobal::GetItemForItemInfoUID(int id) const { return m_inventory->GetItemForItemInfoUID(id); }

int cGlobal::GetCardSkinMixCreateType(int row) const {
  return m_inventory->getQuenzaItemManager()->GetCardSkinMixCreateType(row);
}

bool cGlobal::GetCardSkinMixCheck(int row, int grade) const {
  return m_inventory->getQuenzaItemManager()->GetCardSkinMixCheck(row, grade);
}

int cGlobal::GetMyLevel() { return m_rgnInfo ? m_rgnInfo->GetExpToLevel(GetMyPlayerInfo()->user.experience) : 0; }
int cGlobal::GetMyLevelToExp() { return m_rgnInfo ? m_rgnInfo->GetLevelToMaxExp(GetMyLevel()) : 0; }
int cGlobal::GetMyNextExp() { return m_rgnInfo ? m_rgnInfo->GetLevelToMaxExp(GetMyLevel() + 1) : 0; }

int cGlobal::freeChargeSeconds() const { return m_rgnInfo ? m_rgnInfo->GetFreeChargeInfo().interval / 1000 : 0; }

int cGlobal::secondsSinceFreeCharge() {
  return static_cast<int>(static_cast<uint32_t>(getServerTime()) -
                          static_cast<uint32_t>(GetMyPlayerInfo()->user.lastFreeChargeTime));
}

int cGlobal::GetFreeChargeCount() {
  const int interval = freeChargeSeconds();
  return interval > 0 ? std::min(secondsSinceFreeCharge() / interval, kMaxFreeCharges) : 0;
}

int cGlobal::GetFreeChargeLeftTime() {
  if (GetMyPlayerInfo()->user.lastFreeChargeTime == 0) return 0;
  return secondsSinceFreeCharge() - GetFreeChargeCount() * freeChargeSeconds();
}

bool cGlobal::CheckTicket(int stake) {
  if (stake != kBusinessStake && stake != kFirstClassStake) return true;
  return GetMyPlayerInfo()->user.seedTickets[stake - kBusinessStake] > 0;
}

bool cGlobal::CheckMoney(int stake) {
  if (stake == kEconomyStake) return true;
  const _ITEM_INFO* ticket =
      GetItemInfo(stake == kBusinessStake ? item_id::kBusinessTicket : item_id::kFirstClassTicket);
  return static_cast<double>(GetMyPlayerInfo()->user.money) > (ticket ? ticket->price : 0);
}

}  // namespace quenza
