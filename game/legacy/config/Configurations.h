#pragma once

#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/host/older/INativeBridge.h"

namespace host {
class INativeErrorScreen;
}

namespace legacy {

class AppVersionConfig;
class UserConfigEntity;

// Sets the older town up: the host tells the player's language and where the backend is, and that tells whether this
// version of the game may run. All of it is in `config::GameConfig::Instance()` from then on.
class Configurations final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<host::INativeBridge> NativeBridge;
    // All that the host tells.
    Ref<ReadOnlyCommand<host::INativeResponse>> NativeCallback;
    Ref<host::INativeErrorScreen> NativeErrorScreen;
    Ref<ReadOnlyProperty<bool>> UseNativeErrorScreen;
  };

  explicit Configurations(Ctx ctx);

  // False when the game may not go on; the player then sees why. Throws when the host answers nonsense.
  Task<bool> LoadAsync();

  const Ref<UserConfigEntity>& UserConfig() const { return _userConfig; }
  const Ref<legacy::AppVersionConfig>& AppVersionConfig() const { return _appVersionConfig; }

 private:
  Task<> LoadDevice();
  Task<> LoadEnvironment();

  Ctx _ctx;
  Ref<UserConfigEntity> _userConfig;
  Ref<legacy::AppVersionConfig> _appVersionConfig;
};

}  // namespace legacy
