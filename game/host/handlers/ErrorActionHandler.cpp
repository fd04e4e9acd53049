/*
 * Turns the host's error action into the result that GetResult waits for.
 */
#include "game/host/handlers/ErrorActionHandler.h"

#include "game/host/requests/Requests.h"

namespace host {

void ErrorActionHandler::HandleMessage(const NativeMessage& request, const OnComplete& onComplete) {
  // Disposal has already completed the result with false; the request stays unanswered.
  if (IsDisposed()) return;
  std::string errorType = TextOf(request.At("errorType"));
  bool isOurs = !request.Error() && errorType == ShowErrorRequest::ErrorType;
  if (request.Error()) {
    Log::Error("{}", request.Error()->ToLogString());
  } else if (!isOurs) {
    Log::Error("wrong screen type, expected: {}, got: {}", ShowErrorRequest::ErrorType, errorType);
  }
  Answer(request, onComplete);
  // The first completion counts; later requests are still answered.
  _utcs.Complete(isOurs);
}

}  // namespace host
