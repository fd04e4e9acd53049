#pragma once

#include "engine/streams/Command.h"
#include "game/town/ui/buttons/BackButtonClickedEvent.h"
#include "game/town/ui/buttons/BackButtonUiView.h"
#include "game/town/ui/widgets/AnimatedWidget.h"

namespace town {

// Leaves the current screen: as a cross where that leads to the town, as an arrow where it leads to another screen.
class BackButtonUiEntity final : public AnimatedWidget<BackButtonUiView> {
 public:
  struct Ctx {
    Ref<BackButtonUiView> ViewTemplate;
    Ref<Transform> WidgetMountPoint;
    std::function<void()> UiUndo;
    Ref<Command<BackButtonClickedEvent>> BackButtonClicked;
    // Without these there is only the empty state.
    std::function<RouteState()> GetCurrentState;
    std::function<RouteState(int depth)> GetPrevState;
    Observable<RouteStateEvent> StateChanged;
  };

  explicit BackButtonUiEntity(Ctx ctx);

 private:
  void ChooseIcon(const RouteStateEvent& event);
  void OnClick();

  Ctx _ctx;
  BackButtonType _currentButtonType = BackButtonType::None;
};

}  // namespace town
