/*
 * Runs httpFetch and httpDownload against a local web server whose routes answer, fail, redirect
 * or hang. A promise in the fixture holds the hanging routes open until the test is over. The
 * tests compare result codes, response fields and, for downloads, the file that is left and the
 * progress reported.
 */
#include "base/http.h"

#include <gtest/gtest.h>

#include <fstream>
#include <future>

#include "base/files.h"
#include "tests/support/temp_folder.h"
#include "tests/support/web_server.h"

namespace quenza {
namespace {

using namespace std::chrono_literals;
using httplib::Request;
using httplib::Response;

class HttpTest : public testing::Test {
 protected:
  // A destructor's body runs before its members go, so handlers that wait on the promise wake
  // before the server is taken down.
  ~HttpTest() override { finished.set_value(); }

  void addRoutes(httplib::Server& routes) {
    routes.Get("/digits", [](const Request&, Response& response) { response.set_content("0123456789", "text/plain"); });
    routes.Get("/no-ranges", [](const Request& request, Response& response) {
      // With the parsed ranges gone the library answers with the whole body, like a server that
      // cannot resume.
      const_cast<Request&>(request).ranges.clear();
      response.set_content("0123456789", "text/plain");
    });
    routes.Get("/broken", [](const Request&, Response& response) {
      response.status = 503;
      response.set_content("sorry", "text/plain");
    });
    routes.Get("/moved", [](const Request&, Response& response) { response.set_redirect("/digits"); });
    const auto end = finished.get_future().share();
    routes.Get("/stall", [end](const Request&, Response&) { end.wait(); });
    routes.Get("/trickle", [end](const Request&, Response& response) {
      // Announces four bytes and sends one after every 1.2 seconds. Once the promise is fulfilled
      // the provider returns false, which ends the transfer.
      response.set_content_provider(4, "text/plain", [end](size_t, size_t, httplib::DataSink& sink) {
        return end.wait_for(1200ms) == std::future_status::timeout && sink.write("x", 1);
      });
    });
    routes.Post("/echo", [](const Request& request, Response& response) { response.set_content(request.body, "a/b"); });
  }

  // Declared before the server, whose routes use it, so it is built first and destroyed last.
  std::promise<void> finished;
  WebServer server{[this](httplib::Server& routes) { addRoutes(routes); }};
};

TEST_F(HttpTest, GetsAndPosts) {
  const HttpResponse got = httpFetch({server.url("/digits")});
  EXPECT_TRUE(got.ok());
  EXPECT_EQ(got.body, "0123456789");
  EXPECT_EQ(got.contentType, "text/plain");
  EXPECT_EQ(got.contentLength, 10u);

  const std::string binary("a\0b", 3);
  EXPECT_EQ(httpFetch({server.url("/echo"), binary}).body, binary);
}

TEST_F(HttpTest, FailuresAreToldApartAndCarryNoBody) {
  // The limit of 9 is one below the ten bytes of "/digits". The trickle's gaps of 1.2 seconds are
  // shorter than its stall limit of 2, so a byte now and then must not keep a request alive.
  const std::pair<HttpRequest, HttpResult> cases[] = {
      {{server.url("/broken")}, HttpResult::BadStatus},
      {{server.url("/moved")}, HttpResult::BadStatus},
      {{"file:///etc/hostname"}, HttpResult::BadAddress},
      {{"http://127.0.0.1:1/"}, HttpResult::Unreachable},
      {{.url = server.url("/digits"), .maxBytes = 9}, HttpResult::TooLarge},
      {{.url = server.url("/stall"), .stallTimeout = 300ms}, HttpResult::TimedOut},
      {{.url = server.url("/trickle"), .stallTimeout = 2s}, HttpResult::TimedOut},
      {{.url = server.url("/stall"), .isCancelled = [] { return true; }}, HttpResult::Cancelled},
  };
  for (const auto& [request, result] : cases) {
    const HttpResponse response = httpFetch(request);
    EXPECT_EQ(response.result, result) << request.url;
    EXPECT_EQ(response.body, "") << request.url;
    EXPECT_NE(response.failure, "") << request.url;
  }
}

TEST_F(HttpTest, DownloadResumesOrStartsAfresh) {
  const struct {
    std::string route, before, after;
    bool ok;
  } cases[] = {
      {"/digits", "abcd", "abcd456789", true},
      {"/no-ranges", "abcd", "0123456789", true},
      {"/broken", "abcd", "abcd", false},
  };
  const TempFolder folder;
  for (const auto& [route, before, after, ok] : cases) {
    const std::string path = folder.path() + route.substr(1);
    std::ofstream(path) << before;
    std::uint64_t received = 0;
    const HttpRequest request{.url = server.url(route), .onProgress = [&](auto count, auto) { received = count; }};
    EXPECT_EQ(httpDownload(request, path).ok(), ok) << route;
    EXPECT_EQ(VxFileUtils::GetFileData(path), after) << route;
    // The count includes bytes already on disk: the resumed file reports 10 though only 6 were
    // still to come, and the failed one 4.
    EXPECT_EQ(received, after.size()) << route;
  }
}

}  // namespace
}  // namespace quenza
