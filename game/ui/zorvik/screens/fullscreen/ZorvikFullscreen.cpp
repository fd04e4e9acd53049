/*
 * Brings a full screen in and out by playing one transition forwards and backwards. With custom
 * curves, the one for the next move is put in as soon as the last move has ended: Init sets that
 * for showing, the end of MoveIn that for hiding, and the end of MoveOut that for showing again.
 */
#include "game/ui/zorvik/screens/fullscreen/ZorvikFullscreen.h"

#include "game/ui/zorvik/screens/transitions/ZorvikScreenTransition.h"

namespace ui::zorvik {

COMPONENT(ZorvikFullscreen)

void ZorvikFullscreen::Fields(engine::Fields& f) {
  MovingScreen::Fields(f);
  f("ShowTransition", _showTransition);
  f("UseCustomCurves", _useCustomCurves);
  f("ShowCurve", _showCurve);
  f("HideCurve", _hideCurve);
}

void ZorvikFullscreen::Init() {
  MovingScreen::Init();
  if (!_showTransition) return Log::Warning("Screen {} : No Transition", Owner().Name());
  _showTransition->Init();
  UseCurve(_showCurve);
}

void ZorvikFullscreen::SetLinkValue(float value) {
  if (_showTransition) _showTransition->SetValue(value);
}

void ZorvikFullscreen::UseCurve(const Curve& curve) {
  // Null for another kind of transition, which then keeps its own ease.
  auto transition = _showTransition.As<ZorvikScreenTransition>();
  if (_useCustomCurves && transition) transition->ChangeSequenceEase(curve);
}

void ZorvikFullscreen::PrepareToMove() {
  if (_showTransition) _showTransition->Stop();
}

void ZorvikFullscreen::MoveIn(Callback arrived) {
  // Without a transition it has arrived within this very call, and no show event is played.
  if (!_showTransition) return arrived();
  auto shown = OnBehalfOf(this, [this, arrived = std::move(arrived)] {
    UseCurve(_hideCurve);
    arrived();
  });
  // One that was switched off has been closed by somebody.
  auto failed = OnBehalfOf(this, [this] {
    if (IsRunning()) ShowAgain();
  });
  _showTransition->PlayForward(false, shown, failed);
  PlayShowEvent();
}

void ZorvikFullscreen::MoveOut(Callback arrived) {
  if (!_showTransition) return arrived();
  _showTransition->PlayBackward(false, OnBehalfOf(this, [this, arrived = std::move(arrived)] {
                                  UseCurve(_showCurve);
                                  arrived();
                                }));
  PlayHideEvent();
}

}  // namespace ui::zorvik
