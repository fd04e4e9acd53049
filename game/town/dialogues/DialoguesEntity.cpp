/*
 * Ties a request for a dialogue to the routing that brings its sheet up and to the command that
 * ends it. ShowDialogue passes the id to the logic, routes the sheet and waits for the hide
 * command. In between, a flag says that an answer is still due, and while it is set a completed
 * route with the HUD brings the sheet back.
 */
#include "game/town/dialogues/DialoguesEntity.h"

#include "engine/tasks/AwaitStream.h"
#include "game/core/debug/DebugPanelWrapper.h"
#include "game/town/ui/UiWidgetIds.h"

namespace town::dialogues {

DialoguesEntity::DialoguesEntity(Ctx ctx)
    : RoutedSheet(Sheet::In(ctx.UiCommon, ctx.DialoguesConfig->DialogueUIView, ctx.PlaySound, ctx.PlayHaptic)),
      _ui(ctx.UiCommon) {
  AddTo(this, New<DialoguesUILogic>({
                  .View = RootView<DialogueUIView>(),
                  .Config = ctx.DialoguesConfig,
                  .UiPoolParent = _ui->PoolParent(),
                  .Dialogues = std::move(ctx.Dialogues),
                  .ShowDialogue = _showDialogue,
                  .HideUi = _hideUi,
                  .GetAvatarTextureAsync = ctx.GetAvatarTextureAsync,
              }));
  _ui->Widgets()->Add(UiWidgetIds::Dialogue, Ref(this));

  // The flag has to be down before a caller routes to the HUD, or that route would bring a
  // finished dialogue back.
  AddTo(this, _hideUi->Subscribe([this] { _isAwaited = false; }));
  // What the player began earlier, such as a slow purchase, may take the screen. It is let run its course.
  AddTo(this, _ui->StateEvent().Subscribe([this](const RouteStateEvent& event) {
    if (_isAwaited && event.IsCompleted() && event.Contains(UiWidgetIds::HudMain)) RouteSheet();
  }));
  AddDebugOptions();
}

void DialoguesEntity::AddDebugOptions() {
  auto debug = AddTo(this, New<DebugPanelWrapper>());
  for (auto [name, id] :
       {std::pair{"Show Dialogue", "fish_district"}, {"Show Dialogue 1", "test1"}, {"Show Dialogue 2", "test2"}}) {
    debug->AddOption(name, [this, id] { TryDialogue(id); }, "Dialogues");
  }
}

Task<> DialoguesEntity::TryDialogue(std::string id) {
  co_await ShowDialogue(std::move(id));
  if (!IsDisposed()) _ui->Undo();
}

void DialoguesEntity::OnDispose() { _ui->Widgets()->Remove(UiWidgetIds::Dialogue); }

Task<> DialoguesEntity::ShowDialogue(std::string id) {
  _showDialogue->Execute(id);
  _isAwaited = true;
  RouteSheet();
  // One command ends every wait, so a dialogue that was replaced ends for its caller together with
  // its successor.
  co_await Observable<>(_hideUi);
}

void DialoguesEntity::RouteSheet() const {
  _ui->Route({{UiWidgetIds::Backplate, UiWidgetIds::Background, UiWidgetIds::Dialogue}, {.IsPassing = true}});
}

}  // namespace town::dialogues
