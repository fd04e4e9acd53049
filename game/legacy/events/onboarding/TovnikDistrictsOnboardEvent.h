#pragma once

#include "game/legacy/events/onboarding/OnboardEvent.h"

namespace engine {
class Transform;
}

namespace legacy {

// Leads a newcomer to the terminal in the middle of the town, and from there through the regions' cards.
class TovnikDistrictsOnboardEvent final : public OnboardEvent {
 public:
  struct Districts {
    // Without one there is no lesson.
    Ref<Transform> Terminal;
    // Whether a dialogue tells of it before the player taps it. The card explains itself in any case.
    bool IsIntroduced = false;
    // From now on the player may tap terminals.
    std::function<void()> AllowTaps;
    // Opens the card that belongs to the terminal, and answers whether it could.
    std::function<bool()> ShowCard;
    // Draws the eye to the reward on the cards.
    std::function<void()> HighlightClaim;
  };

  TovnikDistrictsOnboardEvent(Ctx ctx, Districts districts)
      : OnboardEvent(std::move(ctx)), _districts(std::move(districts)) {}

 private:
  void OnRun() override { Guide(); }
  Task<> Guide();
  Task<> FlyToTerminal();
  Task<> WaitForTap();
  // Until the menus are in this state.
  Task<> Reach(std::string stateId);
  void Leave();

  Districts _districts;
};

}  // namespace legacy
