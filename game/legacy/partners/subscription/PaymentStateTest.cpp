/*
 * Plays the way from the town over the list and an open service to the payment, and back again,
 * with the answer coming after different numbers of frames. Each round ends at "main_screen_idle",
 * from where the next one starts. A last purchase checks that the timer does no harm when the
 * state and the screen are gone.
 */
#include "game/legacy/partners/subscription/PaymentState.h"

#include "engine/draw/Camera.h"
#include "game/api/test/ApiFixture.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/AnswerWait.h"
#include "game/legacy/menus/MainScreenStates.h"
#include "game/legacy/partners/landing/ServiceLandingPopupUI.h"
#include "game/legacy/partners/services/ServicePopupUI.h"
#include "game/legacy/partners/services/ServiceStates.h"
#include "game/legacy/partners/subscription/SubscribedScreenUI.h"
#include "game/ui/zorvik/screens/popup/ZorvikPopupScreen.h"
#include "game/ui/zorvik/screens/test/TestMenus.h"

namespace legacy {

using PaymentStateTest = api::ApiFixture;

// The host may say so before the sheets have gone, one of which lies over the other, or never.
TEST_F(PaymentStateTest, WhoDoesNotSubscribeGetsBothSheetsBackHoweverSoonTheySaySo) {
  ui::zorvik::TestMenus menus(
      Game,
      "main_screen_idle - landing_service_show - landing_service_idle - landing_to_unlocked_service - "
      "unlocked_service_idle - unlocked_service_to_payment, unlocked_service_idle - landing_service_show, "
      "landing_service_idle - main_screen_show - main_screen_idle");
  The<UiStaticTemp>().Content = AddTo(Game, New<UserInterfaceContent>(&menus.Canvases->UiCanvas()->GetTransform()));
  menus.AddState<MainScreenShowState>("main_screen_show");
  menus.AddState<ToServiceLandingState>("landing_service_show");
  menus.AddState<ServiceLandingToServiceState>("landing_to_unlocked_service");
  menus.AddState<ToServiceState>("unlocked_service_idle");
  auto payment = menus.AddState<PaymentState>("unlocked_service_to_payment");
  auto close = [&](const Ref<ui::zorvik::ZorvikScreenUI>& menu) {
    menus.Tap(*menu->GetTransform().Find("Window/Header/Close"));
    menus.Settle();
  };

  auto subscribe = [&] {
    menus.GoTo("landing_service_show");
    menus.GoTo("landing_to_unlocked_service");
    // Not GoTo as above, so that the loop below decides how many frames pass before the answer.
    core::graph::StateMachine::ChangeState("unlocked_service_to_payment");
  };

  constexpr int Never = -1;
  // With 0 the answer comes before a single frame has run. With Never, which is -1, the frame loop
  // doesn't run at all, and the game goes on for LongestAnswerWait until the state gives up by
  // itself.
  for (int frames : {0, 3, 20, 60, Never}) {
    subscribe();
    for (int i = 0; i < frames; ++i) Game.Frame();
    frames == Never ? Game.Run(LongestAnswerWait) : TheScreen<SubscribedScreenUI>()->Screen()->OnClose();
    Game.Run(1.5f);
    EXPECT_EQ(menus.State(), "unlocked_service_idle") << frames;
    close(TheScreen<ServicePopupUI>());
    EXPECT_EQ(menus.State(), "landing_service_idle") << frames;
    close(TheScreen<ServiceLandingPopupUI>());
    EXPECT_EQ(menus.State(), "main_screen_idle") << frames;
    // The sheets hand one picture of the town from one to the other; when the last has closed, the
    // camera must draw all layers again.
    EXPECT_EQ(menus.Camera->CullingMask, LayerMask::All()) << "there is still a picture of the town " << frames;
  }

  // Nobody is left of a town that has ended.
  subscribe();
  // Destroyed while StopWaiting is still in its delay: when it wakes up, it has to ask HasEnded
  // before it touches the screen.
  payment->Owner().Destroy();
  TheScreen<SubscribedScreenUI>()->Owner().Destroy();
  Game.Run(LongestAnswerWait);
}

}  // namespace legacy
