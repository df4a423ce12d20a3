// The features that the server switches on for this edition. All are off until it has spoken; when they change, the
// scenes are built anew at the next scene change. Screens ask isFeatureOn().
#pragma once

#include <map>
#include <string>
#include <string_view>

#include "base/shared.h"
#include "state/scene_id.h"

namespace quenza {

enum class eLOCALIZE_FUNCID {
  Start = 0,
  MaxLevelMaterialCard = 1,
  ClassEnchant = 2,
  Skin = 3,
  WeekPlayReward = 4,
  GameFriend = 5,  // bookmarks
  LuckyItem = 6,
  LuckyItemEnchant = 7,
  LuckyItemEnchant67 = 8,  // beyond level 5
  LuckyItemInvenExtend = 9,
  SpaceMap = 10,
  ParkMap = 11,
  RandomUserSelect = 12,
  FriendTicket = 13,
  ConsecutiveReward = 14,
  ConsecutiveShop = 15,
  Coupon = 16,
  End = 18,
};

class CLocalizeManager : public Shared<CLocalizeManager> {
 public:
  bool IsEnableFuncID(eLOCALIZE_FUNCID feature) const;
  static std::string _getFuncIDStr(eLOCALIZE_FUNCID feature);

  // Replaces all flags. Malformed JSON counts as no flags.
  bool recvFuncEnableInfoJSON(std::string_view json);
  // True when the change to `scene` has to wait: update() will rebuild the scenes and then make it.
  bool checkUpdateFuncEnableInfo(SCENE scene);
  void update(float dt);

  // A language pack is a folder of downloads that is searched before the resources.
  void Init();
  void SetLocale(std::string_view locale);
  std::string GetDownloadPath() const;

 private:
  bool _updateFuncEnableInfoJSON(std::string_view json);
  void _SyncDownloadPath() const;

  std::map<eLOCALIZE_FUNCID, bool> serverFlags_;
  bool updatePending_ = false;
  SCENE pendingScene_ = SCENE::None;
  std::string root_;
  std::string locale_;
};

inline bool isFeatureOn(eLOCALIZE_FUNCID feature) { return CLocalizeManager::sharedClass()->IsEnableFuncID(feature); }

struct LocalizeUtils {
  static bool IsEnableFuncID(eLOCALIZE_FUNCID feature) { return isFeatureOn(feature); }
  static std::string GetDownloadPath() { return CLocalizeManager::sharedClass()->GetDownloadPath(); }
};

}  // namespace quenza
