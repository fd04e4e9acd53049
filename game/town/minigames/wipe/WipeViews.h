#pragma once

#include "game/core/view/UiComponent.h"
#include "game/network/endpoints/WipeRequests.h"

namespace ui::quor {
class UiButton;
}
namespace ui::town {
class UiSwitcher;
}
namespace town {
class LoadingSpinner;
}

namespace town::minigames {

// A game in the list of those that can be reset: its button, or why there is none.
class WipeGameUiView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  // Nothing while the backend is being asked.
  void Show(std::optional<network::WipeStatus> status);

  Ref<ui::quor::UiButton> Button;

 private:
  Ref<SceneObject> _stub, _unknown;
};

class WipeInfoUiView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  Ref<LoadingSpinner> Spinner;
  Ref<WipeGameUiView> Match3, Merge;
  Ref<ui::town::UiSwitcher> Switcher;
  Ref<ui::quor::UiButton> SwitcherButton;
};

class WipeConfirmUiView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  Ref<LoadingSpinner> Spinner;
  Ref<ui::quor::UiButton> OkButton, CancelButton;
};

class WipeSuccessUiView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  Ref<ui::quor::UiButton> Button;
  Ref<SceneObject> Match3Header, MergeHeader;
};

}  // namespace town::minigames
