#pragma once

#include "engine/scene/Component.h"
#include "engine/streams/Property.h"
#include "engine/streams/Subject.h"
#include "engine/tasks/Task.h"
#include "game/core/input/BuildModeType.h"
#include "game/core/input/IInteractable.h"

namespace engine {
class Animator;
class Collider;
class ParticleRenderer;
class SoundEmitter;
}  // namespace engine

namespace ui {

// The star that floats over a building or a district while there is something to collect. It can be touched from the
// end of its way in to the beginning of its way out.
class MiningStar final : public Component, public core::IInteractable {
 public:
  static constexpr auto ServiceCategoryName = "UNIQUE";

  void Fields(engine::Fields& f) override;
  void OnAwake() override { HideInstant(); }
  void OnEnable() override;
  Ref<Object> InteractData() const override { return const_cast<MiningStar*>(this); }

  // Without this, `Click` does nothing.
  void Init(Ref<ReadOnlyProperty<core::BuildModeType>> buildMode) { _currentBuildMode = std::move(buildMode); }
  void Click();
  Observable<Ref<MiningStar>> Clicked() const { return _clicked; }

  bool IsActive() const;
  void Show();
  Task<> Show(float delay);
  void Hide();
  Task<> Hide(float delay);
  void HideInstant();
  Observable<> HideComplete() const { return _hideComplete; }
  // Lets it rest in the first pose of its way in.
  void Deactivate();

  void SetServiceScale();
  void PlayTapSound(float pitch);

 private:
  void OnShowComplete();
  void OnHideComplete();
  void ComeIn();
  void Rewind();
  void DrawIdleSpeed(float timeScale);
  void StopEndEffects();

  Ref<Animator> _animator;
  Vec2 _minMaxIdleSpeed{1, 1};
  Ref<ParticleRenderer> _vfxStart;
  std::vector<Ref<ParticleRenderer>> _vfxEnd;
  Ref<Collider> _hitbox;
  // May be missing.
  Ref<SoundEmitter> _tapAudioEmitter;
  std::string _tapPitchParam;
  Vec3 _serviceScale{1.5f};

  bool _showInProgress = false, _hideInProgress = false;
  // Since it was last to be shown.
  bool _isUp = false;
  Ref<ReadOnlyProperty<core::BuildModeType>> _currentBuildMode;
  Subject<Ref<MiningStar>> _clicked{this};
  Subject<> _hideComplete{this};
};

}  // namespace ui
