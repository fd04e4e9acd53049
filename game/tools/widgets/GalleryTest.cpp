/*
 * Loads each scene of the gallery in turn, without a window, and fails if anything above plain
 * information was logged. The complaints are gathered under the name of the page that was current,
 * so one run reports them all.
 */
#include "engine/assets/SceneLoader.h"
#include "engine/base/Log.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/files/GameFolder.h"
#include "engine/test/TestGame.h"

namespace tools::widgets {

TEST(Gallery, EveryPageRunsWithoutAComplaint) {
  TestGame game;
  auto graphics = GraphicsContext::Headless({75, 162});
  std::string page, complaints;
  auto listening = Log::Listen([&](const LogEntry& entry) {
    if (entry.Level != LogLevel::Info) complaints += fmt::format("{}: {}\n", page, entry.Message);
  });
  for (auto& file : std::filesystem::directory_iterator(GameFolder() / "assets/scenes/widgets")) {
    page = file.path().stem();
    The<SceneLoader>().Load("widgets/" + page);
    // Gives the page half a second of game time, so that its updates can complain as well as its
    // loading.
    game.Run(0.5f);
  }
  listening->Dispose();
  EXPECT_EQ(complaints, "");
}

}  // namespace tools::widgets
