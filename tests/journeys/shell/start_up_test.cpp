#include "base/files.h"
#include "server/practice_server.h"
#include "server/web/cdn_service.h"
#include "server/web/web_service.h"
#include "server/world.h"
#include "state/scene_id.h"
#include "tests/support/journey.h"
#include "tests/support/zip_archive.h"

namespace quenza {
namespace {

using server::CdnService;

class StartUp : public Journey {
 protected:
  CdnService& cdn() { return server().world().service<CdnService>(); }
};

TEST_F(StartUp, LeadsThroughTheLogosToTheLoginScreen) {
  sleep(600);
  shot("shell/intro");
  waitScene(SCENE::Patch);
  EXPECT_THAT(textOf("<text>version"), testing::EndsWith("v40"));
  shot("shell/patch");
  waitScene(SCENE::Lobby);
}

TEST_F(StartUp, MaintenanceShowsTheServersKoreanText) {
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

TEST_F(StartUp, AnOutdatedAppGetsNoFurther) {
  cdn().configure("ANDROID_APP_PATCH_VERSION", 2);
  tap("<btn>okBtn");
  sleep(2000);
  shot("shell/new_version");
  EXPECT_TRUE(visible("<btn>okBtn"));
  EXPECT_EQ(sceneId(), static_cast<int>(SCENE::Patch));
}

TEST_F(StartUp, AFailingCdnShowsTheConnectionBox) {
  server().web().putFile(CdnService::kConfigurationPath, "", 500);
  waitFor("<text>notice1");
  sleep(400);
  shot("shell/no_cdn");
  EXPECT_EQ(sceneId(), static_cast<int>(SCENE::Patch));
}

TEST_F(StartUp, APatchIsOfferedDownloadedAndUsed) {
  // The patch changes one text: the title of the box that an outdated app gets, which is shown right after patching.
  std::string texts = VxFileUtils::GetFileData(programFolder() + "assets/Data/ADD_ALL").value();
  for (size_t at; (at = texts.find("version")) != texts.npos;) texts.replace(at, 7, "edition");
  server().web().putFile("/patches/501.zip", zipArchive({{"Data/ADD_ALL", texts}}));
  cdn().configure("ProgramName", "Pelix Quenza");
  cdn().configure("UpdateBaseURL", server().web().url("/patches/"));
  cdn().configureJson("UpdateFileList", R"([{"Version":501,"File":[{"FileName":"501.zip"}]}])");
  cdn().configure("ANDROID_APP_PATCH_VERSION", 2);

  waitFor("<btn>yesBtn");
  sleep(400);
  shot("shell/patch_offer");
  EXPECT_EQ(textOf("<text>Percent"), "100%(0/1)");
  tap("<btn>yesBtn");
  waitText("edition");
  EXPECT_EQ(textOf("<text>Percent"), "100%(1/1)");
  EXPECT_EQ(VxFileUtils::GetFileData(home.path() + "VersionInfo.ini"), "501");
}

}  // namespace
}  // namespace quenza
