#pragma once

#include "engine/scene/Component.h"
#include "engine/tasks/Task.h"

namespace engine {
class CanvasGroup;
class Tween;
}  // namespace engine

namespace host::emulation {

// A curtain in place of the host's loader.
class LoaderScreenView final : public Component {
 public:
  Ref<engine::CanvasGroup> CanvasGroup;
  // The seconds that a whole fade takes.
  float FadeSpeed = 0.5f;

  void Fields(engine::Fields& f) override;

  void SetHideState();
  // Each ends early when the other is asked for.
  Task<> Show();
  Task<> Hide();

 private:
  Ref<Tween> Fade(float alpha);

  Ref<Tween> _tween;
};

}  // namespace host::emulation
