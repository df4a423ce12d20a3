// The player's settings and counters on this device. Setters change them in memory; SaveData() keeps them.
#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <string_view>

#include "base/property.h"

namespace quenza {

// Keys that screens keep in the key-value store themselves.
namespace store_key {
inline constexpr std::string_view kDiscountPopupDay = "saw_discount_diamond";
inline constexpr std::string_view kLastPlayMapKind = "LastPlayMapKind";
inline constexpr std::string_view kLastPlayDifficulty = "LastPlayAiDifficulty";
inline constexpr std::string_view kChatMacroFormat = "UserMacroChat_%d";
// The daily gates of cGlobal::CheckOpenTime.
inline constexpr std::string_view kComposeGate = "TCARD_COMPOSITE";
inline constexpr std::string_view kEnchantGate = "TCARD_ENCHENT";
inline constexpr std::string_view kLuckyItemGate = "LUCK_ITEM";
inline constexpr std::string_view kLuckyItemEnchantGate = "LUCK_ITEM_ENCHANT";
}  // namespace store_key

class cOption {
 public:
  using PesterTimes = std::map<std::string, int64_t, std::less<>>;

  cOption() { LoadData(); }

  void LoadData();
  void SaveData();

  // A guest's only credential: never log it.
  QZ_PROPERTY(std::string, GuestUUID);

  // Sound and display.
  QZ_PROPERTY(bool, BGMOn, true);
  QZ_PROPERTY(bool, SEOn, true);
  QZ_PROPERTY(float, BGMVolum, 0.5f);
  QZ_PROPERTY(float, SEVolum, 0.5f);
  QZ_PROPERTY(int, ScreenMode);
  QZ_PROPERTY(bool, SleepMode);

  // Guides. FirstGuide and VideoGuide are not stored.
  QZ_PROPERTY(int, TutorialGuide);
  QZ_PROPERTY(int, MaxTutorialGuide);
  QZ_PROPERTY(bool, FirstEnchant);
  QZ_PROPERTY(bool, FirstCompose);
  QZ_PROPERTY(bool, FirstSkin);
  QZ_PROPERTY(bool, FirstGuide);
  QZ_PROPERTY(bool, VideoGuide);

  // How often something was opened. Adding stores the count at once, and stops at 1,000.
  QZ_PROPERTY(int, AppRuncount);
  QZ_PROPERTY(int, AppInvenOpencount);
  QZ_PROPERTY(int, AppSeedOpencount);
  QZ_PROPERTY(int, AppMatchOpencount);
  QZ_PROPERTY(int, SpaceMapGuideCount);
  void AddAppRunCount() { addToCount(m_AppRuncount); }
  void AddAppInvenOpencount() { addToCount(m_AppInvenOpencount); }
  void AddAppSeedOpencount() { addToCount(m_AppSeedOpencount); }
  void AddAppMatchOpencount() { addToCount(m_AppMatchOpencount); }
  void AddSpaceMapGuideCount() { addToCount(m_SpaceMapGuideCount); }

  // "New" marks and alerts. An alert starts a run switched on until it has been counted five times.
  QZ_PROPERTY(int, LastDiceCount);
  QZ_PROPERTY(int, LastLuckyItemCount);
  QZ_PROPERTY(bool, ShowLobbyCardNum, true);
  QZ_PROPERTY(bool, ViewedLuckyItemIllustrated);
  QZ_PROPERTY(int, LobbyLuckyItemMaxEnhanceAlertCount);
  QZ_PROPERTY(bool, LobbyLuckyItemMaxEnhanceAlert);
  QZ_PROPERTY(int, InvenLuckyItemMaxEnhanceAlertCount);
  QZ_PROPERTY(bool, InvenLuckyItemMaxEnhanceAlert);
  QZ_PROPERTY(int, EquipLuckyItemMaxEnhanceAlertCount);
  QZ_PROPERTY(bool, EquipLuckyItemMaxEnhanceAlert);

  // A friend may be nudged once a day: the server time of the last nudge, by platform id.
  QZ_PROPERTY(PesterTimes, PesterFriendList);
  void LoadPesterFriend();
  void SavePesterFriend() const;
  void AddPesterFriend(std::string_view uid);
  // True while the friend may not be nudged again, with the seconds left.
  bool CheckPesterFriend(std::string_view uid, int64_t& remaining);

 private:
  template <class Visit>
  void forEachStored(Visit visit);
  void addToCount(int& count);
};

// Short for cGlobal::getOption().
cOption& userOptions();

}  // namespace quenza
