#pragma once

#include "game/core/view/UiComponent.h"

namespace ui::screens {
class CloseButtonUI;
class CommonButton;
class NotificationBlock;
class TimerPlate;
}  // namespace ui::screens

namespace tools::widgets {

// The small things on the older town's menus, each of which does something when it is tapped.
class BadgesPage final : public UiComponent {
 public:
  // Counts up to five presents, then takes them all.
  Ref<ui::screens::CommonButton> Presents;
  Ref<ui::screens::NotificationBlock> Badges;
  // Glows or doesn't.
  Ref<ui::screens::CommonButton> Glowing;
  // Turns into an arrow, then back, then goes and comes again.
  Ref<ui::screens::CloseButtonUI> Close;
  Ref<ui::screens::TimerPlate> Timer;

  void Fields(engine::Fields& f) override;
  void OnStart() override;

 private:
  Task<> TurnClose();

  int _presents = 0, _turns = 0;
  bool _isGlowing = true;
};

}  // namespace tools::widgets
