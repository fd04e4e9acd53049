#pragma once

#include "engine/data/Fields.h"

namespace engine {
class Canvas;
}

namespace town {

class RewardFxView;
class RewardInfoUIView;
class RewardObtainUiView;

// The templates with which rewards are explained, handed over and flown.
struct RewardFxConfig final : Object {
  Ref<Canvas> CanvasTemplate;
  Ref<RewardFxView> SceneViewTemplate;
  Ref<RewardFxView> ObtainViewTemplate;
  Ref<RewardObtainUiView> RewardObtainUiTemplate;
  Ref<RewardInfoUIView> RewardInfoUiTemplate;

  void Fields(engine::Fields& f);
};

}  // namespace town
