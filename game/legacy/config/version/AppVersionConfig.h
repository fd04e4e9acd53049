#pragma once

#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/config/version/AppVersionInfo.h"

namespace host {
class INativeErrorScreen;
}

namespace legacy {

class StartErrors;

// Asks the backend whether the version that the player has may run. The same answer brings the toggles and experiments.
class AppVersionConfig final : public BaseDisposable {
 public:
  static constexpr std::string_view Platform = "ANDROID";
  // With a 1 stored under one of these, a developer sees the screens of a version that may not run.
  static constexpr std::string_view MigrationPrefsKey = "Show_Migration_UI",
                                    ForceUpdatePrefsKey = "Show_Forceupdate_UI";

  struct Ctx {
    Ref<host::INativeErrorScreen> NativeErrorScreen;
    Ref<ReadOnlyProperty<bool>> UseNativeErrorScreen;
  };

  explicit AppVersionConfig(const Ctx& ctx);

  // Whether the game may go on. If not, a screen says why, and stays. Without an answer, the player may have it tried
  // again for as long as they like.
  Task<bool> LoadAsync(std::string currentVersion);

  const std::string& CurrentVersion() const { return _currentVersion; }
  // Once the game may go on.
  const legacy::AppVersionInfo& AppVersionInfo() const { return The<AppVersionInfoStatic>().Info; }

 private:
  Task<legacy::AppVersionInfo> GetConfigAsync();

  std::string _currentVersion;
  Ref<StartErrors> _errors;
};

}  // namespace legacy
