#pragma once

#include "engine/math/Vector.h"
#include "game/minigames/match3/board/BoardSystem.h"
#include "game/minigames/match3/views/SelectorView.h"

namespace match3 {

// The frames that cubes and airplanes put on their targets.
namespace TargetFrames {

inline Ref<SelectorView> Show(const LevelCtx& level, Vec2 position) {
  auto frame = level.Effects->Take(level.View->SelectionFrame, Vec3(position, 0));
  frame->AnimateSelector(true);
  level.Channels->SelectorsCash->Add(&frame->Owner());
  return frame;
}

inline void Release(const LevelCtx& level, const Ref<SelectorView>& frame) {
  if (!frame) return;
  level.Channels->SelectorsCash->Remove(&frame->Owner());
  level.Effects->Release(frame);
}

}  // namespace TargetFrames

}  // namespace match3
