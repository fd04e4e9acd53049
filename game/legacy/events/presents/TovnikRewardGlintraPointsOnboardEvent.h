#pragma once

#include "game/legacy/events/onboarding/OnboardEvent.h"

namespace legacy {

// To whom and how long the content server has it told.
struct TovnikRewardGlintraPointsOnboardingConfig {
  void Fields(engine::Fields& f);

  // "12/31/2025 11:59:59", by the twelve hours of a morning; the end is outside.
  std::string LowerTimeBoundUtc, UpperTimeBoundUtc;
  std::vector<std::string> Countries;
  // The lowest.
  int UserLevel = 0;
  std::string VideoUrl;
};

// Tells subscribers that there are points in the presents for a while, and what those are good for.
class TovnikRewardGlintraPointsOnboardEvent final : public GameEvent {
 public:
  struct Ctx {
    // When presents can be explained at all.
    OnboardEvent::Ctx Time;
    Ref<ReadOnlyProperty<int>> UserLevel;
  };

  explicit TovnikRewardGlintraPointsOnboardEvent(Ctx ctx);

 private:
  struct Offer {
    DateTime Begin, End;
  };

  Task<> Refresh();
  // Nothing for who isn't meant.
  std::optional<Offer> FindOffer() const;
  void OnRun() override;
  Task<> Explain();

  Ctx _ctx;
  // Whoever isn't meant is looked at again only at another level.
  bool _canRefresh = true;
  std::optional<TovnikRewardGlintraPointsOnboardingConfig> _config;
  Offer _offer;
  // On the device.
  std::string _video;
};

}  // namespace legacy
