#pragma once

#include "engine/draw/SpriteRenderer.h"
#include "game/minigames/match3earlier/levels/LockCellType.h"

namespace minigames::match3earlier {

// Something over or under the piece of a cell.
class AbstractCellBlocker : public Component {
 public:
  void Fields(engine::Fields& f) override;

  void Init(IntVec2 position, std::optional<int> hitsLeft);
  // How a level would spell it.
  match3::LockCode Code() const;

  Ref<SpriteRenderer> Picture;
  // From whole to nearly gone: one for each hit that it takes.
  std::vector<Ref<Sprite>> Icons;
  match3earlier::LockCellType LockCellType = match3earlier::LockCellType::None_0;

  IntVec2 Position{0, 0};
  // How many more hits it takes.
  int CurrentAttemptDestruction = 0;
};

}  // namespace minigames::match3earlier
