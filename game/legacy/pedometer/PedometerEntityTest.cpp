/*
 * Follows one entity from its making through a count, a click and two showings, with a test bridge
 * in the host's place.
 */
#include "game/legacy/pedometer/PedometerEntity.h"

#include "engine/assets/Assets.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "engine/text/Text.h"
#include "game/host/test/TestBridge.h"
#include "game/legacy/pedometer/PedometerCanvasView.h"
#include "game/ui/quor/common/UiButton.h"

namespace legacy {

TEST(PedometerEntity, AsksTheHostAndShowsWhatItAnswersUntilItIsHidden) {
  TestGame game;
  host::TestBridge host;
  // MountPoint is left out, so the view is made with a null one.
  auto pedometer = New<PedometerEntity>({
      .PedometerCanvasView = The<Assets>().Load<PedometerCanvasView>("legacy/pedometer/Pedometer"),
      .NativeCallback = host.NativeCallback(),
      .NativeBridge = host.Bridge(),
  });
  EXPECT_TRUE(host.Sent().empty());
  auto steps = [&] { return The<World>().FindNamed("Steps")->GetComponent<Text>()->GetText(); };

  // Told before Show: the entity listens while its view is hidden, so 12 stands there once it
  // opens.
  host.Tell({{"type", "STEPS_UPDATE"}, {"stepsCount", 12}});
  game.Frame();
  pedometer->Show();
  EXPECT_EQ(steps(), "12");

  PointerEvent click;
  The<World>().FindNamed("RuntimeMode")->GetComponent<ui::quor::UiButton>()->OnPointerClick(click);
  EXPECT_EQ(ToText(host.Sent().back()), R"({"type":"TOGGLE_STEPS_RUNTIME_MODE","isEnabled":true})");
  pedometer->Hide();
  EXPECT_EQ(ToText(host.Sent().back()), R"({"type":"TOGGLE_STEPS_RUNTIME_MODE","isEnabled":false})");
  pedometer->Show();
  // No new count has come since, yet the 12 is gone, as Hide has turned the mode off.
  EXPECT_EQ(steps(), "");
}

}  // namespace legacy
