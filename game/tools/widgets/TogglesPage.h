#pragma once

#include "game/core/view/UiComponent.h"

namespace config {
struct FeaturesConfig;
}
namespace ui::quor {
class UiButton;
}

namespace tools::widgets {

// Opens the panel of toggles, at once and whenever its button is pressed. What is switched there holds in the game.
class TogglesPage final : public UiComponent {
 public:
  Ref<config::FeaturesConfig> Config;
  Ref<ui::quor::UiButton> Open;

  void Fields(engine::Fields& f) override;
  void OnStart() override;
};

}  // namespace tools::widgets
