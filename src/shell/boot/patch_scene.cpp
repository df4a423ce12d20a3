#include "shell/boot/patch_scene.h"

#include "base/files.h"
#include "net/net.h"
#include "render/network_status.h"
#include "shell/boot/game_data.h"
#include "shell/boot/server_config.h"
#include "shell/dialogs/message_box.h"
#include "shell/dialogs/policy_popup.h"
#include "shell/scene_manager.h"
#include "shell/web_pages.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "widgets/pre_load_manager.h"

namespace quenza {
namespace {

constexpr auto kVersionText = "s1861";
constexpr auto kCheckingText = "s2092";
constexpr auto kDownloadingText = "s2087";
constexpr auto kUpdateNeededText = "s1538";
constexpr auto kUpdateTitle = "s1692";
constexpr auto kDownloadCaption = "s1729";

constexpr float kPollSeconds = 0.01f;
constexpr float kPauseAfterPatching = 0.2f;
constexpr float kUpToDateBarSpeed = 3;

// The screens are all made in the frame in which the bar ends, and the hub is filled soon after.
void preloadScreens() {
  const std::string files[] = {kLobbyBackgroundFile, kLobbyPopupFile, kLoadingFile, kMatchingFile,
                               kCharacterTabFile,    kHubFile,        kGoodsFile};
  cPreLoadManager::sharedClass()->AddPreLoads(files);
}

}  // namespace

bool cPatchScene::init() {
  cSceneBase::init();
  uiLayer_ = CCVxUILayerEx::simpleUI(kLoadingFile, "Loading");
  loadingBar_ = CCVxSprite::spriteMultiSceneWithFile(kLoadingFile, "LoadingBar");
  // Without its art the screen is blank, but it must still run: a patch may be what mends it.
  if (!uiLayer_) uiLayer_ = create<CCVxUILayerEx>();
  if (!loadingBar_) loadingBar_ = create<CCVxSprite>();
  getRoot()->addChild(uiLayer_);
  getRoot()->addChild(loadingBar_);
  uiLayer_->setText("<text>version", formatText("%s v%d", tr(kVersionText), kClientVersion));
  return true;
}

void cPatchScene::StartScene() {
  ShowPatchString(kCheckingText);
  asked_ = false;
  patches_.reset();
  loadingBar_->aniSetProgressRatio(0);
  UpdatePercent();
  if (vxCheckNetworkStatus() == NetworkStatus::None) {
    return cNet::sharedClass()->ShowMessageBoxDisconnect(DisconnectKind::NoNetwork);
  }

  VersionCheckData();
  patches_ = std::make_unique<PatchManager>();
  patches_->AddPatch(serverStateAddress(), VxFileUtils::GetWritablePath());
  patches_->AddPatch(serverConfigAddress(), VxFileUtils::GetWritablePath());
  patches_->GetPatchInfo();
  schedule(&cPatchScene::UpdateScene, kPollSeconds);
  schedule(&cPatchScene::UpdatePercent, kPollSeconds);
}

void cPatchScene::EndScene() {
  unscheduleAll();
  loadingBar_->pauseAnimation();
  patches_.reset();
}

// An empty id hides the line.
void cPatchScene::ShowPatchString(std::string_view textId) {
  uiLayer_->setControlsVisible({"<text>cdnnotice", "<scene>cdnnotice"}, !textId.empty());
  if (!textId.empty()) uiLayer_->setText("<text>cdnnotice", tr(textId));
}

void cPatchScene::UpdateScene(float) {
  const PatchState state = patches_->state();
  if (state == PatchState::PatchesOffered && !std::exchange(asked_, true)) PatchInfoSuccess();
  if (state < PatchState::Patched) return;

  unschedule(&cPatchScene::UpdateScene);
  if (state == PatchState::Failed) return cNet::sharedClass()->ShowMessageBoxDisconnect(DisconnectKind::ConnectionLost);
  forgetFoundFiles();
  preloadScreens();
  if (state == PatchState::UpToDate) return playLoadingBar();
  scheduleOnce(&cPatchScene::EndLoadingPlay, kPauseAfterPatching);
}

void cPatchScene::PatchInfoSuccess() {
  question_ = cMessageBox::ShowMessageBox(BoxType::TitledYesNo, kUpdateNeededText, kUpdateTitle,
                                          {this, &cPatchScene::OnCommandNotice});
  question_->SetBtnText(kDownloadCaption, kDownloadCaption);
  // There is no way on but to accept, so the other button would be a dead one.
  question_->setControlVisible(cMessageBox::kNoButton, false);
  Node* accept = question_->getControl(cMessageBox::kYesButton);
  // An earlier patch may have broken the box, and only this one can mend it.
  if (!accept || !question_->getParent()) return PatchIt();
  accept->setPositionX(question_->getLayoutBounds().center().x);
}

void cPatchScene::OnCommandNotice(Node*, const std::string& command) {
  playEffect(SE::Click);
  if (command == cMessageBox::kYesButton) PatchIt();
}

void cPatchScene::PatchIt() {
  question_->removeFromParent();
  patches_->PatchIt();
  ShowPatchString(kDownloadingText);
}

void cPatchScene::UpdatePercent() {
  const PatchState state = patches_ ? patches_->state() : PatchState::Created;
  if (state == PatchState::Downloading || state == PatchState::Unpacking) {
    loadingBar_->aniSetProgressRatio(patches_->progress());
  }
  const int percent = static_cast<int>(loadingBar_->aniGetProgressRatio() * 100);
  const int entries = patches_ ? patches_->entryCount() : 0;
  uiLayer_->setText("<text>Percent", entries > 0 ? formatText("%d%%(%d/%d)", percent, patches_->filesDone(), entries)
                                                 : formatText("%d%%", percent));
}

void cPatchScene::playLoadingBar() {
  ShowPatchString({});
  if (loadingBar_->aniGetLength() <= 0) return EndLoadingPlay();
  loadingBar_->m_fSpeed = kUpToDateBarSpeed;
  loadingBar_->playEndTarget(this, &cPatchScene::EndLoadingPlay);
  loadingBar_->replayAnimation();
}

void cPatchScene::EndLoadingPlay() {
  unschedule(&cPatchScene::UpdatePercent);
  loadingBar_->aniSetProgressRatio(1);
  UpdatePercent();
  const bool loaded = loadGameData();
  if (loaded) makeScreens();
  // These come first: an outdated app may be unable to read the newer tables.
  if (!openForThisApp()) return;
  if (loaded) return enterLobby();
  reportDamagedData();
}

void cPatchScene::makeScreens() {
  if (std::exchange(firstConnect_, false) || patches_->state() == PatchState::Patched) {
    // What an earlier visit preloaded may be older than the patch.
    cPreLoadManager::purgeSharedClass();
    sceneManager().RestoreScene();
  } else {
    shellHooks().room.reloadEasyMatchItems();
  }
}

bool cPatchScene::openForThisApp() {
  if (const auto maintenance = readMaintenance(*patches_->GetPatchInfo(serverStateAddress()))) {
    cNet::sharedClass()->ShowMessageBoxDisconnect(DisconnectKind::ServerNotice, maintenance->description,
                                                  maintenance->title);
    return false;
  }
  const CPatchInfo& config = *patches_->GetPatchInfo(serverConfigAddress());
  applyServerConfig(config);
  if (isAppOutdated(config)) {
    cMessageBox::ShowMessageBoxNewVersion(kUpdateNeededText);
    return false;
  }
  applyNoticeAddresses(config);
  return true;
}

void cPatchScene::enterLobby() {
  LoadMasterServerLoginInfo(VxFileUtils::GetWritablePath() + "LoginInfo.ini");
  if (global().getCheckFacebookLogin()) showNoticePage(NoticePage::System);
  changeScene(SCENE::Lobby);
}

void cPatchScene::ViewPolicyPopup(AfterConsent next) {
  auto* terms = cPolicyPopup::createPolicyPopup();
  addChild(terms);
  if (terms) terms->StartWebView(next);
}

}  // namespace quenza
