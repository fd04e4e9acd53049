#pragma once

#include "engine/base/WeakRef.h"
#include "engine/draw/LineRenderer.h"

namespace minigames::merge {

// Leads from a time booster to what it is meant for. Without one of these it fades away.
class HintLine final : public Component {
 public:
  Ref<LineRenderer> Line;
  // Of a fade, in seconds.
  float Duration = 0.15f;
  // Above the board.
  float Height = 0.6f;

  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

  void SetOrigin(const Ref<Transform>& origin) { _origin = origin; }
  void SetTarget(const Ref<Transform>& target) { _target = target; }

 private:
  WeakRef<Transform> _origin, _target;
  float _opacity = 0;
};

}  // namespace minigames::merge
