#pragma once

#include "engine/test/TestGame.h"
#include "game/minigames/strap/levels/Delivery.h"
#include "game/minigames/strap/rope/Builder.h"
#include "game/minigames/strap/van/Borders.h"
#include "game/minigames/strap/van/Car.h"

namespace minigames::strap {

// A van with a present in it, in an empty scene, and four units of tape.
struct StrapFixture : testing::Test {
  static constexpr float Tape = 4;

  // As a finger does it.
  void Stick(Vec2 from, Vec2 to) const {
    Level->Builder->Begin(from);
    Level->Builder->Move(to);
    Level->Builder->Drop();
  }
  size_t Strips() const { return Level->Builder->Ropes().size(); }

  TestGame Game;
  LevelText Text{.Load = {"gift 0"}};
  Ref<Delivery> Level = Delivery::Load(Text, Tape);
};

}  // namespace minigames::strap
