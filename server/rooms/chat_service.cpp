/*
 * Answers chat lines and reports. A line goes to the people in the sender's room, the sender
 * included, or straight back to a sender without a room.
 */
#include "server/rooms/chat_service.h"

#include "protocol/replies/room_replies.h"
#include "server/rooms/room_service.h"
#include "server/world.h"

namespace quenza::server {
namespace {

constexpr size_t kMaxLineBytes = 256;

}  // namespace

ChatService::ChatService(World& world) : Service(world) {
  handle(&ChatService::onChat);
  handle(&ChatService::onReport);
}

void ChatService::onChat(Account& account, const CCS_CHATDATA& line) {
  // Counts bytes, not letters: 256 pass, and a line of 257 is dropped without an answer.
  if (line.text.size() > kMaxLineBytes) return;
  const Room* room = world().service<RoomService>().roomOf(account);
  const Message message =
      CSC_CHATDATA{room ? room->info().number : line.roomNumber, account.uid(), line.kind, line.text};
  if (!room) return account.send(message);  // in a game against the computer

  const Team team = room->members()[room->seatOf(account)].team;
  for (const Member& member : room->members()) {
    // A square recommendation stays within the sender's team; the other kinds reach everybody in
    // the room.
    const bool mayHear = line.kind != ChatKind::SquareRecommendation || member.team == team;
    if (member.isPerson() && mayHear) member.account->send(message);
  }
}

// Nobody reads reports here: one is accepted if it names another player.
void ChatService::onReport(Account& account, const CCS_CHAT_REPORT& request) {
  const Account* target = world().findAccount(request.report.targetId.view());
  // 0 accepts the report; 1 refuses it, for an unknown uid or the sender's own.
  account.send(ChatReportResultReply{target && target != &account ? 0 : 1});
}

}  // namespace quenza::server
