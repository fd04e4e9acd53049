#pragma once

#include "game/legacy/events/onboarding/OnboardEvent.h"

namespace legacy {

// Shows the player where their points are and what a subscription adds to them, and then who pays them. Subscribers
// only see the latter.
class TovnikGlintraOnboardEvent final : public OnboardEvent {
 public:
  TovnikGlintraOnboardEvent(Ctx ctx, Ref<ReadOnlyProperty<bool>> isMainScreenIdle)
      : OnboardEvent(std::move(ctx)), _isMainScreenIdle(std::move(isMainScreenIdle)) {}

 private:
  void OnRun() override { Guide(); }
  Task<> Guide();
  static Task<> PointAt(MenuLesson lesson);

  Ref<ReadOnlyProperty<bool>> _isMainScreenIdle;
};

}  // namespace legacy
