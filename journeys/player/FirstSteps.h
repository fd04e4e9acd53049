#pragma once

#include "journeys/player/Player.h"

// How a new player follows the architect. Their `Setup` has `IsGuided`.
namespace journeys {

// Of the button that a guided step points at, which a finger reaches only through the click catcher.
std::optional<Vec2> FindLitButton();

// Each step goes from its dialogue to the last tap that it asks for.
class FirstSteps {
 public:
  // `notice` is told a name for each thing that is worth a look, while that stands on the screen.
  explicit FirstSteps(Player& player, std::function<void(const std::string&)> notice = {})
      : _player(player), _notice(std::move(notice)) {}

  // All of them, up to the free HUD. Where finished missions show themselves, two of those come next.
  void WalkAll();

  void PlaceFirstDistrict();
  // Leaves the screen of the games open.
  void OpenMiniGames();
  void ClaimLevelReward();
  void DoFirstMission();
  // From the architect's words on it to the shop's card of what it wants.
  void GoForFirstMission();
  void LookAtMissions();
  void DismissMovingSheet();
  // From the screen of the games, while the next step is late. The model that they buy comes in its midst.
  void BuyWhatComesLate();

  // Gives the one answer that the architect waits for.
  void Talk(const std::string& name);
  void TapLitButton(const std::string& name);

 private:
  void Notice(const std::string& name);

  Player& _player;
  std::function<void(const std::string&)> _notice;
};

}  // namespace journeys
