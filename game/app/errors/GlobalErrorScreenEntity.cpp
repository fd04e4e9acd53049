#include "game/app/errors/GlobalErrorScreenEntity.h"

#include "engine/files/Preferences.h"
#include "engine/scene/Register.h"
#include "engine/tasks/Waits.h"
#include "game/core/debug/DebugPanelWrapper.h"

namespace app {

RECORD(ErrorScreenConfig)

namespace {

// When what failed may be tried again though nobody has seen the screen. It outlasts the fresh start that this is.
struct NextUnseenRetry : Module {
  double Time = 0;
};

// The first goes on at once. A host that shows no errors would otherwise see the game start many times a second.
Delay KeepDistance() {
  constexpr double Distance = 5;
  double now = The<Clock>().RealTime();
  double time = std::max(now, The<NextUnseenRetry>().Time);
  The<NextUnseenRetry>().Time = time + Distance;
  return Delay(float(time - now), TimeKind::Real);
}

}  // namespace

void ErrorScreenConfig::Fields(engine::Fields& f) {
  f("ErrorScreenTemplate", ErrorScreenTemplate);
  f("Localization", Localization);
}

GlobalErrorScreenEntity::GlobalErrorScreenEntity(Ctx ctx) : _ctx(std::move(ctx)) { AddDebugOptions(); }

Task<> GlobalErrorScreenEntity::ShowCommonError(ErrorScreenAnalyticData data) {
  IGlobalErrorScreen& screen = *_ctx.ErrorScreen;
  Log::Info("[{}]: showing error screen", ShortTypeName(typeid(screen)));
  bool isDismissed =
      co_await screen.ShowScreenAndWaitButtonClick(_ctx.ErrorScreenConfig->Localization, std::move(data));
  if (!isDismissed && !IsDisposed()) co_await KeepDistance();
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
