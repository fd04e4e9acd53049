/*
 * Dresses an item's toy for its state: hidden in a wrapped box, looking out of an open one, free
 * of both, faded or moving by itself. Locking and fading write straight to the toy of the moment,
 * so a toy with moving parts has to take its place before them. The last idle state and the fading
 * are remembered, and asking for the same again does nothing.
 */
#include "game/minigames/merge/display/GridItemView.h"

#include "engine/scene/Instantiate.h"
#include "game/minigames/merge/display/ItemIndicationView.h"

namespace minigames::merge {

COMPONENT(GridItemView)

void GridItemView::Fields(engine::Fields& f) {
  f("ItemAnimator", ItemAnimator);
  f("Indication", Indication);
  f("Toy", Toy);
  f("Idle", Idle);
  f("InactiveIndicator", InactiveIndicator);
  f("HiddenIndicator", HiddenIndicator);
  f("BoxedScale", BoxedScale);
  f("BoxedHeight", BoxedHeight);
}

void GridItemView::SetMovingToy(const Ref<SceneObject>& original) {
  Toy->Owner().Destroy();
  Toy = Instantiate(original, &Idle->GetTransform())->GetComponent<ModelRenderer>();
}

// A board full of things that rest costs nothing.
void GridItemView::SetIdle(std::string_view state) {
  if (_idleState == state) return;
  _idleState = state;
  Idle->Play(state.empty() ? "Rest" : state);
  // Puts the toy into its resting pose at once; the next line switches the animator off, which
  // would otherwise leave the toy in mid-motion.
  if (state.empty()) Idle->Update(0);
  Idle->SetEnabled(!state.empty());
}

bool GridItemView::SetLockState(LockState state) {
  bool isInactive = state == LockState::Inactive, isHidden = state == LockState::Hidden;
  // Has to be asked before the wrapped box is switched below: true from Hidden to Inactive, false
  // from Hidden straight to any other state.
  bool isUnwrapped = isInactive && HiddenIndicator->IsActive();
  HiddenIndicator->SetActive(isHidden);
  InactiveIndicator->SetActive(isInactive);
  Toy->Owner().SetActive(!isHidden);
  Toy->GetTransform().SetLocalPosition({0, isInactive ? BoxedHeight : 0, 0});
  Toy->GetTransform().SetLocalScale(Vec3(isInactive ? BoxedScale : 1));
  return isUnwrapped;
}

// One without values of its own is drawn together with all others of its kind.
void GridItemView::SetFaded(bool isFaded) {
  static const PropertyId Faded = "_Faded";
  if (isFaded == std::exchange(_isFaded, isFaded)) return;
  if (isFaded) {
    Toy->Overrides().SetFloat(Faded, 1);
  } else {
    // Drops all overrides of the toy, so none but the fading may be kept there.
    Toy->Overrides().Clear();
  }
}

void GridItemView::ShowMarks(bool areShown) const { Indication->Owner().SetActive(areShown); }

}  // namespace minigames::merge
