#include "game/minigames/match3earlier/blockers/AbstractCellBlocker.h"

#include "engine/scene/Register.h"

namespace minigames::match3earlier {

COMPONENT(AbstractCellBlocker)

void AbstractCellBlocker::Fields(engine::Fields& f) {
  f("Picture", Picture);
  f("Icons", Icons);
  f("LockCellType", LockCellType);
}

void AbstractCellBlocker::Init(IntVec2 position, std::optional<int> hitsLeft) {
  Position = position;
  CurrentAttemptDestruction = hitsLeft.value_or(int(Icons.size()));
  Picture->Sprite = Icons.at(Icons.size() - CurrentAttemptDestruction);
}

match3::LockCode AbstractCellBlocker::Code() const {
  bool isWhole = CurrentAttemptDestruction == int(Icons.size());
  return match3::LockCode(isWhole ? int(LockCellType) : int(LockCellType) * 10 + CurrentAttemptDestruction);
}

}  // namespace minigames::match3earlier
