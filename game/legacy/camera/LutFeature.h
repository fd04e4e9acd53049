#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/core/entity/IContent.h"

namespace town {
struct RendererData;
}

namespace legacy {

class LutVolume;

// Gives the region map a look of its own while there is a player, and as long as the picture may have effects.
class LutFeature final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<IContent<LutVolume>> PostVolumeContent;
    // Empty while nobody is signed in.
    Ref<ReadOnlyProperty<std::string>> UserId;
    Ref<ReadOnlyProperty<bool>> PostProcessingActive;
    Ref<town::RendererData> RendererData;
  };

  explicit LutFeature(const Ctx& ctx);
};

}  // namespace legacy
