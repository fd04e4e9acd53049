#pragma once

#include "engine/scene/Component.h"
#include "game/host/older/INativeErrorScreen.h"

namespace engine {
class Button;
}

namespace host::emulation {

// One error screen of an emulated host.
class NativeEmulationErrorScreenUiView final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  NativeErrorScreenType Type{};
  Ref<engine::Button> Button;
};

// All of them. They lie below this, and one is shown at most.
class NativeEmulationScreenUiView final : public Component {
 public:
  void Fields(engine::Fields& f) override { f("Screens", Screens); }

  void Show(NativeErrorScreenType type);
  void HideAll();

  std::vector<Ref<NativeEmulationErrorScreenUiView>> Screens;
};

}  // namespace host::emulation
