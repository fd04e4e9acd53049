#pragma once

#include "game/core/containers/Singleton.h"

namespace legacy {

class BlockUI;
class ErrorUI;
class LoadingUI;
class WelcomeScreen;

// What every scene of the older town may need, above all else and through every change of scenes: clouds while
// something loads, error screens, a welcome for whoever isn't signed in.
class GlobalUI final : public core::SingletonPersistent<GlobalUI> {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  static Ref<LoadingUI> Loading() { return Instance()->_loadingUI; }
  static Ref<ErrorUI> Error() { return Instance()->_errorUI; }
  static Ref<BlockUI> Block() { return Instance()->_blockUI; }
  static Ref<legacy::WelcomeScreen> WelcomeScreen() { return Instance()->_welcomeScreen; }

 private:
  Ref<LoadingUI> _loadingUI;
  Ref<ErrorUI> _errorUI;
  Ref<BlockUI> _blockUI;
  Ref<legacy::WelcomeScreen> _welcomeScreen;
};

}  // namespace legacy
