/*
 * Builds the settings window from two layouts, a frame and a scrolling content, whose buttons all
 * report to one command table. Device settings are stored through the sound manager or the user
 * options, while account options go to the server. Most handlers finish with UpdateOption, which
 * redraws every control from the stored state, so that state has to change before the redraw.
 * Logout and withdrawal pass through question boxes first, and links are opened by the platform
 * hooks.
 */
#include "shell/settings/option_popup_ex.h"

#include "engine/director.h"
#include "net/net.h"
#include "shell/dialogs/message_box.h"
#include "shell/dialogs/web_view_popup.h"
#include "shell/frame_rate.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/localize_manager.h"
#include "state/option.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "ui/command_table.h"
#include "widgets/clipping_scroll_layer.h"
#include "widgets/list_content.h"
#include "widgets/scroll_bar.h"

namespace quenza {
namespace {

constexpr auto kSleepModeHint = "s2049";
constexpr auto kContactHint = "s2050";
constexpr auto kMessagesBlockedText = "s1979";
constexpr float kHintSeconds = 1.75f;
constexpr int kHintDepth = 10;
constexpr int kQuestionTag = 3;

struct Question {
  std::string_view body, yes, no;
};

constexpr Question kLogOut{"s2057", "s2058", "s2059"};
constexpr Question kWithdraw{"s1954", "s1956", "s1955"};
constexpr Question kReallyWithdraw{"s1957", "s1959", "s1958"};

// The yes callback is moved into the box and runs from there, after this function has returned; it
// must not rely on the caller's locals.
void ask(const Question& question, cMessageBox::Answer onYes) {
  cMessageBox::Ask(question.body, {}, std::move(onYes))->SetBtnText(question.yes, question.no)->setTag(kQuestionTag);
}

void OnCommandLogout() {
  shellHooks().platform.logout();
  changeScene(SCENE::Intro);
}

void askToLogOut(cOptionPopupEx&) { ask(kLogOut, OnCommandLogout); }

// Deleting the account is asked about twice.
void OnCommandDrawlOK() { cNet::sharedClass()->SendCS_ACCOUNT_WITHDRAWAL(); }
// Runs on the first yes and only puts the second question. The request itself leaves from
// OnCommandDrawlOK, on the second yes.
void OnCommandDrawl() { ask(kReallyWithdraw, OnCommandDrawlOK); }
void askToWithdraw(cOptionPopupEx&) { ask(kWithdraw, OnCommandDrawl); }

// Takes the getter rather than the address, because the command table is built only once: the
// address is read at each tap, and an empty one opens nothing.
void openLink(cOptionPopupEx&, const std::string& (cGlobal::*address)() const) {
  if (const std::string& url = (global().*address)(); !url.empty()) shellHooks().platform.openBrowser(url);
}

void manageAccount(cOptionPopupEx&) {
  if (!global().getPOLICY_URL().empty()) cWebViewPopup::ShowWebViewPopup(WebPage::AccountManagement);
}

// A guest counts as having no account although getIsLogin is true, which hides the account's
// switches and blanks the id.
bool hasAccount() { return global().getIsLogin() && global().getLoginType() != kGuestLogin; }

}  // namespace

bool cOptionPopupEx::InitOption() {
  // The order matters: buildList looks up a control of the frame, so it runs only after the frame
  // has loaded. If either fails, no window is set up.
  if (!initWithMultiSceneOfFile(kLobbyBackgroundFile, "option", false) || !buildList()) return false;
  m_bClaimOutsideTouch = m_bCloseOnOutsideTouch = true;
  setCommandTarget(this, &cOptionPopupEx::OnCommand);
  // Needs pContent_, which buildList has set by now.
  UpdateOption();
  return true;
}

// Nests the content layout in a plain layer, that layer in a scroller, and the scroller in the
// frame's window area. Fails if the frame lacks that area or the content can't be loaded.
bool cOptionPopupEx::buildList() {
  Node* window = getControl("<layer>content");
  pContent_ = CCVxUILayerEx::simpleUI(kLobbyBackgroundFile, "option_IN");
  if (!window || !pContent_) return false;
  // The content is a layout of its own with its own command target; pointing it here lets its
  // buttons share the table with those of the frame.
  pContent_->setCommandTarget(this, &cOptionPopupEx::OnCommand);
  // Sizes go from the inside out: the layout is measured first, the layer copies its size, and
  // only then does the scroller receive the layer.
  pContent_->setContentSize(pContent_->getLayoutBounds().size);

  Layer* content = Layer::node();
  content->setContentSize(pContent_->getContentSize());
  content->addChild(pContent_);
  auto* scroller =
      cClippingScrollLayer::CreateClippingScrollLayer(0, ScrollType::Vertical, window->contentRect(), content);
  scroller->getScrollBar()->setThumbColor(kThumbOnPaper);
  window->addChild(scroller);
  return true;
}

// Reads all values afresh, so it can be called after any change, but it also overwrites whatever a
// handler has shown ahead of the stored state.
void cOptionPopupEx::UpdateOption() {
  pContent_->setText("<text>appID", hasAccount() ? global().getloginUUID() : "");
  pContent_->setText("<text>version", formatText("v%d", kClientVersion));
  showSwitch("bgm", cSoundManager::sharedClass()->GetBGMOn());
  showSwitch("se", cSoundManager::sharedClass()->GetSEOn());
  showSwitch("sleep", userOptions().getSleepMode());
  // The options keep the mode as an int; setScreenMode makes the opposite cast when storing it.
  const auto screenMode = static_cast<DisplayMode>(userOptions().getScreenMode());
  pContent_->setControlEnabled("<btn>full", screenMode != DisplayMode::Full);
  pContent_->setControlEnabled("<btn>letterbox", screenMode != DisplayMode::Letterbox);
  showLogout();
  showAccount();
}

// Of a switch's two buttons, the disabled one is the present choice.
void cOptionPopupEx::showSwitch(std::string_view name, bool on) {
  // With on = true the On button is disabled and the Off button enabled, so a tap can only ask for
  // the other state.
  pContent_->setControlEnabled(formatText("<btn>%sOn", name), !on);
  pContent_->setControlEnabled(formatText("<btn>%sOff", name), on);
}

void cOptionPopupEx::showAccountSwitch(std::string_view name, bool on, std::initializer_list<std::string_view> labels,
                                       bool shown) {
  // Sets the state even when the switch is about to be hidden; visibility is handled apart, for
  // both buttons and their labels together.
  showSwitch(name, on);
  pContent_->setControlsVisible({formatText("<btn>%sOn", name), formatText("<btn>%sOff", name)}, shown);
  pContent_->setControlsVisible(labels, shown);
}

void cOptionPopupEx::showAccount() {
  const USERINFO& user = myUser();
  const bool account = hasAccount();
  // The server's information is read only when there is an account, since && stops at the first
  // false.
  const bool clovers = account && !global().getGameServerInfo()->socialPointsOff;
  // The record stores a refusal but the switch shows acceptance, hence the negation: with
  // refusesClovers true, on is false, so cloverOn can be tapped and cloverOff can't.
  showAccountSwitch("clover", !user.options.refusesClovers, {"<text>clover", "<text>on3", "<text>off3"}, clovers);
  showAccountSwitch("photo", user.showsPicture, {"<text>photo", "<text>on4", "<text>off4"}, account);
  // Not negated, unlike the clovers: here On means that contact is refused, which matches the true
  // that contactOn passes to refuseContact.
  showAccountSwitch("contact", user.options.refusesContact, {"<text>contact", "<text>on6", "<text>off6"}, account);
  showAccountSwitch("contactbm", user.options.refusesBookmarkContact, {"<text>contact_bm", "<text>on7", "<text>off7"},
                    account && isFeatureOn(eLOCALIZE_FUNCID::GameFriend));
  pContent_->setControlVisible("<text>account", account);
  pContent_->setControlVisible("<btn>mirrtoplus", clovers);
  pContent_->setControlEnabled("<btn>mirrtoplus", !global().getMIRTOPLUS_URL().empty());
  pContent_->setControlEnabled("<btn>help", !global().getCLIENT_CENTER_URL().empty());
  pContent_->setControlEnabled("<btn>cafe", !global().getCAFE_URL().empty());
  pContent_->setControlsVisible({"<btn>out", "<btn>manage"}, false);
}

// The platform decides which logout button is seen, at most one of the two here, and neither on
// other platforms. Scene and login decide only whether it can be pressed.
void cOptionPopupEx::showLogout() {
  const eSNSTYPE platform = shellHooks().platform.current();
  pContent_->setControlVisible("<btn>logout_jv", platform == eSNSTYPE::Messenger);
  pContent_->setControlVisible("<btn>logout", platform == eSNSTYPE::ChatApp);
  const bool allowed = currentSceneId() == SCENE::Lobby && global().getIsLogin() && platform != eSNSTYPE::None;
  for (const char* name : {"<btn>logout_jv", "<btn>logout", "<btn>out"}) pContent_->setControlEnabled(name, allowed);
}

void cOptionPopupEx::ShowToolTip(std::string_view layout, std::string_view textId) {
  auto* hint =
      CCVxResizablePopupEx::simplePopup(kLobbyBackgroundFile, layout, false, ePopupOpenActionType::UnfoldVertically);
  // The hint becomes a sibling of this window, not a child, so without a parent there is nowhere
  // to put it.
  if (!hint || !getParent()) return;
  hint->adjustUINodeToPivot();
  hint->resizeWithText(tr(textId));
  // A touch anywhere dismisses the hint; left alone, it is given 1.75 seconds.
  hint->m_bCloseOnInsideTouch = hint->m_bCloseOnOutsideTouch = true;
  hint->timeToSayGoodbye(kHintSeconds);
  getParent()->addChild(hint, kHintDepth);
}

void cOptionPopupEx::OnCommand(Node* sender, const std::string& command) {
  using Self = cOptionPopupEx;
  // Built on the first command and shared by all later windows. The entries hold functions and
  // fixed arguments, never a window, which is why dispatch is given this. A new button needs an
  // entry under its exact control name.
  static const CommandTable<Self> kCommands{
      {"<btn>bgmOn", &Self::setMusic, true},
      {"<btn>bgmOff", &Self::setMusic, false},
      {"<btn>seOn", &Self::setEffects, true},
      {"<btn>seOff", &Self::setEffects, false},
      {"<btn>sleepOn", &Self::setSleepMode, true},
      {"<btn>sleepOff", &Self::setSleepMode, false},
      {"<btn>full", &Self::setScreenMode, DisplayMode::Full},
      {"<btn>letterbox", &Self::setScreenMode, DisplayMode::Letterbox},
      {"<btn>cloverOn", &Self::acceptClovers, true},
      {"<btn>cloverOff", &Self::acceptClovers, false},
      {"<btn>photoOn", &Self::showPicture, true},
      {"<btn>photoOff", &Self::showPicture, false},
      {"<btn>contactOn", &Self::refuseContact, &USER_OPTION::refusesContact, true},
      {"<btn>contactOff", &Self::refuseContact, &USER_OPTION::refusesContact, false},
      {"<btn>contactbmOn", &Self::refuseContact, &USER_OPTION::refusesBookmarkContact, true},
      {"<btn>contactbmOff", &Self::refuseContact, &USER_OPTION::refusesBookmarkContact, false},
      {"<btn>help", &openLink, &cGlobal::getCLIENT_CENTER_URL},
      {"<btn>mirrtoplus", &openLink, &cGlobal::getMIRTOPLUS_URL},
      {"<btn>cafe", &openLink, &cGlobal::getCAFE_URL},
      {"<btn>manage", &manageAccount},
      {"<btn>logout", &askToLogOut},
      {"<btn>logout_jv", &askToLogOut},
      {"<btn>out", &askToWithdraw},
      {"<btn>close", &Self::close},
  };
  playEffect(SE::Click);
  kCommands.dispatch(this, sender, command);
}

void cOptionPopupEx::setMusic(bool on) {
  cSoundManager::sharedClass()->SetBGMOn(on);
  UpdateOption();
}

void cOptionPopupEx::setEffects(bool on) {
  cSoundManager::sharedClass()->SetSEOn(on);
  UpdateOption();
}

void cOptionPopupEx::setSleepMode(bool on) {
  // Explained only when switched on; switching off needs no hint.
  if (on) ShowToolTip("option_guide", kSleepModeHint);
  userOptions().setSleepMode(on);
  userOptions().SaveData();
  // Takes no argument, so the new value has to be stored before this call.
  applyFrameRateSetting();
  UpdateOption();
}

void cOptionPopupEx::setScreenMode(DisplayMode mode) {
  // Applies the mode at once; storing it keeps the choice and lets UpdateOption disable the right
  // button.
  Director::shared().setDisplayMode(mode);
  userOptions().setScreenMode(static_cast<int>(mode));
  userOptions().SaveData();
  UpdateOption();
}

void cOptionPopupEx::acceptClovers(bool accept) {
  // Only a notice: the option is changed all the same, even while messages are blocked.
  if (accept && global().getMessageBlocked()) cMessageBox::ShowMessageBox(BoxType::Ok, kMessagesBlockedText);
  setAccountOption(&USER_OPTION::refusesClovers, !accept);
}

// The server's answer changes the record.
void cOptionPopupEx::showPicture(bool show) {
  // Moves the switch alone. UpdateOption would redraw it from showsPicture, which still has the
  // old value until the answer comes, and the switch would jump back.
  showSwitch("photo", show);
  cNet::sharedClass()->SendCS_SET_MYPIC(show);
}

// The member pointer picks which of the two contact refusals changes, so both switches share this
// handler and its hint.
void cOptionPopupEx::refuseContact(WireBool USER_OPTION::*option, bool refuse) {
  if (refuse) ShowToolTip("option_guide2", kContactHint);
  setAccountOption(option, refuse);
}

// The request carries all three options, and another may go out before its answer: so the record changes at once.
void cOptionPopupEx::setAccountOption(WireBool USER_OPTION::*option, bool value) {
  // Works on a copy with one field replaced. If contact and then bookmark contact are refused in
  // quick succession, the second copy already holds the first refusal and sends both as true; from
  // an unchanged record it would send the first as false and undo it.
  USER_OPTION options = myUser().options;
  options.*option = value;
  cNet::sharedClass()->SendCS_SET_OPTION(options);
  myUser().options = options;
  UpdateOption();
}

}  // namespace quenza
