#pragma once

namespace api {

// Asks the buildings of the region map to look anew whether they have something to collect.
struct MiningRefreshMessage {
  std::optional<int64_t> MetaId;  // only this one
};

}  // namespace api
