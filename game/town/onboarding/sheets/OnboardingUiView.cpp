/*
 * Registers the view and its config with the engine, and binds their members to the quoted names,
 * which don't change when a member is renamed.
 */
#include "game/town/onboarding/sheets/OnboardingUiView.h"

#include "engine/scene/Register.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/town-common/SpriteLoader.h"

namespace town::onboarding {

COMPONENT(OnboardingUiView)
RECORD(OnboardingConfig)

void OnboardingUiView::Fields(engine::Fields& f) {
  f("Button", Button);
  f("SpriteLoader", SpriteLoader);
}

void OnboardingConfig::Fields(engine::Fields& f) {
  f("ViewTemplate", ViewTemplate);
  f("SpriteAssetKey", SpriteAssetKey);
}

}  // namespace town::onboarding
