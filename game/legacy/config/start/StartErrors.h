#pragma once

#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/host/older/INativeErrorScreen.h"

namespace legacy {

struct AppVersionInfo;

// Tells the player what keeps the game from starting.
class StartErrors final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<host::INativeErrorScreen> NativeErrorScreen;
    Ref<ReadOnlyProperty<bool>> UseNative;
  };

  explicit StartErrors(Ctx ctx) : _ctx(std::move(ctx)) {}

  // These end when the player has pressed the button.
  Task<> AskToTryAgain();
  Task<> TellOfForbiddenLocation();

  // These stay for good.
  Task<> TellOfUpdate();
  Task<> TellOfMigration(AppVersionInfo info);

 private:
  Task<> ShowOnHost(host::NativeErrorScreenType type, host::NativeErrorScreenTexts texts = {});
  // Again and again, as the player comes back from the page to which it leads.
  Task<> KeepOnHost(std::string url);

  Ctx _ctx;
};

}  // namespace legacy
