#pragma once

#include "game/content/RubberTemplatePool.h"
#include "game/core/view/UiComponent.h"
#include "game/town/dialogues/DialogueBubbleView.h"
#include "game/town/ui/images/RemoteImageApplyLogic.h"

namespace town::dialogues {

class DialogueActionButton;

// The sheet of a dialogue: the architect, the column in which each new bubble pushes the others up, and the answer.
class DialogueUIView final : public UiComponent {
 public:
  struct Ctx {
    Ref<content::RubberTemplatePool<DialogueBubbleView>> Bubbles;
    Ref<content::RubberTemplatePool<DialogueBubblePlaceholderView>> Placeholders;
    TextureSource GetAvatarTextureAsync;
  };

  enum class EasingStrengthType { Weak, Strong };
  // The room below a bubble: before the other speaker's line, and before one more of the same.
  enum class SpacerHeight { Normal, Cut };

  void Fields(engine::Fields& f) override;
  void Init(Ctx ctx) { _ctx = std::move(ctx); }

  // An index that there isn't shows no picture.
  void SetImageType(int index);
  // It waits out of sight until it is shown.
  Ref<DialogueBubbleView> AddDialogueBubble(const Ref<DialogueBubbleView>& original);
  // Ends when the bubble has landed or was cleaned up. The element is a template, or nothing.
  Task<> ShowBubbleWithAnimation(Ref<DialogueBubbleView> bubble, SpacerHeight spacerHeight, EasingStrengthType easing,
                                 Ref<SceneObject> element);
  void CleanUpAllDialogues();

  Ref<DialogueActionButton> ActionButton;

 private:
  void MountElement(DialogueBubbleView& bubble, const Ref<SceneObject>& element) const;
  Ref<DialogueBubblePlaceholderView> AddPlaceholder();
  void Append(Transform& part) const;
  Ref<Tween> Fly(Ref<DialogueBubbleView> bubble, Ref<DialogueBubblePlaceholderView> place);

  Ref<RectTransform> _dialogueBubblesMountPoint;
  Ref<DialogueBubblePlaceholderView> _dialogueBubblePlaceholderView;
  Ref<Transform> _dialogueBubblesSpawnPoint;
  std::vector<Ref<SceneObject>> _architectorImages;

  Ctx _ctx;
  Ref<Tween> _placeholderTween, _spacerTween, _dialogueBubbleTween;
  int _cleanUps = 0;
};

}  // namespace town::dialogues
