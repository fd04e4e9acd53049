#pragma once

#include "game/ui/zorvik/screens/base/MovingScreen.h"
#include "game/ui/zorvik/screens/transitions/ZorvikTransition.h"

namespace ui::zorvik {

// A screen that covers everything: rewards, dialogues, games. Without a transition it is simply there or not.
class ZorvikFullscreen final : public MovingScreen, public ILinkable {
 public:
  void Fields(engine::Fields& f) override;
  void Init() override;

  const Ref<ZorvikTransition>& ShowTransition() const { return _showTransition; }
  // Lets the tint come once more.
  void ResetUnderlay() { ShowUnderlay(); }

  // Leads nobody; what goes along with it follows its transition.
  Observable<float> LinkUpdated() const override { return _linkUpdated; }
  void SetLinkValue(float value) override;

 private:
  void PrepareToMove() override;
  void MoveIn(Callback arrived) override;
  void MoveOut(Callback arrived) override;
  void UseCurve(const Curve& curve);

  Ref<ZorvikTransition> _showTransition;
  // How it comes and goes, when that isn't the same backwards.
  bool _useCustomCurves = false;
  Curve _showCurve, _hideCurve;
  Subject<float> _linkUpdated{this};
};

}  // namespace ui::zorvik
