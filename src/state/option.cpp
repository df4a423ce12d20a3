/*
 * Moves the player's settings between memory and the key-value store. forEachStored() pairs each
 * key with its field, and loading, saving and counting all go through it, so a field listed there
 * is read and written under the same key. The nudge times are kept apart, as one text under a key
 * of their own. LoadPesterFriend() has to run before AddPesterFriend(), which saves the whole list
 * from memory and would otherwise replace the stored one.
 */
#include "state/option.h"

#include "base/text.h"
#include "base/tokenizer.h"
#include "engine/key_value_store.h"
#include "state/global.h"

namespace quenza {
namespace {

constexpr int kMaxOpenCount = 1000;
constexpr int kRunsWithVideoGuide = 2;
constexpr int kTimesToAlert = 5;
constexpr int64_t kPesterIntervalSeconds = 86'400;
constexpr std::string_view kPesterKey = "PesterFriendInfo";

KeyValueStore& store() { return KeyValueStore::shared(); }

// The present value is passed as the default, so a key that the store lacks leaves the field as it
// was.
void read(std::string_view key, bool& value) { value = store().getBool(key, value); }
void read(std::string_view key, int& value) { value = store().getInt(key, value); }
void read(std::string_view key, float& value) { value = store().getFloat(key, value); }
void read(std::string_view key, std::string& value) { value = store().getString(key, value); }

void write(std::string_view key, bool value) { store().setBool(key, value); }
void write(std::string_view key, int value) { store().setInt(key, value); }
void write(std::string_view key, float value) { store().setFloat(key, value); }
void write(std::string_view key, const std::string& value) { store().setString(key, value); }

}  // namespace

template <class Visit>
void cOption::forEachStored(Visit visit) {
  visit("GUESTUUID", m_GuestUUID);
  visit("bgm", m_BGMOn);
  visit("se", m_SEOn);
  visit("bgmvolum", m_BGMVolum);
  visit("sevolum", m_SEVolum);
  visit("tutorialGuide", m_TutorialGuide);
  visit("maxTutorialGuide", m_MaxTutorialGuide);
  visit("ScreenMode", m_ScreenMode);
  visit("SleepMode", m_SleepMode);
  visit("FirstEnchant", m_FirstEnchant);
  visit("FirstCompose", m_FirstCompose);
  visit("FirstSkin", m_FirstSkin);
  visit("AppRuncount", m_AppRuncount);
  visit("AppInvenOpencount", m_AppInvenOpencount);
  visit("AppSeedOpencount", m_AppSeedOpencount);
  visit("AppMatchOpencount", m_AppMatchOpencount);
  visit("SpaceMapGuideCount", m_SpaceMapGuideCount);
  visit("LastDiceCount", m_LastDiceCount);
  visit("LastLuckyItemCount", m_LastLuckyItemCount);
  visit("ShowLobbyCardNum", m_ShowLobbyCardNum);
  visit("ViewedLuckyItemIllustrated", m_ViewedLuckyItemIllustrated);
  visit("LobbyLUckyItemMaxEnhanceAlertCount", m_LobbyLuckyItemMaxEnhanceAlertCount);  // as installed stores spell it
  visit("InvenLuckyItemMaxEnhanceAlertCount", m_InvenLuckyItemMaxEnhanceAlertCount);
  visit("EquipLuckyItemMaxEnhanceAlertCount", m_EquipLuckyItemMaxEnhanceAlertCount);
}

void cOption::LoadData() {
  forEachStored([](std::string_view key, auto& value) { read(key, value); });
  m_FirstGuide = false;
  if (m_AppRuncount < kRunsWithVideoGuide) m_VideoGuide = true;
  // The alerts depend on the counts just read, so they come after the loading. A count of 4 still
  // switches an alert on, 5 does not.
  m_LobbyLuckyItemMaxEnhanceAlert = m_LobbyLuckyItemMaxEnhanceAlertCount < kTimesToAlert;
  m_InvenLuckyItemMaxEnhanceAlert = m_InvenLuckyItemMaxEnhanceAlertCount < kTimesToAlert;
  m_EquipLuckyItemMaxEnhanceAlert = m_EquipLuckyItemMaxEnhanceAlertCount < kTimesToAlert;
}

void cOption::SaveData() {
  forEachStored([](std::string_view key, const auto& value) { write(key, value); });
  store().flush();
}

void cOption::addToCount(int& count) {
  if (count < kMaxOpenCount) ++count;
  forEachStored([&](std::string_view key, const auto& value) {
    // The counter is recognised by its address, which yields its key. One that is missing from
    // forEachStored() would grow in memory but never be stored. The cast allows the comparison
    // with fields of other types.
    if (static_cast<const void*>(&value) == &count) write(key, value);
  });
  store().flush();
}

void cOption::LoadPesterFriend() {
  m_PesterFriendList.clear();
  const auto tokens = scriptParser(store().getString(kPesterKey));
  // Tokens come in pairs of id and time, and an odd one at the end is ignored: five tokens give
  // two pairs. A time that cannot be parsed becomes 0, and of two entries with the same id the
  // first wins.
  for (size_t i = 0; i + 1 < tokens.size(); i += 2) {
    m_PesterFriendList.try_emplace(tokens[i], parseInteger(tokens[i + 1]).value_or(0));
  }
}

void cOption::SavePesterFriend() const {
  std::string list;
  for (const auto& [uid, time] : m_PesterFriendList) {
    list += (list.empty() ? "" : ",") + uid + "," + std::to_string(time);
  }
  store().setString(kPesterKey, list);
  store().flush();
}

void cOption::AddPesterFriend(std::string_view uid) {
  // The check also erases an entry that has run out. The emplace() below relies on this, as it
  // would not overwrite an old time.
  if (int64_t remaining = 0; CheckPesterFriend(uid, remaining)) return;
  m_PesterFriendList.emplace(uid, global().getServerTime());
  SavePesterFriend();
}

bool cOption::CheckPesterFriend(std::string_view uid, int64_t& remaining) {
  remaining = 0;
  const auto entry = m_PesterFriendList.find(uid);
  if (entry == m_PesterFriendList.end()) return false;
  // For a nudge at 1,000 and a server time of 1,600 this gives 1,000 - 1,600 + 86,400 = 85,800
  // seconds. At exactly 86,400 seconds after the nudge the result is 0, which still blocks; one
  // second later the entry goes, in memory only until the next save.
  remaining = entry->second - global().getServerTime() + kPesterIntervalSeconds;
  if (remaining < 0) m_PesterFriendList.erase(entry);
  return remaining >= 0;
}

cOption& userOptions() { return *global().getOption(); }

}  // namespace quenza
