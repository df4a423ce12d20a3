#include "state/localize_manager.h"

#include <cjson/cJSON.h>

#include <memory>
#include <utility>

#include "base/files.h"
#include "state/state_hooks.h"

namespace quenza {
namespace {

constexpr auto kLocaleFile = "LastLocaleIDInfo.ini";
constexpr size_t kMaxLocaleLength = 199;

struct FeatureNames {
  Feature feature;
  const char* name;
  const char* jsonName;
};

constexpr FeatureNames kFeatures[] = {
    {Feature::Start, "START", nullptr},
    {Feature::MaxLevelMaterialCard, "MAX_LEVEL_MATERIAL_CARD", "MaxLevelMaterialCard"},
    {Feature::ClassEnchant, "CLASS_ENCHANT", "ClassEnchant"},
    {Feature::Skin, "CHARACTER_SKIN_CARD", "Skin"},
    {Feature::WeekPlayReward, "WEEK_PLAY_REWARD", "WeekPlayReward"},
    {Feature::GameFriend, "GAME_FRIEND", "GameFriend"},
    {Feature::LuckyItem, "LUCKY_ITEM", "LuckyItem"},
    {Feature::LuckyItemEnchant, "LUCKY_ITEM_ENCHANT", "LuckyItemEnchant"},
    {Feature::LuckyItemEnchant67, "LUCKY_ITEM_ENCHANT_67", "LuckyItemEnchant67"},
    {Feature::LuckyItemInvenExtend, "LUCKY_ITEM_INVEN_EXTEND", "LyckyItemInvenExtend"},  // as servers spell it
    {Feature::SpaceMap, "SPACE_MAP", "SpaceMap"},
    {Feature::ParkMap, "PARK_MAP", "ParkMap"},
    {Feature::RandomUserSelect, "RANDOM_USER_SELECT", "RandomUserSelect"},
    {Feature::FriendTicket, "FRIEND_TICKET", "FriendTicket"},
    {Feature::ConsecutiveReward, "CONSECUTIVE_REWARD", "ConsecutiveReward"},
    {Feature::ConsecutiveShop, "CONSECUTIVE_SHOP", "ConsecutiveShop"},
    {Feature::Coupon, "COUPON", "Coupon"},
    {Feature::End, "END", nullptr},
};

std::map<Feature, bool> readFlags(const cJSON& root) {
  std::map<Feature, bool> flags;
  for (const FeatureNames& names : kFeatures) {
    const cJSON* member = names.jsonName ? cJSON_GetObjectItem(&root, names.jsonName) : nullptr;
    if (cJSON_IsNumber(member)) flags[names.feature] = member->valueint != 0;
    if (cJSON_IsString(member)) flags[names.feature] = std::string_view(member->valuestring) == "1";
  }
  return flags;
}

}  // namespace

bool CLocalizeManager::IsEnableFuncID(Feature feature) const {
  const auto flag = m_serverFlags.find(feature);
  return flag != m_serverFlags.end() && flag->second;
}

std::string CLocalizeManager::_getFuncIDStr(Feature feature) {
  for (const FeatureNames& names : kFeatures) {
    if (names.feature == feature) return std::string("LOCALIZE_ZANTORQ_FUNCID_") + names.name;
  }
  return "UnknownFuncID";
}

bool CLocalizeManager::recvFuncEnableInfoJSON(std::string_view json) {
  if (_updateFuncEnableInfoJSON(json)) m_updatePending = true;
  return true;
}

bool CLocalizeManager::_updateFuncEnableInfoJSON(std::string_view json) {
  const bool hadFlags = !std::exchange(m_serverFlags, {}).empty();
  const std::unique_ptr<cJSON, decltype(&cJSON_Delete)> root(cJSON_ParseWithLength(json.data(), json.size()),
                                                             cJSON_Delete);
  if (!root) return hadFlags;
  m_serverFlags = readFlags(*root);
  return true;
}

bool CLocalizeManager::checkUpdateFuncEnableInfo(SCENE scene) {
  if (scene == SCENE::Game || !m_updatePending) return false;
  m_updatePending = false;
  m_pendingScene = scene;
  return true;
}

void CLocalizeManager::update(float) {
  if (m_pendingScene == SCENE::None) return;
  stateHooks().rebuildScenes();
  stateHooks().changeScene(std::exchange(m_pendingScene, SCENE::None));
}

void CLocalizeManager::Init() {
  m_root = VxFileUtils::GetWritablePath();
  m_locale = VxFileUtils::GetFileData(m_root + kLocaleFile).value_or("").substr(0, kMaxLocaleLength);
  _SyncDownloadPath();
}

void CLocalizeManager::SetLocale(std::string_view locale) {
  m_locale = locale;
  _SyncDownloadPath();
  writeFileAtomically(m_root + kLocaleFile, m_locale);
}

std::string CLocalizeManager::GetDownloadPath() const {
  return m_locale.empty() ? m_root : m_root + "_LanguagePack/" + m_locale + "/";
}

void CLocalizeManager::_SyncDownloadPath() const {
  VxFileUtils::ClearSearchPath();
  VxFileUtils::SetDownloadedCachePath(GetDownloadPath());
}

}  // namespace quenza
