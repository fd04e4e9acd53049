/*
 * Brings the clouds in or out, at once or animated. All callers share _isShown, so the latest call
 * decides where the clouds go, and earlier callers keep waiting until that movement has ended too.
 */
#include "game/legacy/global/loading/LoadingUI.h"

#include "engine/scene/Register.h"
#include "engine/streams/MessageBroker.h"
#include "game/legacy/global/loading/LoadingScreen.h"
#include "game/legacy/menus/ShowHidePlaqueMessage.h"

namespace legacy {

COMPONENT(LoadingUI)

Task<> LoadingUI::LoadingAction(LoadingActionType action) {
  // The previous goal, not what is visible: it has changed already while the clouds are still
  // moving.
  bool wasShown = _isShown;
  _isShown = action == LoadingActionType::Show || action == LoadingActionType::ShowAnimated;
  if (_isShown) The<MessageBroker>().Publish(ShowHidePlaqueMessage::Hide);

  bool isAnimated = action == LoadingActionType::ShowAnimated || action == LoadingActionType::HideAnimated;
  if (!isAnimated) {
    // This cancels a running animation, so the wait below ends at once.
    _loadingScreen->ManualAnimation(_isShown ? 1 : 0);
    _loadingScreen->Owner().SetActive(_isShown);
  } else if (_isShown != wasShown) {
    // Clouds that are there already, or on their way, don't make room for themselves first.
    Move();
  }
  while (_loadingScreen->IsMoving()) co_await _loadingScreen->Animation();
}

void LoadingUI::Move() {
  // The screen is disabled only when the clouds are gone; earlier, they would vanish halfway.
  if (!_isShown) return _loadingScreen->PlayHideAnimation([this] { _loadingScreen->Disable(); });
  _loadingScreen->Enable();
  _loadingScreen->PlayShowAnimation({});
}

}  // namespace legacy
