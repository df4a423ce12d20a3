// cNet's requests that no screen sends.
#include "net/net_send.h"
#include "protocol/requests/account_requests.h"
#include "protocol/requests/spare_requests.h"
#include "state/global.h"

namespace quenza {
namespace {

// Stepping past either end of the maps comes out at the other.
int wrapMapKind(int kind) {
  // Map kinds run from 0 to 4. -1 becomes 4 and 5 becomes 0; anything further out also lands on
  // the nearest turn, so 7 gives 0 and not 2.
  constexpr int kLastMapKind = 4;
  if (kind < 0) return kLastMapKind;
  return kind > kLastMapKind ? 0 : kind;
}

}  // namespace

void cNet::SendCS_ASK_LOGIN(const ASK_LOGININFO& login) { send(login); }

// Sends the room's present map kind, brought into range, next to the unchanged value. The room
// info is not checked, so there must be a room.
void cNet::SendCS_CHANGE_MAP(int value) { send(CCS_CHANGE_MAP{value, wrapMapKind(global().getRoomInfo()->mapKind)}); }

void cNet::SendCS_USE_CHARACTER_TICKET() { send(CCS_USE_CHARACTER_TICKET{}); }

void cNet::SendCS_SEND_MAILBOX(int dbConnectId, std::string_view receiverId, int itemId, std::string_view text,
                               int kind) {
  using MailText = decltype(CCS_SEND_MAILBOX::text);
  // MailText is taken from the request's own field, so the text conversion follows if that field's
  // type changes.
  send(CCS_SEND_MAILBOX{dbConnectId, NameText::wholeOrEmpty(receiverId), itemId, MailText::wholeOrEmpty(text), kind});
}

void cNet::SendCS_ADD_SPOINT() { send(CCS_ADD_SPOINT{}); }

void cNet::SendCS_FREE_CHARGE_MONEY(bool flag) { send(CCS_FREE_CHARGE_MONEY{flag}); }

void cNet::SendCS_PASS(int userNumber, bool pass) { send(CCS_PASS{userNumber, pass}); }

void cNet::SendCS_USE_DICE_FUNC(int userNumber, int kind) { send(CCS_USE_DICE_FUNC{userNumber, kind}); }

void cNet::SendCS_BETTING_KANGWON(int userNumber, BetChoice choice, int betKey, bool goOn) {
  // The inner braces fill a single nested part of the request with all four values.
  send(CCS_BETTING_KANGWON{{userNumber, choice, betKey, goOn}});
}

}  // namespace quenza
