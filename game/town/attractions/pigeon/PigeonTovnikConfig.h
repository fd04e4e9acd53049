#pragma once

#include "engine/data/Fields.h"

namespace ui::quor {
class UiPopupView;
}
namespace town {
class KeyedSheetView;
}

namespace town::attractions {

class PigeonUIView;

// How the pigeon's screens look. What it gives, to whom and where is in its static file.
struct PigeonTovnikConfig final : Object {
  Ref<PigeonUIView> PigeonUITemplate;
  // Also that of the banner.
  Ref<ui::quor::UiPopupView> PigeonOnboardingPopupTemplate;
  Ref<KeyedSheetView> PigeonOnboardingUiTemplate;
  // On the content server: a vector animation with the inputs "sleep" and "peck".
  std::string AnimationPath;
  float RewardBlurStrength = 0;
  float RewardBlurShowDuration = 0;

  void Fields(engine::Fields& f);
};

}  // namespace town::attractions
