#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/core/entity/IContent.h"
#include "game/town/daytime/DaytimeView.h"

namespace legacy {

using town::DaytimeView;

// Lets the region map's day pass, from noon on.
class DaytimeEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<IContent<DaytimeView>> ViewContent;
    std::function<float()> GetDeltaTime;
  };

  explicit DaytimeEntity(Ctx ctx);

 private:
  void OnDispose() override { DaytimeView::ResetLight(); }
  void Advance();
  void SetDaytime(float daytime);

  Ctx _ctx;
  Ref<DaytimeView> _view;
  // From 0 at midnight to 1 at the next.
  float _daytimeKey;
  // Seconds since it last changed.
  float _updatedTime = 0;
};

}  // namespace legacy
