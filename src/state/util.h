// Helpers that every screen uses: number and money texts, checks of the account against the rule tables, the friend
// rankings, and small visual routines.
#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "base/vx_string.h"
#include "state/util_rank.h"
#include "ui/handler.h"

namespace quenza {

class cAllRankInfo;
class cClippingScrollLayer;
class CCVxSprite;
class CCVxUILayer;
class cFriendInfo;
class cQuenzaItem;
class Node;
struct _ALLRANK_REWARD_INFO;
struct _FIRST_CREATE_CARD_INFO;
struct _ITEM_INFO;
struct stCHARINFO;
struct stQUENZA_ITEM;
struct Vec2;
enum class eventType;

class cUtil {
 public:
  static VxString NumToString(int64_t value, int minWidth = 0, std::string_view pad = "0");
  // 1,234,567
  static VxString NumToMoney(int64_t value, int minWidth = 0, std::string_view pad = "0");
  // 12.3M
  static VxString NumToAccountMoney(int64_t value, int groupDigits);
  // 1234万5678, or with `letters` 1234K5678 for the digit images.
  static VxString NumToKorAccountMoney(int64_t value, int decimals = 4, bool letters = false);
  // A string id.
  static VxString GetStringForResultCode(int code);

  static int CalcCardEnchantAddExp(const cQuenzaItem* card, std::span<cQuenzaItem* const> materials);
  static int64_t CalcCardEnchantCost(const cQuenzaItem* card, std::span<cQuenzaItem* const> materials);
  static bool isMaxEnchantCard(const cQuenzaItem* card);

  // True when the player can NOT pay for the item, in coins or else in money.
  static bool checkMoney(const _ITEM_INFO* item, bool coins);
  // True once the waiting time after the last purchase is over.
  static bool checkRebuyDate();
  static bool checkNewDice(int itemInfoId);
  // The reward for the player's place among all players, or null.
  static const _ALLRANK_REWARD_INFO* GetAllRankReward(bool currentWeek);

  // The rankings among friends.
  static inline cUtilRank rankingMan;
  static inline cUtilRank lastWeekRankingMan;
  static int GetRank(std::string_view uid, bool lastWeek);
  // The friends in ranking order, then those who play but are not ranked.
  static std::vector<cFriendInfo*> SortRankList(bool lastWeek);
  // The friend just below the local player in this week's scores; empty for none.
  static VxString GetJuniorFriendUID();
  static cAllRankInfo* GetAllRankByRank(int rank);
  // Drops the entries and rows of `count` consecutive ranks from one end of the ranking of all users.
  static void DeleteAllRank(bool fromBottom, int count);

  // Gauges, defined in widgets/. `holder` is the layer that the gauge sprite fills at a ratio of 1.
  static void UpdateGauge(Node* holder, CCVxSprite* gauge, float ratio);
  // A layout's twelve ability gauges: emptied, or for a catalogue card at its top level, a starter card, a player's
  // equipped card (`diceItemId` -1 for no dice) or an owned card (`dice` may be null).
  static void UpdateAbilityGauge(CCVxUILayer* layer);
  static void UpdateAbilityGauge(CCVxUILayer* layer, const _ITEM_INFO* card, int grade);
  static void UpdateAbilityGauge(CCVxUILayer* layer, const _FIRST_CREATE_CARD_INFO* card);
  static void UpdateAbilityGauge(CCVxUILayer* layer, const stCHARINFO* card, int diceItemId, int diceLevel);
  static void UpdateAbilityGauge(CCVxUILayer* layer, const stQUENZA_ITEM* card, const stQUENZA_ITEM* dice);
  static void UpdateAbilityGaugeForCardBack(CCVxUILayer* layer, const stQUENZA_ITEM* card);
  static void UpdateCompareAbility(CCVxUILayer* layer, const stQUENZA_ITEM* before, const stQUENZA_ITEM* after,
                                   const stQUENZA_ITEM* dice);
  // With `keep`, the gauges move on from where they stand.
  static void UpdateAbilityDiceGauge(CCVxUILayer* layer, const stQUENZA_ITEM* dice, bool keep);
  static void UpdateAbilityDiceGauge(CCVxUILayer* layer, const _ITEM_INFO* dice, bool keep);

  // Icons and hearts, defined in widgets/.
  static void AddItemIcon(Node* holder, std::string_view iconScene, int tag, bool gift);
  static void AddSocialPointEffectLobby(Node* parent, Node* target, bool second);
  static void AddSocialPointEffect(Node* parent, Vec2 position);

  // Each of these is defined beside the widget or popup that it shows, in collection/ or social/.
  using CommandHandler = Handler<Node*, const std::string&>;
  static void AddSkillIcon(Node* holder, int skillId, int tag);
  static void AddCardInfo(cClippingScrollLayer* strip, cQuenzaItem* card, float scale, CommandHandler onCommand);
  static void RemoveCardInfo(cClippingScrollLayer* strip, int64_t uid);
  static void showEventPopup(eventType page);
  static void closeEventPopup();
  static void writeDiscountDiamondPopupShowDate();
  static bool sawDiscountDiamondPopupToday();
  static constexpr int kBookmarkQuestionTag = 1501;
  // With `ask`, asks whether to bookmark the user. `onAnswer` gets the pressed button and has to remove the box.
  static void requestionBookMarking(std::string_view name, int64_t userUid, CommandHandler onAnswer, bool ask);
};

}  // namespace quenza
