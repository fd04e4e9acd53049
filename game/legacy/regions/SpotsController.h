#pragma once

#include "game/core/containers/Singleton.h"
#include "game/legacy/regions/SpotView.h"

namespace engine {
class SerialDisposable;
}

namespace legacy {

// Knows all places for buildings below its object by their names, and shows the free ones of a size to be tapped.
class SpotsController final : public core::SingletonPersistent<SpotsController> {
 public:
  using SpotMap = tsl::ordered_map<std::string, Ref<SpotView>>;

  void OnAwake() override;

  // From now on it tells which of its spots are tapped.
  void Init(Observable<Ref<Object>> tapPerform);

  // Throws for a name that there isn't.
  const Ref<SpotView>& GetSpot(const std::string& spotName) const { return _spots.at(spotName); }
  const SpotMap& Spots() const { return _spots; }

  // All of a size, or only those of them that are named.
  void ShowSpots(int size, const std::optional<std::vector<std::string>>& filters = {});
  void HideSpots();
  // What was last asked to be shown, the occupied ones as well.
  const std::vector<Ref<SpotView>>& VisibleSpots() const { return _visibleSpots; }

  Observable<Ref<SpotView>> SpotClicked() const { return _spotClicked; }
  Observable<bool> SpotsVisibilityChanged() const { return _spotsVisibilityChanged; }

 private:
  void Register(const Ref<SpotView>& spot);

  SpotMap _spots;
  std::vector<Ref<SpotView>> _visibleSpots;
  Subject<Ref<SpotView>> _spotClicked{this};
  Subject<bool> _spotsVisibilityChanged{this};
};

// Lets the markers that are shown pulse one after the other, in an order that differs each time.
class SpotsAnimator final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;

 private:
  void OnVisibilityChanged(bool isVisible);
  float PulseDelay() const;
  void PulseNext();

  Ref<SpotsController> _controller;
  // In seconds; the more markers, the shorter.
  float _minDelay = 0.1f, _maxDelay = 1;
  std::vector<Ref<SpotView>> _order;
  size_t _next = 0;
  Ref<SerialDisposable> _pulsing;
};

}  // namespace legacy
