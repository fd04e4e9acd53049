#pragma once

#include "engine/scene/Component.h"
#include "engine/tasks/Task.h"
#include "standins/common/Engine.h"

namespace engine {
class CanvasGroup;
class RectTransform;
}  // namespace engine

namespace standins::host {

// Something of the host that fades in over the game and out again; it may turn round at any moment. Like all that the
// host moves, it goes by real time and is no tween, as the game may stop its clock or kill all of those.
class Curtain : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnUpdate() override;

  // Also while it is still on its way there.
  bool IsShown() const { return _isShown; }
  void Show();
  void ShowAtOnce();
  void Hide();
  Task<> UntilStill();

 protected:
  // Of a whole fade, in seconds.
  virtual float Duration() const { return _duration; }

  // Whether the sheet travels while it fades.
  bool Slides = true;

 private:
  void Pose();

  Ref<CanvasGroup> _group;
  Ref<RectTransform> _sheet;
  // Where the sheet comes from, seen from its place.
  Vec2 _away{0, 0};
  float _duration = 0.35f;

  Vec2 _place{0, 0};
  bool _isShown = false;
  // From 0, hidden, to 1.
  float _share = 0;
};

}  // namespace standins::host
