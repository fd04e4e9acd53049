#pragma once

#include "game/town/minigames/wipe/WipeLogic.h"
#include "game/town/minigames/wipe/WipeViews.h"
#include "game/town/ui/widgets/RoutedSheet.h"

namespace town::minigames {

// Asks once more before a game is reset. It stays open when the reset fails.
class WipeConfirmEntity final : public RoutedSheet {
 public:
  struct Ctx {
    RoutedSheet::Sheet Sheet;
    WipedGame Game = WipedGame::Match3;
    Ref<WipeLogic> Logic;
    std::function<void(WipedGame)> Wiped;
    // Leads on, once the player is there to see it.
    std::function<void(WipedGame)> SuccessConfirm;
    WipeAnalyticsLogic Analytics;
  };

  explicit WipeConfirmEntity(Ctx ctx);

  void PlayShow(Callback onComplete) override;

 private:
  Task<> Confirm();
  void SetWaiting(bool isWaiting);

  Ctx _ctx;
  Ref<WipeConfirmUiView> _view = RootView<WipeConfirmUiView>();
  double _shownAt = 0;
};

}  // namespace town::minigames
