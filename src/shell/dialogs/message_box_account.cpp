// The ready-made boxes about errors, the connection and the account.
#include "engine/application.h"
#include "net/net.h"
#include "protocol/requests/login_requests.h"
#include "shell/dialogs/message_box.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/sound_manager.h"

namespace quenza {
namespace {

// The string ids of one box. An empty `no` asks for a box with a single button.
struct BoxTexts {
  std::string_view title, body, yes, no;
};

constexpr BoxTexts kQuit{"s1723", "s1724", "s1726", "s1725"};
constexpr BoxTexts kLoggedInElsewhere{"", "s1962", "s1964", "s1965"};
constexpr BoxTexts kWithdrawalPending{"s1829", "s1884", "s1885", "s1886"};
constexpr BoxTexts kWithdrawn{"s1829", "s1888", "s1889", ""};
constexpr BoxTexts kInventoryFull{"s1835", "s1836", "s1837", "s1838"};
constexpr auto kNewVersionTitle = "s2144";
constexpr auto kNewVersionCaption = "s2145";
constexpr uint8_t kEndOtherLogin = 1;

// Derives the layout from the texts. kWithdrawn has no `no`, so it becomes a titled OK box and
// `onNo` is dropped. kLoggedInElsewhere has no title, so Ask gives it the untitled yes/no layout.
cMessageBox* show(const BoxTexts& texts, cMessageBox::Answer onYes, cMessageBox::Answer onNo = {}) {
  cMessageBox* box = texts.no.empty() ? cMessageBox::Show(BoxType::TitledOk, texts.body, texts.title, onYes)
                                      : cMessageBox::Ask(texts.body, texts.title, onYes, onNo);
  return box->SetBtnText(texts.yes, texts.no);
}

// Keeps a box from being opened twice on the same screen. Each caller passes its own static weak
// reference, so different boxes do not block one another. Null means that the box is already up,
// so a caller must test the result before it chains on it.
cMessageBox* showOnce(WeakRef<cMessageBox>& open, const BoxTexts& texts, cMessageBox::Answer onYes,
                      cMessageBox::Answer onNo = {}) {
  // A screen that is left drops its boxes, but they live on to the end of the frame.
  if (open && open->getParent() == sceneManager().getCurScene()) return nullptr;
  return open = show(texts, std::move(onYes), std::move(onNo));
}

void OnCommandTerminate() { Application::terminateProcess(); }
void OnCommandErrorDisconnect() { changeScene(SCENE::Intro); }

// With the login gone, no screen is left to go on with.
void endRefusedLogin() {
  if (!global().getIsLogin()) changeScene(SCENE::Intro);
}

void OnCommandMoveInventory() { changeScene(SCENE::Inventory); }

// This handler is given to ShowMessageBox directly and not through Show, so it has to play the
// click itself. The address is read at each press.
void OnCommandNewVerSion() {
  playEffect(SE::Click);
  shellHooks().platform.openBrowser(global().getPackageDownloadURL());
}

// Sends the stored login type and id along with kEndOtherLogin. The box has already been removed
// by then, as Show does that before it calls an answer.
void OnCommandDoubleConnection() {
  cNet::sharedClass()->SendMS_ASK_DESTSERVERINFO(global().getLoginType(), global().getloginUUID(), kEndOtherLogin);
}

// The other answer to the same box: this client drops its master connection and logs out of the
// platform.
void yieldToOtherLogin() {
  cNet::sharedClass()->closeMasterServerSocket();
  cNet::sharedClass()->DisConnectScene();
  shellHooks().platform.logout();
}

void OnCommandWithDrawalRollback() { shellHooks().lobby.answerWithdrawal(WithdrawalAnswer::KeepAccount); }

// Both the platform and the lobby are told while the sockets are still open. The scene changes
// last, when both connections have been closed.
void confirmWithdrawal() {
  shellHooks().platform.unregister();
  shellHooks().lobby.answerWithdrawal(WithdrawalAnswer::Withdraw);
  cNet::sharedClass()->closeGameServerSocket();
  cNet::sharedClass()->closeMasterServerSocket();
  changeScene(SCENE::Intro);
}

}  // namespace

// Without a handler the box keeps the one from InitMessageBox, which only closes it. The default
// title is a plain text and not a string id.
cMessageBox* cMessageBox::ShowMessageBoxError(std::string_view body, std::string_view title) {
  return ShowMessageBox(BoxType::TitledOk, body, title.empty() ? "Error" : title);
}

cMessageBox* cMessageBox::ShowMessageBoxErrorDisconnect(std::string_view body) {
  return Show(BoxType::Ok, body, {}, OnCommandErrorDisconnect);
}

// It never closes: this version cannot go on.
cMessageBox* cMessageBox::ShowMessageBoxNewVersion(std::string_view body) {
  return ShowMessageBox(BoxType::TitledOk, body, kNewVersionTitle, OnCommandNewVerSion)->SetBtnText(kNewVersionCaption);
}

// Goes through show and not showOnce, so it always returns a box.
cMessageBox* cMessageBox::ShowMoveInventory() { return show(kInventoryFull, OnCommandMoveInventory); }

cMessageBox* cMessageBox::ShowMessageBoxTerminate() {
  static WeakRef<cMessageBox> pTerminateMessageBox;
  cMessageBox* box = showOnce(pTerminateMessageBox, kQuit, OnCommandTerminate);
  // showOnce gives null while the question is already open, and then there is no new button to
  // colour.
  return box ? box->warnOfYes() : nullptr;
}

cMessageBox* cMessageBox::ShowMessageBoxDoubleConnection() {
  static WeakRef<cMessageBox> pDoubleConnectionMessageBox;
  return showOnce(pDoubleConnectionMessageBox, kLoggedInElsewhere, OnCommandDoubleConnection, yieldToOtherLogin);
}

cMessageBox* cMessageBox::ShowMessageWithDrawalRollback() {
  static WeakRef<cMessageBox> pWithDrawalRollbackMessageBox;
  // In this box yes keeps the account and no withdraws it, so swapping the two handlers would
  // delete accounts that players meant to keep.
  return showOnce(pWithDrawalRollbackMessageBox, kWithdrawalPending, OnCommandWithDrawalRollback, confirmWithdrawal);
}

cMessageBox* cMessageBox::ShowMessageWithDrawal2() {
  static WeakRef<cMessageBox> pWithDrawal2MessageBox;
  // The single button leads to the intro only if the player is no longer logged in. Otherwise the
  // current screen stays.
  return showOnce(pWithDrawal2MessageBox, kWithdrawn, endRefusedLogin);
}

}  // namespace quenza
