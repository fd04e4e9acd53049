#pragma once

#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/ui/zorvik/screens/test/TestMenus.h"

namespace legacy {

// What menus stand on, in a town that has them: `TheScreen` brings each.
struct TownMenus : ui::zorvik::TestMenus {
  explicit TownMenus(TestGame& game, std::string_view lines = "main_screen_idle") : TestMenus(game, lines) {
    The<UiStaticTemp>().Content = AddTo(game, New<UserInterfaceContent>(&Canvases->UiCanvas()->GetTransform()));
  }
};

}  // namespace legacy
