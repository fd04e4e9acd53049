#pragma once

#include "game/core/view/UiComponent.h"

namespace ui::quor {

class BaseTargets;
class UiPopupView;

// Lets other things go along with a sheet: what is behind it gets dark as it opens.
class UiPopupTargets final : public UiComponent {
 public:
  Ref<UiPopupView> Popup;
  // They show their first pose while the sheet is closed, and their last one when it is open.
  std::vector<Ref<BaseTargets>> Targets;

  void Fields(engine::Fields& f) override;
  void OnLateUpdate() override;
};

}  // namespace ui::quor
