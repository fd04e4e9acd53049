/*
 * Fetches the onboarding steps from the backend and tracks an event for the current step and each
 * later one that has a lesson here. The constructor starts this without waiting for it, and a time
 * limit opens the terminals if no steps have come by then. The context given to the events ties
 * each to its own step through the shared _currentStep. When a lesson ends, AdvanceOnboard reports
 * it and sets the step that the backend names, and that change lets the next event become wanted.
 */
#include "game/legacy/events/onboarding/OnboardEntity.h"

#include "engine/base/Failure.h"
#include "engine/scene/World.h"
#include "engine/streams/MessageBroker.h"
#include "engine/streams/SerialDisposable.h"
#include "engine/streams/Timers.h"
#include "engine/tasks/Combine.h"
#include "game/analytics/named/AnalyticsEvents.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/api/endpoints/MissionRequests.h"
#include "game/api/player/UserProgress.h"
#include "game/api/requests/Api.h"
#include "game/legacy/events/GameEventsPrefs.h"
#include "game/legacy/events/StateMachineEvent.h"
#include "game/legacy/games/GamesScreenUI.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/AnswerWait.h"
#include "game/legacy/menus/MainMenuUI.h"
#include "game/legacy/menus/ShowHidePlaqueMessage.h"
#include "game/ui/zorvik/screens/widgets/CloseButton.h"

namespace legacy {

namespace {

using ui::zorvik::ZorvikScreen;

// Serves both requests. Of the answer to an advancement, only the current step is read.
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

// Covering and uncovering must come in pairs, or the menus stay disabled. The plaque is told only
// on uncovering.
void CoverGames(bool isCovered) {
  Cover(TheScreen<MainMenuUI>()->Screen(), isCovered);
  Cover(TheScreen<GamesScreenUI>()->Screen(), isCovered);
  auto close = TheScreen<ui::zorvik::CloseButtonUI>();
  isCovered ? close->Hide(true) : close->Show(true);
  if (!isCovered) The<MessageBroker>().Publish(ShowHidePlaqueMessage::Show);
}

bool IsOfDistricts(const std::string& step) { return step == "districts" || step == "districts_b"; }

}  // namespace

OnboardEntity::OnboardEntity(Ctx ctx) : _ctx(std::move(ctx)) { InitializeOnboard(); }

// Until the steps have been loaded the current step is empty and equals none of these, so the
// answer is false.
bool OnboardEntity::IsFirstSessionOnboardComplete() const {
  using enum OnboardStep;
  auto& step = _currentStep->Value();
  return step == ONBOARDING_FINISHED || step == districts || step == districts_b;
}

Task<> OnboardEntity::InitializeOnboard() {
  // In seconds. The lessons may come later.
  constexpr float Patience = 15;
  try {
    // Running out of time doesn't stop LoadSteps. Its steps are still taken up when the answer
    // comes, even long after the limit.
    co_await WhenAny(LoadSteps(), Delay(Patience, TimeKind::Awake));
  } catch (const OperationCancelled&) {
    // A cancellation is passed on, while other failures are logged and go on below as if there
    // were no steps.
    throw;
  } catch (...) {
    Log::Exception();
  }
  if (IsDisposed()) co_return;
  // Without a lesson on them, nobody else would let the player tap terminals.
  if (_steps.empty()) _ctx.TerminalsTapAllowed->Set(true);
}

Task<> OnboardEntity::LoadSteps() {
  auto response = co_await The<api::Api>().Get<api::ApiGetOnboardSteps>()->ExecuteUntilAnswered(*this);
  // A refusal leaves the list empty, and InitializeOnboard then opens the terminals.
  if (IsDisposed() || !response->Success) co_return;
  auto data = response->GetObject<OnboardStepsNetworkData>();
  _steps = data.Steps;
  _experimentFlags = data.ExperimentFlags;
  _currentStep->Set(TryParseOnboardStep(data.CurrentStep));
  // Set only here, so finishing the last step later in this session doesn't make it true.
  _wasComplete = _currentStep->Value() == OnboardStep::ONBOARDING_FINISHED;

  int count = int(_steps.size());
  auto lastWhere = [&](auto matches) {
    for (int i = count - 1; i >= 0; --i) {
      if (matches(_steps[size_t(i)])) return i;
    }
    return -1;
  };
  int current = lastWhere([&](const std::string& step) { return step == data.CurrentStep; });
  // Terminals open once the current step lies behind the last one about districts. With
  // mini_games, districts, services, the districts are at 1: a player at services has 2 > 1 and
  // may tap, one at districts has 1 > 1 and may not. Without districts in the list, any step that
  // was found is greater than -1. Steps that come late can close terminals which the time limit
  // had opened.
  _ctx.TerminalsTapAllowed->Set(_steps.empty() || _wasComplete || current > lastWhere(IsOfDistricts));
  // A current step that isn't in the list gets neither events nor a report, but StepChanged is
  // executed all the same.
  if (current >= 0) {
    AddEvents(std::span(_steps).subspan(size_t(current)));
    SendStepAdvancedAnalytics();
  }
  _ctx.StepChanged->Execute();
}

void OnboardEntity::AddEvents(std::span<const std::string> steps) {
  constexpr int Priority = 1;
  auto add = [this](const Ref<IGameEvent>& event) { _ctx.TrackEvent(AddTo(this, event), Priority); };
  bool isWelcomed = GetEventPref(EventPrefKeys::Welcome) == EventState::Completed;
  for (auto& name : steps) {
    auto step = TryParseOnboardStep(name);
    if (!step) continue;
    // IsFirst looks at the front of the whole list, not of this span, so a player who is already
    // at a later step isn't welcomed. Inside the loop the list can't be empty, which front()
    // needs.
    if (IsFirst(*step) && !isWelcomed) {
      add(New<TovnikWelcomeEvent>(CtxFor(*step, _ctx.IsMainScreenIdle)));
    }
    // Steps without a lesson give null and are left out.
    if (auto event = CreateOnboardEvent(*step)) add(event);
  }
}

// Wherever it takes place, it is wanted only there and at its step.
OnboardEvent::Ctx OnboardEntity::CtxFor(OnboardStep step, const Ref<ReadOnlyProperty<bool>>& isThere) {
  return {.IsWanted =
              [=, current = _currentStep, level = _ctx.UserProgress->Level] {
                // The level isn't among the changes merged below. Going from 0 to 1 while in the
                // town makes the event wanted only when the player next comes back there.
                bool isReached = step != OnboardStep::user_first_level_up || level->Value() > 0;
                return isReached && isThere->Value() && current->Value() == step;
              },
          .Changed = Merge({isThere->Changes(), _currentStep->Changes()}),
          .StepUpOnboard = [this, step] { AdvanceOnboard(step); }};
}

Ref<IGameEvent> OnboardEntity::CreateOnboardEvent(OnboardStep step) {
  using enum OnboardStep;
  using enum MSElementType;
  auto& isIdle = _ctx.IsMainScreenIdle;
  auto pointing = [&](MenuLesson lesson) { return New<OnboardMenuEvent>(CtxFor(step, isIdle), std::move(lesson)); };

  switch (step) {
    case quick_onboard: return New<QuickOnboardEvent>(CtxFor(step, isIdle));
    case mini_games: return pointing({Games, "MiniGames", "mini_games_screen_show"});
    case glintra_subscription: return New<OnboardGlintraEvent>(CtxFor(step, isIdle));
    case user_first_level_up: return pointing({User, "LevelUp", "user_screen_show"});
    case districts:
    case districts_b: return TryInvoke(_ctx.CreateDistrictsEvent, CtxFor(step, isIdle), step);
    // Without an event nothing here advances this step, so in the first session the lessons after
    // it wait as well.
    case services: return _ctx.IsFirstSession ? nullptr : pointing({Services, "Services", "landing_service_show"});
    case more_mini_games: {
      if (_ctx.IsFirstSession) return nullptr;
      auto menus = The<World>().Find<core::graph::StateMachine>();
      // Owned by the entity, as the event's context goes on reading what is derived from it.
      auto isAtGames = AddTo(this, New<StateMachineEvent>(menus, "mini_games_screen_idle"))->IsEventActive();
      // The player has a look at the list before it is spoken of.
      constexpr double LookTime = 0.6;
      auto hasLooked = AddTo(this, New<Property<bool>>(false));
      auto look = AddTo(this, New<SerialDisposable>());
      // Each change starts over: hasLooked falls back to false, and the new timer, or null,
      // replaces the old one. Who leaves after 0.4 seconds and returns has to stay the full 0.6
      // again.
      AddTo(this, isAtGames->Subscribe([=](bool isThere) {
        hasLooked->Set(false);
        look->Set(isThere ? Timer(LookTime, TimeKind::Real).Subscribe([=] { hasLooked->Set(true); }) : nullptr);
      }));
      return New<OnboardPagesEvent>(
          CtxFor(step, hasLooked),
          OnboardPagesEvent::Pages{"Onboard", {0}, &CoverGames, ZorvikScreen::SnapshotType::OverUI});
    }
    default: return nullptr;
  }
}

Task<> OnboardEntity::AdvanceOnboard(OnboardStep step) {
  // A lesson that ends after the step has moved on is ignored.
  if (_currentStep->Value() != step) co_return;
  auto request = The<api::Api>().Get<api::ApiAdvanceOnboardStep>();
  // Some steps leave nothing to touch until the next one has come.
  auto response = co_await WaitForAnswer(request->ExecuteUntilAnswered(*this, {std::string(NameOf(step))}));
  // On a refusal the current step stays as it was.
  if (IsDisposed() || !response->Success) co_return;
  auto next = response->GetObject<OnboardStepsNetworkData>().CurrentStep;
  // Setting the step makes the events reconsider whether they are wanted. No name means that all
  // is done. A name unknown here leaves the step empty, so no event made by CtxFor is wanted, and
  // the lines below are skipped.
  _currentStep->Set(next.empty() ? OnboardStep::ONBOARDING_FINISHED : TryParseOnboardStep(next));
  if (!_currentStep->Value()) co_return;
  SendStepAdvancedAnalytics();
  _ctx.StepChanged->Execute();
}

void OnboardEntity::SendStepAdvancedAnalytics() const {
  // NONE is reported when the step named at loading is unknown here. AdvanceOnboard returns before
  // its report in that case.
  Json report{{"step", NameOf(_currentStep->Value().value_or(OnboardStep::NONE))},
              {"experimentFlags", _experimentFlags}};
  The<analytics::AnalyticsApi>().ReportEvent(analytics::AnalyticsEvents::onboard_step, ToText(report));
}

}  // namespace legacy
