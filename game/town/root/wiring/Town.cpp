/*
 * Creates the shared topics on one root before any step runs, so steps can exchange commands
 * regardless of their order.
 */
#include "game/town/root/wiring/Town.h"

#include "engine/scene/World.h"
#include "game/config/features/IFeatures.h"
#include "game/town/root/SceneConfig.h"
#include "game/town/root/wiring/Input.h"
#include "game/town/root/wiring/Looks.h"
#include "game/town/root/wiring/Map.h"
#include "game/town/root/wiring/MiniGames.h"
#include "game/town/root/wiring/Missions.h"
#include "game/town/root/wiring/Outside.h"
#include "game/town/root/wiring/Player.h"
#include "game/town/root/wiring/Rewards.h"
#include "game/town/root/wiring/Shop.h"
#include "game/town/root/wiring/Sounds.h"
#include "game/town/root/wiring/Ui.h"

namespace town::wiring {

Town::Town(TovnikEntity& root, const TovnikEntity::Ctx& ctx)
    : Ctx(ctx),
      Composition(root),
      Scene(The<World>().Find<SceneConfig>()),
      Input(new SharedInput{root}),
      Looks(new SharedLooks{root}),
      Ui(new SharedUi{root}),
      Sounds(new SharedSounds{root}),
      Player(new SharedPlayer{root}),
      Map(new SharedMap{{root}}),
      Shop(new SharedShop{root}),
      Missions(new SharedMissions{root}),
      MiniGames(new SharedMiniGames{root}),
      Rewards(new SharedRewards{root}),
      Outside(new SharedOutside{root}) {
  // Both checks stop the building early, since later steps dereference MainScreenData without
  // looking.
  if (!Scene) throw Failure("The scene of the town has no SceneConfig");
  if (!State.MainScreenData) throw Failure("The backend has not told what the player has");
}

// Defined here, where the topics are complete types; the header just declares them, and unique_ptr
// couldn't delete them there.
Town::~Town() = default;

// Reads the toggle at the time of the call, so a later change doesn't alter what was already built
// on the answer.
bool Town::IsOn(std::string_view featureName) const { return App.Features->GetFeature(featureName)->CurrentValue(); }

}  // namespace town::wiring
