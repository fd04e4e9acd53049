#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Animator;
class SceneObject;
}  // namespace engine

namespace minigames::runner {

class MoveBoxesTable;

// The guests at the table, a pair at each plate. They clap when their boxes come.
class Customers final : public Component {
 public:
  Ref<MoveBoxesTable> Table;
  // Templates of animated figures, which take turns.
  std::vector<Ref<SceneObject>> Guests;
  float DistanceFromTable = 0.72f;

  void Fields(engine::Fields& f) override;
  void OnStart() override;

 private:
  void SeatGuest(int plate, int side);

  std::vector<Ref<Animator>> _guests;
};

}  // namespace minigames::runner
