/*
 * Serves both layouts of the view by widget id: switching a widget touches its slot in each, while
 * highlighting moves the slot's children across.
 */
#pragma once

#include "game/town/hud/HudUiView.h"
#include "game/town/hud/IHudLayout.h"

namespace town {

class HudLayoutLogic final : public Object, public IHudLayout {
 public:
  explicit HudLayoutLogic(Ref<HudUiView> view) : _view(std::move(view)) {}

  void SetActive(std::string_view widgetId, bool isActive) override;
  void SetHighlighted(std::string_view widgetId, bool isHighlighted) override;

 private:
  Ref<HudUiView> _view;
};

}  // namespace town
