#pragma once

#include "game/ui/zorvik/screens/base/MovingScreen.h"
#include "game/ui/zorvik/screens/container/ContainerControls.h"
#include "game/ui/zorvik/screens/links/ILinkable.h"

namespace ui::zorvik {

// Lets a container come and go like any other screen.
class ZorvikContainerScreen final : public MovingScreen, public ILinkable {
 public:
  using MovingScreen::Init;
  void Init(Ref<ContainerControls> controls);
  void OnDestroy() override {
    MovingScreen::OnDestroy();
    UnlinkAll();
  }

  const Ref<ContainerControls>& Controls() const { return _controls; }

  // Lets the tint go along with it.
  void LinkUnderlay();
  void UnlinkAll();
  void SettleIn(const std::string& idleStateId) override;

  Observable<float> LinkUpdated() const override { return _linkUpdated; }
  // It follows nobody.
  void SetLinkValue(float) override {}

 private:
  void PrepareToMove() override { UnlinkAll(); }
  void SetShown(bool isShown) override;
  void MoveIn(Callback arrived) override;
  void MoveOut(Callback arrived) override;
  void TellGone();

  Ref<ContainerControls> _controls;
  // Those who wait for it to go.
  std::vector<Callback> _gone;
  Subject<float> _linkUpdated{this};
};

}  // namespace ui::zorvik
