#pragma once

#include "engine/scene/Component.h"
#include "engine/streams/Subject.h"
#include "game/core/input/IInteractable.h"
#include "game/legacy/camera/IClickableView.h"

namespace engine {
class Tween;
}

namespace legacy {

// The mark that floats above a building while it is being placed, and ends that. It comes out from behind the building.
class BuildingApplyButton final : public Component, public IInteractable, public IClickableView {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  Ref<Object> InteractData() const override { return const_cast<BuildingApplyButton*>(this); }
  // Only a button that has arrived tells of it.
  void Click() override;
  Observable<> Clicked() const override { return _clicked; }

  // Where it hides and where it floats, in the world.
  void Setup(Vec3 origin, Vec3 raise);
  void PlayShowAnimation();
  void PlayHideAnimation();
  void Enable();
  void Disable();

 private:
  Ref<Tween> Go(Vec3 position, float scale);

  float _animationTime = 0.5f;
  bool _isInteractable = true;
  Vec3 _defaultScale{1, 1, 1};
  Vec3 _origin{0, 0, 0}, _raise{0, 0, 0};
  Ref<Tween> _tween;
  Subject<> _clicked{this};
};

}  // namespace legacy
