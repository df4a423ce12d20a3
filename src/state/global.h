// Everything that the client knows between scenes; global() is the short way to it. Its plain values are listed in
// global_properties.h, the seats in room_seats.h, and friends, ranks and mail in social_state.h.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string_view>
#include <vector>

#include "base/shared.h"
#include "protocol/event_info.h"
#include "protocol/server_info.h"
#include "rules/client_tables.h"
#include "rules/option_id.h"
#include "state/global_properties.h"
#include "state/room_request.h"
#include "state/room_seats.h"
#include "state/social_state.h"

namespace quenza {

class cBadFilter;
class cInventory;
class cOption;
class cQuenzaItem;
class CRgnInfo;
class RecommendItemManager;
struct _ITEM_INFO;
struct GameLimits;

// A screen to go back to, and the state to start it in.
struct cPrevSceneInfo {
  SCENE PrevScene = SCENE::None;
  int Data = 0;

  bool operator==(const cPrevSceneInfo&) const = default;
};

// What a card gave on reaching its top level: a lucky item, or mail that holds one.
struct MaxEnchantReward {
  OWNED_SKILL_INFO skill;
  _MailBoxInfo mail;
};

// The reward for the player's place among friends, and the places that earn one.
struct RankRange {
  static constexpr int kNoReward = -1;
  static constexpr int kConsolation = 10;

  int first = 0;  // the last place that is rewarded, or -1 when `percent` decides
  int percent = 0;
  int reward = kNoReward;  // a box type

  bool operator==(const RankRange&) const = default;
};

class cGlobal : public Shared<cGlobal>,
                public DeviceProperties,
                public AccountProperties,
                public ServerProperties,
                public RankProperties,
                public PlayProperties,
                public InvitationProperties,
                public MatchProperties,
                public ScreenProperties,
                public EventProperties,
                public RoomRequest,
                public RoomSeats,
                public SocialState,
                public ClientTables {
 public:
  // The boards that the player may choose.
  class CEnableMapInfo {
   public:
    static constexpr int kRandomMap = 5;

    void Reload();
    int FindIdx(int kind) const;
    // Wraps around in both directions; 0 for a kind that is not listed.
    int GetNextMapKind(int kind, int step) const;
    int GetRandomMapKind() const;
    bool CanSelectMap() const { return choices_.size() > 1; }

   private:
    void _add(int kind);

    std::vector<int> choices_;
    std::vector<int> realMaps_;  // without the random choice
  };

  cGlobal();
  ~cGlobal();

  // Forgets everything that belongs to a login.
  void Init();

  // Never null.
  cOption* getOption() const { return option_.get(); }
  cInventory* getInventory() const { return inventory_.get(); }
  // Loads the banned words on first use.
  cBadFilter* getBadFilter();

  // Tables that load after the login, and are null until then.
  CRgnInfo* getRgnInfo() const { return rgnInfo_.get(); }
  bool LoadRgnInfo();
  void ClearRgnInfo();
  RecommendItemManager* getRecommendItemMgr() const { return recommendations_.get(); }
  bool LoadRecommendItemMgr();
  void ClearRecommendItemMgr();

  // Shortcuts into the tables. Without a grade, an option is that of the current room's stake.
  int64_t GetOptionData(OptionId id);
  int64_t GetOptionData(int grade, OptionId id) const;
  const GameLimits& limits() const;
  const _ITEM_INFO* GetItemInfo(int id) const;
  const _ITEM_INFO* GetItemInfoForSelectItemUID() const { return GetItemInfo(getSelectItemInfoUID()); }
  cQuenzaItem* GetItemForItemInfoUID(int id) const;
  int GetCardSkinMixCreateType(int row) const;
  bool GetCardSkinMixCheck(int row, int grade) const;

  // The server's records and clock.
  Ms_DestServerInfo* getGameServerInfo() { return &gameServer_; }
  void ClearGameServerInfo();
  CONNECT_MOVECHANINFO* GetGameServerMoveInfo() { return &serverMove_; }
  void SetGameServerMoveInfo(const CONNECT_MOVECHANINFO& move) { serverMove_ = move; }
  _WEEK_DATA* getWeekData() { return &week_; }
  void setWeekData(const _WEEK_DATA& week) { week_ = week; }
  void UpdateServerTime(float dt);

  // The local player's level, and the experience at which it and the next one begin.
  int GetMyLevel();
  int GetMyLevelToExp();
  int GetMyNextExp();
  int GetFreeChargeCount();
  // The seconds gathered towards the next free charge.
  int GetFreeChargeLeftTime();

  // Whether the local player has what a stake asks for.
  bool CheckTicket(int stake);
  bool CheckMoney(int stake);
  bool CheckSPoint() { return GetMyPlayerInfo()->user.clovers > 0; }

  CEnableMapInfo& getEnableMapInfo() { return maps_; }
  using PlayProperties::getSelectMapKind;
  // With `resolveRandom`, the random choice is drawn anew on each call.
  int getSelectMapKind(bool resolveRandom);

  void SetSelfkickUserDescription(KickReason reason);
  // Tells the player the pending reason, once.
  void ShowKickMessage();

  // The screens to go back to. PrevScene() uses its arguments only when there is none.
  const std::vector<cPrevSceneInfo>& getPrevSceneList() const { return prevScenes_; }
  void AddPrevScene(SCENE scene, int data = 0);
  void PrevScene(SCENE scene, int data = 0);
  void DeleteAllPrevScene() { prevScenes_.clear(); }

  // Offers made at most once a day: ask CheckOpenTime() first, and call SaveCheckTime() when the player declines.
  static bool CheckOpenTime(std::string_view key);
  static void SaveCheckTime(std::string_view key);
  static int64_t getCurTimeSeconds();

  // The week among friends.
  void RenewWeek();
  RankRange GetRankRange(bool lastWeek) const;

  // Whether gift points can be earned in that way, 0 to 13.
  bool CheckSPointExpEnable(int source) const;
  // Whether an override event of that kind runs; one that has ended is undone.
  bool CheckSPointEvent(EventKind kind);
  void UpdateSPointEvent(const _EVENT_INFO_CL& event);
  bool StopEvent(int64_t uid);
  // Whether there is such an event; one that has ended loses its progress.
  bool CheckTermEvent(int kind);
  bool StopTermEvent(int64_t uid);
  bool checkValidEvent(int) const { return false; }

  const std::optional<MaxEnchantReward>& getMaxEnchantReward() const { return maxEnchantReward_; }
  void setMaxEnchantReward(const OWNED_SKILL_INFO& skill, const _MailBoxInfo& mail);
  void clearMaxEnchantReward() { maxEnchantReward_.reset(); }

 private:
  int freeChargeSeconds() const;
  int secondsSinceFreeCharge();
  void renewMyWeek();
  void markOverride(EventKind kind, bool applies, int sequence);
  void undoOverride(EventKind kind);

  std::unique_ptr<cOption> option_;
  std::unique_ptr<cInventory> inventory_;
  std::unique_ptr<cBadFilter> badFilter_;
  std::unique_ptr<CRgnInfo> rgnInfo_;
  std::unique_ptr<RecommendItemManager> recommendations_;

  Ms_DestServerInfo gameServer_;
  CONNECT_MOVECHANINFO serverMove_;
  _WEEK_DATA week_;
  CEnableMapInfo maps_;
  std::vector<cPrevSceneInfo> prevScenes_;
  std::optional<MaxEnchantReward> maxEnchantReward_;
};

inline cGlobal& global() { return *cGlobal::sharedClass(); }
// The local player's seat, and the account record in it.
inline cPlayer& myPlayer() { return *global().GetMyPlayerInfo(); }
inline USERINFO& myUser() { return myPlayer().user; }

}  // namespace quenza
