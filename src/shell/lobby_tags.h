// The tags and depths of what the lobby shows. The shop, the mail and the collection put things there too.
#pragma once

namespace quenza {

// The popups that wait their turn, lowest first. The value is also the popup's tag under the lobby's root.
enum class LobbyTag {
  EventTicket = 25,  // a free box that an event has granted
  DailyCard = 100,
  WelcomeBack = 101,
  Attendance = 102,
  AttendanceReward = 103,
  LastWeekRank = 104,
  RankReward = 105,
  Explanation = 106,
  AllRankReward = 109,
};

// The other children of the lobby's root.
enum class LobbyChild {
  RankingList = 1,
  GiftBox = 2,
  RankingRewards = 3,
  Guide = 4,
  MailAcceptance = 7,
  MailBoxOpening = 8,
  ClosedByBackKey = 10,
  CardCount = 11,
  NameInput = 12,
  GiftPointNotice = 17,
  TouchToStart = 22,
  RestingBanner = 24,
  RankingAlert = 26,
  PlayerDetail = 27,
};

// Children of a screen itself, the lobby or whichever is current.
enum class ScreenPopup {
  GuideOffer = 5,
  ReviewOffer = 9,
  GrantedCard = 13,
  GiftBoxOffer = 14,
  GiftBoxDraw = 15,
  GiftBoxPrize = 16,
  GiftPointNotice = 17,
  CardPack = 300,
};

enum class LobbyDepth {
  List = 1,
  Notice = 2,
  LoginScreen = 4,
  NameInput = 4,
  Popup = 5,
  QueuedPopup = 6,
  Alert = 8,
  Mail = 10,
};

}  // namespace quenza
