#pragma once

#include "game/town/minigames/wipe/WipeLogic.h"
#include "game/town/minigames/wipe/WipeViews.h"
#include "game/town/ui/widgets/RoutedSheet.h"

namespace town::minigames {

// The sheet that explains a reset, and offers it for each game that has progress.
class WipeInfoEntity final : public RoutedSheet {
 public:
  struct Ctx {
    RoutedSheet::Sheet Sheet;
    Ref<WipeLogic> Logic;
    std::function<void(WipedGame)> ToConfirm;
    WipeAnalyticsLogic Analytics;
  };

  explicit WipeInfoEntity(Ctx ctx);

  void Enable() override;
  void Disable() override;
  void PlayShow(Callback onComplete) override;

 private:
  void BindSwitch();
  void ShowGames();
  void TryReportLanding();

  Ctx _ctx;
  Ref<WipeInfoUiView> _view = RootView<WipeInfoUiView>();
  // From when it has arrived until that is reported, which needs the backends' answers.
  bool _isToBeReported = false;
};

}  // namespace town::minigames
