/*
 * Builds the invitation row and hands a text with the player's nickname to the messaging platform
 * when its button is tapped.
 */
#include "social/friends/friend_info_invite_scene.h"

#include "platform/zantorq_manager.h"
#include "state/global.h"
#include "state/localize_manager.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"

namespace quenza {
namespace {

constexpr auto kInvitationText = "s1718";
constexpr auto kPrizeHintText = "friendsInvitePrizes";

}  // namespace

void cFriendInfoInviteScene::InitFriendInfoInvite() {
  buildRow(kHubFile, "listbar_invite");
  if (isFeatureOn(eLOCALIZE_FUNCID::WeekPlayReward)) setText("<text>inviteHint", tr(kPrizeHintText));
}

void cFriendInfoInviteScene::OnCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  if (command != "<btn>listinvite") return;
  // Set before the message is sent, so that the tag already says Invite when the call goes out.
  cZantorqManager::m_gameTag = GameTag::Invite;
  cZantorqManager::HxSendMessage(global().getloginUUID(), trf(kInvitationText, global().getSNSNickName()));
}

}  // namespace quenza
