/*
 * Takes packets through their whole life: composed as a Message, compressed and scrambled for the
 * wire, then opened again by CCommMsg. The helpers build a packet under a chosen key, make bytes
 * that hardly compress, and read a payload back or report a refusal. Damaged packets must be
 * refused with the caller's buffer unchanged. The compression settings and the message pool are
 * shared by the whole process, so a test that alters or uses them up has to put them back.
 */
#include "base/random.h"
#include "tests/support/wire_bytes.h"

namespace quenza {
namespace {

constexpr MessageId kAnyId = MessageId::DiceEffectDone;

// The key has to be in the header before EncodeAll runs. A key of 300 is 0x012c and shows up as
// 2c01 in the expected bytes.
ByteVector scrambled(const ByteVector& body, std::uint16_t key) {
  const Message message(kAnyId, body);
  ByteVector packet(message.bytes().begin(), message.bytes().end());
  WireHeader header = WireHeader::of(packet);
  header.key = key;
  header.writeTo(packet);
  CCommMsg::EncodeAll(packet);
  return packet;
}

ByteVector noise(std::size_t size) {
  // The size is also the seed, so a given size yields the same bytes on every call.
  Random random(size);
  ByteVector bytes(size);
  for (auto& byte : bytes) byte = random.next();
  return bytes;
}

// The payload as a reader gets it; nothing when the packet is refused.
std::optional<ByteVector> opened(ByteVector& buffer) {
  CCommMsg message;
  if (!message.GetHeader(buffer)) return std::nullopt;
  return ByteVector(message.bytes().begin() + kHeaderSize, message.bytes().end());
}

// The expected bytes were worked out from docs/protocol.md, apart from this code.
TEST(Scrambler, WritesTheDocumentedBytesInAllThreeForms) {
  EXPECT_EQ(toHex(Message(kAnyId, fromHex("02000000")).bytes()), "5a71260c04000000010000000000000002000000");
  EXPECT_EQ(toHex(onWire({Message(kAnyId, fromHex("02000000"))})), "5a717d0c04000000020001005ace9074e5e7e7e7");
  // The prefix covers the 16 header bytes and the first two of the body. The length field reads
  // e8030000, which is 1000 with its low byte first.
  EXPECT_THAT(toHex(scrambled(ByteVector(1000, 0xff), 300)),
              testing::StartsWith("5a71110ce803000002002c01c14136b68080"));
  EXPECT_THAT(toHex(scrambled(ByteVector(10000, 0xff), 300)),
              testing::StartsWith("5a71110c1027000002002c014d7517028080"));
}

TEST(Scrambler, EveryKeyRoundTripsOnBothSidesOfTheFormBoundaries) {
  // The sum of these bodies moves across 65,535 and 1,048,575 with the key.
  for (const std::size_t size : {0, 284, 285, 4773, 4774}) {
    const ByteVector body(size, 0xff);
    for (int key = 0; key < 256; ++key) {
      ByteVector packet = scrambled(body, key);
      // The id can be had while the packet is still scrambled, before anything is opened.
      ASSERT_EQ(CCommMsg::CheckInfo(packet).value().id, kAnyId);
      ASSERT_EQ(opened(packet), body) << size << " bytes, key " << key;
      // The first reading works on the same buffer, and whatever it leaves there must still open
      // to the same payload.
      ASSERT_EQ(opened(packet), body) << "for a second reader";
    }
  }
}

TEST(Scrambler, ADamagedPacketIsRefusedAndLeftAsItWas) {
  // One bit is flipped in turn in the id, the length, both bytes of the check and the body. In the
  // length it changes the value by 16,777,216, far beyond the buffer.
  for (const std::size_t offset : {offsetof(WireHeader, id), offsetof(WireHeader, length) + 3,
                                   offsetof(WireHeader, check), offsetof(WireHeader, check) + 1, kHeaderSize + 2}) {
    ByteVector packet = scrambled(noise(40), 7);
    packet[offset] ^= 1;
    const ByteVector damaged = packet;
    EXPECT_FALSE(opened(packet)) << "byte " << offset;
    EXPECT_EQ(packet, damaged);
  }
}

TEST(Compression, IsUsedAbove200BytesWhenItSavesEnough) {
  // At 200 bytes compression is not tried and the header says 0. At 201 zeros it pays off and says
  // 40, while noise saves too little and says 255. The last body is the largest that a packet can
  // hold.
  const std::pair<ByteVector, int> cases[] = {
      {ByteVector(200), 0}, {ByteVector(201), 40}, {noise(201), 255}, {ByteVector(kMaxPacketSize - kHeaderSize), 40}};
  for (const auto& [body, compression] : cases) {
    ByteVector packet = onWire({Message(kAnyId, body)});
    EXPECT_EQ(WireHeader::of(packet).compression, compression) << body.size();
    // The payload is inflated within the caller's buffer, which therefore needs room for the
    // header and the full body.
    packet.resize(kMaxPacketSize);
    EXPECT_TRUE(opened(packet) == body) << body.size();
  }
}

TEST(Compression, APayloadThatIsDamagedOrDoesNotFitIsRefused) {
  const auto refused = [](std::size_t size, std::size_t room, const std::function<void(ByteVector&)>& damage) {
    ByteVector packet = onWire({Message(kAnyId, ByteVector(size))});
    // Unscrambling first lets the damage reach the compressed data itself; on a scrambled packet
    // the check would refuse it before any inflating.
    CCommMsg::DecodeAll(packet);
    damage(packet);
    packet.resize(room);
    const ByteVector before = packet;
    return !opened(packet) && packet == before;
  };
  EXPECT_TRUE(refused(1000, 2000, [](ByteVector& packet) { packet.back() ^= 1; }));
  // The payload starts with the announced size, low byte first. Taking 117 from it turns 1000 into
  // 883, one less than the smallest announcement that the next test accepts.
  EXPECT_TRUE(refused(1000, 2000, [](ByteVector& packet) { packet[kHeaderSize] -= 117; }));
  // 16 header bytes and 1000 of body need 1016, so this buffer is one byte short.
  EXPECT_TRUE(refused(1000, 1015, [](ByteVector&) {}));
  // The buffer has room to spare here, but the inflated packet would be one byte above the
  // greatest size.
  EXPECT_TRUE(refused(kMaxPacketSize - kHeaderSize + 1, 2 * kMaxPacketSize, [](ByteVector&) {}));
}

// An announcement somewhat low, one too high and the largest possible all yield the 1000 bytes
// that really came out.
TEST(Compression, TheSizeIsWhatInflatingProduced) {
  for (const std::uint32_t announced : {884u, 1001u, 0xffff'ffffu}) {
    ByteVector packet = onWire({Message(kAnyId, ByteVector(1000, 7))});
    CCommMsg::DecodeAll(packet);
    std::memcpy(&packet[kHeaderSize], &announced, sizeof announced);
    packet.resize(2000);
    EXPECT_TRUE(opened(packet) == ByteVector(1000, 7)) << announced;
  }
}

TEST(Compression, FollowsItsSettings) {
  const auto compressionOf = [](std::size_t size) {
    return +WireHeader::of(onWire({Message(kAnyId, ByteVector(size))})).compression;
  };
  CCommMsg::SetCompressSizeLimit(100);
  // A limit this large is ignored: 101 bytes are still compressed under the limit of 100 set just
  // before.
  CCommMsg::SetCompressSizeLimit(81'920'001);
  EXPECT_EQ(compressionOf(101), 40);
  CCommMsg::SetCompressSizeLimit(200);
  // The last pass leaves kZlibType set, with which the other tests get their 40.
  for (const auto& [type, compression] : {std::pair{0, 0}, {2, 255}, {40, 40}, {CCommMsg::kZlibType, 40}}) {
    CCommMsg::SetCompressReservedType(type);
    EXPECT_EQ(compressionOf(201), compression) << type;
  }
}

TEST(VariableTexts, CountTheirTerminatorAndAreNotReadPastTheEnd) {
  CCommMsg written;
  written.SetHeader(kAnyId, 100);
  written.PushVSTR("ab");
  written.PushVSTR({});
  // This text claims nine bytes but brings one, so reading it gives an empty text and turns good()
  // false. The empty text before it is a proper one, with a length of 1 for its terminator.
  written.PushData(ByteVector{9, 0, 'x'});
  EXPECT_EQ(toHex(written.bytes().subspan(kHeaderSize)),
            "0300616200"
            "010000"
            "090078");

  ByteVector packet(written.bytes().begin(), written.bytes().end());
  CCommMsg read;
  read.GetHeader(packet);
  EXPECT_EQ(read.TakeVSTR(), "ab");
  EXPECT_EQ(read.TakeVSTR(), "");
  EXPECT_TRUE(read.good());
  EXPECT_EQ(read.TakeVSTR(), "");
  EXPECT_FALSE(read.good());
}

TEST(StreamBuffer, MasksUnmasksAndCopiesOut) {
  const ByteVector plain{1, 2, 3};
  CStreamBuf buffer(4);
  ASSERT_TRUE(buffer.AddData_Encode(plain));
  // Three of four bytes are taken, so the second batch does not fit and is refused as a whole.
  EXPECT_FALSE(buffer.AddData_Encode(plain));
  ByteVector copy(3);
  // Peeking leaves the bytes in place and still masked; GetData further down removes them.
  EXPECT_EQ(buffer.PeekData(copy), 3u);
  EXPECT_NE(copy, plain);
  buffer.Data_Decode();
  EXPECT_EQ(buffer.GetData(copy), 3u);
  EXPECT_EQ(copy, plain);
  EXPECT_TRUE(buffer.empty());
}

TEST(MessagePool, AMessageWithoutAUnitIsEmptyUntilOneComesBack) {
  std::vector<CCommMsg> held(CMsgBuffer::kUnitCount);
  for (CCommMsg& message : held) ASSERT_TRUE(message.SetHeader(kAnyId));
  CCommMsg extra;
  EXPECT_FALSE(extra.SetHeader(kAnyId));
  // Without a unit there is nowhere to write, so the push has no effect and the size stays 0.
  extra.PushData(noise(4));
  EXPECT_EQ(extra.GetTotalSize(), 0u);
  // Destroying one message returns its unit to the pool, and the waiting message can then take it.
  held.pop_back();
  EXPECT_TRUE(extra.SetHeader(kAnyId));
}

TEST(MessagePool, GrowingKeepsEarlierFields) {
  const ByteVector body = noise(50'000);
  CCommMsg message;
  message.SetHeader(kAnyId);
  // Five pushes of 10,000 bytes make the message outgrow its storage on the way, and what was
  // written earlier has to move along.
  for (std::size_t offset = 0; offset < body.size(); offset += 10'000)
    message.PushData(Bytes(body).subspan(offset, 10'000));
  EXPECT_TRUE(std::ranges::equal(Message(message.bytes()).body(), body));
}

}  // namespace
}  // namespace quenza
