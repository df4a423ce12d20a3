// The plain values of cGlobal, by topic. All but DeviceProperties go back to these initial values at each new login.
#pragma once

#include <cstdint>
#include <deque>
#include <string>
#include <vector>

#include "base/property.h"
#include "engine/ref.h"
#include "protocol/rank_info.h"
#include "protocol/room_info.h"
#include "state/scene_id.h"

namespace quenza {

class cBlockedUserPopup;
enum class GUIDETYPE;

inline constexpr int kGuestLogin = 0;
inline constexpr int kNoBooster = -1;

// Why the local player is out of the room.
enum class KickReason {
  None = 0,  // left by choice
  ReadyTimeout = 1,
  NoBusinessTicket = 2,
  NoFirstClassTicket = 3,
  NoClovers = 4,
  NoMoney = 5,
};

// What the winner had more of, which decides what the shop recommends after a losing streak.
enum class LossReason {
  None,
  CardGrade,
  CardLevel,
  DiceKind,
  DiceLevel,
  LuckyItemGrade,
  LuckyItemLevel,
  LuckyItemCount
};

struct _ChatInfo {
  bool mine = false;
  std::string name;
  std::string text;
  std::string platformId;
};

struct _ReportTargeInfo {
  std::string name;
  std::string platformId;
};

// What outlives a login.
class DeviceProperties {
 public:
  QZ_PROPERTY(std::string, NickName);
  QZ_PROPERTY(int, Vip);
  QZ_PROPERTY(int, VipLevel);
  QZ_PROPERTY(bool, SelfKickUser);
  QZ_PROPERTY(bool, IsRunParamInvite);  // the app was started by an invitation
  QZ_PROPERTY(bool, WithDrawlRollback);

  QZ_PROPERTY(int, snsPlatform);
  QZ_PROPERTY(int, SystemSoftware);
  QZ_PROPERTY(std::string, SystemMacAddres);
  QZ_PROPERTY(int, DeviceType);
  QZ_PROPERTY(int, DeviceMemory);

  // From the server configuration.
  QZ_PROPERTY(bool, UseHvo);  // connect through a gateway
  QZ_PROPERTY(std::string, MIRTOPLUS_URL);
  QZ_PROPERTY(std::string, CAFE_URL);
  QZ_PROPERTY(std::string, CLIENT_CENTER_URL);
  QZ_PROPERTY(std::string, POLICY_URL);
  QZ_PROPERTY(std::string, VIDEOGUIDE_URL1);
  QZ_PROPERTY(std::string, VIDEOGUIDE_URL2);
  QZ_PROPERTY(std::string, VIDEOGUIDE_URL3);
  QZ_PROPERTY(std::string, GameNoticeURL);
  QZ_PROPERTY(std::string, SystemNoticeURL);
  QZ_PROPERTY(std::string, EventNoticeURL);
};

class AccountProperties {
 public:
  QZ_PROPERTY(bool, CheckFacebookLogin);     // a platform login can be resumed
  QZ_PROPERTY(int, LoginType, kGuestLogin);  // else the kind of platform
  QZ_PROPERTY(std::string, loginUUID);       // the guest uuid or the platform's id
  QZ_PROPERTY(std::string, SNSNickName);
  QZ_PROPERTY(std::string, Picture);
  QZ_PROPERTY(int, MessageBlocked);
  QZ_PROPERTY(bool, IsLogin);
  QZ_PROPERTY(bool, IsCreateCharacter);
  QZ_PROPERTY(bool, MirtoConnectRestore);
  QZ_PROPERTY(WeakRef<cBlockedUserPopup>, BlockMsgBox);

  QZ_PROPERTY(std::string, PackageDownloadURL);
  QZ_PROPERTY(std::string, IOS_ReviewURL);
  QZ_PROPERTY(std::string, GOOGLE_ReviewURL);
};

class ServerProperties {
 public:
  QZ_PROPERTY(bool, ServerConnect);
  QZ_PROPERTY(bool, IsPlaydisconnect);  // the master reported a game left running
  QZ_PROPERTY(bool, IsGameServerMove);
  QZ_PROPERTY(bool, Reconnected);
  QZ_PROPERTY(SCENE, RestoreSceneID, SCENE::None);  // where to go after a reconnect
  QZ_PROPERTY(int, NowGroupNo);
  QZ_PROPERTY(int, NowChannelNo);
  QZ_PROPERTY(std::string, NowChannelName);

  // Clocks in whole seconds, each with the fraction gathered so far.
  QZ_PROPERTY(int64_t, ServerTime);
  QZ_PROPERTY(float, ServerIncTime);
  QZ_PROPERTY(int64_t, LimitAddSPointTime);
  QZ_PROPERTY(float, LimitAddSPointIncTime);
};

// The local player's week.
class RankProperties {
 public:
  QZ_PROPERTY(int64_t, MyUpdateDateTime);  // 0 until the first game of the week
  QZ_PROPERTY(int64_t, MycurrentWeekScore);
  QZ_PROPERTY(int64_t, MycurrentWeekScore2);
  QZ_PROPERTY(int, MywinNum);
  QZ_PROPERTY(int, MyloseNum);
  QZ_PROPERTY(int, MySingleWinNum);
  QZ_PROPERTY(int, MySingleLoseNum);
  QZ_PROPERTY(int, MyTeamWinNum);
  QZ_PROPERTY(int, MyTeamLoseNum);
  QZ_PROPERTY(int, MyCurrentAllRank);
  QZ_PROPERTY(int, MyCurrentAllRankTotalUser);

  QZ_PROPERTY(bool, MyPlayLastWeek);
  QZ_PROPERTY(int64_t, MyLastWeekRankScore);
  QZ_PROPERTY(int, MyLastWeekAllRank);
  QZ_PROPERTY(int, MyLastWeekAllRankTotalUser);
  QZ_PROPERTY(int, MyAllRankReward);  // not 0 while last week's reward waits
  QZ_PROPERTY(bool, CheckLastWeekReward);
  QZ_PROPERTY(bool, LastRewardCheck);
  RESULT_REWARD_INFO ExtendRankRewardInfo;

  QZ_PROPERTY(int, RankscoreSendCount);  // batches of the friend upload still unanswered
  QZ_PROPERTY(bool, CompleteScoreRankInfo);
};

// What is being played or set up. shell/playing.h sets all of it together, and nobody sets a single value.
class PlayProperties {
 public:
  QZ_PROPERTY(bool, MatchModeMulti);  // an automatic match, not one with friends
  QZ_PROPERTY(GameType, SelectGameType, GameType::Solo);
  QZ_PROPERTY(int, SelectSeedType);  // the stake grade
  QZ_PROPERTY(int, SelectMapKind);
  QZ_PROPERTY(int, SelectMaxUser);  // 0 for any number
  QZ_PROPERTY(bool, AiPlayFlag);
  QZ_PROPERTY(int, AiDifficulty, 1);
};

// An invitation into a room. Whoever offers or keeps one has a copy, and follows it by writing it back as a whole.
class InvitationProperties {
 public:
  QZ_PROPERTY(bool, ReserveFriendInvitePopup);  // it waits for the player's answer
  QZ_PROPERTY(int64_t, FriendInviteUID, -1);
  QZ_PROPERTY(int16_t, FriendInviteGroupNum, -1);
  QZ_PROPERTY(int16_t, FriendInviteChannelNum, -1);
  QZ_PROPERTY(int16_t, FriendInviteRoomNum, -1);
  QZ_PROPERTY(int64_t, FriendInviteRoomNumUniqueKey, -1);
};

// What a player takes into a room, and the way out of it.
class MatchProperties {
 public:
  QZ_PROPERTY(int, UseODDItem, kNoBooster);
  QZ_PROPERTY(int, UseDiceBooster, kNoBooster);
  QZ_PROPERTY(int, UseWithDrawBooster, kNoBooster);
  QZ_PROPERTY(bool, FaildAiMatchStart);

  QZ_PROPERTY(int16_t, datacenterServerCode);

  QZ_PROPERTY(bool, IsRoomMove);  // away from a screen to which the player will return
  QZ_PROPERTY(KickReason, KickUserDesc, KickReason::None);
  QZ_PROPERTY(int, BeforeExp);  // the experience before the last game

  // The room's chat lives here so that it survives between the room and the board.
  QZ_RECORD_PROPERTY(std::deque<_ChatInfo>, ChatList);
  QZ_RECORD_PROPERTY(std::vector<_ReportTargeInfo>, ReportTargetList);
  void clearRoomChat() {
    m_ChatList.clear();
    m_ReportTargetList.clear();
  }
};

// What one screen leaves for another.
class ScreenProperties {
 public:
  QZ_PROPERTY(int, GotoState);          // the state that the next scene starts in
  QZ_PROPERTY(int, SelectItemInfoUID);  // the item last chosen to buy
  QZ_PROPERTY(int, MoneyPartition, 4);  // digits to a group in short money texts
  QZ_PROPERTY(int, KeyboardHeight);
  QZ_PROPERTY(GUIDETYPE, EasyInfoException, -1);  // an easy-mode tip kept for later; -1 is GUIDETYPE::None
  QZ_PROPERTY(bool, FirstRandomMatchGuideSolo, true);
  QZ_PROPERTY(bool, FirstRandomMatchGuideTeam, true);
  QZ_PROPERTY(int, ShowRWBanner);

  QZ_PROPERTY(bool, ShowLosingStreakPopup);
  QZ_PROPERTY(LossReason, LossReason, LossReason::None);
  QZ_PROPERTY(bool, DiceTestRewardRequested);
};

class EventProperties {
 public:
  QZ_PROPERTY(bool, NeedShowEventPopup);
  QZ_PROPERTY(int, DiceEventPopupShowCount);
  QZ_PROPERTY(int, MoneyIncreaseEvent, -1);  // its percentage, -1 for none

  QZ_PROPERTY(bool, ShowAttendanceEvent);
  QZ_PROPERTY(int64_t, AttendanceEventEndDate);
  QZ_PROPERTY(int, AttendanceEventLeftDate);
  QZ_PROPERTY(int, AttendanceEventStampedCount);

  // The events that override option values and item values: whether one applies, which, and whether its values came.
  QZ_PROPERTY(bool, IsSPointApply);
  QZ_PROPERTY(int, ApplySPointEventSeq);
  QZ_PROPERTY(bool, IsSPointChange);
  QZ_PROPERTY(bool, IsSPointItemApply);
  QZ_PROPERTY(int, ApplySPointItemEventSeq);
  QZ_PROPERTY(bool, IsSPointItemChange);
};

}  // namespace quenza
