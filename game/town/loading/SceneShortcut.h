#pragma once

#include "game/core/debug/DebugPanelWrapper.h"

namespace town {

// An option for developers that leads to another scene.
inline Ref<IDisposable> SceneShortcut(std::string_view name, std::function<void()> go) {
  auto panel = New<DebugPanelWrapper>();
  panel->AddOption(
      name,
      [panel = panel.Get(), go = std::move(go)] {
        panel->HideDebugPanel();
        go();
      },
      "Default");
  return panel;
}

}  // namespace town
