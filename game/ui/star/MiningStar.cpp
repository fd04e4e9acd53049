/*
 * Runs a star through its way in, its idling and its way out. The animator plays these, and the
 * actions registered in Fields report back when a phase ends. Three flags hold the state, so that
 * repeated calls are ignored, a way out can be turned back, and OnEnable can pick up what was
 * interrupted while the star was inactive.
 */
#include "game/ui/star/MiningStar.h"

#include "engine/animation/Animator.h"
#include "engine/collide/Collider.h"
#include "engine/frame/Clock.h"
#include "engine/particles/ParticleRenderer.h"
#include "engine/random/Random.h"
#include "engine/scene/Register.h"
#include "engine/sound/SoundEmitter.h"
#include "engine/tasks/Waits.h"
#include "game/core/time/TimeScaler.h"

namespace ui {

namespace {

const AnimatorHash ShowState = "star_show", HideTrigger = "Hide", IdleSpeed = "IdleSpeed";

}  // namespace

COMPONENT(MiningStar)

void MiningStar::Fields(engine::Fields& f) {
  f("Animator", _animator);
  f("MinMaxIdleSpeed", _minMaxIdleSpeed);
  f("VfxStart", _vfxStart);
  f("VfxEnd", _vfxEnd);
  f("Hitbox", _hitbox);
  f("TapAudioEmitter", _tapAudioEmitter);
  f("TapPitchParam", _tapPitchParam);
  f("ServiceScale", _serviceScale);
  f.Action("OnShowComplete", [this] { OnShowComplete(); });
  f.Action("OnIdleProgress", [this] { _hitbox->SetEnabled(!_hideInProgress); });
  f.Action("OnHideComplete", [this] { OnHideComplete(); });
}

void MiningStar::OnEnable() {
  // Starts from the rest pose in each case; only a star that is up goes on to come in.
  Deactivate();
  // Its ground was hidden while it was on its way out.
  if (_hideInProgress) return OnHideComplete();
  // It comes in again where the ground below it was hidden for a while, as it is when the player builds.
  if (_isUp) {
    // Marks the way in as running, so that a Show during it doesn't start it again.
    _showInProgress = true;
    ComeIn();
  }
  AddUntilDisabled(
      The<TimeScaler>().StatusChanged().Subscribe([this] { DrawIdleSpeed(The<TimeScaler>().TimeScale()); }));
}

void MiningStar::Click() {
  if (_currentBuildMode && _currentBuildMode->Value() == BuildModeType::None) _clicked.OnNext(this);
}

bool MiningStar::IsActive() const { return Owner().IsActive(); }

void MiningStar::Show() {
  _hideInProgress = false;
  // A call during the way in changes nothing. During a way out the flag is false, as Hide cleared
  // it, so the star comes in again.
  if (std::exchange(_showInProgress, true)) return;
  Owner().SetActive(true);
  ComeIn();
  // Set last, so that an OnEnable caused by the activation above doesn't begin a way in of its
  // own.
  _isUp = true;
}

Task<> MiningStar::Show(float delay) {
  co_await Delay(delay);
  // The star may have gone during the wait.
  if (IsAttached()) Show();
}

void MiningStar::Hide() {
  _showInProgress = _isUp = false;
  if (std::exchange(_hideInProgress, true)) return;
  _hitbox->SetEnabled(false);
  // If the animator isn't running, _hideInProgress stays set and the next OnEnable finishes the
  // way out.
  if (_animator->IsRunning()) _animator->SetTrigger(HideTrigger);
  _vfxStart->Stop();
  for (auto& effect : _vfxEnd) effect->Play();
}

Task<> MiningStar::Hide(float delay) {
  _hitbox->SetEnabled(false);
  co_await Delay(delay);
  if (IsAttached()) Hide();
}

void MiningStar::HideInstant() {
  _hitbox->SetEnabled(false);
  _vfxStart->Stop();
  StopEndEffects();
  _showInProgress = _hideInProgress = _isUp = false;
  Owner().SetActive(false);
}

void MiningStar::Deactivate() {
  Rewind();
  // Applies the rewound pose now, since the animator is switched off next and would not do it
  // later.
  _animator->Update(0);
  _animator->SetEnabled(false);
  _vfxStart->Stop();
  StopEndEffects();
}

void MiningStar::SetServiceScale() { GetTransform().SetLocalScale(_serviceScale); }

void MiningStar::PlayTapSound(float pitch) {
  if (!_tapAudioEmitter) return;
  _tapAudioEmitter->Play();
  _tapAudioEmitter->SetParameter(_tapPitchParam, pitch);
}

// A way out may have begun in the very frame in which the way in ends.
void MiningStar::OnShowComplete() {
  _showInProgress = false;
  _hitbox->SetEnabled(!_hideInProgress);
}

void MiningStar::OnHideComplete() {
  _animator->SetEnabled(false);
  // The star is inactive and its flags are cleared before listeners hear of it, so one of them may
  // call Show at once.
  HideInstant();
  _hideComplete.OnNext();
}

void MiningStar::ComeIn() {
  Rewind();
  DrawIdleSpeed(1);
  StopEndEffects();
  _vfxStart->Play();
}

void MiningStar::Rewind() {
  _hitbox->SetEnabled(false);
  _animator->SetEnabled(true);
  // A trigger left from an earlier Hide would send the star out again as soon as it came in.
  _animator->ResetTrigger(HideTrigger);
  _animator->Play(ShowState);
}

void MiningStar::DrawIdleSpeed(float timeScale) {
  // With a range of 0.8 to 1.2 and a time scale of 2, the speed falls between 1.6 and 2.4.
  _animator->SetFloat(IdleSpeed, The<Random>().Float(_minMaxIdleSpeed.x, _minMaxIdleSpeed.y) * timeScale);
}

void MiningStar::StopEndEffects() {
  for (auto& effect : _vfxEnd) effect->Stop();
}

}  // namespace ui
