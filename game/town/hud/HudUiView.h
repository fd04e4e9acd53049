#pragma once

#include "game/core/view/UiComponent.h"

namespace ui::town {
class FadeAnimation;
}

namespace town {

class HudButtonUiView;
class HudDailyUiView;
class HudMissionsUiView;
class HudUniversalUiView;
class HudUserProfileUiView;
class SlidingView;

// Where the buttons stand: each is the child of a slot that is named after its widget.
class HudLayoutView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override { f("Slots", _slots); }

  // Nothing for a widget that has none.
  Ref<RectTransform> SlotOf(std::string_view widgetId) const;

 private:
  std::vector<Ref<RectTransform>> _slots;
};

// The buttons over the town. Their layout is there twice, below and above a veil: one that is pointed out moves up.
class HudUiView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  void SetObscured(bool isObscured);

  Ref<HudUserProfileUiView> UserProfile;
  Ref<HudButtonUiView> Shop;
  Ref<HudMissionsUiView> Missions;
  Ref<HudButtonUiView> MiniGames;
  Ref<HudButtonUiView> Promocodes;
  Ref<HudDailyUiView> Daily;
  Ref<HudButtonUiView> Moments;
  Ref<SlidingView> GlintraPlaque;
  Ref<HudUniversalUiView> Universal;
  Ref<RectTransform> EnergyWidgetMountPoint;

  Ref<HudLayoutView> MainLayout;
  Ref<HudLayoutView> HighlightedLayout;

 private:
  Ref<ui::town::FadeAnimation> _obscurerFadeAnimation;
};

}  // namespace town
