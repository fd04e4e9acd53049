#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/streams/Subject.h"
#include "game/core/input/InteractableView.h"
#include "game/core/legacy-ui/BaseView.h"

namespace engine {
class BoxCollider;
class Tween;
}  // namespace engine

namespace legacy {

// A place for a building, which is known by its object's name. While it is free it can show a marker to be tapped, and
// otherwise has a garden.
class SpotView final : public core::BaseView {
 public:
  // Markers appear as a wave that starts in a corner of the map.
  static constexpr Vec3 PositionIndexStart{60, 0, -85};
  static constexpr float PositionIndexLength = 160;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  const std::string& Name() const { return Owner().Name(); }
  // Only buildings of this size fit.
  int Size() const { return _size; }
  const Ref<BoxCollider>& HitBox() const { return _hitBox; }
  bool IsFree() const { return _isFree; }
  const std::string& Region();
  // How far it is from where the wave starts, from 0 to 1.
  float PositionIndex() const;
  // Not before it has appeared.
  bool CanPulse() const { return _canPulse; }
  const Ref<SceneObject>& Marker() const { return _marker; }

  // Told only when it was free, and when it wasn't.
  Observable<> BuildingPlaced() const { return _buildingPlaced; }
  Observable<> BuildingDestroyed() const { return _buildingDestroyed; }

  // From now on the marker makes way for a building, and comes back when that goes.
  void Init();
  void PlaceBuilding(bool withoutCallback = false);
  void RemoveBuilding(bool withoutCallback = false);

  // Shows the marker, if the spot is free.
  void Show() override;
  void Hide() override;
  // Hides it for `Show` to let it grow from nothing.
  void HideAndShrink();

  void ShowPulse();
  void PulseStart();
  void PulseStop();

 private:
  void SetFree(bool isFree, const Subject<>* changed);
  void SetMarked(bool isMarked);

  int _size = 0;
  std::string _region;
  Ref<BoxCollider> _hitBox;
  Ref<SceneObject> _marker;
  Ref<SceneObject> _garden;

  bool _isFree = true;
  bool _canPulse = false;
  Ref<Tween> _pulse;
  Subject<> _buildingPlaced{this}, _buildingDestroyed{this};
};

// Makes a spot's marker something to tap.
class SpotMarkerView final : public InteractableView<SpotView> {};

}  // namespace legacy
