#pragma once

#include "engine/tasks/Task.h"
#include "game/network/endpoints/TovnikUrlsConfig.h"
#include "game/town/hud/SlidingWidget.h"
#include "game/town/hud/buttons/HudUniversalUiView.h"

namespace config {
class IReadOnlyFeatures;
}

namespace town {

// The buttons of campaigns, each of which opens a web page and may count down to its end.
class HudUniversalUiEntity final : public SlidingWidget {
 public:
  struct Ctx {
    Ref<HudUniversalUiView> View;
    std::vector<network::UniversalButton> Buttons;
    Ref<config::IReadOnlyFeatures> Features;
    std::function<void(const std::string&)> OpenWebView;
  };

  explicit HudUniversalUiEntity(Ctx ctx);

  // "3 days", and on the last one "4h 7m".
  static std::string TimeLeftText(TimeSpan left);

 private:
  void CreateButton(const network::UniversalButton& button);
  Task<> LoadIcon(Ref<HudUniversalButtonUiView> view, std::string url);
  void CountDown(const Ref<HudUniversalButtonUiView>& view, DateTime end);

  Ctx _ctx;
};

}  // namespace town
