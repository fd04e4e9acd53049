/*
 * Plays the guided beginning as a newcomer would: answers each dialogue, then taps what is lit or
 * what the step asks for. WalkAll runs the steps in their order, and each starts from the screen
 * that the one before has left. Every tap on a lit button and every answer goes through Notice,
 * which lets the screen settle and tells the callback its name.
 */
#include "journeys/player/FirstSteps.h"

#include "journeys/player/Ground.h"

namespace journeys {

// Takes the first ring whose parent yields a point. Empty means that no lit button can be reached
// yet, even if a ring is there.
std::optional<Vec2> FindLitButton() {
  for (auto& ring : Target("Highlight").FindAll()) {
    if (auto point = LookAt(ring->GetTransform().Parent()->Owner()).Point) return point;
  }
  return std::nullopt;
}

void FirstSteps::WalkAll() {
  PlaceFirstDistrict();
  OpenMiniGames();
  // OpenMiniGames ends on the games' screen, so the way back is taken here. BuyWhatComesLate
  // starts from that same screen and takes it itself.
  _player.Tap("BackButton/Button");
  ClaimLevelReward();
  DoFirstMission();
  LookAtMissions();
  DismissMovingSheet();
}

void FirstSteps::PlaceFirstDistrict() {
  Talk("greeting");
  _player.WaitFor("MapEditing/PickSpot/Header");
  Notice("spots");
  _player.Tap("DistrictSpots/Spot_0_1");
  _player.WaitFor("MapEditing/Confirm");
  Notice("district");
  _player.Tap("MapEditing/Confirm");
}

void FirstSteps::OpenMiniGames() {
  Talk("games");
  TapLitButton("games");
  _player.WaitFor("Games/Match3/Play");
  Notice("games-screen");
}

void FirstSteps::ClaimLevelReward() {
  Talk("level");
  TapLitButton("profile");
  _player.WaitFor("Profile/Claim");
  TapLitButton("claim");
  _player.WaitFor("RewardObtain");
}

void FirstSteps::GoForFirstMission() {
  Talk("mission");
  _player.WaitFor("MissionsDetails/Button");
  Notice("mission-card");
  _player.Tap("MissionsDetails/Button");
  TapLitButton("shop");
  _player.WaitFor("ShopCards/Buy");
}

void FirstSteps::DoFirstMission() {
  GoForFirstMission();
  Notice("shop-card");
  _player.Tap("ShopCards/Buy");
  _player.WaitFor("MapEditing/PickPlace/Header");
  Notice("places");
  PlaceInTheCentre(_player);
  _player.WaitFor("MissionsDetails/Button");
  // With the second in Notice, this makes two between the card's coming and the tap.
  _player.Wait(1s);
  Notice("mission-done");
  _player.Tap("MissionsDetails/Button");
  _player.WaitFor("RewardObtain");
}

void FirstSteps::LookAtMissions() {
  Talk("goal");
  TapLitButton("missions");
  _player.WaitFor("Missions/Daily");
  Notice("missions-screen");
  _player.Tap("BackButton/Button");
}

void FirstSteps::DismissMovingSheet() {
  _player.WaitFor("MovingSheet/Go");
  Notice("moving");
  _player.Tap("MovingSheet/Go");
  _player.WaitUntilGone("MovingSheet/Go");
}

void FirstSteps::BuyWhatComesLate() {
  auto slowDown = [this](const char* route, float seconds) {
    _player.Servers().Break({.Route = route, .How = Fault::Kind::Slow, .Seconds = seconds, .Times = 1});
  };
  // Each fault is good for one request, and is set before the tap that leads to it: 8 s for the
  // step's advancement, then 20 s for the template.
  slowDown("v2/onboarding/steps/{step}/advancement", 8);
  _player.Tap("BackButton/Button");
  _player.Tap("Hud/Shop/Button");
  _player.Tap(Text("Wishing well").In("ShopDashboard"));
  _player.WaitFor("ShopCards/Buy");
  slowDown("catalogs/{id}/{version}/templates/*", 20);
  _player.Tap("ShopCards/Buy");
}

void FirstSteps::Talk(const std::string& name) {
  _player.WaitFor("Dialogue/Answer");
  Notice(name);
  _player.Tap("Dialogue/Answer");
  // Otherwise the next Talk could take this dialogue for its own.
  _player.WaitUntilGone("Dialogue/Answer");
}

void FirstSteps::TapLitButton(const std::string& name) {
  _player.WaitUntil("a button is lit", [] { return FindLitButton().has_value(); });
  Notice("lit-" + name);
  // Looked for anew, as the button may have moved during the second that Notice takes. If it is no
  // longer lit, value() throws.
  _player.Game().Tap(FindLitButton().value());
}

// No tap counts while a screen comes.
void FirstSteps::Notice(const std::string& name) {
  // Waits even without a callback, since the taps that follow rely on it.
  _player.Wait(1s);
  if (_notice) _notice(name);
}

}  // namespace journeys
