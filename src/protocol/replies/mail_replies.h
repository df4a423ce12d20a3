// Server messages about mail and clover gifts.
#pragma once

#include <vector>

#include "protocol/mail_info.h"
#include "protocol/result_code.h"

namespace quenza {

#pragma pack(push, 1)

// Reports sent and received clovers and mail, as single results, bare signals or lists. The two
// new-arrival messages carry only reserved bytes, so they tell that something came but not what;
// the contents are in the list messages.
struct CSC_RESULT_SEND_SPOINT {
  static constexpr MessageId kId = MessageId::CloverSent;
  ResultCode result{};
  std::int32_t toDormant{};  // 0 for an active friend: the opposite of the request's flag
  Reserved<4> reserved{};
  _SendSPointTable sent;
};
static_assert(sizeof(CSC_RESULT_SEND_SPOINT) == 40);

struct NewMailReply {
  static constexpr MessageId kId = MessageId::NewMail;
  Reserved<12> reserved{};
};

struct NewCloversReply {
  static constexpr MessageId kId = MessageId::NewClovers;
  Reserved<20> reserved{};
};

#pragma pack(pop)

struct CSC_SPOINT_SEND_LIST {
  static constexpr MessageId kId = MessageId::SentClovers;
  std::vector<_SendSPointTable> sent;

  void fields(auto& wire) { wire(sent); }
};

struct CSC_SPOINT_RECEIVE_LIST {
  static constexpr MessageId kId = MessageId::ReceivedClovers;
  // Can exceed gifts.size(), since the vector holds one page: with 45 gifts and 20 on this page,
  // total is 45. Do not use it to index or size the vector.
  WireCount total{};  // on all pages
  std::vector<_ReceiveSPointTable> gifts;

  void fields(auto& wire) {
    wire(total);
    wire.block(gifts);
  }
};

struct CSC_MAIL_BOX_LIST {
  static constexpr MessageId kId = MessageId::MailList;
  // Counts beyond this page in the same way, so mails.size() is not the number of mails in the
  // box.
  WireCount total{};  // on all pages
  std::vector<_MailBoxInfo> mails;

  void fields(auto& wire) {
    wire(total);
    wire.block(mails);
  }
};

}  // namespace quenza
