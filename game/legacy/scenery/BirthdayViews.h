#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/core/input/IInteractable.h"

namespace legacy {

// The cake for the subscription's birthday, as a building to be tapped. Its model comes when it is first shown.
class GlintraBirthdayBuildingView final : public Component, public IInteractable {
 public:
  static constexpr auto AssetKey = "buildings/stack_cake_04_01";

  void OnEnable() override { LoadAsset(); }
  Ref<Object> InteractData() const override { return const_cast<GlintraBirthdayBuildingView*>(this); }

 private:
  Task<> LoadAsset();

  bool _isLoaded = false;
};

// A festive corner of the map: the cake, what keeps people off it, and confetti.
class GlintraBirthdayFeaturesView final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  // It is there while the event runs and the player has been told of it.
  void Init(Ref<ReadOnlyProperty<bool>> isEventAvailable, Ref<ReadOnlyProperty<bool>> isOpenEventCompleted);

 private:
  void UpdateVisibility();

  Ref<GlintraBirthdayBuildingView> _buildingView;
  Ref<SceneObject> _navMeshObstacle, _confetti;

  Ref<ReadOnlyProperty<bool>> _isEventAvailable, _isOpenEventCompleted;
};

}  // namespace legacy
