#include "game/unused/host/EmulatingHandlers.h"

#include "engine/tasks/Waits.h"
#include "game/core/result/OperationResult.h"
#include "game/host/handlers/NativeMessages.h"
#include "game/host/requests/Requests.h"
#include "game/host/requests/UserRequests.h"

namespace host::emulation {

namespace {

// How long a host takes for what it must ask its own servers.
constexpr float ServerDelay = 1;

}  // namespace

// Without a profile the payload stays empty and only the error's name tells the game what
// happened.
void ConfigurationHandler::HandleMessage(const NativeMessage& request, const OnComplete& onComplete) {
  if (auto profile = _config->GetConfiguration()) return Answer(request, onComplete, ToJson(*profile));
  Answer(request, onComplete, {}, NativeMessageError{.Name = std::string(NameOf(ErrorNames::InvalidConfiguration))});
}

Task<> UserUpdateHandler::Handle(NativeMessage request, OnComplete onComplete) {
  // The profile is read after this wait, so it is the one that holds when the answer goes out, and
  // the handler must still exist then.
  co_await Delay(ServerDelay);
  if (auto profile = _config->GetConfiguration()) {
    Answer(request, onComplete,
           {{"result", NameOf(UserUpdateResponseResult::Success)}, {"user", ToJsonText(profile->User)}});
  } else {
    // The failure is told twice, as a result in the payload and as an error.
    Answer(request, onComplete, {{"result", NameOf(UserUpdateResponseResult::Fail)}},
           NativeMessageError{"UserUpdate", "no profile data"});
  }
}

Task<> UserLogoutHandler::Handle(NativeMessage request, OnComplete onComplete) {
  co_await Delay(ServerDelay);
  Answer(request, onComplete);
}

void AppLoadingProgressHandler::HandleMessage(const NativeMessage& request, const OnComplete& onComplete) {
  Log::Info("<color=#ff65d4>App Loading Progress: {}%</color>",
            FromJson<AppLoadingProgress>(request.Payload()).Progress);
  Answer(request, onComplete);
}

void OpenWebScreenHandler::HandleMessage(const NativeMessage& request, const OnComplete& onComplete) {
  Answer(request, onComplete, {{"result", NameOf(OpenWebScreenResult::success)}});
}

Task<> OpenDeepLinkHandler::Handle(NativeMessage request, OnComplete onComplete) {
  // Answered before the overlay is announced, so the request is done at once and doesn't last as
  // long as the overlay.
  Answer(request, onComplete);
  _output->SendRequest(NativeMessage::CreateRequest(NativeMessages::OverlayShown));
  co_await Delay(_overlayDuration);
  _output->SendRequest(NativeMessage::CreateRequest(NativeMessages::OverlayHidden));
}

}  // namespace host::emulation
