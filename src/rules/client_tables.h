// The small tables that belong to no manager: computer-match rewards, the lucky-item book, card-pack looks, client
// options and connection gateways.
#pragma once

#include <array>
#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "base/property.h"
#include "protocol/wire_types.h"
#include "rules/load_result.h"

namespace quenza {

// The gold for a win against computer players: the minimum, plus a bonus for a monopoly.
struct _AI_REWARD_INFO {
  int32_t difficulty;
  int32_t exp;
  int32_t minGold;
  int32_t tripleMonopolyGold;
  int32_t lineMonopolyGold;
  int32_t tourismMonopolyGold;  // the largest of the three

  int maxGold() const { return minGold + tourismMonopolyGold; }
};
static_assert(sizeof(_AI_REWARD_INFO) == 24);

struct _LuckyItemDictionary {
  int32_t skillUid;
  FixedText<16> nameId;
  FixedText<16> statFormatId;  // takes the stat
  FixedText<16> descriptionId;
  FixedText<16> obtainId;
  Reserved<16> reserved1;
  FixedText<16> rangeFormatId;  // takes the top value, then the base value
  int32_t inBook;
  Reserved<64> reserved2;
};
static_assert(sizeof(_LuckyItemDictionary) == 168);

struct _CardPackSpr {
  int32_t itemInfoId;
  Reserved<256> reserved;
  FixedText<64> shopSlotLayout;  // "-1" for the usual one
};
static_assert(sizeof(_CardPackSpr) == 324);

struct _stHvoDomain {
  int32_t platform;
  uint16_t port;
  Reserved<2> reserved1;
  FixedText<128> host;
  uint8_t enabled;
  Reserved<3> reserved2;
};
static_assert(sizeof(_stHvoDomain) == 140);

enum class ClientOption { Reserved, EasyTipLimit, SocialPointCutOver, NoticeSpeed, FirstNewDice, SecondNewDice };

class ClientTables {
 public:
  using LuckyItemBook = std::multimap<int, _LuckyItemDictionary>;  // by skill uid
  using CardPackLooks = std::multimap<int, _CardPackSpr>;          // by item-info id

  // Everything but the computer-match rewards, which load after the login. Reports the first failure.
  LoadResult load(std::string_view directory = kDataDirectory);

  // Each replaces its table, and is false when the file cannot be read.
  bool LoadAiRewardInfo(const std::string& path = "Data/RewardValue.dat");
  bool LoadLuckyItemDictionary(const std::string& path);
  bool LoadCardPackSprData(const std::string& path);
  bool LoadClientOptionData(const std::string& path);
  bool LoadHvoInfo(const std::string& path);

  QZ_PROPERTY(std::vector<_AI_REWARD_INFO>, AiReward);
  // Difficulty 1 to 3; null otherwise.
  const _AI_REWARD_INFO* aiReward(int difficulty) const;
  QZ_PROPERTY(LuckyItemBook, LuckItemDictionary);
  const _LuckyItemDictionary* GetLuckyItemDictionary(int skillUid) const;
  QZ_PROPERTY(CardPackLooks, CardPacSpr);
  const _CardPackSpr* GetCardPackSpr(int itemInfoId) const;
  const std::vector<_stHvoDomain>& gateways() const { return gateways_; }
  int64_t getClientOption(ClientOption option) const;
  void setClientOption(int64_t value, ClientOption option);

  // Empties the lucky-item book and zeroes the client options, as the start of a session does.
  void resetForLogin();

 private:
  std::array<int64_t, 6> options_{};
  std::vector<_stHvoDomain> gateways_;
};

}  // namespace quenza
