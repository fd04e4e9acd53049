#pragma once

#include "game/app/scenes/IScene.h"
#include "game/legacy/global/GlobalUI.h"
#include "game/legacy/global/loading/LoadingUI.h"

namespace legacy {

// The older town's clouds for the minigames, which know them as what covers a change of scenes.
struct CloudsLoader final : Object, app::ILoaderScreen {
  Task<> ShowLoader() override { return GlobalUI::Loading()->Show(); }
  void HideLoader() override { GlobalUI::Loading()->Hide(); }
};

}  // namespace legacy
