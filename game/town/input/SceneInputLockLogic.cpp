/*
 * Locks the scene by putting one and the same filter into all three gesture groups and raising the
 * flag; unlocking takes both back.
 */
#include "game/town/input/SceneInputLockLogic.h"

namespace town {

void SceneInputLockLogic::Lock() {
  for (auto& group : {_ctx.ClickFilters, _ctx.HoldFilters, _ctx.DragFilters}) group->AddFilter(_filter);
  _ctx.IsSceneInputLocked->Set(true);
}

void SceneInputLockLogic::Unlock() {
  for (auto& group : {_ctx.ClickFilters, _ctx.HoldFilters, _ctx.DragFilters}) group->RemoveFilter(_filter);
  _ctx.IsSceneInputLocked->Set(false);
}

}  // namespace town
