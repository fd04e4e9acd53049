/*
 * Registers the entry point of the strap game and hands what the scene has set up to a new
 * GameEntity, together with the channels of the visit.
 */
#include "game/minigames/strap/EntryPoint.h"

#include "engine/scene/Register.h"
#include "game/minigames/frame/levels/MinigameNames.h"
#include "game/minigames/frame/visit/ArcadeGame.h"
#include "game/minigames/strap/GameEntity.h"
#include "game/minigames/strap/looks/Demonstration.h"
#include "game/minigames/strap/looks/Stage.h"

namespace minigames::strap {

COMPONENT(EntryPoint)
ARCADE_GAME(frame::MinigameNames::Tradory)

void EntryPoint::Fields(engine::Fields& f) {
  // The base class has fields of its own to be filled.
  frame::EntryPoint::Fields(f);
  f("Stage", Stage);
  f("Demonstration", Demonstration);
}

// The caller gets the game as a disposable and ends it through that.
Ref<IDisposable> EntryPoint::MakeGame(const frame::VisitChannels& visit) {
  return New<GameEntity>({.Visit = visit, .Stage = Stage, .Demonstration = Demonstration});
}

}  // namespace minigames::strap
