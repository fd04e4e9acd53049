#pragma once

#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/host/older/INativeBridge.h"

namespace legacy {

// Asks the host who is signed in, and keeps what the game knows of them up to date. The answers are in
// `config::GameConfig::Instance()->UserConfig`.
class UserConfigEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<host::INativeBridge> NativeBridge;
    Ref<ReadOnlyCommand<host::INativeResponse>> NativeCallback;
  };

  explicit UserConfigEntity(Ctx ctx);

  // Ends with the host's answer. Without a token in it, nobody is signed in.
  Task<> LoadAsync();

 private:
  // Another user needs another town.
  void Renew(const host::UserResultResponse& user) const;

  Ctx _ctx;
};

}  // namespace legacy
