#include "game/minigames/match3earlier/blockers/SpawnerLockedCell.h"

#include "engine/scene/Instantiate.h"

namespace minigames::match3earlier {

SpawnerLockedCell::SpawnerLockedCell(Ctx ctx) : _ctx(std::move(ctx)) {
  for (IntVec2 coord : _ctx.Board->Coords()) {
    auto code = _ctx.Board->Settings().StartingLockCellMap.At(coord);
    if (code != match3::LockCode::None && _ctx.Board->HasCell(coord)) Spawn(coord, KindOf(code), HitsLeftOf(code));
  }
}

Ref<AbstractCellBlocker> SpawnerLockedCell::Spawn(IntVec2 coord, LockCellType kind, std::optional<int> hitsLeft) {
  auto blocker = Instantiate(_ctx.Templates->Blockers.at(kind), _ctx.Parent.Get());
  blocker->GetTransform().SetPosition(Vec3(coord, 0));
  blocker->Init(coord, hitsLeft);
  _ctx.Board->SetBlocker(coord, blocker);
  return blocker;
}

}  // namespace minigames::match3earlier
