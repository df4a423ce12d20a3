/*
 * Shows the player next to the friend just overtaken and lets the player boast to that friend. The
 * layer is created with the score, which boast uses later; SetRankUpInfo then fills both halves of
 * the popup. boast either opens the message box at once or leaves its details with the lobby scene
 * while the option data is being fetched.
 */
#include "result/follow_ups/rank_up.h"

#include "lobby/lobby_scene.h"
#include "net/net.h"
#include "shell/dialogs/message_box.h"
#include "state/account_facts.h"
#include "state/global.h"
#include "state/sprite_files.h"
#include "state/util.h"
#include "widgets/url_image_layer.h"

namespace quenza {
namespace {

constexpr auto kMessengerBoastButton = "<btn>btnBoast_2";

void showOvertaken(CCVxPopupX& popup, cFriendInfo& pal, int rank) {
  // The friend's record takes its rank from GetRank, while the popup shows the rank passed in.
  pal.setRank(cUtil::GetRank(pal.getUID(), false));
  popup.setText("<_text>Info_1_rank", cUtil::NumToMoney(rank));
  popup.setTextFitted("<_text>Info_1_text_1", pal.getName());
  popup.setText("<_text>Info_1_text_2", cUtil::NumToMoney(pal.getScore()));
  CUrlImageLayer::addTo(popup.getControl("<_layer>Info_1_photo"), pal.getPicture());
}

// The layout does name two of these controls with a doubled bracket.
void showMe(CCVxPopupX& popup, int rank) {
  const std::string_view platformName = global().getSNSNickName();
  popup.setText("<_text>>Info_2_rank", cUtil::NumToString(rank));
  // The platform's name is preferred, and the account's nickname stands in when that is empty.
  popup.setTextFitted("<_text>Info_2_text_1", platformName.empty() ? myUser().nickname.view() : platformName);
  popup.setText("<_text>Info_2_text_2", cUtil::NumToMoney(myUser().weekScore));
  CUrlImageLayer::addTo(popup.getControl("<_layer>>Info_2_photo"), global().getPicture());
}

}  // namespace

bool cRankUp::init(int64_t score) {
  InitRankUp(score);
  return true;
}

void cRankUp::InitRankUp(int64_t score) {
  setHighScore(score);
  const auto onBoast = [this] { boast(); };
  build(kResultFile, "popMyRanking", {{"<btn>btnBoast", onBoast}, {kMessengerBoastButton, onBoast}, {"<btn>popClose"}});
  showOnMessengerOnly(kMessengerBoastButton);
}

void cRankUp::SetRankUpInfo(int newRank, int /*oldRank*/) {
  if (!getPopup()) return;
  // The friend is shown one place below the player: a new rank of 3 puts the friend at 4. With no
  // such friend, that half stays as the layout has it.
  if (cFriendInfo* pal = global().GetJuniorFriend()) showOvertaken(*getPopup(), *pal, newRank + 1);
  showMe(*getPopup(), newRank);
}

void cRankUp::boast() const {
  const cFriendInfo* pal = global().GetJuniorFriend();
  // Without a friend to address, or a result screen as the parent, no message is prepared.
  if (!resultScreen() || !pal) return;
  if (!lacksOptionOverrides()) {
    cMessageBox::ShowMirtoSendMessageBox(FriendMessage::Boast, pal->getUID(), getHighScore());
    return;
  }
  // The lobby opens the box once the event's values have come.
  cNet::sharedClass()->SendCS_CHAGE_OPTIONDATA();
  cLobbyScene& lobby = *lobbyScene();
  lobby.setWillShowSPointTag(AwaitedPopup::BoastMessage);
  lobby.setWillShowFriendUid(pal->getUID());
  lobby.setWillShowHighScore(getHighScore());
}

}  // namespace quenza
