#pragma once

#include "game/minigames/merge/config/RootConfigPack.h"
#include "game/minigames/merge/config/SceneConfig.h"
#include "game/minigames/merge/network/FullNetworkMeta.h"

namespace engine {
class TextAsset;
}

namespace minigames::merge {

// A content of its own, with a board to try it on; see `ReadBoard`.
struct PracticeBoard final : Object {
  FullNetworkMeta Metas;
  std::vector<std::string> Rows;
  // The ids of what waits in the inventory, next one first.
  std::vector<std::string> Inventory;

  void Fields(engine::Fields& f);
};

// Stands in for the town and the backend, so that the board can be played by itself: `./play --scene Merge`. Nothing of
// it is kept.
class PracticeHost final : public Component {
 public:
  Ref<RootConfigPack> Config;
  Ref<PracticeBoard> Board;
  Ref<SceneConfig> Stage;
  // The rows of another board, on which the tutorial begins.
  std::vector<std::string> FirstSteps;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnStart() override;
  void OnDestroy() override;

 private:
  Ref<TextAsset> _sounds;
};

}  // namespace minigames::merge
