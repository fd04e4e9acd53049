/*
 * Puts a level together and sets it going. `Init` reads the pieces, has the road laid and sets the
 * finish on it; `StartRun` then allows steering and starts the follower at a speed that depends on
 * the level kept by `Init`.
 */
#include "game/minigames/runner/levels/LevelDescription.h"

#include "engine/assets/Assets.h"
#include "engine/scene/Register.h"
#include "game/minigames/runner/finish/Finish.h"
#include "game/minigames/runner/hero/Follower.h"
#include "game/minigames/runner/hero/HeroTag.h"
#include "game/minigames/runner/hero/HorizontalMovementHero.h"
#include "game/minigames/runner/levels/LevelRoad.h"

namespace minigames::runner {

COMPONENT(LevelDescription)

void LevelDescription::Fields(engine::Fields& f) {
  f("Hero", Hero);
  f("Road", Road);
  f("Finish", Finish);
  f("MaxSpeed", MaxSpeed);
  f("Speed", Speed);
}

void LevelDescription::Init(int level) {
  _level = level;
  Road->Lay(The<Assets>().Load<LevelsProvider>("config/minigames/runner/Levels")->Read(level), level);
  // The path has its length only after `Lay`. The line is one piece before its end, which leaves
  // that piece for the table.
  float line = Road->Path->Length() - float(LevelPiece::Length);
  Finish->GetTransform().SetPosition(Road->PlaceAt(line, 0));
  Finish->GetTransform().SetRotation(Road->Path->RotationAt(line));
}

void LevelDescription::StartRun() {
  Hero->Movement->CanMove = true;
  Hero->Follower->StartMoving(Speed.CalculateActual(MaxSpeed, _level));
}

}  // namespace minigames::runner
