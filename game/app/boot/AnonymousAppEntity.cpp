/*
 * Loads the empty scene and then runs the login, both reported as loading steps. `_loginLogic` is
 * made in the constructor, so it is there by the time `Start` runs the loop.
 */
#include "game/app/boot/AnonymousAppEntity.h"

#include "engine/assets/SceneLoader.h"
#include "engine/scene/Scene.h"
#include "game/analytics/loading/LoadingStepAnalytics.h"
#include "game/app/AppConfig.h"
#include "game/app/scenes/SceneNames.h"

namespace app {

AnonymousAppEntity::AnonymousAppEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  _loginLogic = AddTo(this, New<LoginLogic>({
                                .NativeClient = _ctx.NativeClient,
                                .SetAuthorized = _ctx.SetAuthorized,
                                .RetryInterval = _ctx.AppConfig->LoginRetryInterval,
                                .OnConfigurationReceived = [this] { _ctx.CanSendProgressNativeRequest->Set(true); },
                            }));
}

Task<> AnonymousAppEntity::RunLoginLoop() {
  using analytics::AsLoadingAnalyticsStep;
  co_await AsLoadingAnalyticsStep(The<SceneLoader>().Load(SceneNames::Empty), "load_empty_scene", _ctx.Analytics);
  // The state may have ended while the scene was loading, and then its login must not ask the host
  // any more.
  if (IsDisposed()) co_return;
  co_await AsLoadingAnalyticsStep(_loginLogic->TryLogIn(), "try_log_in", _ctx.Analytics);
}

}  // namespace app
