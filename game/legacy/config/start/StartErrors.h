#pragma once

#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/host/older/INativeErrorScreen.h"

namespace legacy {

class ErrorScreen;
struct AppVersionInfo;

// Tells the player what keeps the game from starting. The host draws the screen if it is to; where it can't, the game
// does, so that nobody is left behind the clouds.
class StartErrors final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<host::INativeErrorScreen> NativeErrorScreen;
    Ref<ReadOnlyProperty<bool>> UseNative;
  };

  explicit StartErrors(Ctx ctx) : _ctx(std::move(ctx)) {}

  // These end when the player has pressed the button.
  Task<> AskToTryAgain();
  // Where the backend is strict, the button asks it again; otherwise the player may try all the same.
  Task<> TellOfForbiddenLocation(bool mayTry = false);

  // These stay for good.
  Task<> TellOfUpdate();
  Task<> TellOfMigration(AppVersionInfo info);

 private:
  void OnDispose() override { Hide(); }

  // False when the game has to show the screen.
  Task<bool> IsPressedOnHost(host::NativeErrorScreenType type, host::NativeErrorScreenTexts texts = {});
  // Shows the host's screen again and again, as the player comes back from the page to which it leads: the store's when
  // there is no other.
  Task<> LeadAway(std::string url);

  Task<> ShowAndWait(Ref<ErrorScreen> screen);
  void Hide();

  Ctx _ctx;
  // Of the game's own, the one that waits for its button.
  Ref<ErrorScreen> _shown;
};

}  // namespace legacy
