/*
 * Keeps the state that outlives a scene: it resets it for a login, advances the server's clock,
 * remembers the way back through the screens and limits offers to one a day. Effects on the
 * screen, such as errors and scene changes, go through stateHooks(), so this code needs no scene
 * headers. The constructor runs Init() too, which must therefore work on a fresh object.
 */
#include "state/global.h"

#include <algorithm>
#include <array>

#include "base/clock.h"
#include "base/text.h"
#include "engine/key_value_store.h"
#include "rules/bad_filter.h"
#include "rules/recommend_item_manager.h"
#include "rules/rgn_info.h"
#include "state/inventory.h"
#include "state/option.h"
#include "state/sales.h"
#include "state/state_hooks.h"
#include "state/util.h"

namespace quenza {
namespace {

constexpr int64_t kDailyGateSeconds = 86'400;
constexpr std::string_view kNoticeTitle = "s1829";

constexpr std::array<std::pair<KickReason, std::string_view>, 5> kKickTexts{{
    {KickReason::ReadyTimeout, "s1728"},
    {KickReason::NoBusinessTicket, "s1922"},
    {KickReason::NoFirstClassTicket, "s1923"},
    {KickReason::NoClovers, "s1918"},
    {KickReason::NoMoney, "s1917"},
}};

template <class... Topics>
void resetTopics(cGlobal& state) {
  ((static_cast<Topics&>(state) = Topics{}), ...);
}

}  // namespace

// The options and the inventory are created before the body runs, as Init() already uses the
// inventory.
cGlobal::cGlobal() : option_(std::make_unique<cOption>()), inventory_(std::make_unique<cInventory>()) { Init(); }

// Defined here, where the types held by the unique pointers are complete; the header only declares
// them.
cGlobal::~cGlobal() = default;

void cGlobal::Init() {
  // Only the bases named here are replaced by fresh ones. DeviceProperties is not among them, and
  // a new topic that should be forgotten has to be added.
  resetTopics<AccountProperties, ServerProperties, RankProperties, PlayProperties, InvitationProperties,
              MatchProperties, ScreenProperties, EventProperties, RoomRequest, SocialState>(*this);
  resetSeats();
  resetForLogin();
  ClearGameServerInfo();
  serverMove_ = {};
  DeleteAllPrevScene();
  ClearRecommendItemMgr();
  clearMaxEnchantReward();
  inventory_->ClearEventInfo();
  // With their caches, or a score from before a lost connection would count for a week that ended meanwhile.
  cUtil::rankingMan = {};
  cUtil::lastWeekRankingMan = {};
  stateHooks().resetLimitedUser();
}

void cGlobal::ClearGameServerInfo() {
  gameServer_ = {};
  setIsPlaydisconnect(false);
}

void cGlobal::UpdateServerTime(float dt) {
  const float gathered = getServerIncTime() + dt;
  // Only whole seconds move the clock, and the rest is carried over: 0.7 gathered and a step of
  // 0.6 add 1 second and keep 0.3.
  const auto seconds = gathered >= 1 ? static_cast<int64_t>(gathered) : 0;
  setServerTime(getServerTime() + seconds);
  setServerIncTime(gathered - static_cast<float>(seconds));
  if (seconds == 0) return;
  for (const int itemId : removeEndedSales()) stateHooks().saleEnded(itemId);
}

void cGlobal::SetSelfkickUserDescription(KickReason reason) {
  setKickUserDesc(reason);
  setSelfKickUser(reason == KickReason::None);
}

void cGlobal::ShowKickMessage() {
  // Without a scene the reason stays pending for a later call.
  if (stateHooks().currentScene() == SCENE::None) return;
  for (const auto& [reason, text] : kKickTexts) {
    if (reason == getKickUserDesc()) stateHooks().showError(text, kNoticeTitle);
  }
  SetSelfkickUserDescription(KickReason::None);
}

void cGlobal::AddPrevScene(SCENE scene, int data) {
  const cPrevSceneInfo entry{scene, data};
  // A repeated pair of scene and data keeps its earlier place and is not moved to the top.
  if (std::ranges::count(prevScenes_, entry) == 0) prevScenes_.push_back(entry);
}

void cGlobal::PrevScene(SCENE scene, int data) {
  cPrevSceneInfo target{scene, data};
  if (!prevScenes_.empty()) {
    target = prevScenes_.back();
    prevScenes_.pop_back();
  }
  // Set before the change of scene, since the scene reads it when it starts.
  setGotoState(target.Data);
  stateHooks().changeScene(target.PrevScene);
}

// The device's clock can be wrong, but until the login there is no other.
int64_t cGlobal::getCurTimeSeconds() {
  const int64_t serverTime = global().getServerTime();
  return serverTime > 0 ? serverTime : Clock::epochSeconds();
}

void cGlobal::SaveCheckTime(std::string_view key) {
  KeyValueStore::shared().setString(key, std::to_string(getCurTimeSeconds()));
  KeyValueStore::shared().flush();
}

bool cGlobal::CheckOpenTime(std::string_view key) {
  const auto declinedAt = parseInteger(KeyValueStore::shared().getString(key));
  if (!declinedAt) return true;
  // With now at 200'000, a stored time from 113'600 to 200'000 keeps the offer closed.
  const int64_t now = getCurTimeSeconds();
  // A time in the future is that of a clock which was wrong.
  if (*declinedAt >= now - kDailyGateSeconds && *declinedAt <= now) return false;
  KeyValueStore::shared().setString(key, "");
  return true;
}

void cGlobal::setMaxEnchantReward(const OWNED_SKILL_INFO& skill, const _MailBoxInfo& mail) {
  // Either part alone is enough for a reward; with neither, the optional is emptied and does not
  // hold a blank one.
  if (skill.empty() && mail.uid <= 0) return clearMaxEnchantReward();
  maxEnchantReward_ = {skill, mail};
}

}  // namespace quenza
