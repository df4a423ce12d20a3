// The dice personality test up to its result: the invitation, five yes/no questions, and a moment of suspense.
#pragma once

#include <vector>

#include "widgets/popup_ex.h"

namespace quenza {

inline constexpr int kDiceTestDepth = 4;
inline constexpr int kDiceTestStartTag = 50;

// What the test's popups share.
class DiceTestPage : public CCVxPopupEx {
 protected:
  bool initPage(std::string_view layout);
  static void askToQuit(Handler<> onYes);
};

class cDicePsyTestStartPopup : public DiceTestPage {
 public:
  QZ_NODE(cDicePsyTestStartPopup)
  bool init() { return initPage("Test_start"); }
  void onCommand(Node* sender, const std::string& command) override;
};

class cDicePsyTestPopup : public DiceTestPage {
 public:
  static constexpr int kQuestionCount = 5;

  QZ_NODE(cDicePsyTestPopup)
  bool init();
  void onCommand(Node* sender, const std::string& command) override;
  void setAnswerAtIndex(bool answer, int index);

 private:
  void showNextQuestion();
  int drawGroup() const;

  std::array<bool, kQuestionCount> answers_{};
  int answerCount_ = 0;
};

class cDicePsyTestLoadingPopup : public DiceTestPage {
 public:
  QZ_NODE(cDicePsyTestLoadingPopup)
  bool init(int group);

 private:
  void showResult();

  int group_ = 0;
};

}  // namespace quenza
