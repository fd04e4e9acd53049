#pragma once

#include "engine/canvas/Canvas.h"
#include "engine/math/Color.h"
#include "game/ui/zorvik/screens/transitions/ZorvikTransition.h"

namespace engine {
class Graphic;
}

namespace ui::zorvik {

// The tint between a menu and what is behind it. It comes and goes by its transition, or follows the sheet that leads
// it.
class ZorvikUnderlayImage : public zorvik::UIElement, public ILinkable {
 public:
  // How much of the tint is there at the end of its way. Counts from the next step on.
  float TintTargetAlpha = 0;

  void Fields(engine::Fields& f) override;
  void OnAwake() override { Init(); }
  void OnEnable() override;
  void Init() override;

  // `autoEnable` and `autoDisable` switch its object on before it comes and off when it has gone.
  void PlayShow(bool autoEnable = true);
  void PlayHide(bool autoDisable);

  // Switch the tint on and off.
  void Enable() override;
  void Disable() override;

  // Keeps how much of it is there, unless `setAlpha` says otherwise.
  void SetTintColor(Color color, bool setAlpha = false);
  void SetTintAlpha(float alpha) { TintTargetAlpha = alpha; }
  // At once.
  void SetAlpha(float alpha);

  const Ref<Canvas>& UnderlayCanvas() const { return _underlayCanvas; }
  const Ref<Graphic>& TintImage() const { return _tintImage; }
  const Ref<ZorvikTransition>& Transition() const { return _transition; }

  Observable<float> LinkUpdated() const override { return _linkUpdated; }
  void SetLinkValue(float value) override { _transition->SetValue(value); }

 protected:
  virtual void OnTransitionUpdate();
  // How much of it there is to be where the transition is now; its curve may swing beyond 0 and 1.
  float Eased() const { return _transitionCurve.At(_transition->TransitionValue()); }

 private:
  Ref<Canvas> _underlayCanvas;
  Ref<Graphic> _tintImage;
  Ref<ZorvikTransition> _transition;
  Curve _transitionCurve;
  Color _defaultTintColor{0.2f, 0.18f, 0.18f, 0.95f};
  float _defaultTintAlpha = 0.95f;
  Subject<float> _linkUpdated{this};
};

}  // namespace ui::zorvik
