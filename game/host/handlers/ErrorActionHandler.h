#pragma once

#include "engine/tasks/CompletionSource.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/host/handlers/NativeMessages.h"
#include "game/host/messaging/IMessageHandler.h"

namespace host {

// Waits for the button of one error screen of the host.
class ErrorActionHandler final : public BaseDisposable, public IMessageHandler {
 public:
  // False when the host tells of another kind of screen, or when this is disposed first.
  Task<bool> GetResult() const { return _utcs.GetTask(); }

  std::string_view MessageName() const override { return NativeMessages::ErrorAction; }
  void HandleMessage(const NativeMessage& request, const OnComplete& onComplete) override;

 private:
  void OnDispose() override { _utcs.Complete(false); }

  CompletionSource<bool> _utcs{Completion::Certain};
};

}  // namespace host
