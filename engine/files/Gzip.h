#pragma once

#include "engine/base/Failure.h"

namespace engine {

// Data that should be compressed and isn't, or is damaged.
class GzipFailure : public Failure {
 public:
  using Failure::Failure;
};

std::string Gzip(std::string_view bytes);
// A few bytes can stand for gigabytes, so what would be larger than `mostBytes` is refused.
std::string Gunzip(std::string_view compressed, size_t mostBytes = 256 << 20);

}  // namespace engine
