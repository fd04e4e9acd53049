#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/host/INativeClient.h"

namespace host {

class NativeConfig;
namespace emulation {
class NativeEmulationScreenUiView;
}

// The way to the present town's kind of host, which the older town uses for its error screens alone.
class INative {
 public:
  virtual ~INative() = default;
  virtual Ref<INativeClient> Client() = 0;
};

// Leads to the host, or to one that the game plays itself if a developer has chosen so.
class NativeEntity final : public BaseDisposable, public INative {
 public:
  // What is chosen stands under these keys, and counts also after a restart.
  static constexpr std::string_view EmulationPrefKey = "NativeEmulation", ErrorScreensPrefKey = "NativeErrorScreens";

  struct Ctx {
    Ref<NativeConfig> Config;
    Ref<emulation::NativeEmulationScreenUiView> EmulationScreens;
    // Becomes true when the host is to draw the error screens, and not the game.
    Ref<Property<bool>> UseNativeErrorScreens;
  };

  explicit NativeEntity(Ctx ctx);

  Ref<INativeClient> Client() override;

 private:
  void Remember(const Ref<Property<bool>>& choice, std::string_view key, std::string_view optionName);
  Ref<INativeClient> Emulate();

  Ctx _ctx;
  Ref<Property<bool>> _useEmulation = AddTo(this, New<Property<bool>>(false));
  Ref<INativeClient> _client, _emulation;
};

}  // namespace host
