#pragma once

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libavutil/opt.h>
#include <libswscale/swscale.h>
}

#include "engine/video/LateFunction.h"

// The functions of FFmpeg that we use. A start would otherwise load the ninety libraries behind them, which takes as
// long as all others together, and mostly there is no video. In `engine` these names hide those that would be linked.
namespace engine {

#define LATE(library, version, name) \
  inline constinit const ffmpeg::LateFunction<decltype(::name)> name{"lib" library ".so." AV_STRINGIFY(version), #name};

// Along with this library come those of codecs and frames.
#define OF_FORMATS(name) LATE("avformat", LIBAVFORMAT_VERSION_MAJOR, name)
OF_FORMATS(av_find_best_stream)
OF_FORMATS(av_find_input_format)
OF_FORMATS(av_frame_alloc)
OF_FORMATS(av_frame_free)
OF_FORMATS(av_frame_get_buffer)
OF_FORMATS(av_freep)
OF_FORMATS(av_interleaved_write_frame)
OF_FORMATS(av_log_set_level)
OF_FORMATS(av_malloc)
OF_FORMATS(av_opt_set)
OF_FORMATS(av_packet_alloc)
OF_FORMATS(av_packet_free)
OF_FORMATS(av_packet_rescale_ts)
OF_FORMATS(av_read_frame)
OF_FORMATS(av_seek_frame)
OF_FORMATS(av_strerror)
OF_FORMATS(av_write_trailer)
OF_FORMATS(avcodec_alloc_context3)
OF_FORMATS(avcodec_find_encoder_by_name)
OF_FORMATS(avcodec_flush_buffers)
OF_FORMATS(avcodec_free_context)
OF_FORMATS(avcodec_open2)
OF_FORMATS(avcodec_parameters_from_context)
OF_FORMATS(avcodec_parameters_to_context)
OF_FORMATS(avcodec_receive_frame)
OF_FORMATS(avcodec_receive_packet)
OF_FORMATS(avcodec_send_frame)
OF_FORMATS(avcodec_send_packet)
OF_FORMATS(avformat_alloc_context)
OF_FORMATS(avformat_alloc_output_context2)
OF_FORMATS(avformat_close_input)
OF_FORMATS(avformat_free_context)
OF_FORMATS(avformat_new_stream)
OF_FORMATS(avformat_open_input)
OF_FORMATS(avformat_write_header)
OF_FORMATS(avio_alloc_context)
OF_FORMATS(avio_context_free)
#undef OF_FORMATS

#define OF_SCALING(name) LATE("swscale", LIBSWSCALE_VERSION_MAJOR, name)
OF_SCALING(sws_freeContext)
OF_SCALING(sws_getCachedContext)
OF_SCALING(sws_getCoefficients)
OF_SCALING(sws_scale)
OF_SCALING(sws_setColorspaceDetails)
#undef OF_SCALING
#undef LATE

}  // namespace engine
