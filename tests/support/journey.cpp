/*
 * Runs a whole game without a display for each test, and collects what it logs. The host is made
 * on first use, so a test can still change the options before it touches the game. At the end the
 * host is stopped and the log is searched for faults, which fail the test unless it allowed them.
 * When several tests are selected, a listener runs each in a process of its own.
 */
#include "tests/support/journey.h"

#include <spawn.h>
#include <sys/wait.h>

#include <set>

#include "host/controls.h"
#include "host/game_host.h"
#include "protocol/requests/login_requests.h"
#include "server/account/account.h"
#include "state/scene_id.h"
#include "tests/support/long_run.h"
#include "tests/support/shots.h"

namespace quenza {
namespace {

// The hub ignores its buttons for a moment after the touch that opens it.
constexpr int kHubSettlingMs = 1600;

std::string fullName(const testing::TestInfo& test) {
  return fmt::format("{}.{}", test.test_suite_name(), test.name());
}

// Starts this same program with a filter for the one test. The child then has a single test to
// run, so its own listener steps aside.
bool passesInOwnProcess(const testing::TestInfo& test) {
  std::string program = std::filesystem::read_symlink("/proc/self/exe");
  std::string filter = "--gtest_filter=" + fullName(test);
  std::string brief = "--gtest_brief=1";
  const std::array<char*, 4> arguments{program.data(), filter.data(), brief.data(), nullptr};
  pid_t child = 0;
  // Stays at -1 if the process could not be started, which counts as a failure. A child killed by
  // a signal does not give 0 either.
  int status = -1;
  if (posix_spawn(&child, program.c_str(), nullptr, nullptr, arguments.data(), environ) == 0)
    waitpid(child, &status, 0);
  return status == 0;
}

// A process can start the VM and the game only once, so a run of several tests starts a process for each.
class ProcessPerTest : public testing::EmptyTestEventListener {
  void OnTestProgramStart(const testing::UnitTest& tests) override {
    // With a single test, the run simply goes on in this process.
    if (tests.test_to_run_count() < 2) return;
    int failures = 0;
    for (int suite = 0; suite < tests.total_test_suite_count(); ++suite) failures += run(*tests.GetTestSuite(suite));
    fmt::print("{} of {} tests failed\n", failures, tests.test_to_run_count());
    // Leaves before GoogleTest gets to the tests, which would otherwise run once more in here.
    std::exit(failures == 0 ? EXIT_SUCCESS : EXIT_FAILURE);
  }

  static int run(const testing::TestSuite& suite) {
    int failures = 0;
    for (int index = 0; index < suite.total_test_count(); ++index) {
      const testing::TestInfo& test = *suite.GetTestInfo(index);
      if (!test.should_run()) continue;
      const bool passed = passesInOwnProcess(test);
      fmt::print("{} {}\n", passed ? "ok    " : "FAILED", fullName(test));
      // The children write to the same output, so the line must be out before the next one starts.
      std::fflush(stdout);
      failures += !passed;
    }
    return failures;
  }
};

// Initialised before main, which puts the listener in place before the run starts. GoogleTest
// takes ownership of it.
[[maybe_unused]] const bool kListening = [] {
  testing::UnitTest::GetInstance()->listeners().Append(new ProcessPerTest);
  return true;
}();

bool contains(std::string_view text, std::string_view part) { return text.find(part) != std::string_view::npos; }

}  // namespace

Journey::Journey() {
  options.home = home.path();
  options.seed = 1;
  options.width = numberFromEnvironment("QUENZA_WIDTH", options.width);
  options.height = numberFromEnvironment("QUENZA_HEIGHT", options.height);
  options.headless = true;
  options.checkJni = true;
  previousSink_ = setLogSink([this](LogLevel level, std::string_view line) {
    // Lines may come from several threads, so the log is guarded wherever it is used.
    const std::lock_guard lock(logMutex_);
    printLogLine(level, line);
    log_.push_back({level, std::string(line)});
  });
}

Journey::~Journey() {
  // The sink refers to this object, and the host may still log while it stops. So the host goes
  // first, then the old sink comes back.
  host_.reset();
  setLogSink(previousSink_);
}

void Journey::TearDown() {
  // Stopping the host before the report lets faults from the shutdown count as well.
  host_.reset();
  reportFaults();
}

host::GameHost& Journey::startedHost() {
  if (!host_) {
    host_ = std::make_unique<host::GameHost>(options);
    // Set before the launch, so the delay applies from the first connection on.
    if (host_->server()) host_->server()->line().roundTripMs = numberFromEnvironment("QUENZA_ROUND_TRIP", 0);
  }
  return *host_;
}

host::GameHost& Journey::game() {
  // The flag is set before launching, so the launch happens at most once, even if it throws.
  if (!std::exchange(launched_, true)) {
    startedHost().launch();
    host_->runFrame();
  }
  return *host_;
}

server::PracticeServer& Journey::server() {
  if (!startedHost().server()) throw host::DriverError("this journey has no practice server");
  return *host_->server();
}

void Journey::logIn() {
  tap("<btn>brisel1");
  // A new account has no character yet, so its login ends at the creation screen.
  if (options.newAccount) return waitScene(SCENE::CharCreate);
  waitFor("Loading_touch");
  touch(kWorldCenter);
  waitFor("<btn>start");
  sleep(kHubSettlingMs);
}

void Journey::fallSilent(int milliseconds) {
  // One way is half the round trip: for 3000 ms of silence, the heartbeat goes out with a round
  // trip of 6000. Later messages queue up behind it, though the normal delay is restored at once.
  const int roundTripMs = std::exchange(server().line().roundTripMs, 2 * milliseconds);
  server().push(HeartbeatRecord{});  // none overtakes another
  server().line().roundTripMs = roundTripMs;
}

void Journey::loseContext() { game().loseContext(); }

void Journey::loseConnection() {
  server().dropConnections();
  waitFor("<text>notice1");
  sleep(500);
}

// Sends the raw touches at a point without looking for a control there, for tests in which the
// timing matters.
void Journey::quickTap(Vec2 point, int afterMs) {
  constexpr int kTouchMs = 60;
  sleep(afterMs);
  touch(TouchPhase::Began, point);
  sleep(kTouchMs);
  touch(TouchPhase::Ended, point);
  step();
}

Vec2 Journey::centerOf(std::string_view control) { return host::screenRectOf(waitFor(control)).center(); }

void Journey::shot(const std::string& name) {
  launch();
  saveScreenshot(shotPath(name));
}

void Journey::allowMissing(std::string part) { allowed_.push_back(std::move(part)); }

bool Journey::logged(std::string_view part) const {
  const std::lock_guard lock(logMutex_);
  return std::ranges::any_of(log_, [part](const LogLine& line) { return contains(line.text, part); });
}

// Never returns: it saves the screen as it is and throws, with the dump and the picture's path in
// the message.
void Journey::fail(const std::string& message) {
  const std::string path = shotPath("failed/" + fullName(*testing::UnitTest::GetInstance()->current_test_info()));
  saveScreenshot(path);
  throw host::DriverError(fmt::format("{}\n{}screenshot: {}\n", message, dump(), path));
}

void Journey::reportFaults() const {
  const std::lock_guard lock(logMutex_);
  // A set, so a fault that is logged many times is reported once.
  std::set<std::string> faults;
  for (const LogLine& line : log_) {
    const bool isFault = line.level == LogLevel::Missing || line.text.starts_with(host::kJniWarningPrefix) ||
                         line.text.starts_with(server::kBadRequestPrefix);
    const auto excuses = [&](const std::string& part) { return contains(line.text, part); };
    // An allowed part excuses a line wherever it occurs in it.
    if (isFault && std::ranges::none_of(allowed_, excuses)) faults.insert(line.text);
  }
  // Not fatal, so all faults are listed.
  for (const std::string& fault : faults) ADD_FAILURE() << fault;
}

}  // namespace quenza
