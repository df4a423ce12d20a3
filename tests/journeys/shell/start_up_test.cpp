/*
 * Takes the app from its logos through the patch scene to the login and checks what can stop or
 * divert it: maintenance, an outdated app, a missing network or CDN, damaged tables and patches.
 * The fixture sets up the CDN's answers, damages files in the writable folder and reports network
 * changes. These conditions must be in place before the start reaches the step that reads them, so
 * the tests arrange them first and then wait for a box. UnreliableMirror adds a download that
 * breaks off halfway, for the test that resumes a patch.
 */
#include <atomic>

#include "base/files.h"
#include "engine/director.h"
#include "engine/jni_helper.h"
#include "render/network_status.h"
#include "server/practice_server.h"
#include "server/web/cdn_service.h"
#include "server/web/web_service.h"
#include "server/world.h"
#include "shell/dialogs/message_box.h"
#include "state/option.h"
#include "state/scene_id.h"
#include "tests/support/journey.h"
#include "tests/support/platform_apps.h"
#include "tests/support/web_server.h"
#include "tests/support/zip_archive.h"
#include "ui/font.h"

namespace quenza {
namespace {

using server::CdnService;

class StartUp : public Journey {
 protected:
  CdnService& cdn() { return server().world().service<CdnService>(); }

  // Offers a single version, 501, made of one file. The name in the list is joined to the base
  // address, so whoever serves that address must have /501.zip.
  void offerPatch(const std::string& baseAddress) {
    cdn().configure("ProgramName", "Pelix Quenza");
    cdn().configure("UpdateBaseURL", baseAddress);
    cdn().configureJson("UpdateFileList", R"([{"Version":501,"File":[{"FileName":"501.zip"}]}])");
  }

  // As a bad patch would leave it.
  void damage(const std::string& file) {
    writeFileAtomically(home.path() + file, "damaged");
    allowMissing("Cannot load the table");
    allowMissing(file);
  }

  static void reportNetwork(NetworkStatus status) {
    // Enters through the native function that the platform side calls, so the report takes the
    // same way into the game as a real change.
    jni::callVoid("kr/co/k3vane/engine/GameRenderer", "nativeSetNetworkStatus", {static_cast<int>(status)});
  }
};

TEST_F(StartUp, LeadsThroughTheLogosToTheLoginScreen) {
  sleep(600);
  shot("shell/intro");
  waitScene(SCENE::Patch);
  EXPECT_THAT(textOf("<text>version"), testing::EndsWith("v40"));
  EXPECT_EQ(textOf("<text>Percent"), "0%");
  shot("shell/patch");
  waitScene(SCENE::Lobby);
}

TEST_F(StartUp, MaintenanceShowsTheServersKoreanText) {
  // The title is given in the two-byte Korean encoding, four bytes for two syllables, while the
  // expected text below is UTF-8. The check therefore covers the conversion too.
  server().web().putFile(CdnService::kStatePath,
                         "{\"ServerState\":0,\"OutputStringTitle\":\"\xC1\xA1\xB0\xCB\","
                         "\"OutputStringDescription\":\"Back at noon\"}");
  EXPECT_EQ(textOf("<text>notice1"), "점검");
  EXPECT_EQ(textOf("<text>notice2"), "Back at noon");
  sleep(400);
  shot("shell/maintenance");
  touch({400, 240});
  waitScene(SCENE::Intro);
}

TEST_F(StartUp, AnOutdatedAppIsSentToTheStoreAndGetsNoFurther) {
  cdn().configure("ANDROID_APP_PATCH_VERSION", 2);
  cdn().configure("PackageDownloadURL_GOOGLE", "https://store.example/quenza");
  waitText("New version");
  tap("<btn>okBtn");
  sleep(2000);
  shot("shell/new_version");
  EXPECT_EQ(platform_apps::lastLink(), "https://store.example/quenza");
  // Opening the store does not dismiss the box, and the scene stays Patch, so the player cannot
  // slip past with an old app.
  EXPECT_TRUE(visible("<btn>okBtn"));
  EXPECT_EQ(sceneId(), static_cast<int>(SCENE::Patch));
}

TEST_F(StartUp, WithoutACdnTheConnectionBoxLeadsBackToTheIntro) {
  server().web().stop();
  EXPECT_THAT(textOf("<text>notice1"), testing::ContainsRegex("[Cc]onnection"));
  sleep(400);
  shot("shell/no_cdn");
  EXPECT_EQ(sceneId(), static_cast<int>(SCENE::Patch));
  touch({400, 240});
  waitScene(SCENE::Intro);
}

TEST_F(StartUp, WithoutANetworkItSaysSoAndTriesAgainFromTheIntro) {
  launch();
  reportNetwork(NetworkStatus::None);
  EXPECT_EQ(textOf("<text>notice1"), "No network");
  sleep(400);
  shot("shell/no_network");
  // The network has to be back before the touch, as the new attempt from the intro would otherwise
  // run into the same box.
  reportNetwork(NetworkStatus::Wifi);
  touch({400, 240});
  waitScene(SCENE::Intro);
  waitScene(SCENE::Lobby);
}

TEST_F(StartUp, AChangeOfNetworkEndsTheSessionAndLeadsBackToTheIntro) {
  logIn();
  reportNetwork(NetworkStatus::Mobile);
  EXPECT_THAT(textOf("<text>notice1"), testing::HasSubstr("changed"));
  sleep(400);
  shot("shell/network_changed");
  touch({400, 240});
  waitScene(SCENE::Intro);
}

TEST_F(StartUp, DamagedTablesAreReportedOnceMaintenanceIsOver) {
  damage("Data/RgnInfo2.dat");
  server().web().putFile(CdnService::kStatePath, R"({"ServerState":0,"OutputStringDescription":"Back at noon"})");
  waitText("Back at noon");
  // Clears the maintenance state before the box is touched, so the next attempt gets past it and
  // reaches the damaged table.
  server().web().putFile(CdnService::kStatePath, "{}");
  sleep(400);
  touch({400, 240});
  waitText("damaged");
  sleep(400);
  shot("shell/damaged_data");
  tap("<btn>okBtn");
  waitScene(SCENE::Intro);
}

TEST_F(StartUp, AnOutdatedAppIsSentToTheStoreThoughItCannotReadTheTables) {
  // The version question must not depend on this table, or a player whose files are damaged could
  // never be sent to the newer app.
  damage("Data/ItemList.dat");
  cdn().configure("ANDROID_APP_PATCH_VERSION", 2);
  waitText("New version");
}

TEST_F(StartUp, APatchStartsUnaskedWhenItsQuestionCannotBeShown) {
  // This layout is what the boxes are drawn from. With it damaged the patch cannot ask its
  // question, and the archive below brings back the intact copy from the app's assets.
  const std::string boxes = "spr/lobby_pop.vxspr";
  damage(boxes);
  server().web().putFile("/501.zip",
                         zipArchive({{boxes, VxFileUtils::GetFileData(programFolder() + "assets/" + boxes).value()}}));
  offerPatch(server().web().url("/"));
  logIn();

  // The patch brought the layout alone, so this box is drawn from the app's own pages.
  cMessageBox::ShowMessageBox(BoxType::Ok, "Mended");
  waitText("Mended");
}

// Serves the first half of an archive and then stalls until it is cut. The rest is only to be had by resuming.
class UnreliableMirror {
 public:
  explicit UnreliableMirror(std::string archive) : archive_(std::move(archive)) {}
  // Wakes a send() that is still waiting. Without this the server could not finish its thread and
  // the destructor would hang.
  ~UnreliableMirror() { cut(); }

  std::string url() const { return server_.url("/"); }

  void cut() {
    // The flag is never taken back, so after a cut the wait in send() returns at once. A download
    // that starts again from zero still gets half the archive and fails.
    isCut_ = true;
    isCut_.notify_all();
  }

 private:
  bool send(size_t offset, size_t length, httplib::DataSink& sink) {
    // A positive offset means that the client asks for a range, and it gets the rest in full.
    if (offset > 0) return sink.write(archive_.data() + offset, length);
    // The extra byte keeps the progress from rounding down to 49%. For 1,001 bytes it sends 501,
    // which is just over half, where 500 would be just under.
    sink.write(archive_.data(), archive_.size() / 2 + 1);
    // Blocks while the flag is false. Returning false afterwards makes the server drop the
    // response unfinished.
    isCut_.wait(false);
    return false;
  }

  std::string archive_;
  std::atomic<bool> isCut_ = false;
  // Declared last so that it is destroyed first: its handlers use the archive and the flag, which
  // must outlive it.
  WebServer server_{[this](httplib::Server& routes) {
    routes.Get("/501.zip", [this](const httplib::Request&, httplib::Response& response) {
      response.set_content_provider(archive_.size(), "application/zip", std::bind_front(&UnreliableMirror::send, this));
    });
  }};
};

TEST_F(StartUp, APatchIsOfferedDownloadedResumedAfterACutAndUsed) {
  // The patch changes one text: the title of the box that an outdated app gets, which is shown right after patching.
  std::string texts = VxFileUtils::GetFileData(programFolder() + "assets/Data/ADD_ALL").value();
  // Both words have seven letters, so the length stored in front of a text stays right.
  for (size_t at; (at = texts.find("version")) != texts.npos;) texts.replace(at, 7, "edition");
  // It also restyles that box's button, by a record ahead of the old one.
  const auto field = [](const std::string& text) {
    return std::string{static_cast<char>(text.size()), 0, 0, 0} + text;
  };
  // The 31 is a bare four-byte number without a length and comes back below as the font size. The
  // "255,0,200" comes back as the text colour.
  texts.insert(0, field("boxOk") + field("OK") + field("msyh.ttf") + std::string{31, 0, 0, 0} + field("c") +
                      field("c") + field("255,0,200") + field("") + field(""));
  UnreliableMirror mirror(zipArchive({{"Data/ADD_ALL", texts}}));
  offerPatch(mirror.url());
  // The app is outdated as well, so the box with the changed title follows directly on the patch.
  cdn().configure("ANDROID_APP_PATCH_VERSION", 2);

  waitFor("<btn>yesBtn");
  sleep(400);
  EXPECT_EQ(textOf("<text>Percent"), "0%(0/1)");
  shot("shell/patch_offer");
  tap("<btn>yesBtn");
  waitText("50%(0/1)");
  shot("shell/patch_progress");
  mirror.cut();
  waitFor("<text>notice1");
  // The version must not be recorded while the archive is incomplete, or the patch would count as
  // installed and not be offered again.
  EXPECT_EQ(VxFileUtils::GetFileData(home.path() + "VersionInfo.ini"), std::nullopt);
  sleep(400);
  touch({400, 240});

  // The question comes a second time after the cut. This download can succeed only by asking for
  // the missing part, since the mirror fails a request that starts at zero.
  tap("<btn>yesBtn");
  waitText("edition");
  const auto& caption = dynamic_cast<CCVxFont&>(*waitFor("<_text>okBtnText"));
  EXPECT_EQ(caption.getFontSize(), 31);
  EXPECT_EQ(caption.m_textColor, (VxColorB{255, 0, 200, 255}));
  EXPECT_EQ(textOf("<text>Percent"), "100%(1/1)");
  EXPECT_EQ(VxFileUtils::GetFileData(home.path() + "VersionInfo.ini"), "501");
}

TEST_F(StartUp, AppliesTheSettingsOfTheLastRun) {
  // The path has to be set before the options are created and saved, so that they land in the
  // folder from which the launched app reads them.
  VxFileUtils::SetWritablePath(home.path());
  cOption lastRun;
  lastRun.setSleepMode(true);
  lastRun.setScreenMode(static_cast<int>(DisplayMode::Letterbox));
  lastRun.SaveData();
  launch();
  // The stored sleep mode must slow the game to 30 frames a second from the start, without a visit
  // to the settings.
  EXPECT_DOUBLE_EQ(Director::shared().getAnimationInterval(), 1.0 / 30);
  EXPECT_EQ(Director::shared().getDisplayMode(), DisplayMode::Letterbox);
}

}  // namespace
}  // namespace quenza
