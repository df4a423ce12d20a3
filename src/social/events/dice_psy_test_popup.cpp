/*
 * Leads the player from the invitation through the questions to a short wait, and then opens the
 * result. Each popup adds its successor to the scene and closes itself. The answers live in
 * cDicePsyTestPopup, where the number of answers given is also the index of the current question.
 * They end as a single group number, which the loading popup carries to the result.
 */
#include "social/events/dice_psy_test_popup.h"

#include "base/random.h"
#include "rules/recommend_item_manager.h"
#include "shell/dialogs/message_box.h"
#include "shell/scene_manager.h"
#include "social/events/dice_psy_test_result_popup.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/string_table.h"

namespace quenza {
namespace {

constexpr auto kLayoutFile = "spr/Psychological_test.vxspr";
constexpr int kQuestionsPerGroup = 4;
constexpr float kSuspenseSeconds = 1.5f;
constexpr int kQuitBoxTag = 54;

constexpr auto kQuitText = "s3191";
constexpr auto kQuitTitle = "s1916";
constexpr auto kQuitCaption = "s3192";
constexpr auto kStayCaption = "s3193";
constexpr auto kQuestionNumberText = "s2970";

}  // namespace

bool DiceTestPage::initPage(std::string_view layout) {
  m_bClaimOutsideTouch = true;
  return initWithMultiSceneOfFile(kLayoutFile, layout);
}

// The popup stays open unless the player says yes; onYes decides how it ends.
void DiceTestPage::askToQuit(Handler<> onYes) {
  cMessageBox::Show(BoxType::TitledYesNo, kQuitText, kQuitTitle, std::move(onYes))
      ->SetBtnText(kQuitCaption, kStayCaption)
      ->setTag(kQuitBoxTag);
}

void cDicePsyTestStartPopup::onCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  if (command == "<btn>close") askToQuit({this, &CCVxPopup::close});
  if (command != "<btn>start") return;
  if (Node* screen = sceneManager().getCurScene()) screen->addChild(cDicePsyTestPopup::node(), kDiceTestDepth);
  closePopup();
}

bool cDicePsyTestPopup::init() {
  if (!initPage("Test_question")) return false;
  showNextQuestion();
  return true;
}

void cDicePsyTestPopup::onCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  // Any other command just makes the click sound.
  if (command == "<btn>yes" || command == "<btn>no") setAnswerAtIndex(command == "<btn>yes", answerCount_);
}

// Each question is drawn from those of one dice group.
void cDicePsyTestPopup::showNextQuestion() {
  const RecommendItemManager* tables = global().getRecommendItemMgr();
  // For the third question answerCount_ is 2, so the number is 8 plus a draw from 1 to 4, that is
  // 9 to 12.
  const int number = kQuestionsPerGroup * answerCount_ + clientRandom().between(1, kQuestionsPerGroup);
  const _stPsyQuestion* question = tables ? tables->GetPsyQuestion(number) : nullptr;
  // A missing table or question leaves the texts as they were.
  if (!question) return;
  setText("<text>question", tr(question->textId));
  setText("<text>Q", trf(kQuestionNumberText, answerCount_ + 1));
  setText("<text>num", formatText("%d/%d", answerCount_ + 1, kQuestionCount));
  setControlScene("<scene>Qimg", question->pictureScene);
}

void cDicePsyTestPopup::setAnswerAtIndex(bool answer, int index) {
  // Once all five answers are in, further presses are ignored, so a second loading popup cannot be
  // opened while this one closes.
  if (index < 0 || index >= kQuestionCount || answerCount_ >= kQuestionCount) return;
  answers_[index] = answer;
  // The count goes up before the next question is drawn, since showNextQuestion() reads it to
  // choose the group.
  if (++answerCount_ < kQuestionCount) return showNextQuestion();
  if (Node* root = sceneManager().currentRoot()) {
    root->addChild(cDicePsyTestLoadingPopup::node(drawGroup()), kDiceTestDepth);
  }
  closePopup();
}

// Every question agreed to stands for the group of the same number, counted from 1. Yes to the
// first and third gives {1, 3}, and one of them is picked at random; with no yes at all, any of
// the 5 groups may come up.
int cDicePsyTestPopup::drawGroup() const {
  std::vector<int> agreed;
  for (int index = 0; index < kQuestionCount; ++index) {
    if (answers_[index]) agreed.push_back(index + 1);
  }
  return agreed.empty() ? clientRandom().between(1, kQuestionCount) : clientRandom().pick(agreed);
}

bool cDicePsyTestLoadingPopup::init(int group) {
  group_ = group;
  scheduleOnce(&cDicePsyTestLoadingPopup::showResult, kSuspenseSeconds);
  return initPage("Test_Loading");
}

void cDicePsyTestLoadingPopup::showResult() {
  // The false marks a result that was earned by the test, which matters for the reward.
  cDicePsyTestResultPopup::show(group_, false);
  closePopup();
}

}  // namespace quenza
