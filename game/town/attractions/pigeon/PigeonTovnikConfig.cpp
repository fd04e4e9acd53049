/*
 * Registers the config as a record and binds its templates, animation path and blur settings to
 * the names under which the data supplies them.
 */
#include "game/town/attractions/pigeon/PigeonTovnikConfig.h"

#include "engine/scene/Register.h"

namespace town::attractions {

RECORD(PigeonTovnikConfig)

void PigeonTovnikConfig::Fields(engine::Fields& f) {
  f("PigeonUITemplate", PigeonUITemplate);
  f("PigeonOnboardingPopupTemplate", PigeonOnboardingPopupTemplate);
  f("PigeonOnboardingUiTemplate", PigeonOnboardingUiTemplate);
  f("AnimationPath", AnimationPath);
  f("RewardBlurStrength", RewardBlurStrength);
  f("RewardBlurShowDuration", RewardBlurShowDuration);
}

}  // namespace town::attractions
