// The one modal dialog of the client: a question, a confirmation or an error, and the ready-made boxes built on it.
//
//   cMessageBox::Ask(kSellText, {}, [this] { sell(); })->SetBtnText(kSellCaption, kKeepCaption);
#pragma once

#include <cstdint>
#include <string_view>

#include "base/property.h"
#include "widgets/resizable_popup_ex.h"

namespace quenza {

// Picks the layout. Those called "Titled" show a title.
enum class BoxType {
  TitledOk = 0,
  TitledYesNo = 1,
  PlainYesNo = 2,
  YesNoCancel = 3,
  Notice = 4,
  YesNo = 5,
  Ok = 6,
  TutorialStart = 9,
};

// What the player is about to send to a friend on the platform.
enum class FriendMessage {
  Clover = 1,
  CloverToDormant = 2,
  Nudge = 3,
  Boast = 4,
  AppInvitation = 5,
  RoomInvitation = 6,
  Blocked = 7,
  Recommendation = 8,
};

class cMessageBox : public CCVxResizablePopupEx {
 public:
  static constexpr std::string_view kYesButton = "<btn>yesBtn";
  static constexpr std::string_view kNoButton = "<btn>noBtn";
  static constexpr std::string_view kOkButton = "<btn>okBtn";

  using Answer = Handler<>;

  QZ_CREATOR(cMessageBox, node, InitMessageBox)
  bool InitMessageBox(BoxType type);

  // Body and title are string ids, or texts. The box goes to `parent`, or else to the current screen. A handler gets
  // the pressed button's name and has to remove the box; without one, any button closes it. Never null: a box whose
  // layout is missing is returned without being shown.
  static cMessageBox* ShowMessageBox(BoxType type, std::string_view body, std::string_view title = {},
                                     CommandHandler handler = {}, Node* parent = nullptr);
  // Any button clicks and removes the box; then yes or OK calls `onYes`, and no calls `onNo`.
  static cMessageBox* Show(BoxType type, std::string_view body, std::string_view title, Answer onYes, Answer onNo = {});
  // Show() with the yes/no layout that suits the title.
  static cMessageBox* Ask(std::string_view body, std::string_view title, Answer onYes, Answer onNo = {});

  // String ids for yes and no, or for OK.
  cMessageBox* SetBtnText(std::string_view first, std::string_view second = {});
  // Makes yes red, for a question whose yes gives something up.
  cMessageBox* warnOfYes();
  QZ_PROPERTY(BoxType, Type);

  static cMessageBox* ShowMessageBoxError(std::string_view body, std::string_view title = {});
  static cMessageBox* ShowMessageBoxErrorDisconnect(std::string_view body);
  static cMessageBox* ShowMessageBoxNewVersion(std::string_view body);
  static cMessageBox* ShowMoveInventory();

  // These four give null, and show nothing, while their box is open.
  static cMessageBox* ShowMessageBoxTerminate();
  static cMessageBox* ShowMessageBoxDoubleConnection();
  static cMessageBox* ShowMessageWithDrawalRollback();
  static cMessageBox* ShowMessageWithDrawal2();

  static cMessageBox* ShowMessageBoxTutorial();
  // With `isMatchsceneChange`, a first refusal leads on to the stakes.
  static cMessageBox* ShowMessageBoxTutorialPopup(bool isMatchsceneChange);
  static cMessageBox* ShowMessageBoxTutorialSkip();
  static cMessageBox* ShowMessageBoxTutorialComplete();
  static cMessageBox* ShowMessageBoxTutorialCardEnchant();
  static cMessageBox* ShowMessageBoxTutorialCardCompose();
  static cMessageBox* ShowMessageBoxTutorialLuckItem();
  static cMessageBox* ShowMessageBoxTutorialLuckItemEnchant();

  // Asks before the message is sent. Null for an unknown friend. `score` is what a boast tells.
  static cMessageBox* ShowMirtoSendMessageBox(FriendMessage kind, std::string_view friendId, int64_t score = 0);

 private:
  void OnCommand();
};

}  // namespace quenza
