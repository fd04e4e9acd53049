#pragma once

#include "game/app/scenes/IScene.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/host/INativeClient.h"

namespace app {

// Has the host show and hide its loader. It does nothing until it is activated, because the first town is loaded behind
// the loader that the host shows by itself.
class LoaderScreenEntity final : public BaseDisposable, public ILoaderScreen {
 public:
  struct Ctx {
    Ref<host::INativeClient> NativeClient;
    std::function<void()> LoaderShownHandler;
    std::function<void()> LoaderHiddenHandler;
    // While the host takes its time, nothing else tells the player why no touch is answered.
    std::function<void(double begunAt, std::function<bool()> isOver)> TellOfWait;
  };

  explicit LoaderScreenEntity(Ctx ctx);

  Task<> ShowLoader() override;
  void HideLoader() override;
  // Hides the loader that an earlier one has left up, unless the player is on their way elsewhere by now.
  void Activate();
  // Also while it isn't activated.
  bool IsWanted() const { return _isWanted; }

 private:
  bool IsActive() const { return _activated && !IsDisposed(); }
  void TellOfWait() const;
  Task<> Hide();

  Ctx _ctx;
  bool _activated = false, _isWanted = false;
};

}  // namespace app
