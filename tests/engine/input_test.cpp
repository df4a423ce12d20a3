#include <gmock/gmock.h>

#include "engine/menu.h"
#include "engine/text_field.h"
#include "engine/touch_dispatcher.h"
#include "tests/support/stage.h"

namespace quenza {
namespace {

using testing::ElementsAre;

class Listener : public Layer {
 public:
  QZ_NODE(Listener)
  bool init(std::vector<std::string>* log, const char* name, TouchMode mode, int priority) {
    log_ = log;
    setName(name);
    setTouchMode(mode, priority);
    setIsTouchEnabled(true);
    return true;
  }
  bool ccTouchBegan(const Touch&) override {
    note("began");
    return true;
  }
  void ccTouchMoved(const Touch&) override {
    if (steals) TouchDispatcher::shared().stealTouch(this);
  }
  void ccTouchEnded(const Touch&) override { note("ended"); }
  void keyBackClicked() override { note("back"); }

  bool steals = false;

 private:
  void note(const std::string& event) { log_->push_back(getName() + " " + event); }

  std::vector<std::string>* log_ = nullptr;
};

class InputTest : public Stage {
 protected:
  Listener* listener(const char* name, TouchMode mode, int priority = kMenuTouchPriority) {
    return Listener::node(&log, name, mode, priority);
  }
  MenuItem* addButton(Node* parent) {
    auto* item = MenuItem::node();
    item->setContentSize({100, 100});
    item->setPosition(kWorldCenter);
    item->setCallback([this](Node*) { log.emplace_back("pressed"); });
    Menu* menu = Menu::node();
    menu->addChild(item);
    parent->addChild(menu);
    return item;
  }

  std::vector<std::string> log;
};

TEST_F(InputTest, LowerPriorityThenNewestGoesFirstUntilOneSwallows) {
  add(listener("standard", TouchMode::Standard, -500));
  add(listener("urgent", TouchMode::Sharing, -139));
  auto* older = add(listener("older", TouchMode::Swallowing));
  add(listener("newer", TouchMode::Sharing));
  touch(TouchPhase::Began, kWorldCenter);
  EXPECT_THAT(log, ElementsAre("urgent began", "newer began", "older began"));

  older->setIsTouchEnabled(false);
  log.clear();
  touch(TouchPhase::Ended, kWorldCenter);
  touch(TouchPhase::Began, kWorldCenter);
  EXPECT_THAT(log, ElementsAre("urgent ended", "newer ended", "urgent began", "newer began", "standard began"));
}

TEST_F(InputTest, APopupsButtonIsAskedBeforeThePopup) {
  auto* popup = listener("popup", TouchMode::Swallowing);
  MenuItem* button = addButton(popup);
  add(popup);
  tap(button);
  button->setIsEnabled(false);
  tap(button);
  EXPECT_THAT(log, ElementsAre("pressed", "popup began", "popup ended"));
}

TEST_F(InputTest, AButtonIsNotPressedWhenTheFingerLeavesOrIsStolen) {
  MenuItem* button = addButton(scene());
  drag(kWorldCenter, {0, 0});
  add(listener("list", TouchMode::Sharing))->steals = true;
  drag(kWorldCenter, kWorldCenter + Vec2{0, 30});
  EXPECT_THAT(log, ElementsAre("list began", "list ended"));
  EXPECT_FALSE(button->getIsSelected());
}

TEST_F(InputTest, TheBackKeyReachesKeypadLayersOnStage) {
  add(listener("deaf", TouchMode::Sharing));
  add(listener("screen", TouchMode::Sharing))->setIsKeypadEnabled(true);
  listener("elsewhere", TouchMode::Sharing)->setIsKeypadEnabled(true);
  back();
  EXPECT_THAT(log, ElementsAre("screen back"));
}

TEST_F(InputTest, AFieldEditsWholeCharactersAndLetsGoOfTheKeyboard) {
  struct NoDigits : TextFieldDelegate {
    bool onTextFieldInsertText(TextField*, std::string_view text) override { return text == "7"; }
  } noDigits;
  auto* field = add(TextField::node());
  field->setDelegate(&noDigits);
  ASSERT_TRUE(field->attachWithIME());
  field->insertText("a世界");
  field->insertText("7");
  field->deleteBackward();
  field->insertText("!\nlost");
  EXPECT_EQ(field->getString(), "a世!");
  EXPECT_EQ(TextField::attached(), nullptr);

  field->attachWithIME();
  field->removeFromParent();
  EXPECT_EQ(TextField::attached(), nullptr);
}

}  // namespace
}  // namespace quenza
