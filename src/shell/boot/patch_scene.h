// The screen between intro and lobby: reads the CDN, downloads the patches that the player accepts, loads the data
// and makes the other screens. It stops for maintenance and for an app that is too old.
#pragma once

#include <memory>

#include "shell/boot/patch_manager.h"
#include "shell/scene_base.h"

namespace quenza {

class CCVxSprite;
class cMessageBox;
enum class AfterConsent;

class cPatchScene : public cSceneBase {
 public:
  QZ_SCREEN(cPatchScene, SCENE::Patch)
  bool init();
  void StartScene() override;
  void EndScene() override;
  void UpdateScene(float) override;

  void ViewPolicyPopup(AfterConsent next);

 private:
  void ShowPatchString(std::string_view textId);
  void PatchInfoSuccess();
  void OnCommandNotice(Node* sender, const std::string& command);
  void PatchIt();
  void UpdatePercent();
  void playLoadingBar();
  void EndLoadingPlay();
  void makeScreens();
  bool openForThisApp();
  void enterLobby();

  CCVxUILayerEx* uiLayer_ = nullptr;
  CCVxSprite* loadingBar_ = nullptr;
  std::unique_ptr<PatchManager> patches_;
  WeakRef<cMessageBox> question_;
  bool asked_ = false;
  bool firstConnect_ = true;
};

}  // namespace quenza
