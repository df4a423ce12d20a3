// cNet's requests for keeping a connection alive and logging in.
#include "net/awaited_requests.h"
#include "net/net_send.h"
#include "protocol/requests/login_requests.h"

namespace quenza {

void cNet::SendCS_HEARTBEAT() {
  // Only a heartbeat that finds the socket in order is counted in awaited_. The send below is
  // tried either way.
  if (checkServerScoket()) awaited_->addHeartbeat();
  send(HeartbeatRecord{});
}

void cNet::SendCS_HEARTBEAT_RES() { send(HeartbeatAnswerRecord{}); }

// send reaches the game server only, so messages for the master server are built here and handed
// to sendToMasterPacket.
void cNet::SendCM_HEARTBEAT_RES() { sendToMasterPacket(buildMessage(HeartbeatAnswerRecord{})); }

void cNet::SendMS_ASK_DESTSERVERINFO(int loginType, std::string_view loginId, std::uint8_t flag) {
  sendToMasterPacket(buildMessage(CCM_ASK_DESTSERVERINFO{loginType, NameText::wholeOrEmpty(loginId), flag}));
}

void cNet::SendCS_ASK_ZANTORQ_LOGIN(const ASK_LOGININFO_ZANTORQ& login) { send(login); }

void cNet::SendCS_CONNECT_MOVECHAN(const CONNECT_MOVECHANINFO& move) { send(CCS_CONNECT_MOVECHAN{move}); }

void cNet::SendCS_ASK_MAPKIND(int loginType, std::string_view loginId) {
  send(CCS_ASK_MAPKIND{loginType, NameText::wholeOrEmpty(loginId)});
}

// The one request here that goes through sendOnce: while awaited_ refuses it, no second character
// request goes out, and false tells the caller so.
bool cNet::SendCS_CREATE_GAME_CHAR(int userNumber, int cardItemId, std::string_view nickname) {
  return sendOnce(buildMessage(CCS_CREATE_GAME_CHAR{userNumber, cardItemId, nickname}));
}

void cNet::SendCS_CHANGE_USER_SNS_TYPE(int loginType, std::string_view loginId) {
  send(CCS_CHANGE_USER_SNS_TYPE{loginType, NameText::wholeOrEmpty(loginId)});
}

void cNet::SendCS_ACCOUNT_WITHDRAWAL() { send(CCS_ACCOUNT_WITHDRAWAL{}); }

}  // namespace quenza
