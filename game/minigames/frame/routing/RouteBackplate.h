#pragma once

#include "engine/streams/Property.h"
#include "engine/streams/SerialDisposable.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/frame/routing/IWidget.h"
#include "game/minigames/frame/routing/RouteState.h"

namespace minigames::frame {

// Blurs what is behind a higher layer, as much as the first widget of that layer is there.
class RouteBackplate final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<WidgetTable> WidgetsMap;
    Ref<Property<float>> BackplateBlurBlend;
    Ref<Property<bool>> BackplateEnabled;
  };

  explicit RouteBackplate(Ctx ctx) : _ctx(std::move(ctx)) {}

  void Resolve(const RouteState& from, const RouteState& to);
  void OnShown(const std::string& id);
  // The layer above has gone.
  void Land(const RouteState& to);

 private:
  void Link(const std::string& masterWidgetId);

  Ctx _ctx;
  Ref<SerialDisposable> _backplateLink = AddTo(this, New<SerialDisposable>());
  // The blur stays as it is until that widget is there.
  std::string _nextMasterId;
};

}  // namespace minigames::frame
