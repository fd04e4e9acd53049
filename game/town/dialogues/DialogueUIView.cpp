/*
 * Lays the bubbles of a dialogue out in a column and animates each new one into it. A bubble is
 * first added out of the layout at the spawn point, so that its caller can set the words. Showing
 * it grows a placeholder in the column, flies the bubble to that placeholder and then swaps the
 * two. Bubbles and placeholders come from pools, and the clean-up returns them all and raises a
 * count, by which a show that is still running learns that its bubble is no longer its own.
 */
#include "game/town/dialogues/DialogueUIView.h"

#include "engine/scene/Register.h"
#include "engine/tasks/Waits.h"
#include "engine/tweens/Tweens.h"
#include "game/town/dialogues/DialogueActionButton.h"
#include "game/town/dialogues/ElementSlot.h"

namespace town::dialogues {

namespace {

constexpr float BubbleAnimationDuration = 0.5f, PlaceholderAnimationDuration = 0.3f;
constexpr float SpacerNormalHeight = 35, SpacerCutHeight = 15;
constexpr float PlaceholderOutBackStrongOvershoot = 3, PlaceholderOutBackWeakOvershoot = 1;
constexpr float BubbleOutBackOvershoot = 0.5f;

}  // namespace

COMPONENT(DialogueUIView)

void DialogueUIView::Fields(engine::Fields& f) {
  f("ActionButton", ActionButton);
  f("BubblesMountPoint", _dialogueBubblesMountPoint);
  f("PlaceholderTemplate", _dialogueBubblePlaceholderView);
  f("BubblesSpawnPoint", _dialogueBubblesSpawnPoint);
  f("ArchitectorImages", _architectorImages);
}

void DialogueUIView::SetImageType(int index) {
  for (int i = 0; i < std::ssize(_architectorImages); ++i) _architectorImages[i]->SetActive(i == index);
}

Ref<DialogueBubbleView> DialogueUIView::AddDialogueBubble(const Ref<DialogueBubbleView>& original) {
  auto bubble = _ctx.Bubbles->Get(original);
  bubble->SetInLayout(false);
  auto& rect = bubble->GetRect();
  Append(rect);
  rect.SetSize(AxisX, _dialogueBubblesMountPoint->Size().x);
  rect.SetPosition(_dialogueBubblesSpawnPoint->Position());
  return bubble;
}

Task<> DialogueUIView::ShowBubbleWithAnimation(Ref<DialogueBubbleView> bubble, SpacerHeight spacerHeight,
                                               EasingStrengthType easing, Ref<SceneObject> element) {
  // The count is copied here, so a clean-up during either wait makes it differ from the member,
  // say 4 against 5. The bubble alone would not tell, as a pooled one can outlive its release and
  // serve another line.
  auto isOver = [this, bubble, cleanUps = _cleanUps] { return HasEnded() || !bubble || cleanUps != _cleanUps; };
  float overshoot =
      easing == EasingStrengthType::Strong ? PlaceholderOutBackStrongOvershoot : PlaceholderOutBackWeakOvershoot;
  bubble->SetTailToShownPosition();
  MountElement(*bubble, element);

  // Appended before the spacer and right after the bubble, so the column holds bubble, place,
  // spacer in that order.
  auto place = AddPlaceholder();
  Cancel(_spacerTween);
  _spacerTween = AddPlaceholder()->Grow(spacerHeight == SpacerHeight::Cut ? SpacerCutHeight : SpacerNormalHeight,
                                        PlaceholderAnimationDuration, overshoot);
  // By then the bubble has its size.
  co_await DelayFrames(1);
  if (isOver()) co_return;

  Cancel(_placeholderTween);
  _placeholderTween = place->Grow(bubble->GetRect().Size().y, PlaceholderAnimationDuration, overshoot);
  Cancel(_dialogueBubbleTween);
  // The place is full after 0.3 s and the flight takes 0.5 s, so at the end the bubble heads for a
  // place that has its whole height.
  _dialogueBubbleTween = Fly(bubble, place);
  co_await _dialogueBubbleTween;
  // After a clean-up the place is already back in its pool and must not be released a second time.
  if (isOver()) co_return;

  _ctx.Placeholders->Release(place);
  bubble->SetInLayout(true);
}

void DialogueUIView::CleanUpAllDialogues() {
  // Raised before the tweens are cancelled, so a show that resumes on the cancel already sees the
  // change.
  ++_cleanUps;
  for (auto* tween : {&_placeholderTween, &_spacerTween, &_dialogueBubbleTween}) Cancel(*tween);
  _ctx.Bubbles->ReleaseAll();
  _ctx.Placeholders->ReleaseAll();
}

void DialogueUIView::MountElement(DialogueBubbleView& bubble, const Ref<SceneObject>& element) const {
  auto copy = bubble.Element->Show(element);
  if (auto profile = copy ? copy->GetComponent<UserProfileBubbleElementView>() : nullptr) {
    RemoteImageApplyLogic(_ctx.GetAvatarTextureAsync).LoadTextureAsync(profile->AvatarImage);
  }
}

Ref<DialogueBubblePlaceholderView> DialogueUIView::AddPlaceholder() {
  auto placeholder = _ctx.Placeholders->Get(_dialogueBubblePlaceholderView);
  // A pooled placeholder may still have the height of its last use.
  placeholder->SetHeight(0);
  Append(placeholder->GetRect());
  return placeholder;
}

void DialogueUIView::Append(Transform& part) const {
  part.SetParent(_dialogueBubblesMountPoint.Get(), Transform::Keep::LocalPlace);
  part.MoveToLastSibling();
}

// The place still rises with the spacer below it, so the bubble looks for it in every frame.
Ref<Tween> DialogueUIView::Fly(Ref<DialogueBubbleView> bubble, Ref<DialogueBubblePlaceholderView> place) {
  auto move = [this, bubble, place](float share) {
    bubble->GetRect().SetPosition(Mix(_dialogueBubblesSpawnPoint->Position(), place->GetRect().Position(), share));
  };
  return Tween::FromTo(this, 0.0f, 1, BubbleAnimationDuration, move)
      ->SetTarget(bubble)
      ->SetEase(Ease::OutBack, BubbleOutBackOvershoot);
}

}  // namespace town::dialogues
