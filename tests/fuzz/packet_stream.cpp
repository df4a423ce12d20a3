// Feeds any bytes through framing, the queue, unscrambling, inflating and the readers of every shape of record.
#include <algorithm>
#include <cstdlib>

#include "base/log.h"
#include "net/packet_queue.h"
#include "protocol/chat.h"
#include "protocol/framing.h"
#include "protocol/message.h"
#include "protocol/replies/account_replies.h"
#include "protocol/replies/friend_replies.h"
#include "protocol/replies/mail_replies.h"
#include "protocol/requests/item_requests.h"

namespace quenza {
namespace {

template <class... Records>
void readAs(Packet& packet) {
  (packet.read<Records>(), ...);
}

// Returns the payload of the last packet that could be opened.
std::vector<std::uint8_t> receive(Bytes stream, std::size_t chunk) {
  static PacketQueue queue;
  PacketFramer framer;
  std::vector<std::uint8_t> last;
  for (std::size_t offset = 0; offset < stream.size() && !framer.overflowed(); offset += chunk) {
    framer.input().AddData(stream.subspan(offset, std::min(chunk, stream.size() - offset)));
    while (const auto wire = framer.next()) {
      queue.push(*wire);
      auto packet = queue.pop();
      if (!packet) continue;
      readAs<CSC_CHATDATA, CSC_OWNED_SKILL_LIST, CSC_ASK_FRIEND_INFO, CSC_MAIL_BOX_LIST, CCS_QUENZA_ITEM_CARD_ENCHANT>(
          *packet);
      if (const Bytes plain = packet->plainBytes(); !plain.empty())
        last.assign(plain.begin() + kHeaderSize, plain.end());
    }
  }
  return last;
}

// Chance would hardly ever find a valid check word, so the bytes are also sent as the payload of a genuine packet.
std::vector<std::uint8_t> receiveAsPayload(Bytes payload, std::uint8_t compression, std::size_t chunk) {
  const Message message(MessageId::Chat, payload);
  std::vector<std::uint8_t> packet(message.bytes().begin(), message.bytes().end());
  WireHeader header = WireHeader::of(packet);
  header.compression = compression;
  header.writeTo(packet);
  PacketSealer sealer;
  sealer.add(packet);
  return receive(sealer.output().data(), chunk);
}

void fuzz(Bytes input) {
  constexpr std::uint8_t kZlib = 40;
  const std::size_t chunk = input.front() + 1;
  const Bytes bytes = input.subspan(1);
  receive(bytes, chunk);
  receiveAsPayload(bytes, kZlib, chunk);
  if (!std::ranges::equal(receiveAsPayload(bytes, kNotCompressed, chunk), bytes)) std::abort();
}

}  // namespace
}  // namespace quenza

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  quenza::setLogSink([](quenza::LogLevel, std::string_view) {});
  if (size > 0 && size < quenza::kMaxWirePacketSize / 2) quenza::fuzz({data, size});
  return 0;
}
