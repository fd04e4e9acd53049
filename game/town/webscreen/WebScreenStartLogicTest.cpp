#include "game/town/webscreen/WebScreenStartLogic.h"

#include "engine/test/TestGame.h"
#include "game/host/test/TestHost.h"

namespace town {

TEST(WebScreenStart, HoldsOneLockUntilTheHostHasAnswered) {
  for (std::string result : {"success", "fail", "cancel", "nonsense"}) {
    SCOPED_TRACE(result);
    TestGame game;
    host::TestHost host;
    auto open = New<Command<std::string>>();
    auto setLocked = New<Command<bool>>();
    std::vector<bool> locks;
    std::string scene;
    AddTo(game, setLocked->Subscribe([&](bool isLocked) { locks.push_back(isLocked); }));
    AddTo(game, New<WebScreenStartLogic>({
                    .NativeClient = host.Client(),
                    .LoadScene = [&](Ref<app::ISceneContext> context) { scene = context->SceneName(); },
                    .OpenWebScreen = open,
                    .SetInputLocked = setLocked,
                }));

    host.Hold("OPEN_WEB_SCREEN");
    open->Execute("https://h/a");
    game.Run(15);
    EXPECT_EQ(locks, std::vector{true});

    host.Answer(host.Requests("OPEN_WEB_SCREEN").at(0), {{"result", result}});
    game.Run(0.1f);
    EXPECT_EQ(locks, (std::vector{true, false}));
    EXPECT_EQ(scene, result == "success" ? "WebScreen" : "");
    EXPECT_EQ(game.TakeErrors().empty(), result == "success");
  }
}

TEST(WebScreenStart, LeavesTheTownAloneWhenThePageIsClosedAtOnce) {
  TestGame game;
  host::TestHost host;
  auto open = New<Command<std::string>>();
  Ref<WebScreenSceneContext> scene;
  AddTo(game, New<WebScreenStartLogic>({
                  .NativeClient = host.Client(),
                  .LoadScene = [&](auto context) { scene = context.template As<WebScreenSceneContext>(); },
                  .OpenWebScreen = open,
                  .SetInputLocked = New<Command<bool>>(),
              }));
  host.AnswerWith("OPEN_WEB_SCREEN", {{"result", "success"}});
  open->Execute("https://h/a");
  game.Run(0.1f);
  ASSERT_TRUE(scene);
  EXPECT_FALSE(scene->IsPageClosed);
  host.Send("CLOSE_WEB_SCREEN");
  game.Run(0.1f);
  EXPECT_TRUE(scene->IsPageClosed) << "for the change of scenes, which is under way";

  scene = nullptr;
  host.Hold("OPEN_WEB_SCREEN");
  open->Execute("https://h/a");
  host.Send("CLOSE_WEB_SCREEN");
  game.Run(0.1f);
  host.Answer(host.Requests("OPEN_WEB_SCREEN").back(), {{"result", "success"}});
  game.Run(0.1f);
  EXPECT_FALSE(scene);
}

}  // namespace town
