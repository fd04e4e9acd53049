/*
 * Tells the host when to show, hide or refresh its plaque. `Order` keeps what is wanted, and
 * `TellHost` joins it with who may use the points and sends a request when the outcome changes. A
 * change of the points asks for a refresh.
 */
#include "game/town/plaque/GlintraPlaqueEntity.h"

#include "engine/canvas/Canvas.h"
#include "engine/scene/Transform.h"
#include "engine/streams/Timers.h"
#include "game/config/features/FeatureNames.h"
#include "game/config/features/IFeatures.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/host/INativeClient.h"
#include "game/host/requests/Requests.h"

namespace town {

GlintraPlaqueEntity::GlintraPlaqueEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  _canAllBuyForPoints =
      _ctx.Features->GetFeature(config::FeatureNames::EnableGlintraPointsBuyForNonGlintraUser)->Value();
  AddTo(this,
        Merge({_ctx.IsGlintraAvailable->Changes(), _canAllBuyForPoints->Changes()}).Subscribe([this] { TellHost(); }));
  AddTo(this, _ctx.GlintraPoints->Changes().Subscribe([this] { Refresh(true); }));
}

void GlintraPlaqueEntity::Refresh(bool withAnimation) {
  if (IsDisposed()) return;
  SendRefresh(withAnimation);
  if (!_ctx.RefreshConfig || _ctx.RefreshConfig->Repeats < 1) return;
  // A new refresh replaces the running series, so that repeats don't pile up. With 3 repeats and a
  // period of 0, raised to 1, one request goes out at once and three more follow a second apart,
  // without animation.
  if (_refreshRetries) _refreshRetries->Dispose();
  int period = std::max(_ctx.RefreshConfig->PeriodS, 1);
  auto series = Interval(float(period), TimeKind::Real).First(_ctx.RefreshConfig->Repeats);
  _refreshRetries = AddTo(this, series.Subscribe([this] { SendRefresh(false); }));
}

void GlintraPlaqueEntity::Order(bool isShown, host::PlaqueAnimationType animation) {
  // After disposal an order to show counts as one to hide, so a plaque still shown is taken down.
  _showOrder = isShown && !IsDisposed();
  _animationType = animation;
  TellHost();
}

void GlintraPlaqueEntity::TellHost() {
  bool isShown = _showOrder && (_ctx.IsGlintraAvailable->Value() || _canAllBuyForPoints->Value());
  // The new status is stored and compared in one go. A repeated order with another animation sends
  // nothing, and that animation goes out with the next change.
  if (std::exchange(_showStatus, isShown) == isShown) return;
  if (isShown) {
    host::ShowPlaqueRequest(_ctx.NativeClient->Output()).Send({_animationType, CanvasScale()});
    TryInvoke(_ctx.ReadPoints);
  } else {
    host::HidePlaqueRequest(_ctx.NativeClient->Output()).Send({_animationType});
  }
}

void GlintraPlaqueEntity::SendRefresh(bool withAnimation) {
  host::RefreshPlaqueRequest(_ctx.NativeClient->Output()).Send({withAnimation});
  TryInvoke(_ctx.ReadPoints);
}

float GlintraPlaqueEntity::CanvasScale() const {
  auto* canvas = Canvas::Above(*_ctx.WidgetMountPoint);
  // Without a canvas above it, the mount point's own scale is used.
  return (canvas ? canvas->GetTransform() : *_ctx.WidgetMountPoint).WorldScale().x;
}

}  // namespace town
