#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/tools/routes/SampleWidgets.h"
#include "game/town/ui/routing/RouteLogic.h"

namespace engine {
class Canvas;
}
namespace ui::quor {
class UiPopupView;
}

namespace tools {

// The looks of the sample's widgets.
struct SampleUiConfig final : Object {
  void Fields(engine::Fields& f);

  Ref<Canvas> UiCanvasTemplate;
  Ref<ui::quor::UiPopupView> PopupTemplate, CardTemplate;
  Ref<ButtonWidgetView> Button1Template, Button2Template;
  Ref<SheetContentView> ScrollWidgetTemplate, CardWidgetTemplate;
  Ref<TintWidgetView> TintWidgetTemplate;
};

// Shows how the town's screens are routed, with six widgets on a canvas of their own: two buttons slide in, the second
// one opens a sheet, that one's button puts a card on top, and whoever closes one is back where they were.
class SampleUiEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<SampleUiConfig> Config;
  };

  explicit SampleUiEntity(Ctx ctx);

  void ShowMainScreen();
  void ShowScrollPopup();
  void ShowCardPopup();

  const Ref<::town::RouteHistory>& History() const { return _history; }

 private:
  void AddWidgets(const Ref<Transform>& parent);
  void Stack();

  Ctx _ctx;
  Ref<::town::WidgetTable> _widgets = New<::town::WidgetTable>();
  Ref<::town::RouteHistory> _history = New<::town::RouteHistory>(4);
  Ref<::town::RouteLogic> _router;
};

}  // namespace tools
