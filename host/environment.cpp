#include "host/environment.h"

#include <malloc.h>
#include <sys/mman.h>
#include <unistd.h>

#include <cstdlib>
#include <filesystem>
#include <limits>
#include <stdexcept>

#include "base/clock.h"
#include "base/files.h"
#include "base/random.h"
#include "base/settings.h"
#include "server/practice_server.h"
#include "server/web/platform_service.h"

namespace quenza::host {
namespace {

namespace fs = std::filesystem;

std::string environmentVariable(const char* name, std::string fallback = {}) {
  const char* value = std::getenv(name);
  return value && *value ? value : std::move(fallback);
}

fs::path defaultHome() {
  return fs::path(environmentVariable("XDG_DATA_HOME", environmentVariable("HOME", ".") + "/.local/share")) /
         "pelix-quenza";
}

bool isWithin(const fs::path& path, const fs::path& folder) {
  const fs::path relative = fs::relative(path, folder);
  return !relative.empty() && *relative.begin() != "..";
}

// The library runs on without its files, in the hope of a patch; but no patch brings the whole game.
void requireAssets() {
  const std::string texts = VxFileUtils::GetResourcePath() + "Data/ADD_ALL";
  if (!VxFileUtils::IsFileExist(texts)) throw std::runtime_error("cannot find " + texts);
}

void setUpHome(const Options& options) {
  const fs::path home = fs::absolute(options.home.empty() ? defaultHome() : fs::path(options.home));
  const fs::path assets = VxFileUtils::GetResourcePath();
  if (isWithin(assets, home) || isWithin(home, assets)) {
    throw std::runtime_error("the home folder must be apart from the assets, since patching wipes it");
  }
  std::error_code error;
  fs::create_directories(home, error);
  if (error) throw std::runtime_error("cannot use " + home.string() + " as the home folder: " + error.message());
  VxFileUtils::SetWritablePath(home.string());
}

// The pictures of a screen come and go by the dozen, and fresh memory for them takes longer to map than they take to
// decode. So all that is freed stays on one heap, in large pages.
void keepFreedMemory() {
  constexpr int kHeapBytes = 256 << 20;     // address space, not memory
  constexpr int kLargestOnHeap = 32 << 20;  // as high as the limit goes
  mallopt(M_ARENA_MAX, 1);
  mallopt(M_MMAP_THRESHOLD, kLargestOnHeap);
  mallopt(M_TRIM_THRESHOLD, std::numeric_limits<int>::max());
  mallopt(M_TOP_PAD, kHeapBytes);
  void* heapEnd = sbrk(0);
  void* volatile growth = std::malloc(kLargestOnHeap / 2);  // volatile, or the compiler leaves both calls out
  std::free(growth);
  madvise(heapEnd, kHeapBytes, MADV_HUGEPAGE);
}

void usePracticeKeys(Settings& keys) {
  keys.m_jvAppid = server::kPracticeMessengerApp.id;
  keys.m_jvAppKey = server::kPracticeMessengerApp.key;
  keys.m_tkAppid = server::kPracticeChatApp.id;
  keys.m_tkAppKey = server::kPracticeChatApp.key;
}

// The keys of a real platform come from the environment, where other users of the machine cannot see them.
void readAppKeys(Settings& keys) {
  keys.m_jvAppid = environmentVariable("QUENZA_MESSENGER_APP_ID", keys.m_jvAppid);
  keys.m_jvAppKey = environmentVariable("QUENZA_MESSENGER_APP_KEY", keys.m_jvAppKey);
  keys.m_tkAppid = environmentVariable("QUENZA_CHAT_APP_ID", keys.m_tkAppid);
  keys.m_tkAppKey = environmentVariable("QUENZA_CHAT_APP_KEY", keys.m_tkAppKey);
}

}  // namespace

std::unique_ptr<server::PracticeServer> setUpEnvironment(const Options& options) {
  keepFreedMemory();
  requireAssets();
  setUpHome(options);
  const uint64_t seed = options.seed.value_or(entropySeed());
  seedClientRandom(seed);

  std::unique_ptr<server::PracticeServer> server;
  if (options.cdnUrl.empty()) {
    if (options.headless) Clock::useStepped();
    server =
        std::make_unique<server::PracticeServer>(server::ServerOptions{.seed = seed,
                                                                       .newAccount = options.newAccount,
                                                                       .seatFillDelayMs = options.seatFillDelayMs,
                                                                       .events = options.events || !options.headless});
  }
  Settings& services = settings();
  services.cdnHost = server ? server->cdnUrl() : options.cdnUrl;
  services.platformHost = server && options.platformUrl.empty() ? server->platformUrl() : options.platformUrl;
  services.platformTestHost = services.platformHost;
  usePracticeKeys(services);
  if (!options.platformUrl.empty()) readAppKeys(services);
  return server;
}

}  // namespace quenza::host
