#include <gtest/gtest.h>

#include "TestFolders.h"
#include "core/texts/TextTools.h"
#include "engine/files/Files.h"
#include "net/service/PacketCodec.h"

namespace {

std::string bytes(const char* digits) {
  std::string result;
  EXPECT_TRUE(HexStringToCharArray(digits, result));
  return result;
}

class PacketTest : public testing::Test {
 protected:
  PacketTest() { engine::Files::setRoot(BUILD_FOLDER); }
};

// These bytes were worked out by hand, so that a mistake shows even when both directions make it.
TEST_F(PacketTest, ReadsWhatAClientSendsInPiecesOfAnySize) {
  const std::string sent =
      bytes("66F90C0034141458CDAB341266860D00B9C9E029E722936B2F66DA0C00A3F2F32CD8531F13");
  for (size_t piece : {1, 7, 37}) {
    PacketCodec service(PacketCodec::kService);
    std::vector<Packet> packets;
    for (size_t i = 0; i < sent.size(); i += piece) {
      service.receive(std::string_view(sent).substr(i, piece));
      Packet packet;
      while (service.next(packet) == PacketCodec::kPacket) packets.push_back(packet);
    }
    ASSERT_EQ(packets.size(), 3u);
    EXPECT_EQ(packets[0].command, (CMD_Command{5, 2}));
    EXPECT_EQ(packets[0].payload, "");
    EXPECT_EQ(packets[1].command, (CMD_Command{5, 1}));
    EXPECT_EQ(packets[1].payload, "HELLO");
    EXPECT_EQ(packets[2].command, (CMD_Command{0, 1}));
    EXPECT_EQ(packets[2].payload, "abc\xFF");
  }
}

TEST_F(PacketTest, GoesBothWaysInEverySize) {
  PacketCodec client(PacketCodec::kClient);
  PacketCodec service(PacketCodec::kService);
  size_t keyField = 4;  // travels with the first packet alone
  for (size_t size : {0, 1, 3, 4, 5, 8176}) {
    std::string payload(size, '\xA7');
    Packet packet;
    std::string sent = client.encode({5, 1}, payload);
    EXPECT_EQ(sent.size(), 8 + keyField + size);
    keyField = 0;
    service.receive(sent);
    ASSERT_EQ(service.next(packet), PacketCodec::kPacket);
    EXPECT_EQ(packet.payload, payload);
    client.receive(service.encode({5, 3}, payload));
    ASSERT_EQ(client.next(packet), PacketCodec::kPacket);
    EXPECT_EQ(packet.payload, payload);
    EXPECT_EQ(packet.command, (CMD_Command{5, 3}));
  }
  EXPECT_EQ(client.encode({5, 1}, std::string(8177, 'x')), "");
  EXPECT_EQ(service.encode({5, 1}, std::string(8193, 'x')), "");
}

TEST_F(PacketTest, RefusesWhatIsNotOurProtocol) {
  for (const char* digits : {
           "67F90C0034141458CDAB3412",  // not the magic byte
           "66F9070034141458CDAB3412",  // smaller than its header
           "66F9092034141458CDAB3412",  // larger than any packet
           "66F9080034141458CDAB3412",  // no room for the key
           "66F80C0034141458CDAB3412",  // the check byte doesn't fit
           "66F90C0034141459CDAB3412",  // a byte was changed
       }) {
    PacketCodec service(PacketCodec::kService);
    service.receive(bytes(digits));
    Packet packet;
    EXPECT_EQ(service.next(packet), PacketCodec::kBroken) << digits;
  }
  PacketCodec client(PacketCodec::kClient);  // one that has sent nothing yet
  client.receive(bytes("66F80800341414580000"));
  Packet packet;
  EXPECT_EQ(client.next(packet), PacketCodec::kBroken);
}

}  // namespace
