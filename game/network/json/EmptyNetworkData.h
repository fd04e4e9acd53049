#pragma once

#include "engine/data/Fields.h"

namespace network {

// For a body or an answer that says nothing. It is written as `{}`, and any object reads as one.
struct EmptyNetworkData {
  void Fields(engine::Fields&) {}
};

}  // namespace network
