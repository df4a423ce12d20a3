#include "shell/guide/guide_scene.h"

#include "engine/actions.h"
#include "net/net.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/option.h"
#include "state/sound_manager.h"
#include "state/string_table.h"
#include "state/util.h"
#include "widgets/help_control.h"

namespace quenza {
namespace {

constexpr auto kLayoutFile = "spr/guide.vxspr";
constexpr auto kPageBackground = "<scene>bg_2";
constexpr int kFirstPageText = 1000;
constexpr int kFirstPageTitle = 1903;

constexpr VxColorB kWordColor{200, 0, 0, 255};
constexpr float kLineHeightFactor = 1.5f;
constexpr float kSlideDistance = 170;
constexpr Vec2 kMoneyDisplay{274, kWorldSize.height - 20};
constexpr int kMoneyPerHeart = 100;
constexpr int kHeartSounds = 6;
constexpr int kEffectDepth = 2;

std::string textIdOf(int page) { return formatText("sg%d", kFirstPageText + page); }

}  // namespace

bool cGuideScene::init() {
  if (!initWithMultiSceneOfFile(kLayoutFile, "gudie")) return false;
  setCommandTarget(this, &cGuideScene::OnCommand);
  m_bClaimOutsideTouch = true;
  changeTouchPriority(touch_priority::kGuide);

  while (cStringTable::sharedClass()->getTableData(textIdOf(maxPage_))) ++maxPage_;
  userOptions().setMaxTutorialGuide(maxPage_);
  if (Node* background = getControl(kPageBackground)) backgroundRest_ = background->getPosition();
  SetPage(0, true);
  return true;
}

void cGuideScene::SetPage(int page, bool slideIn) {
  cSoundManager::sharedClass()->StopSE();
  curPage_ = page;
  userOptions().setTutorialGuide(page);
  userOptions().SaveData();

  MakeHelpControl(textIdOf(page));
  showPicture();
  setText("<text>Title", tr(formatText("s%d", kFirstPageTitle + page)));
  UpdatePageInfo();
  SetShowEffect(slideIn);
}

void cGuideScene::MakeHelpControl(const std::string& textId) {
  if (helpControl_) helpControl_->removeFromParent();
  const _stringTableData* style = cStringTable::sharedClass()->getTableData(textId);
  const Node* area = getControl("<layer>guide");
  if (!style || !area) return;

  const auto size = static_cast<float>(style->size);
  cHelpControl::setSpTextFontStyle(style->font, size, trColor(textId));
  cHelpControl::setSpButtonFontStyle(style->font, size, kWordColor);
  helpControl_ = cHelpControl::create(style->text, {.size = area->boundingBox().size,
                                                    .lineHeight = size * kLineHeightFactor,
                                                    .showPlainLabels = curPage_ < pagesDone_,
                                                    .touchHint = std::exchange(showsTouchMark_, false)});
  if (!helpControl_) return;
  helpControl_->setCommandTarget({this, &cGuideScene::OnSpCommand});
  helpControl_->setAnchorPoint({});
  helpControl_->setPosition(area->boundingBox().origin);
  wordsLeft_ = helpControl_->getButtonCount();
  getUIRoot()->addChild(helpControl_);
}

void cGuideScene::showPicture() {
  CCVxSprite* picture = sprite("<_scene>guideImage");
  for (int layer = 0; picture && picture->getLayer("Picture", layer); ++layer) {
    picture->getOverrideLayerInfo("Picture", layer)->hidden = layer != curPage_;
  }
}

void cGuideScene::UpdatePageInfo() {
  setText("<text>pagenumber", formatText("%d/%d", curPage_ + 1, maxPage_));
  setControlEnabled("<btn>pre", curPage_ > 0);
  setControlEnabled("<btn>next", curPage_ < pagesDone_);
}

// A new page shows its picture in the middle first; then the picture makes way for the text.
void cGuideScene::SetShowEffect(bool slideIn) {
  Node* background = getControl(kPageBackground);
  showPageText(!slideIn || !background);
  if (!background) return;
  background->stopAllActions();
  background->setPosition(backgroundRest_ + Vec2{slideIn ? kSlideDistance : 0, 0});
  if (!slideIn) return;
  background->runAction(
      act::sequence(act::delay(1), act::moveTo(0.2f, backgroundRest_), act::call(this, &cGuideScene::EndShowEffect)));
}

void cGuideScene::showPageText(bool shown) {
  if (helpControl_) helpControl_->setIsVisible(shown);
  setControlVisible("<text>Taptoheart", shown);
}

void cGuideScene::OnCommand(Node*, const std::string& command) {
  playEffect(Sound::Click);
  if (command == "<btn>pre") SetPage(curPage_ - 1, false);
  if (command == "<btn>next") turnForward();
}

void cGuideScene::turnForward() {
  if (curPage_ + 1 < maxPage_) return SetPage(curPage_ + 1, curPage_ + 1 >= pagesDone_);
  cNet::sharedClass()->SendCS_SUCCESS_TUTORIAL(static_cast<int>(global().GetOptionData(0, OptionId::GuideReward)));
}

void cGuideScene::OnSpCommand(Node* word, int index) {
  playEffect(Sound::Click);
  playEffect(Sound::GuideHeart1 + std::min(sumTapCount_, kHeartSounds - 1));
  const Vec2 start = getUIRoot()->convertToNodeSpace(word->worldBoundingBox().center());
  if (CCVxMenuItemSprite* blank = helpControl_->getSpButton(index)) {
    blank->setIsEnabled(false);
    blank->setIsVisible(false);
    flyHeart(start);
  }
  if (CCVxFont* label = helpControl_->getSpText(index)) {
    label->setOpacity(0);
    label->setIsVisible(true);
    label->runAction(act::fadeIn(0.5f));
    cUtil::AddSocialPointEffect(getUIRoot(), start);
  }
}

CCVxSprite* cGuideScene::addEffect(std::string_view file, std::string_view scene, Vec2 position) {
  auto* effect = CCVxSprite::spriteMultiSceneWithFile(file, scene);
  if (effect) effect->setPosition(position);
  getUIRoot()->addChild(effect, kEffectDepth);
  return effect;
}

// Returns how long the effect lasts.
float cGuideScene::playOnce(std::string_view file, std::string_view scene, Vec2 position) {
  CCVxSprite* effect = addEffect(file, scene, position);
  if (!effect) return 0;
  effect->playEndTarget([](Node* ended) { ended->removeFromParent(); });
  effect->playAnimation();
  return effect->aniGetLength();
}

void cGuideScene::flyHeart(Vec2 start) {
  const float clickSeconds = playOnce("spr/heart_01.vxspr", "robby_heart_click01", start);
  PlayInStart();
  CCVxSprite* heart = addEffect(kLayoutFile, "heart_in", start);
  if (!heart) return;
  heart->setIsVisible(false);
  heart->playEndTarget(this, &cGuideScene::EndInStart);
  heart->runAction(act::sequence(act::delay(clickSeconds), act::call(heart, &CCVxSprite::playAnimation), act::show(),
                                 act::moveTo(heart->aniGetLength(), getUIRoot()->convertToNodeSpace(kMoneyDisplay))));
}

// Counted at the tap: were it left to the heart, turning back meanwhile would complete the wrong page.
void cGuideScene::PlayInStart() {
  if (--wordsLeft_ > 0) return;
  pagesDone_ = std::max(pagesDone_, curPage_ + 1);
  UpdatePageInfo();
}

void cGuideScene::EndInStart(Node* heart) {
  ++sumTapCount_;
  myUser().money += kMoneyPerHeart;
  if (cSceneBase* lobby = sceneManager().GetSceneBase(SCENE::Lobby)) lobby->UpdateBaseUI();
  playOnce(kLayoutFile, "heart_bling", heart->getPosition());
  heart->removeFromParent();
}

}  // namespace quenza
