/*
 * Plays the gates scene and checks where the characters are, frame by frame. `watch` looks at
 * those on the road, expects each of them near a gate and returns the sides they were on, so that
 * the sides before and after a swap can be compared.
 */
#include "game/tools/widgets/gates/GatesPage.h"

#include <gtest/gtest.h>

#include "engine/assets/SceneLoader.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/ui/quor/common/UiButton.h"

namespace tools::widgets {

TEST(GatesPage, TheRoadIsCrossedOnlyAtTheOpenGateAndACrowdWaitsAtTheClosedOne) {
  TestGame game;
  The<SceneLoader>().Load("widgets/Gates");
  game.Frame();
  auto page = The<World>().Find<GatesPage>();
  page->GateSeconds = 1000;
  game.Run(0.5f);
  auto press = [](auto& button) {
    PointerEvent click;
    button->OnPointerClick(click);
  };

  // The open gate is at x = 2.2 at first. Answers on which sides the road was walked on.
  auto watch = [&](float seconds) {
    std::set<bool> sides;
    for (float time = 0; time < seconds; time += 0.1f) {
      game.Frame(0.1f);
      for (auto& view : The<World>().FindAll<legacy::CharacterView>()) {
        Vec3 place = page->Surface->GetTransform().ToLocal(view->GetTransform().Position());
        if (std::abs(place.z) > 1.4f) continue;
        // Allows 1.4 to 3.0 on either side of the middle, which is the width around a gate at 2.2.
        EXPECT_NEAR(std::abs(place.x), 2.2f, 0.8f);
        sides.insert(place.x > 0);
      }
    }
    return sides;
  };
  press(page->Call);
  EXPECT_EQ(watch(30), std::set{true});

  press(page->Invite);
  press(page->Swap);
  // These 6 seconds also give those who were on the road at the swap time to get off it; after
  // that the old side must stay empty.
  EXPECT_TRUE(watch(6).contains(false));
  EXPECT_FALSE(watch(10).contains(true));
  // The invited one has taken the place of the first, so there are no more than before.
  EXPECT_EQ(The<World>().FindAll<legacy::CharacterView>().size(), size_t(page->Headcount));
}

}  // namespace tools::widgets
