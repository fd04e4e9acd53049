#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "game/town/ui/buttons/BackButtonClickedEvent.h"
#include "game/town/ui/routing/RouteLogic.h"

namespace town::UiWidgetIds {
inline constexpr auto LegacyTovnikWebView = "LegacyTovnikWebView";
}

namespace town {

struct LegacyTovnikConfig;

// The little that is on the screen in the older town: two buttons, and the veil under a web page.
class LegacyTovnikUiEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<LegacyTovnikConfig> Config;
    Ref<Property<bool>> IsMapRendering;
    Ref<Command<BackButtonClickedEvent>> BackButtonClicked;
    std::function<void()> OnWebButtonClick;
  };

  explicit LegacyTovnikUiEntity(const Ctx& ctx);

  void Route(const RouteState& state) { _routeLogic->Route(state); }
  void Undo() { _routeLogic->Undo(); }

 private:
  // The backplate refers back to the table.
  void OnDispose() override { _widgets->Clear(); }

  Ref<WidgetTable> _widgets;
  Ref<RouteLogic> _routeLogic;
};

}  // namespace town
