/*
 * Collects the spots below its object by name, shows those of a wanted size and lets their markers
 * pulse in turn. ShowSpots first hides everything and tells false, then fills the visible list and
 * tells true; the animator listens to both, stops its timer each time and starts anew from a list
 * that isn't empty.
 */
#include "game/legacy/regions/SpotsController.h"

#include "engine/streams/SerialDisposable.h"
#include "engine/streams/Timers.h"
#include "game/core/ext/CollectionExtensions.h"
#include "game/core/ext/TransformExtensions.h"

namespace legacy {

COMPONENT(SpotsController)
COMPONENT(SpotsAnimator)

void SpotsController::OnAwake() {
  SingletonPersistent::OnAwake();
  // A second controller, or one that has its spots already, registers nothing.
  if (Instance().Get() != this || !_spots.empty()) return;
  TraverseHierarchy(GetTransform(), [this](Transform& transform) {
    if (auto spot = transform.Owner().GetComponent<SpotView>()) Register(spot);
  });
}

void SpotsController::Register(const Ref<SpotView>& spot) {
  if (!_spots.emplace(spot->Name(), spot).second) {
    throw ArgumentError(fmt::format("There are two spots with the name {}", spot->Name()));
  }
  spot->Init();
  spot->Hide();
}

void SpotsController::Init(Observable<Ref<Object>> tapPerform) {
  AddTo(this, tapPerform.Subscribe([this](const Ref<Object>& tapped) {
    if (auto spot = tapped.As<SpotView>()) _spotClicked.OnNext(spot);
  }));
}

void SpotsController::ShowSpots(int size, const std::optional<std::vector<std::string>>& filters) {
  HideSpots();
  for (auto& [name, spot] : _spots) {
    if (spot->Size() != size || (filters && std::ranges::count(*filters, name) == 0)) continue;
    spot->Show();
    _visibleSpots.push_back(spot);
  }
  _spotsVisibilityChanged.OnNext(true);
}

void SpotsController::HideSpots() {
  // Goes through all spots, since removing a building can bring up a marker that ShowSpots never
  // listed.
  for (auto& [name, spot] : _spots) spot->HideAndShrink();
  _visibleSpots.clear();
  _spotsVisibilityChanged.OnNext(false);
}

void SpotsAnimator::Fields(engine::Fields& f) {
  f("Controller", _controller);
  f("MinDelay", _minDelay);
  f("MaxDelay", _maxDelay);
}

void SpotsAnimator::OnEnable() {
  _pulsing = AddUntilDisabled(New<SerialDisposable>());
  AddUntilDisabled(
      _controller->SpotsVisibilityChanged().Subscribe([this](bool isVisible) { OnVisibilityChanged(isVisible); }));
}

void SpotsAnimator::OnVisibilityChanged(bool isVisible) {
  _pulsing->Set(nullptr);
  if (!isVisible) return;
  _order = _controller->VisibleSpots();
  _next = 0;
  if (_order.empty()) return;
  Random random;
  Shuffle(_order, random);
  PulseNext();
  _pulsing->Set(Interval(PulseDelay()).Subscribe([this] { PulseNext(); }));
}

float SpotsAnimator::PulseDelay() const {
  // With 4 spots this would be 0 without the lower bound, and the next line would divide by it.
  float many = std::max(0.25f * float(_controller->Spots().size()) - 1, 1.0f);
  float share = float(_order.size() - 1) / many;
  return Mix(_minDelay, _maxDelay, std::min((1 - share) * (1 - share), 1.0f));
}

void SpotsAnimator::PulseNext() {
  // A spot whose marker hasn't finished growing ignores its turn, which passes all the same.
  _order[_next]->PulseStart();
  _next = (_next + 1) % _order.size();
}

}  // namespace legacy
