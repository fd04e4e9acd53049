/*
 * Ties the racer to its component: Fields binds the references by name, after those of the base
 * class, and MakeGame passes them on to a new RacerGameEntity together with the channels of the
 * visit.
 */
#include "game/minigames/racer/RacerEntryPoint.h"

#include "engine/scene/Register.h"
#include "game/minigames/frame/levels/MinigameNames.h"
#include "game/minigames/frame/visit/ArcadeGame.h"
#include "game/minigames/racer/RacerGameEntity.h"
#include "game/minigames/racer/RacerShow.h"
#include "game/minigames/racer/RacerStage.h"

namespace minigames::racer {

COMPONENT(RacerEntryPoint)
ARCADE_GAME(frame::MinigameNames::Cabbo)

void RacerEntryPoint::Fields(engine::Fields& f) {
  EntryPoint::Fields(f);
  f("GameProvider", GameProvider);
  f("Stage", Stage);
  f("Show", Show);
}

Ref<IDisposable> RacerEntryPoint::MakeGame(const frame::VisitChannels& visit) {
  return New<RacerGameEntity>({visit, GameProvider, Stage, Show});
}

}  // namespace minigames::racer
