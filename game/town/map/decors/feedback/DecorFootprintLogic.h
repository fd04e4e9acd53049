/*
 * Answers an event with a view from the pool, which goes back there when its flash is over. The
 * view is out of the pool until then, so an event that comes meanwhile gets another one.
 */
#pragma once

#include "engine/streams/Observable.h"
#include "game/content/TemplatePool.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/map/decors/editing/DecorEvents.h"
#include "game/town/map/decors/feedback/DecorFootprintView.h"

namespace town::map {

// Flashes each place that is refused. Flashes may overlap.
class DecorFootprintLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<content::TemplatePool<DecorFootprintView>> ViewPool;
    Observable<DecorFootprintEvent> ShowFootprint;
  };

  explicit DecorFootprintLogic(Ctx ctx) : _ctx(std::move(ctx)) {
    AddTo(this, _ctx.ShowFootprint.Subscribe([this](const DecorFootprintEvent& event) { Flash(event); }));
  }

 private:
  void Flash(const DecorFootprintEvent& event) {
    auto view = _ctx.ViewPool->Get();
    // A pooled view may still have the size and position of an earlier flash, so both are set
    // before it plays.
    view->SetSize(event.Size);
    view->GetTransform().SetPosition(event.WorldPosition);
    view->Play(OnBehalfOf(this, [this, view] { _ctx.ViewPool->Release(view); }));
  }

  Ctx _ctx;
};

}  // namespace town::map
