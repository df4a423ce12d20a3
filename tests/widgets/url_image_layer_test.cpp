/*
 * Loads pictures from a web server run by the test and checks what the image layers end up
 * showing. The fixture's routes cover three working formats, several kinds of failure and a slow
 * reply. A test shows one or more layers, waits with finishTransfers() and then looks at the
 * picture child, its texture or the drawn pixels. The request counter tells whether an address was
 * fetched more than once.
 */
#include "widgets/url_image_layer.h"

#include <gtest/gtest.h>

#include <thread>

#include "base/files.h"
#include "base/thread.h"
#include "engine/sprite.h"
#include "render/texture.h"
#include "tests/support/pictures.h"
#include "tests/support/stage.h"
#include "tests/support/web_server.h"

namespace quenza {
namespace {

constexpr Size kPhotoSize{40, 20};

class UrlImageTest : public Stage {
 protected:
  void addRoutes(httplib::Server& routes) {
    const std::string png = home.path() + "photo.png";
    Image(40, 20, {255, 0, 0}).savePng(png);

    const auto serve = [&](const char* path, std::string body, const char* type, int status = 200) {
      // The body is captured by value, so a route keeps the bytes it was given even when the file
      // they came from changes.
      routes.Get(path, [=, this](const httplib::Request&, httplib::Response& response) {
        ++requests;
        response.status = status;
        response.set_content(body, type);
      });
    };
    serve("/png", *VxFileUtils::GetFileData(png), "image/png");
    serve("/jpeg", kRedJpeg, "image/jpeg");
    serve("/gif", kRedGif, "image/gif");
    serve("/error", *VxFileUtils::GetFileData(png), "image/png", 500);
    serve("/webp", *VxFileUtils::GetFileData(png), "image/webp");
    serve("/corrupt", "not a picture", "image/png");
    routes.Get("/slow", [body = *VxFileUtils::GetFileData(png)](const httplib::Request&, httplib::Response& response) {
      std::this_thread::sleep_for(std::chrono::milliseconds(4500));
      response.set_content(body, "image/png");
    });
    // This overwrites photo.png, but /png goes on serving the 40 by 20 picture that was read
    // above.
    Image(1025, 1).savePng(png);
    serve("/huge", *VxFileUtils::GetFileData(png), "image/png");
  }

  CUrlImageLayer* show(const std::string& url) {
    CUrlImageLayer* layer = add(CUrlImageLayer::node());
    layer->setTargetSize({20, 20});
    layer->setImageUrl(url);
    return layer;
  }
  // Polls the worker threads until none is busy, then gives the stage 400 ms to put the results in
  // place.
  void finishTransfers() {
    while (VxThread::busyCount() > 0) std::this_thread::sleep_for(std::chrono::milliseconds(5));
    sleep(400);
  }
  static Sprite* pictureOf(CUrlImageLayer* layer) { return layer->getChildByTag<Sprite>(CUrlImageLayer::kPictureTag); }
  // Compares texture pointers, so it relies on sprites of the same file sharing one texture. A
  // layer without a picture child gives false.
  static bool showsDefault(CUrlImageLayer* layer) {
    return pictureOf(layer) && pictureOf(layer)->getTexture() == Sprite::node("DefaultPicture.png")->getTexture();
  }

  // Declared before the server, whose handlers count into it, so it is built first and destroyed
  // last. It is atomic because the handlers run on other threads.
  std::atomic<int> requests = 0;
  WebServer server{[this](httplib::Server& routes) { addRoutes(routes); }};
};

TEST_F(UrlImageTest, ShowsEachFormatFittedAtTheLowerLeft) {
  for (const char* path : {"/png", "/jpeg", "/gif"}) {
    CUrlImageLayer* layer = show(server.url(path));
    finishTransfers();
    // A 40 by 20 picture fitted into 20 by 20 becomes 20 by 10, which covers (5, 5) when it lies
    // at the lower left. The colour bounds are loose because JPEG is lossy.
    EXPECT_GT(pixelAt({5, 5}).r, 240) << path;
    EXPECT_LT(pixelAt({5, 5}).g, 20) << path;
    EXPECT_EQ(pictureOf(layer)->boundingBox().size.width, 20) << path;
    // Otherwise the red of this layer could pass for that of the next format.
    layer->removeFromParent();
  }
}

TEST_F(UrlImageTest, FetchesAnAddressOnce) {
  CUrlImageLayer* first = show(server.url("/png"));
  CUrlImageLayer* second = show(server.url("/png"));
  finishTransfers();
  EXPECT_EQ(pictureOf(first)->getTexture(), pictureOf(second)->getTexture());
  EXPECT_EQ(requests, 1);
}

TEST_F(UrlImageTest, FailuresGiveTheDefaultPictureAndStopNoOther) {
  std::vector<CUrlImageLayer*> failing{show(""), show("file://" + home.path() + "photo.png")};
  // /error and /webp send a valid PNG, so the status or the content type alone has to make them
  // fail.
  for (const char* path : {"/huge", "/error", "/webp", "/corrupt", "/absent"})
    failing.push_back(show(server.url(path)));
  CUrlImageLayer* good = show(server.url("/png"));
  finishTransfers();
  for (CUrlImageLayer* layer : failing) EXPECT_TRUE(showsDefault(layer)) << layer->getImageUrl();
  EXPECT_EQ(pictureOf(good)->getContentSize(), kPhotoSize);
}

TEST_F(UrlImageTest, ASlowHostsPictureShowsAndSoDoThoseQueuedBehindIt) {
  CUrlImageLayer* slow = show(server.url("/slow"));
  show(server.url("/png"));
  CUrlImageLayer* impatient = show(server.url("/png"));
  sleep(5'000);
  // Any picture will do here. The size check after finishTransfers() proves that the real one has
  // replaced it.
  EXPECT_TRUE(pictureOf(impatient)) << "the default picture stands in";
  finishTransfers();
  EXPECT_EQ(pictureOf(slow)->getContentSize(), kPhotoSize);
  EXPECT_EQ(pictureOf(impatient)->getContentSize(), kPhotoSize);
}

TEST_F(UrlImageTest, AnEmptyAddressEndsTheWaitForAnEarlierOne) {
  CUrlImageLayer* layer = show(server.url("/png"));
  // Set while the first address may still be loading, whose late result must not replace the
  // default picture.
  layer->setImageUrl("");
  finishTransfers();
  layer->setIsVisible(true);
  EXPECT_TRUE(showsDefault(layer));
}

}  // namespace
}  // namespace quenza
