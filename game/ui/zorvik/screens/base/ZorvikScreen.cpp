#include "game/ui/zorvik/screens/base/ZorvikScreen.h"

#include "engine/scene/World.h"
#include "engine/sound/Sounds.h"
#include "game/core/graph/StateMachine.h"
#include "game/ui/zorvik/screens/base/InputLock.h"
#include "game/ui/zorvik/screens/snapshot/CanvasStaticTemp.h"
#include "game/ui/zorvik/screens/snapshot/ZorvikSnapshot.h"
#include "game/ui/zorvik/screens/snapshot/ZorvikUnderlayImage.h"

// All screens share one lock of the input, one still picture behind them, and one tint over that. Who holds these:
//
// - Coming: the screen takes the lock, has the picture taken, and the tint comes over it.
// - There: whoever had it shown gives the lock back, mostly by `SettleIn`. Picture and tint are the screen's.
// - Going: the screen takes the lock again, and the tint leaves. The picture stays until nothing lies over it.
// - Gone: the screen lets go of the picture, or puts back that of the town when other screens are still there. Whoever
//   had it hidden gives the lock back.
//
// One that makes room for another leaves picture and tint to that.
namespace ui::zorvik {

COMPONENT(ZorvikScreen)
COMPONENT(ZorvikMainScreen)

namespace {

constexpr int TownPicture = 0, ScreensPicture = 1;

void SetLocked(const Ref<InputLock>& lock, InputLock::Holder holder, bool isLocked) {
  if (lock) lock->Set(holder, isLocked);
}

Task<> ActLater(float delay, std::function<void()> action) {
  co_await Delay(delay);
  TryInvoke(action);
}

}  // namespace

void ZorvikScreen::Fields(engine::Fields& f) {
  f("DelayedDisableTicks", _delayedDisableTicks);
  f("UI", _ui);
  f("UseSnapshot", UseSnapshot);
  f("AutoEnableOnShow", AutoEnableOnShow);
  f("AutoDisableOnHide", AutoDisableOnHide);
  f("SnapshotPreset", SnapshotPreset);
  f("UseDeferredShow", _useDeferredShow);
  f("UseDelayedLoading", _useDelayedLoading);
  f("LoadPlaceholderObject", _loadPlaceholderObject);
  f("PlayAudio", _playAudio);
  f("ShowEvent", _showEvent);
  f("HideEvent", _hideEvent);
}

void ZorvikScreen::OnAwake() {
  Init();
  _isReady = true;
  if (_delayedDisableTicks > 0) DisableLater();
  if (_delayedDisableTicks == 0 && !_isWanted) Disable();
}

Task<> ZorvikScreen::DisableLater() {
  for (int i = 0; i < _delayedDisableTicks; ++i) {
    co_await DelayFrames(1);
    // Somebody else has decided about it.
    if (_isWanted || !IsRunning()) co_return;
  }
  Disable();
}

void ZorvikScreen::Init() {
  UIElement::Init();
  if (_loadPlaceholderObject) _loadPlaceholder = _loadPlaceholderObject->GetComponent<ILoadPlaceholder>();
}

const Ref<ZorvikScreenUI>& ZorvikScreen::UI() const {
  if (!_ui) _ui = Owner().GetComponent<ZorvikScreenUI>();
  return _ui;
}

void ZorvikScreen::OnClose() { TryInvoke(std::exchange(CloseCallback, {})); }

void ZorvikScreen::SettleIn(const std::string& idleStateId) {
  UnlockInput();
  if (UI()) SetCloseCallback(_ui->CloseDefaultCallback());
  core::graph::StateMachine::ChangeState(idleStateId);
}

Ref<ZorvikUnderlayImage> ZorvikScreen::Underlay() {
  auto underlay = The<CanvasStaticTemp>().Underlay.Lock();
  return underlay ? underlay : The<World>().Find<ZorvikUnderlayImage>();
}

Ref<ZorvikSnapshot> ZorvikScreen::Snapshot() {
  auto snapshot = The<CanvasStaticTemp>().Snapshot.Lock();
  return snapshot ? snapshot : The<World>().Find<ZorvikSnapshot>();
}

void ZorvikScreen::LockInput() { SetLocked(InputLock::OfScreens(), InputLock::Holder::Screens, true); }
void ZorvikScreen::UnlockInput() { SetLocked(InputLock::OfScreens(), InputLock::Holder::Screens, false); }

bool ZorvikScreen::IsInputLocked() {
  auto lock = InputLock::OfScreens();
  return lock && lock->IsLocked();
}

void ZorvikScreen::KostylLockInput() {
  auto lock = InputLock::OfEvents();
  if (lock) Log::Warning("<color=yellow>KOSTYL INPUT LOCK</color>");
  SetLocked(lock, InputLock::Holder::Events, true);
}

void ZorvikScreen::KostylUnlockInput() {
  auto lock = InputLock::OfEvents();
  if (lock) Log::Warning("<color=yellow>KOSTYL INPUT UNLOCK</color>");
  SetLocked(lock, InputLock::Holder::Events, false);
}

void ZorvikScreen::DelayedAction(float delay, Callback action) { ActLater(delay, std::move(action)); }

void ZorvikScreen::LoadContent(bool loadContent) {
  _isShowingContent = _waitsForScreen = _hasLoaded = false;
  _showsContentAtOnce = true;
  int loadingId = ++_dataLoadingId;
  if (!loadContent || !UI()) return;

  // A menu that fails here still comes, so that the player can leave it.
  LogFailures([&] {
    _ui->Load(_useDelayedLoading ? OnBehalfOf(this, [this, loadingId] { OnContentLoaded(loadingId); }) : Callback());
  });
  if (!_useDelayedLoading || _hasLoaded) return;
  _ui->DisableUntilLoaded(true, {});
  if (_loadPlaceholder) _loadPlaceholder->Show(true, {});
  _waitsForScreen = true;
  _showsContentAtOnce = false;
}

void ZorvikScreen::OnContentLoaded(int loadingId) {
  if (loadingId != _dataLoadingId) return;
  if (!_waitsForScreen) EnableUIAfterLoad();
  _hasLoaded = true;
}

void ZorvikScreen::ShowLoadedContent() {
  _waitsForScreen = false;
  if (_useDelayedLoading && _ui && _hasLoaded) EnableUIAfterLoad();
}

void ZorvikScreen::EnableUIAfterLoad() {
  if (std::exchange(_isShowingContent, true)) return;
  auto show = [ui = WeakRef(_ui), atOnce = _showsContentAtOnce] {
    if (ui) ui->EnableAfterLoaded(atOnce, {});
  };
  _loadPlaceholder ? _loadPlaceholder->Hide(_showsContentAtOnce, show) : show();
}

void ZorvikScreen::EnableSnapshot(bool takeSnapshot) {
  auto snapshot = Snapshot();
  if (!UseSnapshot || !snapshot) return;
  using Preset = ZorvikSnapshot::MaskPreset;
  if (takeSnapshot && LeadsBackToUI()) {
    auto preset = SnapshotPreset == SnapshotType::OverUI ? Preset::OverUI : Preset::OverAll;
    snapshot->TakeSnapshot(preset, ScreensPicture, &Owner());
    snapshot->SetSnapshot(ScreensPicture);
    // The tint is on the picture already.
    if (auto underlay = Underlay()) underlay->Transition()->SetValue(0);
  } else if (takeSnapshot) {
    auto preset = SnapshotPreset == SnapshotType::OverScene ? Preset::OverScene : Preset::OverAll;
    snapshot->TakeSnapshot(preset, TownPicture, &Owner());
    snapshot->SetSnapshot(TownPicture);
  }
  snapshot->Enable();
}

void ZorvikScreen::DisableSnapshot() {
  auto snapshot = Snapshot();
  if (!UseSnapshot || !snapshot) return;
  if (LeadsBackToUI()) {
    snapshot->SetSnapshot(TownPicture);
    if (auto underlay = Underlay()) underlay->Transition()->SetValue(1);
  } else {
    snapshot->ResetMask();
    snapshot->Disable();
  }
}

void ZorvikScreen::ShowUnderlay() {
  if (auto underlay = Underlay()) underlay->PlayShow();
}

void ZorvikScreen::HideUnderlay() {
  if (auto underlay = Underlay()) underlay->PlayHide(!LeadsBackToUI());
}

void ZorvikScreen::PlaySound(const std::string& event) {
  if (_playAudio && !event.empty()) The<Sounds>().Play(event);
}

}  // namespace ui::zorvik
