#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/streams/Subject.h"
#include "engine/tweens/Tween.h"
#include "game/ui/zorvik/common/UIElement.h"
#include "game/ui/zorvik/screens/base/ILoadable.h"

namespace ui::zorvik {

class ZorvikScreen;

// Throws for a part of a screen that is not of the kind that was asked for. A missing one stays missing.
template <class T, class Part>
Ref<T> AsKind(const Ref<Part>& part) {
  auto match = part.template As<T>();
  if (part && !match) throw InvalidOperation(fmt::format("{} is of another kind", part->Owner().Name()));
  return match;
}

// What a menu shows and does. How it comes and goes is up to the screen beside it. A menu derives from this, or from
// `ZorvikLoadableUI` when its content takes a while, and overrides what it needs:
//
//     class GamesScreenUI final : public ui::zorvik::ZorvikScreenUI {
//       void Load(std::function<void()> onComplete) override;  // fetch the content, call back once
//       void OnCloseCallbackDefault() override { StateMachine::ChangeState("main_screen_show"); }
//     };
class ZorvikScreenUI : public zorvik::UIElement, public ILoadable {
 public:
  using Callback = std::function<void()>;

  void Fields(engine::Fields& f) override;
  // Whoever overrides these calls them first.
  void OnEnable() override { _visibilityChanged.OnNext(true); }
  void OnDisable() override { _visibilityChanged.OnNext(false); }

  // The one beside it, if it has no other.
  const Ref<ZorvikScreen>& Screen() const;
  template <class T>
  Ref<T> GetScreen() const {
    return AsKind<T>(Screen());
  }

  // Whether it is there to be seen.
  Observable<bool> VisibilityChanged() const { return _visibilityChanged; }

  // Fetches the content.
  void Load(Callback onComplete) override { TryInvoke(onComplete); }
  // Hide the content while it loads, and show it afterwards. Here it is always to be seen, and nobody is called.
  virtual void DisableUntilLoaded(bool /*immediate*/, Callback /*onComplete*/) {}
  virtual void EnableAfterLoaded(bool /*immediate*/, Callback /*onComplete*/) {}

  // What closing the screen leads to; mostly another state.
  virtual void OnCloseCallbackDefault() {}
  // The same as a callback, for `ZorvikScreen::SetCloseCallback`.
  Callback CloseDefaultCallback();

  // Whether the content can be touched.
  void SetInteractable(bool interactable) override;

 private:
  mutable Ref<ZorvikScreen> _screen;
  // May be missing.
  Ref<CanvasGroup> _inputCanvasGroup;
  Subject<bool> _visibilityChanged{this};
};

// One whose content is faded in when it has arrived.
class ZorvikLoadableUI : public ZorvikScreenUI {
 public:
  void Fields(engine::Fields& f) override;

  void DisableUntilLoaded(bool immediate, Callback onComplete) override { FadeContent(0, immediate, onComplete); }
  void EnableAfterLoaded(bool immediate, Callback onComplete) override { FadeContent(1, immediate, onComplete); }

 private:
  void FadeContent(float alpha, bool immediate, const Callback& onComplete);

  Ref<CanvasGroup> _uiAlphaGroup;
  float _uiFadeTime = 0.5f;
  Ref<Tween> _fade;
};

}  // namespace ui::zorvik
