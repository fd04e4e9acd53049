#pragma once

#include "engine/canvas/Graphic.h"
#include "engine/data/Fields.h"
#include "engine/scene/Transform.h"
#include "engine/tasks/Task.h"
#include "engine/tweens/Tween.h"
#include "game/ui/quor/animation/TweenEase.h"

namespace match3 {

// Something that glides, grows and fades from one marker to another. A marker that is inactive stands for unseen.
struct Mover {
  Ref<Transform> StartRoot, EndRoot, Root;
  float MoveDuration = 0;
  ui::quor::TweenEase Ease;
  // What fades; may be missing.
  Ref<Graphic> RootImage;

  void Fields(engine::Fields& f);

  // Puts it at its start.
  void Init();
  // Always from its start.
  Ref<Tween> Move();

 private:
  Ref<Tween> _moveSequence;
};

// Several that move as one.
struct Movers {
  // If not, they stay as the template has them until their turn.
  bool InitsOnStart = true;
  std::vector<Mover> Members;
  // The path of what is heard as they set out; may be empty.
  std::string Sound;

  void Fields(engine::Fields& f);

  void InitOnStart();
  Task<> Move();
};

}  // namespace match3
