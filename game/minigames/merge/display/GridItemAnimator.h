#pragma once

#include "engine/scene/Transform.h"
#include "engine/tasks/Task.h"
#include "engine/tweens/Tween.h"

namespace minigames::merge {

// How an item gets from one place to another.
struct MoveAnimationSettings {
  // In units per second, and the longest that it may take.
  float Speed = 18, DurationLimit = 0.28f;
  // How high it hops on its way, if that is long enough.
  float Height = 0.5f;
  // How large it is where it starts and where it ends.
  float StartScale = 1, EndScale = 1;

  void Fields(engine::Fields& f);
};

// Moves an item in the world, and its body as it hops, leans and pops. Whatever comes next takes the place of what is
// under way.
class GridItemAnimator final : public Component {
 public:
  // What pops and leans, while the item itself stays where it is.
  Ref<Transform> Body;
  MoveAnimationSettings MoveSettings;
  MoveAnimationSettings AddSettings{.Speed = 14, .DurationLimit = 0.42f, .Height = 1.7f, .StartScale = 0.4f};
  MoveAnimationSettings RemoveSettings{.Speed = 16, .DurationLimit = 0.4f, .Height = 1.2f, .EndScale = 0.3f};
  // In the player's hand it is so far above the board, so large, and there after so many seconds.
  float HeldHeight = 0.9f, HeldScale = 1.25f, DragStartDuration = 0.09f;
  // How far a hint lets it lean, and for how long.
  float HintDistance = 0.22f, HintDuration = 0.7f;

  void Fields(engine::Fields& f) override;

  // Comes flying from a generator or out of the inventory.
  void PlayAddAnimation(Vec3 source, Vec3 target, std::function<void()> landed);
  void PlayMoveAnimation(Vec3 target);
  // Goes a little too far first: it didn't want to, or had to make room.
  void PlayMoveAnimationWithRecoil(Vec3 target);
  // It is not to be seen any more when these end.
  Task<> PlayRemoveAnimation(Vec3 target);
  Task<> PlayDeleteAnimation();

  // Lifts it up, and has it catch up with the finger.
  void PlayDragStartAnimation(Vec3 finger);
  void Drag(Vec3 finger);
  void ResetDrag();

  // Leans to something else every now and then, as often as told.
  void PlayHintAnimation(Vec3 towards, float loopDuration, int loops);
  void RestoreBody();

  // It has landed or given something; it was tapped; it is new.
  void Squash();
  void Wobble();
  void Pop();

 private:
  Ref<Tween> Fly(Vec3 target, const MoveAnimationSettings& settings);
  void Punch(Vec3 by);

  Ref<Tween> _flight, _pose;
  Vec3 _finger{0, 0, 0}, _behindFinger{0, 0, 0};
};

}  // namespace minigames::merge
