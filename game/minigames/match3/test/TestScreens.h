#pragma once

#include "engine/assets/Assets.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/minigames/match3/root/EntryPoint.h"

namespace match3 {

// Where it is on the screen, as a player would: whatever lies over it gets the touch instead.
inline void TapOn(TestGame& game, const Ref<Component>& part) {
  auto corners = RectOf(*part).WorldCorners();
  game.Tap(Vec2(corners[0] + corners[2]) / 2.0f);
}

// The first of its kind that the player can see; nothing when there is none.
template <class T>
Ref<T> Shown() {
  for (auto& one : The<World>().FindAll<T>()) {
    if (one->Owner().IsActiveInScene()) return one;
  }
  return nullptr;
}

// With the level that `BoardHost` names.
inline Ref<EntryPoint> OpenBoard(TestGame& game) {
  auto root = Instantiate(The<Assets>().Load<EntryPoint>("match3/Board"));
  game.Frame();
  return root;
}

}  // namespace match3
