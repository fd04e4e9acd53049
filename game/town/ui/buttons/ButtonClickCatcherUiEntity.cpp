/*
 * Loads the click catcher, places it under the widget mount point and hands the position of its
 * clicks to the command. The debug option flips the same layer that the router gets.
 */
#include "game/town/ui/buttons/ButtonClickCatcherUiEntity.h"

#include "engine/assets/Assets.h"
#include "game/content/TemplateContent.h"
#include "game/core/debug/DebugPanelWrapper.h"
#include "game/ui/town-common/UiClickCatcher.h"

namespace town {

ButtonClickCatcherUiEntity::ButtonClickCatcherUiEntity(Ctx ctx) {
  auto original = The<Assets>().Load<ui::town::UiClickCatcher>("town/ui/ButtonClickCatcher");
  auto catcher = AddTo(this, content::AsTemplateContent(original, ctx.WidgetMountPoint.Get()))->Get();
  _layer = &catcher->Owner();
  // The lambda holds the command itself, because `ctx` ends with the constructor while clicks go
  // on.
  AddTo(this, catcher->OnClick().Subscribe(
                  [onClick = ctx.OnClick](const PointerEvent& event) { onClick->Execute(event.Position); }));
  AddTo(this, New<DebugPanelWrapper>())
      ->AddOption("Toggle Click Catcher", [this] { _layer->SetActive(!_layer->IsActive()); }, "UI");
}

}  // namespace town
