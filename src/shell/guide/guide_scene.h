// The illustrated guide that the lobby opens over itself. A page is left only when all its highlighted words have been
// tapped; each tap flies a heart to the money display. After the last page the server is told.
#pragma once

#include "widgets/popup_ex.h"

namespace quenza {

class cHelpControl;

class cGuideScene : public CCVxPopupEx {
 public:
  QZ_NODE(cGuideScene)
  bool init();

 private:
  void SetPage(int page, bool slideIn);
  void MakeHelpControl(const std::string& textId);
  void showPicture();
  void UpdatePageInfo();
  void SetShowEffect(bool slideIn);
  void showPageText(bool shown);
  void EndShowEffect() { showPageText(true); }

  void OnCommand(Node* sender, const std::string& command);
  void turnForward();

  void OnSpCommand(Node* word, int index);
  CCVxSprite* addEffect(std::string_view file, std::string_view scene, Vec2 position);
  float playOnce(std::string_view file, std::string_view scene, Vec2 position);
  void flyHeart(Vec2 start);
  void PlayInStart();
  void EndInStart(Node* heart);

  WeakRef<cHelpControl> helpControl_;
  int page_ = 0;  // the one on show
  int maxPage_ = 0;
  int curPage_ = 0;       // the first page that is not completed
  int lastTapCount_ = 0;  // the words tapped on this page
  int maxTapCount_ = 0;
  int sumTapCount_ = 0;  // on all pages
  bool showTouchMark_ = true;
  bool finished_ = false;  // the server's balance will include the hearts that still fly
  Vec2 m_orgBGPostion;
};

}  // namespace quenza
