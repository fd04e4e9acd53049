#pragma once

#include "engine/tasks/Task.h"
#include "game/data/map/MapItem.h"

namespace network {
class INetworkClient;
}

namespace town::map {

class DevMapItemProvider;

// What decors ask of the backend. An answer is false when it has failed. The decor stands where it is wanted.
struct DecorRequests {
  using Decor = Ref<data::ImmovableMapItem>;

  static DecorRequests Of(const Ref<network::INetworkClient>& client);
  // For the developers' town, of which the backend knows nothing.
  static DecorRequests Mock(const Ref<DevMapItemProvider>& devItems);

  std::function<Task<Ref<data::MapItem>>(int64_t shopItemId, Decor)> Purchase;
  std::function<Task<Ref<data::MapItem>>(Decor)> Move;
  std::function<Task<bool>(int64_t mapItemId)> Sell;
};

}  // namespace town::map
