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

}  // namespace town
