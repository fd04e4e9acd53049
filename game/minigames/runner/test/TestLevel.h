#pragma once

#include "engine/assets/Assets.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/TestGame.h"
#include "game/minigames/runner/backpack/BoxPicker.h"
#include "game/minigames/runner/backpack/MovementBox.h"
#include "game/minigames/runner/backpack/SpawnBox.h"
#include "game/minigames/runner/finish/Finish.h"
#include "game/minigames/runner/hero/Follower.h"
#include "game/minigames/runner/hero/HeroTag.h"
#include "game/minigames/runner/hero/HorizontalMovementHero.h"
#include "game/minigames/runner/levels/LevelDescription.h"
#include "game/minigames/runner/levels/LevelRoad.h"

namespace minigames::runner {

// A real level, on whose first piece, where there is nothing yet, tests put what they want to see.
class TestLevel : public testing::Test {
 protected:
  TestLevel() {
    Level->Init(1);
    Game.Frame();
  }

  // Boxes that have landed.
  void Load(int boxes) {
    for (int i = 0; i < boxes; ++i) Level->Hero->SpawnBox->Spawn(Level->Hero->GetTransform().Position());
    Game.Run(0.5f);
  }
  int Boxes() const { return int(Level->Hero->BoxPicker->List().size()); }
  float Offset() const { return Level->Hero->GetTransform().LocalPosition().x; }

  // Puts something on the road ahead, and rides past it.
  Ref<SceneObject> Put(std::string_view thing, float distance = 2, float offset = 0) {
    Vec3 place = Level->Road->PlaceAt(Level->Hero->Follower->DistanceTravelled() + distance, offset);
    return Instantiate(The<Assets>().Load<SceneObject>(thing), place, Quat(1, 0, 0, 0));
  }
  void RidePast(float distance = 3) {
    constexpr float Speed = 3.75f;
    Level->Hero->Follower->StartMoving(Speed);
    Game.Run(distance / Speed);
    Level->Hero->Follower->SetVelocity(0);
  }

  // Holds a finger so far across the screen, from 0 to 1.
  void Steer(float ratio) { Game.Press(Vec2(The<Screen>().Size()) * Vec2(ratio, 0.15f)); }

  TestGame Game;
  Ref<LevelDescription> Level = Instantiate(The<Assets>().Load<LevelDescription>("minigames/runner/Level"));
};

}  // namespace minigames::runner
