#pragma once

#include "engine/assets/AssetReference.h"
#include "game/app/errors/IGlobalErrorScreen.h"
#include "game/core/entity/BaseDisposable.h"

namespace core {
class DebugPanelWrapper;
}

namespace app {

class ErrorUiView;

class ErrorScreenConfig final : public Object {
 public:
  // For the game's own screen.
  AssetReference<ErrorUiView> ErrorScreenTemplate;
  ErrorScreenLocalization Localization;

  void Fields(engine::Fields& f);
};

// The error screen as the rest of the game sees it, whether the host draws it or the game.
class GlobalErrorScreenEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<app::ErrorScreenConfig> ErrorScreenConfig;
    Ref<IGlobalErrorScreen> ErrorScreen;
  };

  static constexpr std::string_view UseGameErrorScreenKey = "UseGameErrorScreen";

  explicit GlobalErrorScreenEntity(Ctx ctx);

  // Players get the host's.
  static bool NeedUseGameErrorScreen() { return false; }

  // Ends when the screen has been dismissed, or was not shown. From the second that isn't, it ends after a pause.
  Task<> ShowCommonError(ErrorScreenAnalyticData data);

 private:
  void AddDebugOptions();
  void OfferScreen(bool isGameScreen);

  Ctx _ctx;
  Ref<DebugPanelWrapper> _debug;
};

}  // namespace app
