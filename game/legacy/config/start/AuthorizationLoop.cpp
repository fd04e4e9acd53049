/*
 * Asks the backend for the user again and again until one is loaded, the player is logged out or
 * the object is disposed. Each failed answer goes to Recover, which creates the user, renews the
 * token, logs out or shows an error and waits for its button. The loop starts in the constructor,
 * so subscribe to UserIdChanged right after it. The result is told twice, as an AuthMessage to all
 * and as an id to the subscribers.
 */
#include "game/legacy/config/start/AuthorizationLoop.h"

#include "engine/assets/TextAsset.h"
#include "engine/streams/MessageBroker.h"
#include "game/analytics/older/LoadingAnalytics.h"
#include "game/api/endpoints/PlayerRequests.h"
#include "game/api/player/UserParser.h"
#include "game/api/requests/Api.h"
#include "game/host/older/NativeBridgeJsonBuilder.h"
#include "game/legacy/config/start/StartErrors.h"
#include "game/legacy/deeplinks/DeepLinkReader.h"

namespace legacy {

using api::ErrorType;
using host::GameTypes;
using host::NativeBridgeJsonBuilder::CreateTypeData;

AuthorizationLoop::AuthorizationLoop(Ctx ctx)
    : _ctx(std::move(ctx)),
      _errors(
          AddTo(this, New<StartErrors>({.NativeErrorScreen = _ctx.NativeErrorScreen, .UseNative = _ctx.UseNative}))) {
  The<api::ApiData>().Get<api::UserParser>()->ClearData();
  Run();
}

// LoadUser answers true for a loaded user, a logout and a disposal alike; false means that the
// user is to be asked for once more.
Task<> AuthorizationLoop::Run() {
  while (!IsDisposed() && !co_await LoadUser()) continue;
}

// Its failures are shown here and nowhere else, so that the button under them leads on.
Task<bool> AuthorizationLoop::LoadUser() {
  auto response = co_await The<api::Api>().Get<api::ApiUser>()->Execute(api::Failures::Silent);
  if (IsDisposed()) co_return true;

  api::UserData user;
  auto read = [&](const Json& data) { user = api::UserParser::Read(data); };
  // Success alone isn't enough: a 200 with the body {"errorCode": ""} has no id, and is handled as
  // an error below.
  if (response->Success && api::ReadJson(response->Bytes, "UserData", read) && !user.UserId.empty()) {
    // Stored before anybody is told, so that listeners find the data in place.
    The<api::ApiData>().Get<api::UserParser>()->SetData(user, true);
    The<MessageBroker>().Publish(AuthMessage{AuthMessageType::UserLoaded, user.UserId});
    _userIdChanged.OnNext(user.UserId);
    co_return true;
  }

  // An answer that has no known meaning becomes UnknownError, which leads to the screen for trying
  // again.
  auto error = api::ErrorHandler::MeaningOf(*response).value_or(ErrorType::UnknownError);
  New<analytics::LoadingAnalytics>(fmt::format("LoadUser error: ({}, False)", NameOf(error)), 1)->Dispose();
  co_return co_await Recover(error);
}

Task<bool> AuthorizationLoop::Recover(ErrorType error) {
  // The flag is set only when the error is NotFound, as && stops before the exchange otherwise. A
  // second NotFound passes on to the error screen instead of creating the user again.
  if (error == ErrorType::NotFound && !std::exchange(_hasStarted, true)) {
    co_await StartUser();
    co_return false;
  }
  // A renewal that fails falls through to the logout below, and so does a token error after one
  // that succeeded.
  if (error == ErrorType::TokenError && !std::exchange(_hasRenewed, true) && co_await RenewUser(_ctx.NativeBridge))
    co_return false;
  // Waiting for the host may have outlived this object, and then nobody may be logged out on its
  // behalf.
  if (IsDisposed()) co_return true;

  if (error == ErrorType::AuthError || error == ErrorType::TokenError) {
    LogOut();
    co_return true;
  }
  error == ErrorType::LocationError ? co_await _errors->TellOfForbiddenLocation() : co_await _errors->AskToTryAgain();
  co_return false;
}

Task<> AuthorizationLoop::StartUser() {
  DeepLinkReader::CheckIfInviteCodeReceived();
  auto& content = _ctx.InitialJsonContent;
  api::RequestStart start{.Json = content ? content->Text() : ""};
  // Repeats the creation by itself, without going back to Recover, which would no longer start a
  // user since its flag is already set. Success brings no id here; the next LoadUser fetches it.
  while (!IsDisposed()) {
    auto response = co_await The<api::Api>().Get<api::ApiStart>()->Execute(start, api::Failures::Silent);
    if (IsDisposed()) co_return;
    if (response->Success) co_return The<MessageBroker>().Publish(AuthMessage{AuthMessageType::UserCreated});

    bool isForbidden = api::ErrorHandler::MeaningOf(*response) == ErrorType::LocationError;
    isForbidden ? co_await _errors->TellOfForbiddenLocation() : co_await _errors->AskToTryAgain();
  }
}

Task<bool> RenewUser(Ref<host::INativeBridge> bridge) {
  auto user = co_await bridge->Ask<host::UserResultResponse>(CreateTypeData(GameTypes::USER_UPDATE_REQUEST));
  // Until everybody has heard of it.
  co_await DelayFrames(1);
  co_return user.Result == "success";
}

void AuthorizationLoop::LogOut() {
  The<MessageBroker>().Publish(AuthMessage{AuthMessageType::UserLoggedOut});
  // Before anybody asks the host who is signed in, or the same token would come back.
  _ctx.NativeBridge->SendToNative(CreateTypeData(GameTypes::USER_LOGOUT));
  _userIdChanged.OnNext("");
}

}  // namespace legacy
