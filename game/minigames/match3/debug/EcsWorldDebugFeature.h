#pragma once

#include "engine/files/Preferences.h"
#include "game/core/debug/DebugPanelWrapper.h"
#include "game/core/entity/BaseDisposable.h"

namespace match3 {

// Lets developers choose whether they want to read what happens on the board.
class EcsWorldDebugFeature final : public BaseDisposable {
 public:
  EcsWorldDebugFeature() {
    auto debug = AddTo(this, New<DebugPanelWrapper>());
    for (auto [name, isTold] : {std::pair{"Mute World Events", 0}, {"Unmute World Events", 1}}) {
      debug->AddOption(name, [isTold] { The<Preferences>().Set("match3_debug_world", isTold); }, "Match3");
    }
  }
};

}  // namespace match3
