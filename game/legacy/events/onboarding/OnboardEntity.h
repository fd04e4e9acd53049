#pragma once

#include "engine/streams/Command.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/events/onboarding/OnboardEvent.h"
#include "game/legacy/events/onboarding/OnboardStep.h"

namespace api {
class UserProgress;
}

namespace legacy {

// Leads a new player through the first steps. The backend says which there are and at which the player is; each has an
// event, which waits for its turn. Without an answer there are none.
class OnboardEntity final : public BaseDisposable {
 public:
  struct Ctx {
    // Some steps wait for the second time that the game is played.
    bool IsFirstSession = false;
    std::function<void(const Ref<IGameEvent>&, int priority)> TrackEvent;
    Ref<ReadOnlyProperty<bool>> IsMainScreenIdle;
    Ref<api::UserProgress> UserProgress;
    Ref<Property<bool>> TerminalsTapAllowed;
    Ref<Command<>> StepChanged;
    // For the lesson on terminals.
    std::function<Ref<IGameEvent>(OnboardEvent::Ctx, OnboardStep)> CreateDistrictsEvent;
  };

  explicit OnboardEntity(Ctx ctx);

  // Whether other events needn't wait any longer. The step about districts lets them pass, too.
  bool IsFirstSessionOnboardComplete() const;
  // Whether there was nothing left to learn when the town opened.
  bool WasComplete() const { return _wasComplete; }

 private:
  Task<> InitializeOnboard();
  Task<> LoadSteps();
  Task<> AdvanceOnboard(OnboardStep step);
  void AddEvents(std::span<const std::string> steps);
  OnboardEvent::Ctx CtxFor(OnboardStep step, const Ref<ReadOnlyProperty<bool>>& isThere);
  Ref<IGameEvent> CreateOnboardEvent(OnboardStep step);
  bool IsFirst(OnboardStep step) const { return _steps.front() == NameOf(step); }
  void SendStepAdvancedAnalytics() const;

  Ctx _ctx;
  Ref<Property<std::optional<OnboardStep>>> _currentStep = AddTo(this, New<Property<std::optional<OnboardStep>>>());
  // In the backend's order.
  std::vector<std::string> _steps;
  std::vector<std::string> _experimentFlags;
  bool _wasComplete = false;
};

}  // namespace legacy
