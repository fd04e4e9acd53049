/*
 * Puts together the flow in which a minigame is reset. One `WipeLogic` is shared by the info sheet
 * and both confirmations, and the sheets are linked by callbacks that lead back here, where
 * `Route` opens the next one. The path goes from info to the confirmation of the chosen game and
 * on to success, from where the player returns to info.
 */
#include "game/town/minigames/wipe/WipeEntity.h"

#include "game/config/features/IFeatures.h"
#include "game/core/debug/DebugPanelWrapper.h"
#include "game/town/minigames/wipe/WipeConfig.h"
#include "game/town/minigames/wipe/WipeConfirmEntity.h"
#include "game/town/minigames/wipe/WipeInfoEntity.h"
#include "game/town/minigames/wipe/WipeSuccessEntity.h"
#include "game/town/ui/UiWidgetIds.h"

namespace town::minigames {

namespace {

const char* ConfirmationOf(WipedGame game) {
  return game == WipedGame::Match3 ? UiWidgetIds::MiniGameMatch3WipeConfirm : UiWidgetIds::MiniGameMergeWipeConfirm;
}

}  // namespace

WipeEntity::WipeEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  // Comes first, because the sheets below are given it when they are made.
  _logic = AddTo(this, New<WipeLogic>({
                           .NetworkClient = _ctx.NetworkClient,
                           .MergeNetworkClient = _ctx.MergeNetworkClient,
                           .IsWipeToggleActive = _ctx.Features->GetFeature(WipeFeatureName)->Value(),
                           .WipeShowStatus = _ctx.WipeShowStatus,
                       }));
  AddInfo();
  AddConfirm(WipedGame::Match3, _ctx.WipeConfig->Match3ConfirmUiView);
  AddConfirm(WipedGame::Merge, _ctx.WipeConfig->MergeConfirmUiView);
  AddSuccess();
  AddTo(this, _ctx.Open.Subscribe([this] { Route(UiWidgetIds::MiniGameWipeInfo); }));

  auto debug = AddTo(this, New<DebugPanelWrapper>());
  // Refers to the panel itself and not to the local `debug`, which is gone by the time the option
  // is used.
  auto open = [this, &debug = *debug] {
    debug.HideDebugPanel();
    Route(UiWidgetIds::MiniGameWipeInfo);
  };
  debug->AddOption("Open Wipe", open, "Default");
}

// Defined here, where the classes only declared in the header are complete.
WipeEntity::~WipeEntity() = default;

void WipeEntity::AddInfo() {
  auto sheet = RoutedSheet::Sheet::In(_ctx.UiCommon, _ctx.WipeConfig->InfoUiView, _ctx.PlaySound, _ctx.PlayHaptic);
  auto toConfirm = [this](WipedGame game) { Route(ConfirmationOf(game)); };
  auto info = AddTo(this, New<WipeInfoEntity>({sheet, _logic, toConfirm, _analytics}));
  _ctx.UiCommon->Widgets()->Add(UiWidgetIds::MiniGameWipeInfo, info);
}

void WipeEntity::AddConfirm(WipedGame game, Ref<Component> viewTemplate) {
  auto sheet = RoutedSheet::Sheet::In(_ctx.UiCommon, viewTemplate);
  auto onWiped = [this](WipedGame wiped) {
    // A reset of the merge game raises no command.
    if (wiped == WipedGame::Match3) _ctx.Match3Wiped->Execute();
  };
  // `_success` is still empty at this point and is read only when this runs.
  auto showSuccess = [this](WipedGame wiped) { ShowSuccess(wiped); };
  auto confirm = AddTo(this, New<WipeConfirmEntity>({sheet, game, _logic, onWiped, showSuccess, _analytics}));
  _ctx.UiCommon->Widgets()->Add(ConfirmationOf(game), confirm);
}

// The way back from it passes over the confirmation.
void WipeEntity::AddSuccess() {
  auto sheet = RoutedSheet::Sheet::In(_ctx.UiCommon, _ctx.WipeConfig->SuccessUiView);
  sheet.Leave = [ui = _ctx.UiCommon] { ui->Undo(2); };
  _success = AddTo(this, New<WipeSuccessEntity>({sheet, _analytics}));
  _ctx.UiCommon->Widgets()->Add(UiWidgetIds::MiniGameWipeSuccess, _success);
}

void WipeEntity::Route(const char* sheet) {
  // The backdrop is routed along with the sheet each time, as a route names everything that is to
  // be shown.
  _ctx.UiCommon->Route({{UiWidgetIds::Background, UiWidgetIds::Backplate, sheet}});
}

void WipeEntity::ShowSuccess(WipedGame game) {
  // Has to precede the routing, so that the sheet knows its game before it opens.
  _success->Setup(game);
  Route(UiWidgetIds::MiniGameWipeSuccess);
}

}  // namespace town::minigames
