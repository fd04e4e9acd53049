#include "engine/base/Listener.h"

namespace engine {

Listening::~Listening() {
  if (_isListening) Forget();
}

void Listening::Dispose() {
  if (!std::exchange(_isListening, false)) return;
  // A callback that is running right now must outlive its own removal.
  if (!_isRunning) Forget();
}

void Listening::Complete() {
  Running running(*this);
  _isListening = false;
  if (_completed) _completed();
}

void Listening::Forget() {
  _kind.End(_callback);
  _completed = nullptr;
}

Listening::Running::~Running() {
  Self._isRunning = WasRunning;
  if (!Self._isListening && !WasRunning) Self.Forget();
}

}  // namespace engine
