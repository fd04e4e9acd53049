#include "game/legacy/events/onboarding/OnboardEntity.h"

#include "engine/scene/World.h"
#include "engine/streams/MessageBroker.h"
#include "game/analytics/legacy/AnalyticsEvents.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/api/endpoints/MissionRequests.h"
#include "game/api/player/UserProgress.h"
#include "game/api/requests/Api.h"
#include "game/legacy/events/StateMachineEvent.h"
#include "game/legacy/games/GamesScreenUI.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/MainMenuUI.h"
#include "game/legacy/menus/ShowHidePlaqueMessage.h"
#include "game/ui/screens/widgets/CloseButton.h"

namespace legacy {

namespace {

using ui::screens::ZorvikScreen;

struct OnboardStepsNetworkData {
  void Fields(engine::Fields& f) {
    f("steps", Steps);
    // Absent after the last.
    f("currentStep", CurrentStep);
    f("experimentFlags", ExperimentFlags);
  }

  std::vector<std::string> Steps;
  std::string CurrentStep;
  std::vector<std::string> ExperimentFlags;
};

std::optional<OnboardStep> TryParseOnboardStep(const std::string& value) {
  auto step = ParseEnum<OnboardStep>(value, LetterCase::Exact);
  if (!step) Log::Error("[OnboardEntity] step={} is not implemented", value);
  return step;
}

void Cover(const Ref<ZorvikScreen>& screen, bool isCovered) { isCovered ? screen->Disable() : screen->Enable(); }

void CoverGames(bool isCovered) {
  Cover(TheScreen<MainMenuUI>()->Screen(), isCovered);
  Cover(TheScreen<GamesScreenUI>()->Screen(), isCovered);
  auto close = TheScreen<ui::screens::CloseButtonUI>();
  isCovered ? close->Hide(true) : close->Show();
  if (!isCovered) The<MessageBroker>().Publish(ShowHidePlaqueMessage::Show);
}

bool IsOfDistricts(const std::string& step) { return step == "districts" || step == "districts_b"; }

}  // namespace

OnboardEntity::OnboardEntity(Ctx ctx) : _ctx(std::move(ctx)) { InitializeOnboard(); }

bool OnboardEntity::IsFirstSessionOnboardComplete() const {
  using enum OnboardStep;
  auto& step = _currentStep->Value();
  return step == ONBOARDING_FINISHED || step == districts || step == districts_b;
}

Task<> OnboardEntity::InitializeOnboard() {
  auto response = co_await The<api::Api>().Get<api::ApiGetOnboardSteps>()->Execute(api::Failures::Silent);
  if (IsDisposed() || !response->Success) co_return;
  auto data = response->GetObject<OnboardStepsNetworkData>();
  _experimentFlags = data.ExperimentFlags;
  _currentStep->Set(TryParseOnboardStep(data.CurrentStep));

  auto& steps = data.Steps;
  int count = int(steps.size());
  auto lastWhere = [&](auto matches) {
    for (int i = count - 1; i >= 0; --i) {
      if (matches(steps[size_t(i)])) return i;
    }
    return -1;
  };
  int current = lastWhere([&](const std::string& step) { return step == data.CurrentStep; });
  bool isFinished = _currentStep->Value() == OnboardStep::ONBOARDING_FINISHED;
  _ctx.TerminalsTapAllowed->Set(isFinished || current > lastWhere(IsOfDistricts));
  if (current < 0) co_return;

  AddEvents(std::span(steps).subspan(size_t(current)));
  SendStepAdvancedAnalytics();
  _ctx.StepChanged->Execute();
}

void OnboardEntity::AddEvents(std::span<const std::string> steps) {
  constexpr int Priority = 1;
  for (auto& name : steps) {
    auto step = TryParseOnboardStep(name);
    if (auto event = step ? CreateOnboardEvent(*step) : nullptr) _ctx.TrackEvent(AddTo(this, event), Priority);
  }
}

Ref<IGameEvent> OnboardEntity::CreateOnboardEvent(OnboardStep step) {
  using enum OnboardStep;
  using enum MSElementType;
  // Wherever it takes place, it is wanted only there and at its step.
  auto ctxFor = [&](Ref<ReadOnlyProperty<bool>> isThere) -> OnboardEvent::Ctx {
    return {.IsWanted =
                [=, current = _currentStep, level = _ctx.UserProgress->Level] {
                  bool isReached = step != user_first_level_up || level->Value() > 0;
                  return isReached && isThere->Value() && current->Value() == step;
                },
            .Changed = Merge({isThere->Changes(), _currentStep->Changes(), _ctx.UserProgress->Level->Changes()}),
            .StepUpOnboard = [this, step] { AdvanceOnboard(step); }};
  };
  auto pointing = [&](OnboardMenuEvent::Lesson lesson) {
    return New<OnboardMenuEvent>(ctxFor(_ctx.IsMainScreenIdle), std::move(lesson));
  };

  switch (step) {
    case quick_onboard: return New<QuickOnboardEvent>(ctxFor(_ctx.IsMainScreenIdle));
    case mini_games: return pointing({Games, "MiniGames", "mini_games_screen_show"});
    case user_first_level_up: return pointing({User, "LevelUp", "user_screen_show"});
    case districts:
    case districts_b: return TryInvoke(_ctx.CreateDistrictsEvent, ctxFor(_ctx.IsMainScreenIdle));
    case services: return _ctx.IsFirstSession ? nullptr : pointing({Services, "Services", "landing_service_show"});
    case more_mini_games: {
      if (_ctx.IsFirstSession) return nullptr;
      auto menus = The<World>().Find<core::graph::StateMachine>();
      auto isAtGames = AddTo(this, New<StateMachineEvent>(menus, "mini_games_screen_idle"))->IsEventActive();
      return New<OnboardPagesEvent>(
          ctxFor(isAtGames), OnboardPagesEvent::Pages{"Onboard", {0}, &CoverGames, ZorvikScreen::SnapshotType::OverUI});
    }
    default: return nullptr;
  }
}

Task<> OnboardEntity::AdvanceOnboard(OnboardStep step) {
  if (_currentStep->Value() != step) co_return;
  auto request = The<api::Api>().Get<api::ApiAdvanceOnboardStep>();
  auto response = co_await request->Execute({.StepId = std::string(NameOf(step))}, api::Failures::Silent);
  if (IsDisposed() || !response->Success) co_return;
  auto next = response->GetObject<OnboardStepsNetworkData>().CurrentStep;
  _currentStep->Set(next.empty() ? OnboardStep::ONBOARDING_FINISHED : TryParseOnboardStep(next));
  if (!_currentStep->Value()) co_return;
  SendStepAdvancedAnalytics();
  _ctx.StepChanged->Execute();
}

void OnboardEntity::SendStepAdvancedAnalytics() const {
  Json report{{"step", NameOf(_currentStep->Value().value_or(OnboardStep::NONE))},
              {"experimentFlags", _experimentFlags}};
  The<analytics::AnalyticsApi>().ReportEvent(analytics::AnalyticsEvents::onboard_step, ToText(report));
}

}  // namespace legacy
