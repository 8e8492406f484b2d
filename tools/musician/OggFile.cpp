#include "OggFile.h"

#include <vorbis/vorbisenc.h>

#include <algorithm>
#include <cstdio>

namespace {

constexpr float kQuality = 0.4f;  // about 128 kbit/s
constexpr int kBlock = 4096;      // samples handed over at a time

void writePage(std::FILE* file, const ogg_page& page) {
  std::fwrite(page.header, 1, page.header_len, file);
  std::fwrite(page.body, 1, page.body_len, file);
}

// Writes everything that the encoder has ready.
void drain(std::FILE* file, vorbis_dsp_state& state, vorbis_block& block, ogg_stream_state& stream) {
  while (vorbis_analysis_blockout(&state, &block) == 1) {
    vorbis_analysis(&block, nullptr);
    vorbis_bitrate_addblock(&block);
    ogg_packet packet;
    while (vorbis_bitrate_flushpacket(&state, &packet)) {
      ogg_stream_packetin(&stream, &packet);
      ogg_page page;
      while (ogg_stream_pageout(&stream, &page)) writePage(file, page);
    }
  }
}

}  // namespace

bool writeOgg(const std::string& name, const Sound& sound) {
  std::FILE* file = std::fopen(name.c_str(), "wb");
  if (!file) return false;
  vorbis_info info;
  vorbis_info_init(&info);
  vorbis_encode_init_vbr(&info, 2, kRate, kQuality);
  vorbis_comment comment;
  vorbis_comment_init(&comment);
  vorbis_dsp_state state;
  vorbis_analysis_init(&state, &info);
  vorbis_block block;
  vorbis_block_init(&state, &block);
  ogg_stream_state stream;
  ogg_stream_init(&stream, 1);

  ogg_packet headers[3];
  vorbis_analysis_headerout(&state, &comment, &headers[0], &headers[1], &headers[2]);
  for (ogg_packet& header : headers) ogg_stream_packetin(&stream, &header);
  ogg_page page;
  while (ogg_stream_flush(&stream, &page)) writePage(file, page);

  size_t samples = sound.size() / 2;
  for (size_t at = 0; at < samples; at += kBlock) {
    int count = static_cast<int>(std::min<size_t>(kBlock, samples - at));
    float** channels = vorbis_analysis_buffer(&state, count);
    for (int i = 0; i < count; ++i) {
      channels[0][i] = sound[2 * (at + i)];
      channels[1][i] = sound[2 * (at + i) + 1];
    }
    vorbis_analysis_wrote(&state, count);
    drain(file, state, block, stream);
  }
  vorbis_analysis_wrote(&state, 0);
  drain(file, state, block, stream);

  ogg_stream_clear(&stream);
  vorbis_block_clear(&block);
  vorbis_dsp_clear(&state);
  vorbis_comment_clear(&comment);
  vorbis_info_clear(&info);
  bool good = !std::ferror(file);
  return std::fclose(file) == 0 && good;
}
