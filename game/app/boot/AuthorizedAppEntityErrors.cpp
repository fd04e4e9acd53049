#include "engine/frame/Clock.h"
#include "engine/net/Http.h"
#include "engine/net/Network.h"
#include "game/analytics/loading/LoadingStepAnalytics.h"
#include "game/api/player/LateCalls.h"
#include "game/app/AppConfig.h"
#include "game/app/authorization/UserUpdateEntity.h"
#include "game/app/boot/AuthorizedAppEntity.h"
#include "game/app/errors/ErrorUiView.h"
#include "game/app/errors/GameErrorScreenEntity.h"
#include "game/app/errors/GlobalErrorScreenEntity.h"
#include "game/app/errors/NativeErrorScreenEntity.h"
#include "game/app/scenes/LoaderScreenEntity.h"
#include "game/app/scenes/SceneHubLogic.h"
#include "game/app/ui/AppUiView.h"
#include "game/core/entity/AssetRefDisposable.h"
#include "game/network/client/NetworkClientEntity.h"

// What the authorized state does when something fails: one screen at a time, then the loader, then a fresh start.
namespace app {

namespace {

// In seconds.
constexpr double FreshTokenTime = 60;

}  // namespace

Task<> AuthorizedAppEntity::InitErrorScreen() {
  if (!GlobalErrorScreenEntity::NeedUseGameErrorScreen()) co_return UseErrorScreen(MakeNativeErrorScreen());
  try {
    if (auto screen = co_await LoadGameErrorScreen()) UseErrorScreen(screen);
  } catch (...) {
    Log::Exception();
  }
}

Ref<IGlobalErrorScreen> AuthorizedAppEntity::MakeNativeErrorScreen() {
  return AddTo(this, New<NativeErrorScreenEntity>({
                         .NativeClient = _ctx.NativeClient,
                         .FakeNativeClient = _ctx.FakeNativeClient,
                         .Analytics = _ctx.Analytics,
                     }));
}

Task<Ref<IGlobalErrorScreen>> AuthorizedAppEntity::LoadGameErrorScreen() {
  auto reference = _ctx.AppConfig->ErrorScreenConfig->ErrorScreenTemplate;
  AddTo(this, New<AssetRefDisposable>())->Add(reference);
  auto view = co_await reference.Load();
  if (IsDisposed()) co_return nullptr;
  co_return AddTo(
      this, New<GameErrorScreenEntity>({.ErrorUiViewTemplate = view, .ErrorUIMountPoint = _appUiView->ErrorsRoot}));
}

void AuthorizedAppEntity::UseErrorScreen(Ref<IGlobalErrorScreen> screen) {
  _errorScreenEntity = AddTo(this, New<GlobalErrorScreenEntity>({.ErrorScreenConfig = _ctx.AppConfig->ErrorScreenConfig,
                                                                 .ErrorScreen = std::move(screen)}));
}

// What decides about a failure, in this order:
//
// 1. A token that has expired is renewed. Until that has ended, nothing that can't be loaded is told.
// 2. A lost network that the game outlives is kept for when the player leaves it.
// 3. While there is an error screen, no other comes.
// 4. After its button, a user who was renewed behind it is taken.
// 5. If something else has failed there (`CantLoad`), everything starts afresh. Otherwise only what has failed is
// repeated.
void AuthorizedAppEntity::HandleNetworkError(const network::ClientErrorData& error) {
  // What refuses a token that is as fresh as that won't take the next one either.
  bool isHopeless = _ctx.IsUserRenewed && The<Clock>().RealTime() - _startTime < FreshTokenTime;
  if (error.HttpCode == Unauthorized && !isHopeless) return _userUpdateEntity->Update();
  bool isLostNetwork = error.Error == network::ClientErrorType::InternetError && !error.HttpCode;
  if (isLostNetwork) The<api::LateCalls>().MayArrive->Set(true);
  if (isLostNetwork && _sceneHub && _sceneHub->OutlivesNetwork()) return void(_lostNetwork = error);
  TellNetworkError(error);
}

void AuthorizedAppEntity::TellNetworkError(const network::ClientErrorData& error) {
  _isNetworkErrorOccured = true;
  if (_sceneHub) _sceneHub->GiveUpLoading();
  HandleError({.Code = AnalyticsCode::NETWORK_ERROR,
               .Message = error.ServerCode ? error.ServerCode : error.ClientReason,
               .Name = error.HttpCode ? StatusName(*error.HttpCode) : std::string(NameOf(error.Error))},
              [this] { StartAfresh(); });
}

bool AuthorizedAppEntity::MakeUpForLostNetwork(Ref<ISceneContext> next) {
  auto loss = std::exchange(_lostNetwork, std::nullopt);
  if (!loss) return false;
  _destination = std::move(next);
  The<Network>().IsReachable() ? StartAfresh() : TellNetworkError(*loss);
  return true;
}

// Ends the way to a scene that can't lead there any more. The one that the player leaves may have kept a lost network
// to itself until now, and then the application starts afresh. Answers whether the way has ended.
bool AuthorizedAppEntity::BreakOffIfInVain(Ref<ISceneContext> next) {
  return IsDisposed() || MakeUpForLostNetwork(std::move(next)) || CantLoad();
}

void AuthorizedAppEntity::StartAfresh() const { TryInvoke(_ctx.End, _destination); }

void AuthorizedAppEntity::HandleLoadingException(const std::exception_ptr& failure) {
  if (IsDisposed() || _userUpdateEntity->IsUpdating()) return;
  Log::Error("Error on loading game exception:\n{}", Describe(failure));
  analytics::LoadingStepAnalytics step("authorized_load_exception", _ctx.Analytics);
  // However early it has failed, the host can tell the player.
  if (!_errorScreenEntity) UseErrorScreen(MakeNativeErrorScreen());
  HandleLoadingError({AnalyticsCode::TOVNIK_INIT_ERROR, Describe(failure), _stage}, [this] { StartAfresh(); });
}

void AuthorizedAppEntity::HandleLoadingError(ErrorScreenAnalyticData data, std::function<void()> retry) {
  // Nothing can be loaded with an expired token. Its renewal ends in a fresh start, or in an error of its own.
  if (!_userUpdateEntity->IsUpdating()) HandleError(std::move(data), std::move(retry));
}

Task<> AuthorizedAppEntity::HandleError(ErrorScreenAnalyticData data, std::function<void()> action) {
  if (IsDisposed() || std::exchange(_isHandlingError, true)) co_return;
  // The host may take its time, and what is paid for until then is lost with the town.
  if (_uiRaycastBlocker) ToggleBlockRaycast(true);
  auto answer = ShowErrorScreen(std::move(data));
  // The screen hides the sign as soon as it is there.
  TellOfWait(The<Clock>().RealTime(), [answer] { return answer.IsDone(); });
  co_await answer;
  if (IsDisposed()) co_return;
  co_await ShowLoader();
  if (IsDisposed()) co_return;

  // What has happened behind the screen may ask for more than the action.
  _isHandlingError = false;
  if (_renewedUser) co_return TryInvoke(_ctx.UserUpdateRestart, *_renewedUser);
  CantLoad() ? StartAfresh() : TryInvoke(action);
}

void AuthorizedAppEntity::HandleRenewedUser(host::ProfileUser user) {
  _renewedUser = user;
  if (!_isHandlingError) TryInvoke(_ctx.UserUpdateRestart, std::move(user));
}

Task<> AuthorizedAppEntity::ShowErrorScreen(ErrorScreenAnalyticData data) {
  // A scene may have asked for the screen by itself; whoever comes second waits for the same button.
  if (_errorScreenEntity && _errorScreenShown.IsDone()) {
    _errorScreenShown = _errorScreenEntity->ShowCommonError(std::move(data));
  }
  return _errorScreenShown;
}

Task<> AuthorizedAppEntity::ShowLoader() {
  try {
    if (_loaderScreenEntity) co_await _loaderScreenEntity->ShowLoader();
  } catch (...) {
    // Better a fresh start in plain sight than none.
    Log::Exception();
  }
}

}  // namespace app
