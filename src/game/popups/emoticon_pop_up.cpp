/*
 * Builds a row of chosen pictures and sends it as coded chat text. The layout holds the tabs, the
 * preview and the buttons, while the pictures to choose from lie on separate pages placed in one
 * holder, of which showPage leaves one visible. choose and takeBack work as a stack: they keep the
 * list of choices, the preview's children and the cursor in step. send joins the codes of the list
 * in the order of choice.
 */
#include "game/popups/emoticon_pop_up.h"
#include "engine/actions.h"
#include "game/scene_game.h"
#include "rules/map_kinds.h"
#include "state/global.h"
#include "state/sprite_files.h"
#include "ui/command_table.h"
#include "ui/sprite_actions.h"
#include "widgets/popup_x.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

constexpr auto kPreview = "<layer>imoticon";
constexpr std::string_view kEmoticonTab = "<btn>tab_imoticon";
constexpr std::string_view kCityTab = "<btn>tab_city";
constexpr std::string_view kTalkTab = "<btn>tab_talk";
constexpr std::string_view kNumberTab = "<btn>tab_num";

constexpr int kMostChoices = 4;
constexpr int kPictureGap = 2;
constexpr float kOpenScale = 0.9f;
constexpr float kFoldedScale = 0.3f;
constexpr float kUnfoldSeconds = 0.4f;
constexpr float kFadeInSeconds = 0.15f;

}  // namespace

void CEmoticonPopUp::set() {
  if (!openLayout(PopupType::Emoticon, kEmoticonFile, "pop")) return;
  createPages();
  showPage(kEmoticonTab, Page::Emoticons);
  unfold();
}

// The index in the scene name is the value of Page, so "slot_imoticon_3" is the Talk page. Without
// the holder no page is made, and a page that fails to load leaves a null entry, which showPage
// skips.
void CEmoticonPopUp::createPages() {
  Node* holder = layout_->getControl("<layer>imoticonslot");
  for (int index = 0; holder && index < kPageCount; ++index) {
    CCVxPopupX* page = CCVxPopupX::simplePopup(kEmoticonFile, formatText("slot_imoticon_%d", index));
    if (!page) continue;
    page->skipOpenAction();
    page->adjustUINodeToPivot(true);
    // The pages are popups of their own; their picture buttons must report to this popup to be
    // handled beside the layout's.
    page->setCommandTarget(this, &CEmoticonPopUp::onLayoutCommand);
    holder->addChild(page);
    pages_[index] = page;
  }
}

void CEmoticonPopUp::unfold() {
  Node* root = layout_->getUIRoot();
  // An action still running on the root could work against the scale and opacity set here.
  root->stopAllActions();
  root->setScale(kOpenScale, kFoldedScale);
  root->setOpacity(0);
  // The root opens from a flat strip, at full width but a third of its final height. The fade ends
  // after 0.15 seconds, well before the 0.4 seconds of the stretch.
  root->runAction(act::spawn(act::easeElasticOut(act::scaleTo(kUnfoldSeconds, kOpenScale), kUnfoldSeconds),
                             CCVxRecurseFadeTo::actionWithDuration(kFadeInSeconds, kOpaque)));
}

void CEmoticonPopUp::onCommand(Node* sender, const std::string& command) {
  static const CommandTable<CEmoticonPopUp> kCommands{
      {"<btn>imoticon_%d", &CEmoticonPopUp::choose},
      {kEmoticonTab, &CEmoticonPopUp::showPage, kEmoticonTab, Page::Emoticons},
      {kCityTab, &CEmoticonPopUp::showCities},
      {kTalkTab, &CEmoticonPopUp::showPage, kTalkTab, Page::Talk},
      {kNumberTab, &CEmoticonPopUp::showPage, kNumberTab, Page::Numbers},
      {"<btn>back", &CEmoticonPopUp::takeBack},
      {"<btn>okBtn", &CEmoticonPopUp::send},
      {"<btn>closeBtn", &CEmoticonPopUp::closeUiPopUp},
  };
  kCommands.dispatch(this, sender, command);
}

// The active look of each tab lies under its button.
void CEmoticonPopUp::showPage(std::string_view tab, Page page) {
  page_ = page;
  for (const std::string_view other : {kEmoticonTab, kCityTab, kTalkTab, kNumberTab}) {
    layout_->setControlVisible(other, other != tab);
  }
  for (int index = 0; index < kPageCount; ++index) {
    if (pages_[index]) pages_[index]->setIsVisible(index == static_cast<int>(page));
  }
}

// One tab stands for three pages, and the map of the room decides which of them it opens.
void CEmoticonPopUp::showCities() {
  switch (global().getRoomInfo()->mapKind) {
    case kSpaceMap: return showPage(kCityTab, Page::SpaceCities);
    case kParkMap: return showPage(kCityTab, Page::ParkCities);
    default: return showPage(kCityTab, Page::Cities);
  }
}

void CEmoticonPopUp::choose(int picture) {
  if (std::ssize(choices_) >= kMostChoices) return;
  const int page = static_cast<int>(page_);
  // The cursor is stored before it moves on, so the choice remembers its picture's left edge for
  // takeBack.
  choices_.push_back({formatText("(%d,%d)", page, picture), cursor_});

  CCVxSpriteACT* sprite =
      CCVxSpriteACT::spriteSceneWithFile(kEmoticonFile, formatText("imoticon_%d_%d", page, picture));
  // A picture without a sprite still counts as a choice and is sent, but takes no room in the
  // preview.
  if (!sprite) return;
  const Size size = sprite->aniGetBoundingRect().size;
  // The sprite is placed by its centre. A first picture 60 wide is centred at x = 30 and moves the
  // cursor to 62, which leaves the gap of 2.
  sprite->setPosition(static_cast<float>(cursor_) + size.width / 2, size.height / 2);
  cursor_ += static_cast<int>(size.width) + kPictureGap;
  layout_->setControlChild(kPreview, sprite, static_cast<int>(choices_.size()));
}

void CEmoticonPopUp::takeBack() {
  if (choices_.empty()) return;
  // Preview children are numbered from 1 by the size of the list after adding, so the last one
  // must be cleared before the list shrinks.
  layout_->setControlChild(kPreview, nullptr, static_cast<int>(choices_.size()));
  cursor_ = choices_.back().left;
  choices_.pop_back();
}

void CEmoticonPopUp::send() {
  closeUiPopUp();
  std::string text;
  for (const Choice& choice : choices_) text += choice.code;
  // With nothing chosen the popup just closes and no message goes out.
  if (!text.empty()) sceneGame().NET_CHEAT(0, nullptr, ChatKind::Emoticon, text);
}

}  // namespace quenza
