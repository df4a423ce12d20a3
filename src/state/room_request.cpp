/*
 * Tracks one room request by a deadline 15 seconds ahead, and counts the answers still owed to
 * dropped requests.
 */
#include "state/room_request.h"

#include <utility>

#include "base/clock.h"

namespace quenza {
namespace {

// An answer that takes longer is taken to be lost.
constexpr int kPatienceMs = 15'000;

}  // namespace

void RoomRequest::beginRoomRequest(bool invited) {
  dropRoomRequest();
  setIsfriendInviteOK(invited);
  awaitRoomAnswer();
}

void RoomRequest::dropRoomRequest() {
  RoomRequest none;
  none.m_UnwantedRooms = m_UnwantedRooms;
  none.lateAnswers_ = lateAnswers_;
  none.lateUntil_ = lateUntil_;
  if (Clock::nowMs() < awaitedUntil_) {
    ++none.lateAnswers_;
    none.lateUntil_ = awaitedUntil_;
  }
  *this = none;
}

void RoomRequest::awaitRoomAnswer() { awaitedUntil_ = Clock::nowMs() + kPatienceMs; }

// Answers owed to dropped requests are used up first: after one drop and a new request, the first
// answer in time is swallowed and the second is taken.
bool RoomRequest::takeRoomAnswer() { return !takeLateRoomAnswer() && std::exchange(awaitedUntil_, 0) != 0; }

bool RoomRequest::takeLateRoomAnswer() {
  if (Clock::nowMs() >= lateUntil_) lateAnswers_ = 0;
  if (lateAnswers_ == 0) return false;
  --lateAnswers_;
  return true;
}

}  // namespace quenza
