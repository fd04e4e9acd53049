/*
 * Makes a card from its template, keeps it switched off until it is wanted, and hands the showing
 * and hiding to an animation set up from the view's own fields. A display calls Enable first, then
 * PlayShow, and later PlayHide and Disable. The card, its animation and the clicks' subscriptions
 * are tied to the dialogue and end with it.
 */
#pragma once

#include "game/content/TemplateContent.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/town/minigames/dialogues/DialogueViews.h"
#include "game/town/ui/routing/IWidgetDisplay.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/town-common/WidgetShowHideAnimationLogic.h"

namespace town::minigames {

// The base of the dialogues that answer a card's play button. It starts hidden.
template <class View>
class MiniGameDialogue : public BaseDisposable, public IWidgetDisplay {
 public:
  void Enable() override {
    // Must come before the card is switched on, or it could be seen in full before PlayShow
    // begins.
    _animation->HideImmediate();
    _view->Owner().SetActive(true);
  }
  void Disable() override { _view->Owner().SetActive(false); }
  void PlayShow(Callback onComplete) override { _animation->PlayShow(std::move(onComplete)); }
  void PlayHide(Callback onComplete) override { _animation->PlayHide(std::move(onComplete)); }
  void CompleteCurrentState() override { _animation->CompleteAnimation(true); }
  Ref<SceneObject> ViewObject() const override { return _view ? &_view->Owner() : nullptr; }

 protected:
  MiniGameDialogue(const Ref<View>& viewTemplate, const Ref<Transform>& mountPoint)
      : _view(AddTo(this, content::AsTemplateContent(viewTemplate, mountPoint.Get()))->Get()) {
    // The view exists by now, since members are initialised before the constructor's body runs.
    _animation = AddTo(this, New<ui::town::WidgetShowHideAnimationLogic>({
                                 .ShowDuration = _view->AnimationDuration,
                                 .ShowCurve = _view->ShowCurve,
                                 .HideDuration = _view->AnimationDuration,
                                 .HideCurve = _view->HideCurve,
                                 .AnimationTargets = _view->AnimationTargets,
                             }));
    // Names the class outright, since a virtual call from a constructor wouldn't reach a derived
    // class's override anyway.
    MiniGameDialogue::Disable();
  }

  void OnClick(const Ref<ui::quor::UiButton>& button, std::function<void()> handler) {
    AddTo(this, button->Clicked().Subscribe([handler = std::move(handler)] { TryInvoke(handler); }));
  }

  const Ref<View> _view;

 private:
  Ref<ui::town::WidgetShowHideAnimationLogic> _animation;
};

}  // namespace town::minigames
