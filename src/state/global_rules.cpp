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
  if (!badFilter_) {
    badFilter_ = std::make_unique<cBadFilter>();
    badFilter_->init();
  }
  return badFilter_.get();
}

bool cGlobal::LoadRgnInfo() {
  // A repeated call replaces the table with a fresh one. It reads the options through the
  // inventory's data manager, so the inventory has to exist by now.
  rgnInfo_ = std::make_unique<CRgnInfo>();
  rgnInfo_->SetGlobalDataManager(inventory_->getGlobalDataManager());
  return reported(rgnInfo_->LoadRgnInfo());
}

void cGlobal::ClearRgnInfo() { rgnInfo_.reset(); }

bool cGlobal::LoadRecommendItemMgr() {
  if (recommendations_) return true;
  recommendations_ = std::make_unique<RecommendItemManager>();
  return reported(recommendations_->Init());
}

void cGlobal::ClearRecommendItemMgr() { recommendations_.reset(); }

int64_t cGlobal::GetOptionData(OptionId id) {
  const int grade = getRoomInfo()->stake;
  // A stake outside the grades falls back to grade 0, while the overload below passes its grade on
  // as it is.
  return GetOptionData(grade >= 0 && grade < kStakeGradeCount ? grade : 0, id);
}

int64_t cGlobal::GetOptionData(int grade, OptionId id) const {
  return inventory_->getGlobalDataManager()->GetOptionData(grade, id);
}

const GameLimits& cGlobal::limits() const { return inventory_->getGlobalDataManager()->limits(); }
const _ITEM_INFO* cGlobal::GetItemInfo(int id) const { return inventory_->GetItemInfo(id); }
cQuenzaItem* cGlobal::GetItemForItemInfoUID(int id) const { return inventory_->GetItemForItemInfoUID(id); }

int cGlobal::GetCardSkinMixCreateType(int row) const {
  return inventory_->getQuenzaItemManager()->GetCardSkinMixCreateType(row);
}

bool cGlobal::GetCardSkinMixCheck(int row, int grade) const {
  return inventory_->getQuenzaItemManager()->GetCardSkinMixCheck(row, grade);
}

// Level and experience read as 0 while the table is not loaded, before LoadRgnInfo or after
// ClearRgnInfo.
int cGlobal::GetMyLevel() { return rgnInfo_ ? rgnInfo_->GetExpToLevel(GetMyPlayerInfo()->user.experience) : 0; }
int cGlobal::GetMyLevelToExp() { return rgnInfo_ ? rgnInfo_->GetLevelToMaxExp(GetMyLevel()) : 0; }
int cGlobal::GetMyNextExp() { return rgnInfo_ ? rgnInfo_->GetLevelToMaxExp(GetMyLevel() + 1) : 0; }

// An interval below 1000 also comes out as 0, which is why GetFreeChargeCount tests it before
// dividing.
int cGlobal::freeChargeSeconds() const { return rgnInfo_ ? rgnInfo_->GetFreeChargeInfo().interval / 1000 : 0; }

int cGlobal::secondsSinceFreeCharge() {
  // Unsigned 32-bit subtraction stays right when the clock passes the 32-bit limit between the two
  // times: 10 - 4294967290 gives 16.
  return static_cast<int>(static_cast<uint32_t>(getServerTime()) -
                          static_cast<uint32_t>(GetMyPlayerInfo()->user.lastFreeChargeTime));
}

int cGlobal::GetFreeChargeCount() {
  const int interval = freeChargeSeconds();
  // Only whole intervals count: with an interval of 600, 1500 seconds make 2 charges, and 4000
  // make 6, cut to 5.
  return interval > 0 ? std::min(secondsSinceFreeCharge() / interval, kMaxFreeCharges) : 0;
}

int cGlobal::GetFreeChargeLeftTime() {
  if (GetMyPlayerInfo()->user.lastFreeChargeTime == 0) return 0;
  // This is the time already gone since the last full charge, not the time still to wait: 1500 - 2
  // * 600 = 300.
  return secondsSinceFreeCharge() - GetFreeChargeCount() * freeChargeSeconds();
}

bool cGlobal::CheckTicket(int stake) {
  // Only these two stakes need a ticket. The others must return here, because the index below
  // counts from the business stake.
  if (stake != kBusinessStake && stake != kFirstClassStake) return true;
  return GetMyPlayerInfo()->user.seedTickets[stake - kBusinessStake] > 0;
}

bool cGlobal::CheckMoney(int stake) {
  if (stake == kEconomyStake) return true;
  // Past the economy check, a stake other than business is priced by the first-class ticket.
  const _ITEM_INFO* ticket =
      GetItemInfo(stake == kBusinessStake ? item_id::kBusinessTicket : item_id::kFirstClassTicket);
  // The money must exceed the price, so an equal sum is not enough. If the ticket is not in the
  // catalogue, the price counts as 0.
  return static_cast<double>(GetMyPlayerInfo()->user.money) > (ticket ? ticket->price : 0);
}

}  // namespace quenza
