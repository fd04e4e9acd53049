/*
 * Checks what follows from the host's answer to an opening, and from a close before or after it. A
 * test host holds or gives the answer, a command plays the part of the town's request, and
 * LoadScene only notes what it is given, so no scene is changed.
 */
#include "game/town/webscreen/WebScreenStartLogic.h"

#include "engine/scene/World.h"
#include "game/host/test/TestHost.h"
#include "game/town/ui/test/TestUi.h"
#include "game/town/ui/widgets/WaitSign.h"
#include "game/town/ui/widgets/WaitSignView.h"

namespace town {

TEST(WebScreenStart, KeepsThePlayerWaitingInPlainSightUntilTheHostHasAnswered) {
  // Only the first of these loads the scene; the others, an unknown word among them, leave the
  // name empty and log an error.
  for (std::string result : {"success", "fail", "cancel", "nonsense"}) {
    SCOPED_TRACE(result);
    TestGame game;
    host::TestHost host;
    auto open = New<Command<std::string>>();
    TestUi ui(game);
    std::string scene;
    AddTo(game, New<WebScreenStartLogic>({
                    .NativeClient = host.Client(),
                    .LoadScene = [&](Ref<app::ISceneContext> context) { scene = context->SceneName(); },
                    .OpenWebScreen = open,
                    .WaitSign = ui.Root->WaitSign(),
                }));

    host.Hold("OPEN_WEB_SCREEN");
    open->Execute("https://h/a");
    game.Run(15);
    EXPECT_EQ(ui.OpenLocks(), 1);
    // Found without asking for inactive ones, so the sign is shown after 15 seconds.
    EXPECT_TRUE(The<World>().Find<WaitSignView>());

    host.Answer(host.Requests("OPEN_WEB_SCREEN").at(0), {{"result", result}});
    game.Run(0.1f);
    EXPECT_EQ(ui.OpenLocks(), 0);
    EXPECT_EQ(scene, result == "success" ? "WebScreen" : "");
    EXPECT_EQ(game.TakeErrors().empty(), result == "success");
  }
}

TEST(WebScreenStart, LeavesTheTownAloneWhenThePageIsClosedAtOnce) {
  TestGame game;
  host::TestHost host;
  TestUi ui(game);
  auto open = New<Command<std::string>>();
  Ref<WebScreenSceneContext> scene;
  AddTo(game, New<WebScreenStartLogic>({
                  .NativeClient = host.Client(),
                  .LoadScene = [&](auto context) { scene = context.template As<WebScreenSceneContext>(); },
                  .OpenWebScreen = open,
                  .WaitSign = ui.Root->WaitSign(),
              }));
  host.AnswerWith("OPEN_WEB_SCREEN", {{"result", "success"}});
  open->Execute("https://h/a");
  game.Run(0.1f);
  ASSERT_TRUE(scene);
  EXPECT_FALSE(scene->IsPageClosed);
  // The logic still marks the context that it handed over, as _opening keeps it.
  host.Send("CLOSE_WEB_SCREEN");
  game.Run(0.1f);
  EXPECT_TRUE(scene->IsPageClosed) << "for the change of scenes, which is under way";

  scene = nullptr;
  host.Hold("OPEN_WEB_SCREEN");
  open->Execute("https://h/a");
  // This time the close comes before the answer, so the success that follows loads nothing and
  // scene stays null.
  host.Send("CLOSE_WEB_SCREEN");
  game.Run(0.1f);
  host.Answer(host.Requests("OPEN_WEB_SCREEN").back(), {{"result", "success"}});
  game.Run(0.1f);
  EXPECT_FALSE(scene);
}

}  // namespace town
