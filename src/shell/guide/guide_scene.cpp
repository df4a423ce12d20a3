/*
 * Runs the guide page by page. SetPage rebuilds the help text, picture, title and buttons; taps on
 * words arrive in OnSpCommand, which uncovers the word and sends off a heart. PlayInStart counts
 * the tap at once and, at the last word, moves curPage_ on, which enables the next button.
 * EndInStart runs when a heart's animation ends and adds the money. Turning forward from the last
 * page reports the guide as finished to the server.
 */
#include "shell/guide/guide_scene.h"

#include "engine/actions.h"
#include "net/net.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/option.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "state/util.h"
#include "widgets/help_control.h"
#include "widgets/touch_priority.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

constexpr auto kPageBackground = "<scene>bg_2";
constexpr int kFirstPageText = 1000;
constexpr int kFirstPageTitle = 1903;

constexpr VxColorB kWordColor{200, 0, 0, 255};
constexpr float kLineHeightFactor = 1.5f;
constexpr float kSlideDistance = 170;
constexpr float kPictureAloneSeconds = 1;
constexpr float kSlideSeconds = 0.2f;
constexpr float kWordFadeSeconds = 0.5f;
constexpr int kMoneyPerHeart = 100;
constexpr int kHeartSounds = 6;
constexpr int kEffectDepth = 2;

// Page 0 has the text "sg1000", page 3 "sg1003".
std::string textIdOf(int page) { return formatText("sg%d", kFirstPageText + page); }

// Gives world coordinates, which the caller converts. Without a lobby, its info bar or the money
// text, hearts fly to the corner of the world at full width and height.
Vec2 moneyDisplay() {
  const cSceneBase* lobby = sceneManager().GetSceneBase(SCENE::Lobby);
  const Node* money = lobby && lobby->getInfor() ? lobby->getInfor()->getControl("<text>quenzaMoney") : nullptr;
  return money ? money->worldBoundingBox().center() : Vec2{kWorldSize.width, kWorldSize.height};
}

}  // namespace

bool cGuideScene::init() {
  if (!initWithMultiSceneOfFile(kGuideFile, "gudie")) return false;
  setCommandTarget(this, &cGuideScene::OnCommand);
  m_bClaimOutsideTouch = true;
  changeTouchPriority(touch_priority::kGuide);

  while (cStringTable::sharedClass()->getTableData(textIdOf(maxPage_))) ++maxPage_;
  // The loop above stops at the first missing text: with "sg1000" to "sg1007" in the table,
  // maxPage_ is 8. A gap in the ids would therefore end the guide early.
  userOptions().setMaxTutorialGuide(maxPage_);
  // Must be read before SetPage, whose slide shifts the background relative to this position.
  if (Node* background = getControl(kPageBackground)) m_orgBGPostion = background->getPosition();
  SetPage(0, true);
  return true;
}

void cGuideScene::SetPage(int page, bool slideIn) {
  cSoundManager::sharedClass()->StopSE();
  // Set before the calls below, which read page_ to choose picture, page number and labels.
  page_ = page;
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
  // The styles are static and not passed to create, so they have to be set before it.
  cHelpControl::setSpTextFontStyle(style->font, size, trColor(textId));
  cHelpControl::setSpButtonFontStyle(style->font, size, kWordColor);
  // Completed pages, those below curPage_, show their words plainly. The exchange hands the touch
  // hint to the first control made and to none after it.
  helpControl_ = cHelpControl::create(style->text, {.size = area->boundingBox().size,
                                                    .lineHeight = size * kLineHeightFactor,
                                                    .showPlainLabels = page_ < curPage_,
                                                    .touchHint = std::exchange(showTouchMark_, false)});
  if (!helpControl_) return;
  helpControl_->setCommandTarget({this, &cGuideScene::OnSpCommand});
  helpControl_->setAnchorPoint({});
  helpControl_->setPosition(area->boundingBox().origin);
  lastTapCount_ = 0;
  maxTapCount_ = helpControl_->getButtonCount();
  getUIRoot()->addChild(helpControl_);
}

void cGuideScene::showPicture() {
  CCVxSprite* picture = sprite("<_scene>guideImage");
  // Layer numbers equal page numbers; the loop ends at the first layer that does not exist.
  for (int layer = 0; picture && picture->getLayer("Picture", layer); ++layer) {
    picture->getOverrideLayerInfo("Picture", layer)->hidden = layer != page_;
  }
}

void cGuideScene::UpdatePageInfo() {
  setText("<text>pagenumber", formatText("%d/%d", page_ + 1, maxPage_));
  setControlEnabled("<btn>pre", page_ > 0);
  // On page 0 this stays off until curPage_ is 1, that is, until the page's words have been
  // tapped.
  setControlEnabled("<btn>next", page_ < curPage_);
}

// A new page shows its picture in the middle first; then the picture makes way for the text.
void cGuideScene::SetShowEffect(bool slideIn) {
  Node* background = getControl(kPageBackground);
  // Without a background no slide would run and nothing would show the text later, so it appears
  // at once.
  showPageText(!slideIn || !background);
  if (!background) return;
  // Drops a slide left over from the page before; its final call would uncover the new text too
  // early.
  background->stopAllActions();
  background->setPosition(m_orgBGPostion + Vec2{slideIn ? kSlideDistance : 0, 0});
  if (!slideIn) return;
  background->runAction(act::sequence(act::delay(kPictureAloneSeconds), act::moveTo(kSlideSeconds, m_orgBGPostion),
                                      act::call(this, &cGuideScene::EndShowEffect)));
}

void cGuideScene::showPageText(bool shown) {
  if (helpControl_) helpControl_->setIsVisible(shown);
  setControlVisible("<text>Taptoheart", shown && page_ >= curPage_);
}

void cGuideScene::OnCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  if (command == "<btn>pre") SetPage(page_ - 1, false);
  if (command == "<btn>next") turnForward();
}

void cGuideScene::turnForward() {
  // Only pages not completed yet slide in. From page 2 with curPage_ at 3, page 3 slides; with
  // curPage_ at 5 it simply appears.
  if (page_ + 1 < maxPage_) return SetPage(page_ + 1, page_ + 1 >= curPage_);
  // From here on, landing hearts no longer add money locally.
  finished_ = true;
  cNet::sharedClass()->SendCS_SUCCESS_TUTORIAL(static_cast<int>(global().GetOptionData(0, OptionId::GuideReward)));
}

void cGuideScene::OnSpCommand(Node* word, int index) {
  playEffect(SE::Click);
  // sumTapCount_ rises when a heart lands, not at the tap. The first sound goes with 0, and from 5
  // on the sixth is repeated.
  playEffect(SE::GuideHeart1 + std::min(sumTapCount_, kHeartSounds - 1));
  const Vec2 start = getUIRoot()->convertToNodeSpace(word->worldBoundingBox().center());
  if (CCVxMenuItemSprite* blank = helpControl_->getSpButton(index)) {
    // A disabled blank cannot be tapped again, so a word counts once towards the page.
    blank->setIsEnabled(false);
    blank->setIsVisible(false);
    flyHeart(start);
  }
  if (CCVxFont* label = helpControl_->getSpText(index)) {
    // Made transparent before it is shown, so the word fades in without flashing up first.
    label->setOpacity(0);
    label->setIsVisible(true);
    label->runAction(act::fadeIn(kWordFadeSeconds));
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
  // The length of the click effect is the heart's delay; 0, when the effect could not be made,
  // starts it at once.
  const float clickSeconds = playOnce(kHeartFile, "robby_heart_click01", start);
  // Comes before the heart is made, so the tap counts even without a heart sprite.
  PlayInStart();
  CCVxSprite* heart = addEffect(kGuideFile, "heart_in", start);
  if (!heart) return;
  heart->setName("heart");
  heart->setIsVisible(false);
  heart->playEndTarget(this, &cGuideScene::EndInStart);
  // The flight lasts as long as the heart's own animation, so it reaches the money display about
  // when that animation ends and calls EndInStart.
  heart->runAction(act::sequence(act::delay(clickSeconds), act::call(heart, &CCVxSprite::playAnimation), act::show(),
                                 act::moveTo(heart->aniGetLength(), getUIRoot()->convertToNodeSpace(moneyDisplay()))));
}

// Counted at the tap: were it left to the heart, turning back meanwhile would complete the wrong page.
void cGuideScene::PlayInStart() {
  if (++lastTapCount_ < maxTapCount_) return;
  // The maximum keeps progress from falling back if an earlier page is completed again.
  curPage_ = std::max(curPage_, page_ + 1);
  UpdatePageInfo();
  showPageText(true);
}

void cGuideScene::EndInStart(Node* heart) {
  ++sumTapCount_;
  if (!finished_) myUser().money += kMoneyPerHeart;
  if (cSceneBase* lobby = sceneManager().GetSceneBase(SCENE::Lobby)) lobby->UpdateBaseUI();
  // The heart's position is needed here, so it is removed afterwards.
  playOnce(kGuideFile, "heart_bling", heart->getPosition());
  heart->removeFromParent();
}

}  // namespace quenza
