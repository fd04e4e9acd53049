#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/network/endpoints/StaticConfigs.h"
#include "game/town/plaque/IGlintraPlaque.h"

namespace engine {
class Transform;
}
namespace config {
class IReadOnlyFeatures;
}
namespace host {
class INativeClient;
}

namespace town {

// Decides what the host hears about the plaque. Only those see it who could pay with points.
class GlintraPlaqueEntity final : public BaseDisposable, public IGlintraPlaque {
 public:
  struct Ctx {
    std::optional<network::GlintraPlaqueRefreshConfig> RefreshConfig;
    Ref<host::INativeClient> NativeClient;
    Ref<ReadOnlyProperty<int>> GlintraPoints;
    // Whenever the host looks, or the shop would know of fewer points than the plaque shows.
    std::function<void()> ReadPoints;
    Ref<config::IReadOnlyFeatures> Features;
    Ref<ReadOnlyProperty<bool>> IsGlintraAvailable;
    Ref<Transform> WidgetMountPoint;
  };

  explicit GlintraPlaqueEntity(Ctx ctx);

  void Show(host::PlaqueAnimationType animation) override { Order(true, animation); }
  void Hide(host::PlaqueAnimationType animation) override { Order(false, animation); }
  // Now, and a few times more, for the host may learn of a change later than the game.
  void Refresh(bool withAnimation) override;

 private:
  void OnDispose() override { Hide(host::PlaqueAnimationType::FADE); }
  void Order(bool isShown, host::PlaqueAnimationType animation);
  void TellHost();
  void SendRefresh(bool withAnimation);
  float CanvasScale() const;

  Ctx _ctx;
  Ref<ReadOnlyProperty<bool>> _canAllBuyForPoints;
  // What was last asked for, and what the host was last told.
  bool _showOrder = false, _showStatus = false;
  host::PlaqueAnimationType _animationType{};
  Ref<IDisposable> _refreshRetries;
};

}  // namespace town
