#pragma once

#include "engine/draw/SpriteRenderer.h"
#include "game/minigames/match3earlier/levels/LockCellType.h"

namespace minigames::match3earlier {

// Something over or under the piece of a cell. `BlockerDamage` tells when it is hit.
class AbstractCellBlocker final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  void Init(IntVec2 position, std::optional<int> hitsLeft);
  // How a level would spell it.
  match3::LockCode Code() const;

  // Answers whether it is gone by that.
  bool TakeHit();
  // Fades, and is destroyed then.
  void Leave();

  Ref<SpriteRenderer> Picture;
  // From whole to nearly gone: one for each hit that it takes.
  std::vector<Ref<Sprite>> Icons;
  match3earlier::LockCellType LockCellType = match3earlier::LockCellType::None_0;

  IntVec2 Position{0, 0};
  // How many more hits it takes.
  int CurrentAttemptDestruction = 0;
  // What an infection has grown over, and leaves again.
  Ref<AbstractCellBlocker> Carpet;

 private:
  // Its present picture fades over the next one.
  void ShedLayer();
  void ShowStage() { Picture->Sprite = Icons.at(Icons.size() - CurrentAttemptDestruction); }
};

}  // namespace minigames::match3earlier
