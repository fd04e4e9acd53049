/*
 * Builds the older town's screen under one canvas and lets routes decide what of it is shown. The
 * constructor makes the widget table, then the route logic that works on it, then the widgets, and
 * last enters them in the table under their ids. Route and Undo merely pass on to the route logic,
 * so a widget has to be in the table before a route can name it.
 */
#include "game/town/first-town/LegacyTovnikUiEntity.h"

#include "engine/canvas/Canvas.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/town/first-town/LegacyTovnikConfig.h"
#include "game/town/first-town/LegacyTovnikViews.h"
#include "game/town/ui/UiWidgetIds.h"
#include "game/town/ui/backplate/BackplateEntity.h"
#include "game/town/ui/buttons/BackButtonUiEntity.h"

namespace town {

namespace {

// Adds to the animated view only the click, which is passed on to the callback it was given.
class WebButtonUiEntity final : public AnimatedWidget<WebButtonUiView> {
 public:
  struct Ctx {
    Ref<WebButtonUiView> ViewTemplate;
    Ref<Transform> WidgetMountPoint;
    std::function<void()> OnClick;
  };

  explicit WebButtonUiEntity(const Ctx& ctx) : AnimatedWidget(ctx.ViewTemplate, ctx.WidgetMountPoint) {
    AddTo(this, _view->Button->Clicked().Subscribe([onClick = ctx.OnClick] { TryInvoke(onClick); }));
  }
};

}  // namespace

LegacyTovnikUiEntity::LegacyTovnikUiEntity(const Ctx& ctx) {
  const LegacyTovnikConfig& config = *ctx.Config;
  _widgets = AddTo(this, New<WidgetTable>());
  // Has to exist before the back button, which listens to its state event. The table is still
  // empty here, and is filled at the end of the constructor.
  _routeLogic = AddTo(this, New<RouteLogic>({.Widgets = _widgets, .History = New<RouteHistory>()}));
  // The canvas is owned by this entity, and all widgets below are mounted on its transform.
  Ref<Transform> mountPoint = &AddTo(this, content::AsTemplateContent(config.UiCanvasTemplate))->Get()->GetTransform();

  // From the bottom up.
  AddTo(this, New<BackplateEntity>({
                  .Config = config.BackplateConfig,
                  .IsMapPaused = AddTo(this, New<Property<bool>>(false)),
                  .IsMapRendering = ctx.IsMapRendering,
                  .ViewTemplate = config.BackplateUiTemplate,
                  .WidgetMountPoint = mountPoint,
                  .UiWidgets = _widgets,
              }));
  auto background = AddTo(this, New<AnimatedWidget<BackgroundUiView>>(config.BackgroundUiTemplate, mountPoint));
  auto backButton = AddTo(this, New<BackButtonUiEntity>({
                                    .ViewTemplate = config.BackButtonUiTemplate,
                                    .WidgetMountPoint = mountPoint,
                                    .BackButtonClicked = ctx.BackButtonClicked,
                                    .StateChanged = _routeLogic->StateEvent(),
                                }));
  auto webButton = AddTo(this, New<WebButtonUiEntity>({
                                   .ViewTemplate = config.WebButtonUiTemplate,
                                   .WidgetMountPoint = mountPoint,
                                   .OnClick = ctx.OnWebButtonClick,
                               }));
  // The backplate isn't entered here, as it was handed the table itself.
  _widgets->Add(UiWidgetIds::Background, background);
  _widgets->Add(UiWidgetIds::BackButton, backButton);
  _widgets->Add(UiWidgetIds::LegacyTovnikWebView, webButton);
}

}  // namespace town
