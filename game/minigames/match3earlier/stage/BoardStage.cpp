/*
 * Builds what lies under the pieces as a level starts, and then follows the level. The grounds
 * that `LayPlate` answers are kept, since they fade whenever the chosen booster changes. Portals
 * play as a piece passes them, and the camera is fitted anew when its picture changes size.
 */
#include "game/minigames/match3earlier/stage/BoardStage.h"

#include "engine/streams/Timers.h"
#include "game/minigames/match3earlier/stage/StageParts.h"
#include "game/ui/town-common/WideScreenView.h"

namespace minigames::match3earlier {

BoardStage::BoardStage(Ctx ctx) : _ctx(std::move(ctx)) {
  _grounds = LayPlate(*_ctx.Board, *_ctx.Templates, *_ctx.Parent);
  ShowPortals();
  FitCamera();
  AddTo(this, _ctx.Channels->CurrentBooster->Changes().Subscribe([this](auto& booster) {
    constexpr float Dimmed = 0.35f, FadeDuration = 1;
    for (auto& ground : _grounds) ground->FadeTo(booster ? 1 : Dimmed, FadeDuration);
  }));
  AddTo(this, EveryFrame().Subscribe([this] {
    if (_ctx.Camera->PixelSize() != _fittedTo) FitCamera();
  }));
}

void BoardStage::ShowPortals() {
  auto& level = _ctx.Board->Settings();
  auto& templates = *_ctx.Templates;
  auto entries = level.PortalEntries();
  for (size_t i = 0; i < entries.size(); ++i) {
    auto entry = AddPortal(templates.PortalIn, entries[i], Directions::Down, *_ctx.Parent);
    // Gathers an entry with all its exits, so that they get the same colour below.
    std::vector ends{entry};
    for (auto& portal : level.Teleports) {
      // Several teleports may share an entry. Each gets its own exit and its own subscription, so
      // only the exit that was taken plays.
      if (portal.InPoint != entries[i]) continue;
      auto exit = ends.emplace_back(AddPortal(templates.PortalOut, portal.OutPoint, portal.OutDirection, *_ctx.Parent));
      AddTo(this, _ctx.Falling->PortalPassed().Subscribe([portal, entry, exit](const Teleport& passed) {
        if (passed != portal) return;
        entry->PlayActivateAnimation();
        exit->PlayActivateAnimation();
      }));
    }
    for (auto& end : ends) {
      if (entries.size() > 1) end->ShowColor(templates.ColorOfPortal(i));
    }
  }
}

void BoardStage::FitCamera() {
  // In cells around the board, and the share of the height that panels leave to it. The upper one takes more.
  // On a wide screen they are beside it.
  using ui::town::WideScreenView;
  constexpr float Margin = 0.6f, LooksAbove = 0.3f;
  float heightShare = WideScreenView::IsScreenWide(WideScreenView::SlimAspect) ? 0.9f : 0.66f;
  auto& camera = *_ctx.Camera;
  _fittedTo = camera.PixelSize();
  Vec2 needed = Vec2(_ctx.Board->Size()) + Margin;
  // Height and width each ask for a picture height, and the larger one wins. A board of 9 by 9
  // needs 9.6 cells each way: at an aspect of 0.5 the width asks for 19.2, at a share of 0.66 the
  // height asks for about 14.5, so half the height is 9.6.
  camera.HalfHeight = std::max(needed.x / camera.Aspect(), needed.y / heightShare) / 2;
  // Cells have their centres at whole numbers, so the middle of 9 cells is at 4, not at 4.5.
  camera.GetTransform().SetLocalPosition(Vec3(Vec2(_ctx.Board->Size() - 1) / 2.0f + Vec2(0, LooksAbove), -10));
}

}  // namespace minigames::match3earlier
