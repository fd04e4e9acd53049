#pragma once

#include "engine/animation/Animator.h"
#include "engine/models/ModelRenderer.h"
#include "game/minigames/merge/display/GridItemAnimator.h"
#include "game/minigames/merge/display/ItemIndicationView.h"
#include "game/minigames/merge/items/ItemState.h"

namespace minigames::merge {

// An item on the board: a toy, still in its box if it is locked.
class GridItemView final : public Component {
 public:
  Ref<GridItemAnimator> ItemAnimator;
  Ref<ItemIndicationView> Indication;
  Ref<ModelRenderer> Toy;
  // What the toy does by itself.
  Ref<Animator> Idle;
  // The open box that the toy looks out of while it is locked, and the wrapped one that hides it before that.
  Ref<SceneObject> InactiveIndicator, HiddenIndicator;
  // Of the toy, to fit into the open box.
  float BoxedScale = 0.8f, BoxedHeight = 0.08f;

  void Fields(engine::Fields& f) override;

  // A toy with moving parts in place of the usual one.
  void SetMovingToy(const Ref<SceneObject>& original);
  // Nothing lets it rest.
  void SetIdle(std::string_view state);

  // Answers whether it has just been unwrapped.
  bool SetLockState(LockState state);
  // Takes its colours away, for what can't be used now.
  void SetFaded(bool isFaded);
  // What leaves has none.
  void ShowMarks(bool areShown) const;

 private:
  bool _isFaded = false;
  std::string _idleState;
};

}  // namespace minigames::merge
