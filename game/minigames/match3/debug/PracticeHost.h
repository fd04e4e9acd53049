#pragma once

#include "engine/data/Fields.h"
#include "engine/scene/Component.h"

namespace match3 {

class EntryPoint;
struct EndScreenConfig;

// Stands in for the town, so that levels can be played by themselves: `TOWN_LEVEL=7 ./play --scene Match3`, or `t7` for
// one of the test levels.
class PracticeHost final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnStart() override;

  // Without these, nothing follows the end of a level.
  Ref<EntryPoint> Root;
  Ref<EndScreenConfig> EndScreens;

 private:
  void PlayOn(int level, bool isWin);
};

}  // namespace match3
