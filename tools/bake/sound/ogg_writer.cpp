#include "tools/bake/sound/ogg_writer.h"

#include <vorbis/vorbisenc.h>

#include <fstream>

void Write_Ogg(const std::string& file, const std::vector<const Samples*>& channels, float quality)
{
    std::ofstream out(file, std::ios::binary);
    auto write = [&](const ogg_page& page) {
        out.write(reinterpret_cast<char*>(page.header), page.header_len);
        out.write(reinterpret_cast<char*>(page.body), page.body_len);
    };

    vorbis_info info;
    vorbis_info_init(&info);
    vorbis_encode_init_vbr(&info, long(channels.size()), Sound_Rate, quality);
    vorbis_comment comment;
    vorbis_comment_init(&comment);
    vorbis_dsp_state state;
    vorbis_analysis_init(&state, &info);
    vorbis_block block;
    vorbis_block_init(&state, &block);
    ogg_stream_state stream;
    ogg_stream_init(&stream, 1);

    ogg_packet packets[3], packet;
    ogg_page page;
    vorbis_analysis_headerout(&state, &comment, &packets[0], &packets[1], &packets[2]);
    for (auto& header : packets) ogg_stream_packetin(&stream, &header);
    while (ogg_stream_flush(&stream, &page)) write(page);

    for (size_t start = 0, size = channels[0]->size(); start <= size; start += 1024) {
        int count = int(std::min<size_t>(1024, size - start)); // the last round gives 0, which ends the stream
        if (count) {
            float** buffer = vorbis_analysis_buffer(&state, count);
            for (size_t c = 0; c < channels.size(); ++c)
                for (int i = 0; i < count; ++i) buffer[c][i] = float((*channels[c])[start + i]);
        }
        vorbis_analysis_wrote(&state, count);
        if (count && count < 1024) vorbis_analysis_wrote(&state, 0);
        while (vorbis_analysis_blockout(&state, &block) == 1) {
            vorbis_analysis(&block, nullptr);
            vorbis_bitrate_addblock(&block);
            while (vorbis_bitrate_flushpacket(&state, &packet)) {
                ogg_stream_packetin(&stream, &packet);
                while (ogg_stream_pageout(&stream, &page)) write(page);
            }
        }
    }
    while (ogg_stream_flush(&stream, &page)) write(page);

    ogg_stream_clear(&stream);
    vorbis_block_clear(&block);
    vorbis_dsp_clear(&state);
    vorbis_comment_clear(&comment);
    vorbis_info_clear(&info);
    if (!out.flush()) throw std::runtime_error("can't write " + file);
}
