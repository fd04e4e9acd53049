/*
 * Checks that a screen destroyed during its delay gives back the input lock it took.
 */
#include "game/unused/ui/ScreenWithBackground.h"

#include "game/ui/zorvik/screens/test/TestMenus.h"

namespace ui::zorvik {

TEST(ScreenWithBackground, OneThatEndsBeforeItHasComeLeavesTheInputOpen) {
  TestGame game;
  TestMenus menus(game);
  auto screen = game.Blank<ScreenWithBackground>();
  screen->ShowWithDelay(1, true);
  EXPECT_TRUE(menus.IsLocked());
  // The showing after 1 s never comes, so the unlocking has to come from OnDestroy.
  screen->Owner().Destroy();
  game.Run(0.1f);
  EXPECT_FALSE(menus.IsLocked());
}

}  // namespace ui::zorvik
