#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "engine/test/TestGame.h"
#include "game/town/gameevents/GameEventsEntity.h"
#include "game/town/hud/OpenHUDGameEvent.h"
#include "game/town/onboarding/sheets/OnboardingBuildsMovingEntity.h"
#include "game/town/ui/test/TestUi.h"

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
  EXPECT_FALSE(isFree);
  openHud();
  game.Run(10);
  EXPECT_TRUE(isFree);
  game.TakeErrors();
}

}  // namespace town::onboarding
