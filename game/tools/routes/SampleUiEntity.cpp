/*
 * Builds routed widgets on one canvas and moves between screens by handing the router states that
 * list widget names. The constructor makes the router over a shared table and history, fills the
 * table, orders the views, and asks for the first screen when a timer fires. From then on the
 * commands behind the widgets' buttons ask for further states, and leaving a sheet undoes the last
 * one.
 */
#include "game/tools/routes/SampleUiEntity.h"

#include "engine/canvas/Canvas.h"
#include "engine/scene/Register.h"
#include "engine/streams/Timers.h"
#include "game/town/ui/widgets/GraphicFade.h"
#include "game/ui/quor/popup/UiPopupView.h"

namespace tools {

RECORD(SampleUiConfig)

namespace {

constexpr std::string_view Button1 = "button1", Button2 = "button2", Tint1 = "tint1", Tint2 = "tint2",
                           Scroll = "scroll", Card = "card";

::town::RouteState StateOf(std::initializer_list<std::string_view> widgets) {
  return {.Widgets{widgets.begin(), widgets.end()}};
}

}  // namespace

void SampleUiConfig::Fields(engine::Fields& f) {
  f("UiCanvasTemplate", UiCanvasTemplate);
  f("PopupTemplate", PopupTemplate);
  f("CardTemplate", CardTemplate);
  f("Button1Template", Button1Template);
  f("Button2Template", Button2Template);
  f("ScrollWidgetTemplate", ScrollWidgetTemplate);
  f("CardWidgetTemplate", CardWidgetTemplate);
  f("TintWidgetTemplate", TintWidgetTemplate);
}

SampleUiEntity::SampleUiEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  auto canvas = AddTo(this, content::AsTemplateContent(_ctx.Config->UiCanvasTemplate))->Get();
  // The router gets the table while it is still empty; AddWidgets fills it before the first state
  // is routed.
  _router = AddTo(this, New<::town::RouteLogic>({.Widgets = _widgets, .History = _history}));
  AddWidgets(&canvas->GetTransform());
  Stack();

  AddTo(this, _router->StateEvent().Subscribe([canvas](const ::town::RouteStateEvent& event) {
    // Nothing can be touched on the way.
    canvas->TakesTouches = event.IsCompleted();
    Log::Info("State Event: {}", event.IsStarted() ? "Started" : "Completed");
  }));
  AddTo(this, _router->WidgetEvent().Subscribe([](const ::town::RouteWidgetEvent& event) {
    Log::Info("Widget Event: {} {}", NameOf(event.Type), event.Widget);
  }));
  AddTo(this, Timer(1).Subscribe([this] { ShowMainScreen(); }));
}

void SampleUiEntity::AddWidgets(const Ref<Transform>& parent) {
  auto& config = *_ctx.Config;
  // Wraps an action in a command that belongs to the entity together with its subscription, so a
  // widget only has something to execute and needs to know nothing of the router.
  auto command = [this](auto act) {
    auto made = AddTo(this, New<Command<>>());
    AddTo(this, made->Subscribe(act));
    return made;
  };
  auto add = [this](std::string_view id, auto widget) { _widgets->Add(std::string(id), AddTo(this, widget)); };
  auto sheet = [&](const Ref<ui::quor::UiPopupView>& view) {
    // A sheet doesn't name the screen to go back to: undoing the card's route brings back whatever
    // was current before it.
    return ::town::RoutedSheet::Sheet{.Template = view, .MountPoint = parent, .Leave = [this] { _router->Undo(); }};
  };
  add(Button1, New<ButtonWidgetLogic>(config.Button1Template, parent, command([] {})));
  add(Button2, New<ButtonWidgetLogic>(config.Button2Template, parent, command([this] { ShowScrollPopup(); })));
  add(Scroll, New<SheetWidgetLogic>(sheet(config.PopupTemplate), config.ScrollWidgetTemplate,
                                    command([this] { ShowCardPopup(); })));
  add(Card, New<SheetWidgetLogic>(sheet(config.CardTemplate), config.CardWidgetTemplate, command([] {})));
  for (auto tint : {Tint1, Tint2}) {
    add(tint, New<::town::AnimatedWidget<TintWidgetView>>(config.TintWidgetTemplate, parent));
  }
}

// Moves each view to the end in turn, so their final order is that of the list, with each tint
// directly before the sheet it comes with. The widgets must be in the table by now.
void SampleUiEntity::Stack() {
  for (auto id : {Button1, Button2, Tint1, Scroll, Tint2, Card}) {
    _widgets->At(std::string(id))->ViewObject()->GetTransform().MoveToLastSibling();
  }
}

void SampleUiEntity::ShowMainScreen() { _router->Route(StateOf({Button1, Button2})); }

void SampleUiEntity::ShowScrollPopup() { _router->Route(StateOf({Tint1, Scroll})); }

void SampleUiEntity::ShowCardPopup() {
  auto state = StateOf({Tint2, Card});
  // Appending keeps what is already shown: tint1 scroll becomes tint1 scroll tint2 card. The other
  // two screens leave the mode at its default, with which button1 button2 gives way to tint1
  // scroll.
  state.Options.MergeMode = ::town::WidgetMergeMode::Append;
  _router->Route(state);
}

}  // namespace tools
