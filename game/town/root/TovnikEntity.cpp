#include "game/town/root/TovnikEntity.h"

#include "game/town/root/wiring/Input.h"
#include "game/town/root/wiring/Looks.h"
#include "game/town/root/wiring/Map.h"
#include "game/town/root/wiring/MiniGames.h"
#include "game/town/root/wiring/Missions.h"
#include "game/town/root/wiring/Onboarding.h"
#include "game/town/root/wiring/Outside.h"
#include "game/town/root/wiring/Player.h"
#include "game/town/root/wiring/Rewards.h"
#include "game/town/root/wiring/Shop.h"
#include "game/town/root/wiring/Sounds.h"
#include "game/town/root/wiring/Town.h"
#include "game/town/root/wiring/Ui.h"

namespace town {

using namespace wiring;

// The order matters: a step may use what earlier ones have made, listeners hear in the order in which they came, and
// the town is taken down from the last to the first. Each step stands in the file of its topic, in `wiring/`. Those on
// which no other builds are tried: without what they add, there is still a town.
TovnikEntity::TovnikEntity(const Ctx& ctx) {
  Town town(*this, ctx);

  // The ground.
  town.Try(AddQualityChange);
  AddUserResources(town);
  town.Try(KeepSoundSetting);
  FollowSubscription(town);
  AddAvatar(town);

  // The interface and the camera.
  MakeCamera(town);
  AddGameEvents(town);
  AddUserInterface(town);
  AddGlintraPlaque(town);
  town.Try(ReportLeaving);
  AddBackplate(town);
  AddDialogues(town);
  AddCameraInput(town);
  AddCameraControl(town);
  AddArchitect(town);
  town.Try(QueueNews);
  AddHud(town);
  AddWebView(town);
  FollowRoutes(town);
  AddSceneInput(town);

  // The player's belongings.
  AddCurrencies(town);
  AddEnergy(town);
  AddPinatas(town);

  // The map.
  AddMap(town);

  // Screens and rewards.
  AddShop(town);
  town.Try(AddMapItemCard);
  AddMissions(town);
  town.Try(AddMiniGames);
  town.Try(AddUserProfile);
  town.Try(AddRewardInfo);
  town.Try(AddPromocodes);
  AddRewardReceived(town);
  AddRewardFlights(town);
  GiveTimeToAdmire(town);
  town.Try(AddSounds);

  // The world outside.
  town.Try(AddLegacyTownStart);
  town.Try(AddWebScreenStart);
  town.Try(FollowPointsEarnedOutside);
  town.Try(AddDeepLinks);
  AddAppFocus(town);
  town.Try(AddWipe);
  town.Try(AddDaily);

  // The opening.
  AddRiver(town);
  QueueStartup(town);
  AddOnboarding(town);
  QueueHud(town);
  RunGameEvents(town);
  town.Try(AddPerformanceQuality);
}

}  // namespace town
