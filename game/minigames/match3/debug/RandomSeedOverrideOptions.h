#pragma once

#include "game/core/debug/DebugPanelWrapper.h"
#include "game/core/entity/BaseDisposable.h"

namespace match3 {

// Lets a developer fix the seed of all levels, until they turn that off again. It lasts from one run to the next.
class RandomSeedOverrideOptions final : public BaseDisposable {
 public:
  RandomSeedOverrideOptions() { NewSeed() ? Override() : DoNotOverride(); }

  // Nothing while it is off.
  static std::optional<int> NewSeed();

  void Override();
  void Override(int seed);
  void DoNotOverride();

 private:
  Ref<DebugPanelWrapper> _wrapper = AddTo(this, New<DebugPanelWrapper>());
};

}  // namespace match3
