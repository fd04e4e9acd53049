#pragma once

#include "engine/streams/Property.h"
#include "game/core/view/UiComponent.h"
#include "game/ui/quor/animation/TweenEase.h"

namespace engine {
class Tween;
}

namespace minigames::frame {

// The base of widgets' views: brings one in and out. It goes by real time, so it also moves over a paused game. When it
// is called elsewhere on its way, nobody hears that it has arrived.
class WidgetView : public UiComponent {
 public:
  using Callback = std::function<void()>;

  void Fields(engine::Fields& f) override;

  // Gets how much of the widget is there.
  void Init(Ref<Property<float>> blend) { _blend = std::move(blend); }

  virtual void PlayShowTween(Callback onComplete);
  virtual void PlayHideTween(Callback onComplete);
  // At once.
  void ResetToHidden() { ResetTo(0); }
  void ResetToShown() { ResetTo(1); }

  ui::quor::TweenEase ShowEase, HideEase;
  float Duration = 0.25f;
  // What is heard meanwhile, if anything.
  std::string ShowSound, HideSound;

 protected:
  // From wherever it is to a pose: 0 is hidden, 1 is shown.
  virtual Ref<Tween> TweenTo(int pose, float duration) = 0;
  virtual void PutTo(int pose) = 0;

 private:
  void PlayTween(int pose, const ui::quor::TweenEase& ease, Callback onComplete);
  void ResetTo(int pose);
  void SetBlend(float blend);

  Ref<Property<float>> _blend;
  Ref<Tween> _tween;
};

// Slides in from somewhere, such as from beyond the edge of the screen.
class SimpleWidgetView : public WidgetView {
 public:
  void Fields(engine::Fields& f) override;

  Ref<RectTransform> ContentRect;
  // The hidden place, then the shown one.
  std::vector<Vec2> Positions{{0, 0}, {0, 0}};

 protected:
  Ref<Tween> TweenTo(int pose, float duration) override;
  void PutTo(int pose) override;
};

// Fades in.
class AlphaWidgetView : public WidgetView {
 public:
  void Fields(engine::Fields& f) override;

  // When it is hidden, and when it is shown.
  std::vector<float> Alphas{0, 1};

 protected:
  virtual void OnAlphaChanged(float alpha) = 0;

  Ref<Tween> TweenTo(int pose, float duration) override;
  void PutTo(int pose) override { SetAlpha(Alphas.at(size_t(pose))); }

 private:
  float Alpha() const { return _alpha; }
  void SetAlpha(float alpha);

  float _alpha = 0;
};

}  // namespace minigames::frame
