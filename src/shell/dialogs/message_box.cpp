/*
 * Builds the modal box: picks the layout for its type, fills in the texts, connects the buttons
 * and puts it on a screen. InitMessageBox installs a handler that only closes the box,
 * ShowMessageBox replaces it if it is given one, and Show puts its own in place to tell yes from
 * no. SetBtnText and warnOfYes work on the finished box and return it, so calls can be chained.
 */
#include "shell/dialogs/message_box.h"

#include "shell/scene_manager.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "widgets/touch_priority.h"

namespace quenza {
namespace {

constexpr Size kLargestBox{kWorldSize.width * 3 / 4, kWorldSize.height};

const char* layoutOf(BoxType type) {
  switch (type) {
    case BoxType::TitledOk: return "system_pop_ok";
    case BoxType::TitledYesNo: return "system_pop_yesno";
    case BoxType::PlainYesNo:
    case BoxType::YesNo: return "system_pop2_yesno";
    case BoxType::YesNoCancel: return "system_pop_yesnocancel";
    case BoxType::Notice: return "system_pop_notice";
    case BoxType::Ok: return "system_pop2_ok";
    case BoxType::TutorialStart: return "System_pop_ok";
  }
  return "";
}

std::string textOf(std::string_view idOrText) { return cStringTable::sharedClass()->getText(idOrText); }

}  // namespace

bool cMessageBox::InitMessageBox(BoxType type) {
  setType(type);
  setTag(OverlayTag::MessageBox);
  // A layout that fails to load still counts as success, because callers chain on the returned box
  // without testing it. The setup below is skipped, and ShowMessageBox checks isUIEnabled() before
  // it adds the box to a screen.
  if (!initWithMultiSceneOfFile(kLobbyPopupFile, layoutOf(type), true, ePopupOpenActionType::UnfoldVertically))
    return true;
  setMaxPopupSize(kLargestBox);
  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &cMessageBox::OnCommand);
  setControlCosts(kYesButton);
  changeTouchPriority(touch_priority::kMessageBox);
  return true;
}

cMessageBox* cMessageBox::ShowMessageBox(BoxType type, std::string_view body, std::string_view title,
                                         CommandHandler handler, Node* parent) {
  cMessageBox* box = node(type);
  if (handler) box->setCommandTarget(std::move(handler));
  box->resizeWithText(textOf(body), textOf(title));
  if (!parent) parent = sceneManager().getCurScene();
  if (parent && box->isUIEnabled()) parent->addChild(box, OverlayDepth::Top);
  return box;
}

cMessageBox* cMessageBox::Show(BoxType type, std::string_view body, std::string_view title, Answer onYes, Answer onNo) {
  // No handler is passed here, since the one below captures the box and so can only be made once
  // the box exists.
  cMessageBox* box = ShowMessageBox(type, body, title);
  box->setCommandTarget([=](Node*, const std::string& command) {
    playEffect(SE::Click);
    // The box goes first, so an answer that changes the scene or opens another box runs after this
    // one was removed. A button other than yes, OK or no does nothing more than this.
    box->destroyUI();
    if (command == kYesButton || command == kOkButton) onYes();
    if (command == kNoButton) onNo();
  });
  return box;
}

cMessageBox* cMessageBox::Ask(std::string_view body, std::string_view title, Answer onYes, Answer onNo) {
  return Show(title.empty() ? BoxType::YesNo : BoxType::TitledYesNo, body, title, std::move(onYes), std::move(onNo));
}

cMessageBox* cMessageBox::SetBtnText(std::string_view first, std::string_view second) {
  // These two types keep the captions of their layout.
  if (getType() == BoxType::Notice || getType() == BoxType::TutorialStart) return this;
  // The first caption goes to OK and to yes alike, so the caller need not know which of them the
  // layout has.
  setText("<_text>okBtnText", textOf(first));
  setText("<_text>yesBtnText", textOf(first));
  setText("<_text>noBtnText", textOf(second));
  return this;
}

cMessageBox* cMessageBox::warnOfYes() {
  // A box without a yes button comes back unchanged.
  if (CCVxMenuItemSprite* yes = button(kYesButton)) {
    yes->setNormalSprite(CCVxSprite::spriteSceneWithFile(kLobbyPopupFile, "warningBtn"));
    yes->setSelectedSprite(CCVxSprite::spriteSceneWithFile(kLobbyPopupFile, "warningBtn_s"));
    for (Node* look : {yes->getNormalImage(), yes->getSelectedImage()}) {
      if (look) yes->reorderChild(look, -1);  // behind the caption
    }
  }
  return this;
}

void cMessageBox::OnCommand() {
  playEffect(SE::Click);
  closePopup();
}

}  // namespace quenza
