/*
 * Keeps the client's clocks and its connection going between Play and Stop. Play resets the
 * network state and the traffic times, then schedules two callbacks: one each frame for clocks and
 * texts, one each second for the network. The second closes the sockets when the network status
 * changes, and sends heartbeats judged by cNet's last send and receive times.
 */
#include "net/static_scheduler.h"

#include <utility>

#include "base/clock.h"
#include "engine/scheduler.h"
#include "net/net.h"
#include "state/global.h"
#include "state/localize_manager.h"

namespace quenza {
namespace {

constexpr float kCheckIntervalSeconds = 1;
constexpr int kFirstHeartbeatSeconds = 60;
constexpr int kSecondHeartbeatSeconds = 80;

// A time of 0 or less counts as not set and is never too long ago. The limit itself does not
// count: with 60, the 61st second is the first to give true.
bool longerAgoThan(std::int64_t time, int seconds) { return time > 0 && Clock::epochSeconds() - time > seconds; }

}  // namespace

cStaticScheduler::~cStaticScheduler() { Scheduler::shared().unscheduleAll(this); }

void cStaticScheduler::Play() {
  restart(true);
  // Set before the first Update; otherwise its step would reach back to the last run, or to 0.
  advancedAtMs_ = Clock::nowMs();
  Scheduler::shared().schedule(this, &cStaticScheduler::Update);
  Scheduler::shared().schedule(this, &cStaticScheduler::NetworkStateCheckSchedule, kCheckIntervalSeconds);
}

void cStaticScheduler::Stop() {
  restart(false);
  Scheduler::shared().unscheduleAll(this);
}

void cStaticScheduler::restart(bool playing) {
  setIsPlay(playing);
  setNetworkState(vxCheckNetworkStatus());
  // Starts both silences afresh, so time before Play does not set off a heartbeat.
  cNet::sharedClass()->setRecvTime(Clock::epochSeconds());
  cNet::sharedClass()->setSendTime(Clock::epochSeconds());
}

// Frames do not count the time in the background, so it is taken from the clock.
void cStaticScheduler::advanceClocks() {
  if (!getIsPlay()) return;
  const int64_t now = Clock::nowMs();
  // The exchange moves the mark as it reads it, so extra calls between frames count no time twice:
  // from 1000 to 1016 ms gives 0.016 s.
  const float elapsed = static_cast<float>(now - std::exchange(advancedAtMs_, now)) / 1000;
  global().UpdateServerTime(elapsed);
  global().UpdateFriendTime(elapsed);
}

void cStaticScheduler::Update(float elapsed) {
  advanceClocks();
  NetListener& listener = cNet::sharedClass()->listener();
  if (listener.currentScene() == SCENE::Lobby) listener.updateWeekCountdown();
  CLocalizeManager::sharedClass()->update(elapsed);
}

void cStaticScheduler::CheckNetworkState() {
  cNet& net = *cNet::sharedClass();
  if (const NetworkStatus status = vxCheckNetworkStatus(); status != getNetworkState()) {
    net.ForceCloseAllSocket();
    // Remembering the new status makes each change close the sockets once, not every second.
    setNetworkState(status);
  }
  if (longerAgoThan(net.getSendTime(), kFirstHeartbeatSeconds)) net.SendCS_HEARTBEAT();
  // Judged apart from the send time, since sending alone does not show that the server still
  // answers.
  if (longerAgoThan(net.getRecvTime(), kSecondHeartbeatSeconds)) net.SendCS_HEARTBEAT();
}

}  // namespace quenza
