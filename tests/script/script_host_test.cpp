/*
 * Runs small Lua scripts through the game's script manager and checks what they may do, how they
 * fail and how they wait. A script is written to a temporary folder that serves as the download
 * cache, and is then loaded by its name. Many checks are asserts within the Lua source, so a false
 * assert shows up as a failed load. Scripts that wait are registered by a main script and driven
 * by Update(), one tick per call, with numbered slots carrying their progress back to the test.
 */
#include <gtest/gtest.h>

#include "base/files.h"
#include "script/script_mgr.h"
#include "script/script_system.h"
#include "state/string_table.h"
#include "tests/support/temp_folder.h"
#include "tutorial/bindings/game_library.h"

namespace quenza {
namespace {

class ScriptHost : public testing::Test {
 protected:
  // The manager and the cache path are shared by the whole process. The destructor resets both, or
  // functions and paths of one test would reach the next.
  ScriptHost() {
    VxFileUtils::SetDownloadedCachePath(folder_.path());
    scriptMgr().lua().openGameLibrary(bindings::gameLibrary());
  }
  ~ScriptHost() override {
    CScriptMgr::purgeSharedClass();
    VxFileUtils::SetDownloadedCachePath({});
  }

  void write(const std::string& name, std::string_view source) {
    writeFileAtomically(std::string(folder_.path()) + "/Script/" + name, source);
    VxFileUtils::ClearSearchPath();
  }

  bool load(std::string_view source) {
    write("Main.lua", source);
    return scriptMgr().LoadScript("Script/Main.lua");
  }

  // Registers the source as a step through a main script, as Zq.REG expects a file. Main.lua is
  // overwritten, so a test cannot keep its own beside it.
  void startStep(std::string_view source) {
    write("Step.lua", source);
    ASSERT_TRUE(load("Zq.REG('Step.lua')"));
  }

  // Reads what a script stored with Zq.SET_CTRL.
  static int slot(int number) { return scriptSystem().GetCtrl(number); }

 private:
  TempFolder folder_;
};

TEST_F(ScriptHost, OffersNoWayToFilesCommandsOrBytecode) {
  for (const auto* name :
       {"io", "package", "debug", "require", "dofile", "loadfile", "load", "loadstring", "newproxy"}) {
    EXPECT_TRUE(load(std::string("assert(") + name + " == nil)")) << name;
  }
  EXPECT_TRUE(load("assert(string and table and math and coroutine)"));
  // Clears the four permitted functions and then expects the table to be empty, which proves that
  // os offers nothing else.
  EXPECT_TRUE(load("math.randomseed(os.time()) os.time, os.clock, os.date, os.difftime = nil assert(not next(os))"));
}

TEST_F(ScriptHost, AnswersScripts) {
  // Slot 349 is the last one, and a fraction is cut, so 7.9 is stored as 7. An action, turn or
  // structure that does not exist answers 0 and raises no error.
  for (const auto* source : {
           "Zq.SET_ACTION(2) assert(Zq.CHECK_ACTION(2) == 1) Zq.SET_ACTION(4) assert(Zq.CHECK_ACTION(2) == 0)",
           "Zq.SET_ACTION(-1) assert(Zq.CHECK_ACTION(99) == 0)",
           "Zq.ACT_OK() assert(Zq.CHECK_BTN(-1) == 1 and Zq.CHECK_ACT(-1) == 1)",
           "for _ = 1, 200 do local face = Zq.RAND(1, 6) assert(face >= 1 and face <= 6) end",
           "Zq.SET_CTRL(349, 7.9) assert(Zq.CTRL(349) == 7)",
           "Zq.END_TURN(1) Zq.END_TURN(5) assert(Zq.TURN_STATE(1) == 1 and Zq.TURN_STATE(5) == 0)",
           "assert(Zq.IS_STRUCT(0, 99, 0) == 0)",
       }) {
    EXPECT_TRUE(load(source)) << source;
  }
}

TEST_F(ScriptHost, RefusesBadArguments) {
  // Each source has to raise an error: reversed bounds, slots just outside 0 to 349, a missing or
  // wrongly typed value, numbers that no int can hold, and paths that lead out of the game's
  // folders.
  for (const auto* source :
       {"Zq.RAND(1, 0)", "Zq.CTRL(-1)", "Zq.CTRL(350)", "Zq.CTRL()", "Zq.DELAY(0/0)", "Zq.PROCESS_SET(1e99)",
        "Zq.MES({})", "Zq.SOUND_INSERT(1, '/etc/a.mp3')", "Zq.SOUND_EFFECT_FILENAME__PLAY('Sound/../../a.mp3')",
        "Zq.ANI_LOAD('../../a.vxspr')", "Zq.UIPLAY('../../a.vxspr', 'a', 0, 0, 0)",
        "Zq.ANI_PLAY_FROM_FILE('../../a.vxspr', 'a', 'b', 0, 0)"}) {
    EXPECT_FALSE(load(source)) << source;
    EXPECT_FALSE(scriptMgr().IsHighScriptRun());
  }
}

TEST_F(ScriptHost, AnErrorInACalledFunctionCostsOnlyThatCall) {
  // Only the text 'bad' reaches the index into an undefined global, which raises the error; any
  // other text gives 7.
  ASSERT_TRUE(load("function OnCommand(text) return text == 'bad' and nothing.at_all or 7 end"));
  EXPECT_EQ(scriptMgr().OnCommand(nullptr, "bad"), cLuaScript::kCallFailed);
  EXPECT_EQ(scriptMgr().OnCommand(nullptr, "good"), 7);
  // A failed call leaves the script usable, unlike a runaway one, which marks the whole state as
  // failed.
  EXPECT_FALSE(scriptMgr().lua().getFailed());
}

TEST_F(ScriptHost, ARunawayScriptFailsAndTheNextOneRuns) {
  write("Empty.lua", "");
  // Endless work in several disguises: a file that registers itself, plain loops, nested files
  // that end at once, and loops within pcall or a coroutine, where the error that stops them could
  // be caught and the loop resumed.
  for (const auto* source : {
           "Zq.REG('Main.lua')",
           "Zq.REG('Main.lua') Zq.REG('Main.lua')",
           "while true do end",
           "while true do Zq.REG('Empty.lua') end",
           "while true do pcall(function() while true do end end) end",
           "while true do coroutine.resume(coroutine.create(function() while true do end end)) end",
           "function OnCommand() while true do end end",
       }) {
    load(source);
    // The last source loads without trouble and runs away only when called, which is why the
    // result of load() is not checked.
    scriptMgr().OnCommand(nullptr, "");
    EXPECT_TRUE(scriptMgr().lua().getFailed()) << source;

    ASSERT_TRUE(load("function OnCommand() for _ = 1, 1e6 do end return 7 end")) << source;
    // A million rounds per call have to fit the limit, and the repetition catches an allowance
    // that runs down over several calls.
    for (int call = 0; call < 12; ++call) EXPECT_EQ(scriptMgr().OnCommand(nullptr, ""), 7) << source;
  }
}

TEST_F(ScriptHost, ForgetsTheLastScriptsFunctions) {
  ASSERT_TRUE(load("function OnCommand(text) return #text end"));
  EXPECT_EQ(scriptMgr().OnCommand(nullptr, "four"), 4);
  ASSERT_TRUE(load(""));
  EXPECT_EQ(scriptMgr().OnCommand(nullptr, "four"), cLuaScript::kCallFailed);
}

TEST_F(ScriptHost, ADelayCountsTicksAndAnEmptyMessageTakesNone) {
  startStep("Zq.MES('') Zq.DELAY(0) Zq.SET_CTRL(0, 1) Zq.DELAY(3) Zq.SET_CTRL(0, 2)");
  // The 2 arrives three updates after the first look at slot 0, as the delay of 3 asks.
  for (const int expected : {1, 1, 1, 2}) {
    scriptSystem().Update();
    EXPECT_EQ(slot(0), expected);
  }
}

TEST_F(ScriptHost, ANativeFunctionCanMakeItsScriptWait) {
  // Static, because a function registered with Lua is a plain pointer and its lambda cannot
  // capture the script.
  static cLuaScript* running = nullptr;
  const auto script = scriptMgr().lua().CreateScript();
  running = script.get();
  lua_register(scriptMgr().lua().state(), "wait", [](lua_State*) { return running->Wait(); });
  write("Step.lua", "function Twice(number) return 2 * number end Zq.SET_CTRL(0, wait())");
  ASSERT_TRUE(script->RunFile("Script/Step.lua", true));
  EXPECT_EQ(script->Wait(), 0);  // it waits already
  EXPECT_EQ(slot(0), 0);
  // The 7 becomes the result of wait() in the script, which then finishes its assignment.
  EXPECT_TRUE(script->Resume(7));
  EXPECT_EQ(slot(0), 7);
  // 2 * 1.75 is 3.5, cut to 3. Cutting the argument first would give 2.
  EXPECT_EQ(script->CallFn("Twice", 1.75f), 3);
}

TEST_F(ScriptHost, AStepMayReplaceItself) {
  write("Next.lua", "Zq.DELAY(1) Zq.SET_CTRL(1, 1)");
  // The step keeps running after it has registered its successor. The forced collection would
  // destroy its coroutine if nothing held on to it.
  startStep("Zq.DELAY(1) Zq.REG('Next.lua') collectgarbage() Zq.SET_CTRL(0, 1)");
  scriptSystem().Update();
  scriptSystem().Update();
  EXPECT_EQ(slot(0), 1);
  EXPECT_EQ(slot(1), 1);
}

TEST_F(ScriptHost, AMessageIgnoresTouchesUntilItIsTyped) {
  cStringTable::sharedClass()->load();
  startStep("Zq.MES('coach_next') Zq.SET_CTRL(0, 1)");  // four letters
  // A step of typing shows two characters, so four letters take two updates. Touches during those
  // are lost, and the third one lets the script go on.
  for (const int expected : {0, 0, 1}) {
    scriptSystem().setTouch(true);
    scriptSystem().Update();
    EXPECT_EQ(slot(0), expected);
  }
}

TEST(Typewriter, NeverSplitsACharacter) {
  Typewriter text("é万x");
  text.step();
  // Two characters of two and three bytes, so a step is counted in characters.
  EXPECT_EQ(text.shown(), "é万");
  text.step();
  EXPECT_TRUE(text.isComplete());
}

}  // namespace
}  // namespace quenza
