#pragma once

#include "engine/base/Failure.h"

namespace engine {

// Data that should be compressed and isn't, or is damaged.
class GzipFailure : public Failure {
 public:
  using Failure::Failure;
};

std::string Gzip(std::string_view bytes);
std::string Gunzip(std::string_view compressed);

}  // namespace engine
