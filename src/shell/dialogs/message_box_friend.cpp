// The box that asks before something is sent to a friend on the platform, and the sending.
#include "net/net.h"
#include "shell/dialogs/message_box.h"
#include "shell/scene_manager.h"
#include "state/gift_points.h"
#include "state/global.h"
#include "state/option.h"
#include "state/string_table.h"
#include "state/util.h"

namespace quenza {
namespace {

constexpr auto kBlockedText = "s2025";
constexpr auto kRoomInvitationMessage = "s1718";
constexpr auto kRecommendationMessage = "s1719";
constexpr auto kNudgeMessage = "s1720";
constexpr auto kBoastMessage = "s1721";
constexpr float kInviteAgainSeconds = 10;

// The kinds of the request that sends a clover.
constexpr int kToDormantFriend = 0;
constexpr int kToActiveFriend = 1;

// The texts for one kind of message. A row that leaves out the last two fields has no rewarded
// body, and its default `way` is never looked at, because bodyOf tests the body first.
struct Question {
  FriendMessage kind;
  std::string_view body, yes, no;
  // Shown in place of the body while this way of earning gift points is on.
  std::string_view rewardedBody = {};
  GiftPointWay way = {};
};

// Blocked has no row, so asking for it ends in the box with kBlockedText. A new kind needs a row
// here and a case in OnCommandMirtoSendMessageBox.
constexpr Question kQuestions[] = {
    {FriendMessage::Clover, "s3258", "s1959", "s1958", "s3363", GiftPointWay::Clover},
    {FriendMessage::CloverToDormant, "s3258", "s1959", "s1958", "s3364", GiftPointWay::CloverToDormant},
    {FriendMessage::Nudge, "s2009", "s1959", "s1958"},
    {FriendMessage::Boast, "s3253", "s1959", "s1958", "s3360", GiftPointWay::Boast},
    {FriendMessage::AppInvitation, "s3252", "s1968", "s1967", "s3359", GiftPointWay::AppInvitation},
    {FriendMessage::RoomInvitation, "s2007", "s1968", "s1967"},
    {FriendMessage::Recommendation, "s2008", "s2079", "s2078"},
};

// Picks the rewarded body only if the row has one, the server has not turned social points off and
// this way earns points now. A clover then shows s3363 with the name and the points, and otherwise
// s3258 with the name alone. A nudge shows s2009 in either case.
std::string bodyOf(const Question& question, const std::string& name) {
  const bool rewarded =
      !question.rewardedBody.empty() && !global().getGameServerInfo()->socialPointsOff && earnsGiftPoints(question.way);
  if (!rewarded) return trf(question.body, name);
  return trf(question.rewardedBody, name, giftPointsFor(question.way));
}

// The invited player's app is started with this, and follows it into the room.
std::string launchParameter() {
  const ROOMINFO& room = *global().getRoomInfo();
  // The arguments must match the format in order and width. `%lld` reads 64 bits, so the room key
  // is widened explicitly, and the braces make the compiler reject a conversion that would narrow
  // a value.
  return formatText("InviteTime=%lld&Group=%d&Channel=%d&RoomSeq=%lld&Room=%d&Platform=%d", global().getServerTime(),
                    global().getNowGroupNo(), global().getNowChannelNo(), int64_t{room.key}, int{room.number},
                    shellHooks().platform.current());
}

void inviteToRoom(const std::string& friendId) {
  const std::string text = trf(kRoomInvitationMessage, global().getSNSNickName());
  shellHooks().platform.sendMessage(friendId, text, launchParameter());
  // The message has gone out already. The friend is looked up only for the countdown, which is
  // skipped if the id is no longer known.
  if (cFriendInfo* invited = global().GetFriendInfo(friendId)) {
    invited->setUpdateInvitingTime(kInviteAgainSeconds);
    shellHooks().social.startInviteCountdown(*invited);
  }
}

// The receiver is looked up when the player answers, not when the question is asked. If the friend
// is unknown by then, nothing is sent.
void sendClover(const std::string& friendId, int kind) {
  if (const cFriendInfo* receiver = global().GetFriendInfo(friendId)) {
    cNet::sharedClass()->SendCS_ASK_SEND_SPOINT(receiver->getDBConnectID(), receiver->getUserUID(), kind);
  }
}

// Runs after a yes. Clovers and app invitations go out through cNet; nudges, room invitations and
// recommendations go through the platform; a boast uses both. The switch has no default, so
// compilers can warn about a kind that lacks a case.
void OnCommandMirtoSendMessageBox(FriendMessage kind, const std::string& friendId, int64_t score) {
  const auto& platform = shellHooks().platform;
  const std::string& myName = global().getSNSNickName();
  switch (kind) {
    case FriendMessage::Clover: return sendClover(friendId, kToActiveFriend);
    case FriendMessage::CloverToDormant: return sendClover(friendId, kToDormantFriend);
    case FriendMessage::Nudge:
      platform.sendMessage(friendId, trf(kNudgeMessage, myName), {});
      return userOptions().AddPesterFriend(friendId);
    case FriendMessage::Boast:
      // The tag is set before the message that it belongs to, here and for a recommendation.
      platform.setShareTag(ShareTag::Boast);
      platform.sendMessage(friendId, trf(kBoastMessage, myName, cUtil::NumToMoney(score)), {});
      return cNet::sharedClass()->SendCS_RANKING_BOAST();
    case FriendMessage::AppInvitation: return cNet::sharedClass()->SendCS_SNS_INVITE_FRIEND(friendId);
    case FriendMessage::RoomInvitation: return inviteToRoom(friendId);
    case FriendMessage::Recommendation:
      platform.setShareTag(ShareTag::Invitation);
      return platform.sendMessage(friendId, trf(kRecommendationMessage, myName), {});
    // Not reached from the box, which has no question for this kind. The case completes the
    // switch.
    case FriendMessage::Blocked: return;
  }
}

}  // namespace

cMessageBox* cMessageBox::ShowMirtoSendMessageBox(FriendMessage kind, std::string_view friendId, int64_t score) {
  const cFriendInfo* receiver = global().GetFriendInfo(friendId);
  if (!receiver || friendId.empty()) return nullptr;
  const Question* question = std::ranges::find(kQuestions, kind, &Question::kind);
  // A friend who blocks messages and a kind without a row get the same box, whose OK sends
  // nothing. This has to come before bodyOf, which dereferences `question`.
  if (receiver->getMessageBlocked() || question == std::end(kQuestions)) return Show(BoxType::Ok, kBlockedText, {}, {});

  // The answer may come long after this call, so the handler owns a copy of the id, as `friendId`
  // is only a view. It does not keep `receiver` either, and the senders that need the friend
  // search again.
  return Ask(bodyOf(*question, receiver->getName()), {},
             [kind, id = std::string(friendId), score] { OnCommandMirtoSendMessageBox(kind, id, score); })
      ->SetBtnText(question->yes, question->no);
}

}  // namespace quenza
