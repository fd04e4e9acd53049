#include "game/legacy/root/GameLoopEntity.h"

#include "engine/streams/MessageBroker.h"
#include "game/analytics/older/SystemAnalytics.h"
#include "game/api/errors/ErrorHandler.h"
#include "game/host/older/INativeBridge.h"
#include "game/host/older/NativeBridgeJsonBuilder.h"
#include "game/legacy/global/GlobalUI.h"
#include "game/legacy/global/errors/ErrorUI.h"
#include "game/legacy/root/ReloadMessage.h"

namespace legacy {

GameLoopEntity::GameLoopEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.OnLogout.Subscribe([this] { LeaveTown(true); }));
  AddTo(this, _ctx.OnReload.Subscribe([this] { LeaveTown(false); }));
  AddTo(this, The<MessageBroker>().Receive<ReloadMessage>().Subscribe(
                  [this](const ReloadMessage& message) { HandleReload(message); }));
  AddTo(this, The<api::ErrorHandler>().ErrorReceived().Subscribe(
                  [this](api::ErrorType type, bool) { HandleErrorRaised(type); }));
}

void GameLoopEntity::HandleReload(const ReloadMessage& message) {
  if (!message.IsForAnother) return LeaveTown(message.LogOut);
  // Before the first way, nobody has been asked for yet.
  if (_path) Take(&LoadingPath::ChangePlayer);
}

void GameLoopEntity::LeaveTown(bool logOut) {
  if (_state == GameLoopState::TovnikLoop) Take(logOut ? &LoadingPath::ReLogin : &LoadingPath::Reload);
}

void GameLoopEntity::HandleErrorRaised(api::ErrorType type) {
  if (type != api::ErrorType::AuthError || !_path) return;
  analytics::SendLogoutEvent(analytics::LogoutCondition::auth_error);
  // Or it would tell the same token again.
  _ctx.Path.NativeBridge->SendToNative(host::NativeBridgeJsonBuilder::CreateTypeData(host::GameTypes::USER_LOGOUT));
  Take(&LoadingPath::Reload);
}

void GameLoopEntity::HandleForceLogout() {
  if (_state != GameLoopState::Loading) {
    // A screen says so, and leads on.
    The<api::ErrorHandler>().RaiseError(api::ErrorType::TokenError);
  } else if (_path) {
    Take(&LoadingPath::Reload);
  }
}

void GameLoopEntity::EnterMiniGameLoopState() {
  if (_state != GameLoopState::TovnikLoop) return;
  Become(GameLoopState::MiniGameLoop);
  // A game that had to wait for the network comes when that is back.
  GlobalUI::Error()->HideScreen(ErrorScreenType::CommonError);
}

void GameLoopEntity::ExitMiniGameLoopState() {
  if (_state == GameLoopState::MiniGameLoop) Take(&LoadingPath::ReturnFromMiniGame);
}

void GameLoopEntity::Become(GameLoopState state) {
  _state = state;
  GlobalUI::Error()->SetQuiet([state](api::ErrorType error) {
    using enum api::ErrorType;
    // Whatever fails on the way into the town is told there, with a button that leads on.
    if (state == GameLoopState::Loading) return error != InternetError;
    // Games need no network, tell of their own failures, and are no place for those of the town.
    bool isOfPlayer = error == TokenError || error == Outdated || error == Migrated;
    return state == GameLoopState::MiniGameLoop && !isOfPlayer;
  });
}

void GameLoopEntity::Take(Way way) {
  if (auto left = std::exchange(_path, nullptr)) left->Dispose();
  Become(GameLoopState::Loading);
  _path = AddTo(this, New<LoadingPath>(_ctx.Path));
  Follow(_path, way);
}

Task<> GameLoopEntity::Follow(Ref<LoadingPath> path, Way way) {
  bool hasArrived = false;
  try {
    co_await (*path.*way)();
    hasArrived = true;
  } catch (const std::exception& failure) {
    if (!path->IsDisposed()) Log::Warning("The way into the town has ended early: {}", failure.what());
  }
  if (path->IsDisposed()) co_return;
  if (hasArrived) {
    // The network was only gone for a while.
    GlobalUI::Error()->HideAll();
    co_return Become(GameLoopState::TovnikLoop);
  }
  co_await path->AskToTryAgain();
  if (!path->IsDisposed()) Take(&LoadingPath::Reload);
}

}  // namespace legacy
