#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/host/older/INativeErrorScreen.h"

namespace host {

class INative;

// Asks the host for its error screens, one at a time.
class NativeErrorScreenLogic final : public BaseDisposable, public INativeErrorScreen {
 public:
  struct Ctx {
    Ref<INative> Native;
  };

  explicit NativeErrorScreenLogic(Ctx ctx) : _ctx(std::move(ctx)) {}

  bool IsOnShow() const override { return bool(_handler); }
  Task<bool> ShowScreenAndWaitButtonClick(NativeErrorScreenType type, NativeErrorScreenTexts texts = {}) override;

 private:
  class Handler;

  Task<bool> Show(NativeErrorScreenType type, NativeErrorScreenTexts texts);
  void OnDispose() override { DropHandler(); }
  void DropHandler();

  Ctx _ctx;
  Ref<Handler> _handler;
  // Registers the handler with the client that was asked.
  Ref<IDisposable> _serving;
};

}  // namespace host
