#pragma once

#include "game/town/minigames/wipe/WipeAnalyticsLogic.h"
#include "game/town/minigames/wipe/WipeViews.h"
#include "game/town/ui/widgets/RoutedSheet.h"

namespace town::minigames {

// Tells that a game was reset. Its button closes it like a swipe.
class WipeSuccessEntity final : public RoutedSheet {
 public:
  struct Ctx {
    RoutedSheet::Sheet Sheet;
    WipeAnalyticsLogic Analytics;
  };

  explicit WipeSuccessEntity(Ctx ctx);

  void Setup(WipedGame game);
  void PlayShow(Callback onComplete) override;

 private:
  Ctx _ctx;
  Ref<WipeSuccessUiView> _view = RootView<WipeSuccessUiView>();
  WipedGame _game = WipedGame::Match3;
};

}  // namespace town::minigames
