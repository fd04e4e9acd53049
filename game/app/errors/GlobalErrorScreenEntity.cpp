#include "game/app/errors/GlobalErrorScreenEntity.h"

#include "engine/files/Preferences.h"
#include "engine/scene/Register.h"
#include "game/core/debug/DebugPanelWrapper.h"

namespace app {

RECORD(ErrorScreenConfig)

void ErrorScreenConfig::Fields(engine::Fields& f) {
  f("ErrorScreenTemplate", ErrorScreenTemplate);
  f("Localization", Localization);
}

GlobalErrorScreenEntity::GlobalErrorScreenEntity(Ctx ctx) : _ctx(std::move(ctx)) { AddDebugOptions(); }

Task<> GlobalErrorScreenEntity::ShowCommonError(ErrorScreenAnalyticData data) {
  IGlobalErrorScreen& screen = *_ctx.ErrorScreen;
  Log::Info("[{}]: showing error screen", ShortTypeName(typeid(screen)));
  co_await screen.ShowScreenAndWaitButtonClick(_ctx.ErrorScreenConfig->Localization, std::move(data));
}

void GlobalErrorScreenEntity::AddDebugOptions() {
  _debug = AddTo(this, New<DebugPanelWrapper>());
  auto show = [this] {
    _debug->HideDebugPanel();
    ShowCommonError({.Code = AnalyticsCode::DEBUG_OPTION_COMMON_ERROR, .Name = "DebugPanel"});
  };
  _debug->AddOption("Common Error", show, "Errors");
  OfferScreen(true);
}

void GlobalErrorScreenEntity::OfferScreen(bool isGameScreen) {
  std::string_view name = isGameScreen ? "Use Game Error Screen" : "Use Native Error Screen";
  auto choose = [this, name, isGameScreen] {
    The<Preferences>().Set(UseGameErrorScreenKey, int(isGameScreen));
    The<Preferences>().Save();
    _debug->RemoveOption(name);
    OfferScreen(!isGameScreen);
  };
  _debug->AddOption(name, choose, "Errors");
}

}  // namespace app
