// The driver and the JNI path themselves, on a scene that the tests make.
#include <gtest/gtest-spi.h>
#include <jni.h>

#include "engine/director.h"
#include "engine/jni_helper.h"
#include "engine/menu.h"
#include "engine/text_field.h"
#include "host/script.h"
#include "render/image.h"
#include "tests/support/journey.h"

namespace quenza {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// It claims each touch that gets as far as it, so buttons added before it cannot be pressed. The
// back key removes it.
class Cover : public Layer {
 public:
  QZ_NODE(Cover)
  Cover() {
    setTouchPriority(kMenuTouchPriority);
    setIsTouchEnabled(true);
    setIsKeypadEnabled(true);
  }
  bool ccTouchBegan(const Touch&) override { return true; }
  void keyBackClicked() override { removeFromParent(); }
};

class DriverJourney : public Journey {
 protected:
  void SetUp() override {
    options.width = 1000;  // So that world and surface differ.
    options.height = 700;
    launch();
    // An empty scene replaces whatever the launch brought up, so the tests see just the nodes they
    // add.
    stage = Scene::node();
    Director::shared().replaceScene(stage);
    step();
  }

  void addButton(const std::string& name, Vec2 position) {
    auto* item = ImageMenuItem::node(ColorLayer::node(VxColorB::rgb(0x00ff00), {80, 40}));
    item->setName(name);
    item->setPosition(position);
    // Buttons may share a name, so each press is recorded by the button's x position.
    item->setCallback([this, position](Node*) { pressedAt.push_back(position.x); });
    Menu* menu = Menu::node();
    menu->addChild(item);
    stage->addChild(menu);
  }

  WeakRef<Scene> stage;
  std::vector<float> pressedAt;
};

TEST_F(DriverJourney, TapsOnlyWhatAFingerCanReach) {
  addButton("<btn>ok", {100, 100});
  stage->addChild(Cover::node());
  EXPECT_FALSE(tryTap("<btn>ok"));
  // A tap on a covered button gives up after its patience, and the error names both the wait and a
  // picture of the screen.
  EXPECT_THAT([&] { tap("<btn>ok", 200); }, testing::ThrowsMessage<host::DriverError>(
                                                AllOf(HasSubstr("<btn>ok to take a touch"), HasSubstr(".png"))));

  // Added after the cover, this namesake can be reached. The name in capitals finds it while the
  // one at 100 is still covered. With the cover gone, the plain name means the first button and #1
  // the second, hence 300, 100, 300.
  addButton("<btn>ok", {300, 100});
  tap("<BTN>OK");
  back();
  tap("<btn>ok");
  tap("<btn>ok#1");
  EXPECT_THAT(pressedAt, ElementsAre(300, 100, 300));
}

TEST_F(DriverJourney, AScriptHoldsTypesAndDumps) {
  addButton("<btn> turn", {100, 100});
  auto* field = TextField::node();
  field->setName("<text>chat");
  stage->addChild(field);
  field->attachWithIME();

  // The name contains a space, so the script must split the duration off at the end. The \b
  // removes 界 before the dice is typed, and \n ends the input, which detaches the field.
  std::istringstream script("hold <btn> turn 500\ntouch 100 100\ntype hi 世界\\b🎲\\n\ndump\n");
  std::ostringstream output;
  host::runScript(script, *this, output);
  EXPECT_EQ(pressedAt.size(), 2u);
  EXPECT_EQ(textOf("<text>chat"), "hi 世🎲");
  EXPECT_EQ(TextField::attached(), nullptr);
  // In the pattern, " +" means one or more spaces. The button measures 80 by 40 around (100, 100),
  // so its corner lies at 60 and 80.
  EXPECT_THAT(output.str(), testing::ContainsRegex("<btn> turn +60 +80 +80 +40"));
}

TEST_F(DriverJourney, TimeStandsStillInTheBackgroundAndThePictureSurvivesALostContext) {
  addButton("<btn>ok", kWorldCenter);
  bool due = false;
  // The timer needs one second and the absence lasts five, so it would be due if time ran on in
  // the background. It fires later, once time passes in the foreground.
  stage->runAfter(1, [&] { due = true; });
  background();
  sleep(5000);
  loseContext();
  foreground();
  EXPECT_FALSE(due);

  saveScreenshot(home.path() + "after.png");
  // The middle of the 1000 by 700 surface falls on the button, so its green proves that it was
  // drawn again after the context was lost.
  EXPECT_EQ(Image::load(home.path() + "after.png")->at(500, 350), VxColorB::rgb(0x00ff00));
  waitUntil([&] { return due; });
}

TEST_F(DriverJourney, AMissingAssetOrAJniWarningFailsTheJourney) {
  // The fault is made on purpose. Reporting it must fail, which the macro catches, and allowing it
  // afterwards keeps it from failing this test as well.
  logMissing("no file absent.vxspr");
  EXPECT_NONFATAL_FAILURE(reportFaults(), "absent.vxspr");
  allowMissing("absent.vxspr");

  JNIEnv* env = jni::environment();
  jclass activity = env->FindClass(jni::kActivityClass);
  // A Java call may leave an exception pending. Going on to another JNI call without looking for
  // one is what draws the warning.
  env->CallStaticBooleanMethod(activity, env->GetStaticMethodID(activity, "isFinishing", "()Z"));
  env->FindClass(jni::kActivityClass);  // Without having checked for an exception.
  EXPECT_NONFATAL_FAILURE(reportFaults(), "without checking exceptions");
  allowMissing("without checking exceptions");
}

}  // namespace
}  // namespace quenza
