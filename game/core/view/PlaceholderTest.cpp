/*
 * Loads two avatars and follows the placeholder of each while its photo goes from invisible to
 * opaque and back.
 */
#include "engine/assets/Assets.h"
#include "engine/canvas/Graphic.h"
#include "engine/test/TestGame.h"

namespace core {

TEST(Placeholder, IsDrawnOnlyWhereNoPictureCoversIt) {
  TestGame game;
  for (auto* portrait : {"town/hud/Avatar", "legacy/global/Avatar"}) {
    SCOPED_TRACE(portrait);
    auto avatar = Instantiate(The<Assets>().Load<SceneObject>(portrait));
    auto part = [&](std::string_view name) {
      return avatar->GetTransform().Find(name)->Owner().GetComponent<Graphic>();
    };
    auto isDrawnBehind = [&](float alpha) {
      part("Photo")->SetColor(Color{1, 1, 1, alpha});
      // The placeholder is switched in its late update, so a frame has to pass before the answer
      // can be read.
      game.Frame();
      return part("Placeholder")->IsRunning();
    };
    EXPECT_TRUE(isDrawnBehind(0));
    EXPECT_TRUE(isDrawnBehind(0.5f)) << "while the picture fades in";
    EXPECT_FALSE(isDrawnBehind(1));
    EXPECT_TRUE(isDrawnBehind(0)) << "as the next player may have none";
  }
}

}  // namespace core
