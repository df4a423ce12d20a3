/*
 * Turns the server's JSON into feature flags and puts off the rebuild of the scenes until a scene
 * change. recvFuncEnableInfoJSON() marks an update as pending, checkUpdateFuncEnableInfo() takes
 * that mark at a change to a scene other than Game and remembers the target, and update() then
 * rebuilds and makes the change. Separately, the chosen locale is kept in a file and decides the
 * download path. Init() has to run before SetLocale(), as it sets the root on which both paths are
 * built.
 */
#include "state/localize_manager.h"

#include <utility>

#include "base/files.h"
#include "base/json.h"
#include "state/state_hooks.h"

namespace quenza {
namespace {

constexpr auto kLocaleFile = "LastLocaleIDInfo.ini";
constexpr size_t kMaxLocaleLength = 199;

struct FeatureNames {
  eLOCALIZE_FUNCID feature;
  const char* name;
  const char* jsonName;
};

constexpr FeatureNames kFeatures[] = {
    {eLOCALIZE_FUNCID::Start, "START", nullptr},
    {eLOCALIZE_FUNCID::MaxLevelMaterialCard, "MAX_LEVEL_MATERIAL_CARD", "MaxLevelMaterialCard"},
    {eLOCALIZE_FUNCID::ClassEnchant, "CLASS_ENCHANT", "ClassEnchant"},
    {eLOCALIZE_FUNCID::Skin, "CHARACTER_SKIN_CARD", "Skin"},
    {eLOCALIZE_FUNCID::WeekPlayReward, "WEEK_PLAY_REWARD", "WeekPlayReward"},
    {eLOCALIZE_FUNCID::GameFriend, "GAME_FRIEND", "GameFriend"},
    {eLOCALIZE_FUNCID::LuckyItem, "LUCKY_ITEM", "LuckyItem"},
    {eLOCALIZE_FUNCID::LuckyItemEnchant, "LUCKY_ITEM_ENCHANT", "LuckyItemEnchant"},
    {eLOCALIZE_FUNCID::LuckyItemEnchant67, "LUCKY_ITEM_ENCHANT_67", "LuckyItemEnchant67"},
    {eLOCALIZE_FUNCID::LuckyItemInvenExtend, "LUCKY_ITEM_INVEN_EXTEND", "LyckyItemInvenExtend"},  // as servers spell it
    {eLOCALIZE_FUNCID::SpaceMap, "SPACE_MAP", "SpaceMap"},
    {eLOCALIZE_FUNCID::ParkMap, "PARK_MAP", "ParkMap"},
    {eLOCALIZE_FUNCID::RandomUserSelect, "RANDOM_USER_SELECT", "RandomUserSelect"},
    {eLOCALIZE_FUNCID::FriendTicket, "FRIEND_TICKET", "FriendTicket"},
    {eLOCALIZE_FUNCID::ConsecutiveReward, "CONSECUTIVE_REWARD", "ConsecutiveReward"},
    {eLOCALIZE_FUNCID::ConsecutiveShop, "CONSECUTIVE_SHOP", "ConsecutiveShop"},
    {eLOCALIZE_FUNCID::Coupon, "COUPON", "Coupon"},
    {eLOCALIZE_FUNCID::End, "END", nullptr},
};

// A feature whose member is missing gets no entry, which IsEnableFuncID() reads as off. The number
// 2 switches a feature on, but of the texts only "1" does, so the text "2" leaves it off.
std::map<eLOCALIZE_FUNCID, bool> readFlags(const Json& root) {
  std::map<eLOCALIZE_FUNCID, bool> flags;
  for (const FeatureNames& names : kFeatures) {
    const Json member = names.jsonName ? root.memberIgnoringCase(names.jsonName) : Json();
    if (member.isNumber()) flags[names.feature] = member.integer() != 0;
    if (member.isText()) flags[names.feature] = member.text() == "1";
  }
  return flags;
}

}  // namespace

bool CLocalizeManager::IsEnableFuncID(eLOCALIZE_FUNCID feature) const {
  const auto flag = serverFlags_.find(feature);
  return flag != serverFlags_.end() && flag->second;
}

std::string CLocalizeManager::_getFuncIDStr(eLOCALIZE_FUNCID feature) {
  for (const FeatureNames& names : kFeatures) {
    if (names.feature == feature) return std::string("LOCALIZE_ZANTORQ_FUNCID_") + names.name;
  }
  return "UnknownFuncID";
}

bool CLocalizeManager::recvFuncEnableInfoJSON(std::string_view json) {
  if (_updateFuncEnableInfoJSON(json)) updatePending_ = true;
  return true;
}

bool CLocalizeManager::_updateFuncEnableInfoJSON(std::string_view json) {
  // The old flags go before the parsing, so malformed JSON leaves every feature off. That counts
  // as a change only if there were flags to lose, while JSON that parses counts as one even if it
  // brings the same flags.
  const bool hadFlags = !std::exchange(serverFlags_, {}).empty();
  const Json root = Json::parse(json);
  if (!root) return hadFlags;
  serverFlags_ = readFlags(root);
  return true;
}

bool CLocalizeManager::checkUpdateFuncEnableInfo(SCENE scene) {
  // A change to Game leaves the mark set, so the update waits for a later change to another scene.
  if (scene == SCENE::Game || !updatePending_) return false;
  updatePending_ = false;
  pendingScene_ = scene;
  return true;
}

void CLocalizeManager::update(float) {
  if (pendingScene_ == SCENE::None) return;
  stateHooks().rebuildScenes();
  // The pending scene is cleared before changeScene() is entered, so one that is set during the
  // call is not wiped afterwards.
  stateHooks().changeScene(std::exchange(pendingScene_, SCENE::None));
}

void CLocalizeManager::Init() {
  root_ = VxFileUtils::GetWritablePath();
  locale_ = VxFileUtils::GetFileData(root_ + kLocaleFile).value_or("").substr(0, kMaxLocaleLength);
  _SyncDownloadPath();
}

void CLocalizeManager::SetLocale(std::string_view locale) {
  locale_ = locale;
  _SyncDownloadPath();
  writeFileAtomically(root_ + kLocaleFile, locale_);
}

std::string CLocalizeManager::GetDownloadPath() const {
  // The root has to end in a separator, as names are simply appended: locale "de" gives the root
  // followed by "_LanguagePack/de/".
  return locale_.empty() ? root_ : root_ + "_LanguagePack/" + locale_ + "/";
}

void CLocalizeManager::_SyncDownloadPath() const {
  VxFileUtils::ClearSearchPath();
  VxFileUtils::SetDownloadedCachePath(GetDownloadPath());
}

}  // namespace quenza
