#pragma once

#include "game/minigames/merge/config/RootConfigPack.h"
#include "game/minigames/merge/config/SceneConfig.h"
#include "game/minigames/merge/rules/GameRules.h"

namespace minigames::merge {

// Stands in the game's scene, and has what the game is made with. The town finds it there.
class EntryPoint final : public Component {
 public:
  Ref<RootConfigPack> Config;
  Ref<SceneConfig> Stage;
  // Of the game that runs, for who watches it from outside, such as a bot.
  WeakRef<GameRules> Rules;

  void Fields(engine::Fields& f) override {
    f("Config", Config);
    f("Stage", Stage);
  }
};

}  // namespace minigames::merge
