#pragma once

#include "journeys/player/Lookout.h"
#include "journeys/week/ScreenHands.h"

namespace journeys {

// The same hands in bad weather. Before they look at what has come of a deed, all that tells the backend of it has
// arrived or got lost.
class PatientHands final : public ScreenHands {
 public:
  PatientHands(std::string player, const Player::Setup& setup)
      : ScreenHands(std::move(player), setup), _luck(setup.Seed) {}

  Json State() override;
  // They show themselves at the HUD, once the game has heard of them.
  void ClaimMissions() override;
  // Now and then they put the game away in the middle of something.
  void Idle(TimeSpan time) override;

  // From anywhere, past all error screens. Answers whether it was in time.
  bool FindHome(Seconds patience);

 private:
  Random _luck;
};

}  // namespace journeys
