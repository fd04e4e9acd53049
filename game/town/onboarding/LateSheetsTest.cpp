/*
 * Checks how onboarding sheets in the game event queue react when the route changes around them or
 * a page does not come. Each test builds a game and its UI, queues a sheet, and lets game time run
 * between routes or taps. Where an event of Minimal priority is queued behind the sheet, its
 * isFree flag tells that the sheet has finished and the queue has moved on.
 */
#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/analytics/test/RecordedAnalytics.h"
#include "game/town/gameevents/GameEventsEntity.h"
#include "game/town/hud/OpenHUDGameEvent.h"
#include "game/town/onboarding/sheets/OnboardingBuildsMovingEntity.h"
#include "game/town/onboarding/sheets/OnboardingEntity.h"
#include "game/town/onboarding/sheets/OnboardingSnailEntity.h"
#include "game/town/onboarding/sheets/OnboardingUiView.h"
#include "game/town/ui/test/TestUi.h"
#include "game/ui/quor/common/UiButton.h"

namespace town::onboarding {

// As by an edit that begins late, or a star's reward.
TEST(LateSheets, OneThatIsRoutedAwayDoesNotHoldUpTheQueue) {
  TestGame game;
  TestUi ui(game);
  ui.ShowHud();
  auto queue = AddTo(game, New<GameEventsEntity>());
  bool isFree = false;
  auto openHud = [&] { ui.Root->Route(RouteState{UiWidgetIds::HudWidgets()}); };
  queue->Add(New<OnboardingBuildsMovingEntity>({
                 .Sheet = {The<Assets>().Load<OnboardingConfig>("config/town/OnboardingBuildsMovingConfig"), ui.Root,
                           ui.PlaySound, ui.PlayHaptic},
                 .OpenHud = openHud,
                 .OpenTown = openHud,
                 .IsMainScreenIdle = New<Property<bool>>(false),
                 .IsOnboardingEnabled = New<Property<bool>>(false),
             }),
             GameEventPriority::Low);
  queue->Add(New<OpenHUDGameEvent>({[&] { isFree = true; }}), GameEventPriority::Minimal);
  queue->Run();
  game.Run(2);
  EXPECT_THAT(ui.Shown(), testing::Contains(UiWidgetIds::OnboardingBuildsMovingView));
  // Shows that the sheet really holds the queue, without which the check after the route would
  // prove nothing.
  EXPECT_FALSE(isFree);
  // Nobody taps the sheet here: the route alone takes it away, and it has to finish by itself.
  openHud();
  game.Run(10);
  EXPECT_TRUE(isFree);
  game.TakeErrors();
}

// The sheet needs both the end of the guided steps and a HUD that stays. The test grants these one
// at a time and expects the sheet only once both hold.
TEST(LateSheets, ALessonWaitsUntilThePlayerIsBackFromTheShop) {
  TestGame game;
  TestUi ui(game);
  ui.ShowHud();
  auto queue = AddTo(game, New<GameEventsEntity>());
  auto isGuided = New<Property<bool>>(true);
  queue->Add(New<OnboardingBuildsMovingEntity>({
                 .Sheet = {The<Assets>().Load<OnboardingConfig>("config/town/OnboardingBuildsMovingConfig"), ui.Root,
                           ui.PlaySound, ui.PlayHaptic},
                 .IsMainScreenIdle = New<Property<bool>>(false),
                 .IsOnboardingEnabled = isGuided,
             }),
             GameEventPriority::Low);
  queue->Run();
  // The backplate alone stands in for the shop, and it replaces the HUD before the guided steps
  // end.
  ui.Root->Route(RouteState{{UiWidgetIds::Backplate}});
  game.Run(1);
  // Removes the first obstacle while the HUD is still away, so the sheet must remain unseen.
  isGuided->Set(false);
  game.Run(2);
  EXPECT_THAT(ui.Shown(), testing::Not(testing::Contains(UiWidgetIds::OnboardingBuildsMovingView)));
  // They turn on their heel, and the town still arrives after they have left it.
  ui.Root->Route(RouteState{UiWidgetIds::HudWidgets()});
  // No game time runs between the two routes, so this one is requested before the HUD has had a
  // frame to settle.
  ui.Root->Route(RouteState{{UiWidgetIds::Backplate}});
  game.Run(2);
  EXPECT_THAT(ui.Shown(), testing::Not(testing::Contains(UiWidgetIds::OnboardingBuildsMovingView)));
  // The HUD now stays for the same two seconds as in the checks above, so it is the route and not
  // the time that brings the sheet.
  ui.Root->Route(RouteState{UiWidgetIds::HudWidgets()});
  game.Run(2);
  EXPECT_THAT(ui.Shown(), testing::Contains(UiWidgetIds::OnboardingBuildsMovingView));
}

// As by a page of the host's, from which the player comes back to it.
TEST(LateSheets, TheSnailsOutlastsAScreenThatOnlyPassesOverIt) {
  TestGame game;
  TestUi ui(game);
  ui.ShowHud();
  auto queue = AddTo(game, New<GameEventsEntity>());
  bool isFree = false;
  queue->Add(New<OnboardingSnailEntity>({
                 .Sheet = {The<Assets>().Load<OnboardingConfig>("config/town/OnboardingSnailConfig"), ui.Root,
                           ui.PlaySound, ui.PlayHaptic},
                 .IsNativeOverlayActive = New<Property<bool>>(false),
                 .Analytics = New<analytics::RecordedAnalytics>(),
             }),
             GameEventPriority::Low);
  queue->Add(New<OpenHUDGameEvent>({[&] { isFree = true; }}), GameEventPriority::Minimal);
  queue->Run();
  game.Run(2);
  auto shown = ui.Shown();
  EXPECT_THAT(shown, testing::Contains(UiWidgetIds::OnboardingSnail));
  // The state is kept in a variable because the same one has to be handed to EndPassingState
  // later.
  RouteState passing{{UiWidgetIds::Backplate}, {.IsPassing = true}};
  ui.Root->Route(passing);
  game.Run(1);
  ui.Root->EndPassingState(passing);
  game.Run(1);
  // Compares the whole set of shown widgets, so that a lost HUD part or a leftover backplate would
  // fail the test too.
  EXPECT_EQ(ui.Shown(), shown);
  EXPECT_FALSE(isFree);

  // A route that isn't marked as passing does end the sheet, in contrast to the one above.
  ui.Root->Route(RouteState{UiWidgetIds::HudWidgets()});
  game.Run(2);
  EXPECT_TRUE(isFree);
}

// Runs once with an empty InfoUrl, where a single tap must lead to the town, and once with a link
// whose page never comes, as IsNativeOverlayActive stays false. There a later tap must still get
// the player through.
TEST(LateSheets, TheWelcomeLeadsToTheTownWhenItsPageIsUnknownOrDoesNotCome) {
  for (bool hasPage : {false, true}) {
    SCOPED_TRACE(hasPage);
    TestGame game;
    TestUi ui(game);
    auto queue = AddTo(game, New<GameEventsEntity>());
    auto isIdle = New<Property<bool>>(false);
    // Idle follows the router: it is true only for a completed route that contains HudMain, and
    // any other route event sets it back to false.
    AddTo(game, ui.Root->StateEvent().Subscribe([&](const RouteStateEvent& event) {
      isIdle->Set(event.IsCompleted() && event.Contains(UiWidgetIds::HudMain));
    }));
    queue->Add(New<OnboardingEntity>({
                   .Sheet = {The<Assets>().Load<OnboardingConfig>("config/town/OnboardingConfig"), ui.Root,
                             ui.PlaySound, ui.PlayHaptic},
                   .InfoUrl = hasPage ? "solvarn://game/shopCard/101" : "",
                   .OpenHudOnCloseWebView = New<Command<>>(),
                   .IsMainScreenIdle = isIdle,
                   .OpenTown = [&] { ui.Root->Route(RouteState{UiWidgetIds::HudWidgets()}); },
                   .IsNativeOverlayActive = New<Property<bool>>(false),
               }),
               GameEventPriority::Critical);
    bool isFree = false;
    queue->Add(New<OpenHUDGameEvent>({[&] { isFree = true; }}), GameEventPriority::Minimal);
    queue->Run();
    game.Run(2);
    auto tap = [&] { ui.Tap(*The<World>().Find<OnboardingUiView>()->Button); };
    tap();
    if (hasPage) {
      // Follows the first tap with no game time in between, so it counts as part of a double tap.
      // The tap after the four seconds is a new try.
      tap();
      game.Run(4);
      EXPECT_FALSE(isIdle->Value()) << "The second of a double tap doesn't pass over the page";
      tap();
    }
    game.Run(1);
    EXPECT_TRUE(isIdle->Value());
    EXPECT_TRUE(isFree) << "There is no district to show either";
    game.TakeErrors();
  }
}

}  // namespace town::onboarding
