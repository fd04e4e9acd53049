#include "engine/files/Gzip.h"

#include <zlib.h>

namespace engine {

namespace {

// Asks for gzip's header and checksum around the compressed data.
constexpr int GzipWindow = MAX_WBITS + 16;

// Lets `step` turn the input into output, piece by piece, until it says that all is done.
template <class Step>
std::string Convert(z_stream& stream, std::string_view input, size_t mostBytes, Step&& step) {
  stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(input.data()));
  stream.avail_in = uInt(input.size());

  std::string output;
  std::array<char, 16384> piece;
  int status = Z_OK;
  while (status == Z_OK) {
    stream.next_out = reinterpret_cast<Bytef*>(piece.data());
    stream.avail_out = uInt(piece.size());
    status = step(&stream, Z_FINISH);
    // That there was no room for everything is no mistake.
    if (status == Z_BUF_ERROR && stream.avail_out == 0) status = Z_OK;
    output.append(piece.data(), piece.size() - stream.avail_out);
    if (output.size() > mostBytes) throw GzipFailure(fmt::format("The data is larger than {} bytes", mostBytes));
  }
  if (status != Z_STREAM_END) throw GzipFailure(stream.msg ? stream.msg : "The compressed data ends too early");
  return output;
}

}  // namespace

std::string Gzip(std::string_view bytes) {
  z_stream stream{};
  deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, GzipWindow, 8, Z_DEFAULT_STRATEGY);
  std::unique_ptr<z_stream, int (*)(z_stream*)> end(&stream, deflateEnd);
  return Convert(stream, bytes, std::string::npos, deflate);
}

std::string Gunzip(std::string_view compressed, size_t mostBytes) {
  z_stream stream{};
  inflateInit2(&stream, GzipWindow);
  std::unique_ptr<z_stream, int (*)(z_stream*)> end(&stream, inflateEnd);
  return Convert(stream, compressed, mostBytes, inflate);
}

}  // namespace engine
