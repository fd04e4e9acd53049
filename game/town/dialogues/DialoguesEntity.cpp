#include "game/town/dialogues/DialoguesEntity.h"

#include "engine/tasks/AwaitStream.h"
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
                  .PlaySound = ctx.PlaySound,
              }));
  _ui->Widgets()->Add(UiWidgetIds::Dialogue, Ref(this));
}

void DialoguesEntity::OnDispose() { _ui->Widgets()->Remove(UiWidgetIds::Dialogue); }

Task<> DialoguesEntity::ShowDialogue(std::string id) {
  _showDialogue->Execute(id);
  _ui->Route({.Widgets = {UiWidgetIds::Backplate, UiWidgetIds::Background, UiWidgetIds::Dialogue}});
  co_await Observable<>(_hideUi);
}

}  // namespace town::dialogues
