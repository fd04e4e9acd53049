/*
 * Passes the button's clicks to the owner's callback, and ties the picture to the screen's
 * visibility: it is loaded on each Enable and released on each Disable, if the view has a loader.
 */
#include "game/town/onboarding/sheets/OnboardingScreenUiEntity.h"

#include "game/ui/quor/common/UiButton.h"
#include "game/ui/town-common/SpriteLoader.h"

namespace town::onboarding {

OnboardingScreenUiEntity::OnboardingScreenUiEntity(Ctx ctx) : RoutedSheet(ctx.Sheet), _ctx(std::move(ctx)) {
  AddTo(this, _view->Button->Clicked().Subscribe([this] { TryInvoke(_ctx.ButtonClicked); }));
}

void OnboardingScreenUiEntity::Enable() {
  RoutedSheet::Enable();
  if (_view->SpriteLoader) _view->SpriteLoader->LoadAsync(_ctx.SpriteAssetKey);
}

void OnboardingScreenUiEntity::Disable() {
  RoutedSheet::Disable();
  if (_view->SpriteLoader) _view->SpriteLoader->Release();
}

}  // namespace town::onboarding
