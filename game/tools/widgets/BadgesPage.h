#pragma once

#include "game/core/view/UiComponent.h"

namespace ui::zorvik {
class CloseButtonUI;
class CommonButton;
class NotificationBlock;
class TimerPlate;
}  // namespace ui::zorvik

namespace tools::widgets {

// The small things on the older town's menus, each of which does something when it is tapped.
class BadgesPage final : public UiComponent {
 public:
  // Counts up to five presents, then takes them all.
  Ref<ui::zorvik::CommonButton> Presents;
  Ref<ui::zorvik::NotificationBlock> Badges;
  // Glows or doesn't.
  Ref<ui::zorvik::CommonButton> Glowing;
  // Turns into an arrow, then back, then goes and comes again.
  Ref<ui::zorvik::CloseButtonUI> Close;
  Ref<ui::zorvik::TimerPlate> Timer;

  void Fields(engine::Fields& f) override;
  void OnStart() override;

 private:
  Task<> TurnClose();

  int _presents = 0, _turns = 0;
  bool _isGlowing = true;
};

}  // namespace tools::widgets
