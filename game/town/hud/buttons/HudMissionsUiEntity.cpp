/*
 * Adds the count and the mark for new missions to the button. The base shows the star from the
 * same HasStar property that is read here to keep the mark off.
 */
#include "game/town/hud/buttons/HudMissionsUiEntity.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"

namespace town {

COMPONENT(HudMissionsUiView)

void HudMissionsUiView::Fields(engine::Fields& f) {
  HudButtonUiView::Fields(f);
  f("NewMarker", NewMarker);
  f("Count", Count);
  f("CountText", CountText);
}

HudMissionsUiEntity::HudMissionsUiEntity(const Ctx& ctx) : HudButtonUiEntity(ctx.Button) {
  auto view = ViewAs<HudMissionsUiView>();
  // Optional for the base, but required here, as it is used without a check.
  auto hasCompleted = ctx.Button.HasStar;
  AddTo(this, hasCompleted->Subscribe([view](bool isSo) {
    if (isSo) view->NewMarker->SetActive(false);
  }));
  AddTo(this, ctx.MissionsCount->Subscribe([view](int count) {
    view->Count->SetActive(count > 0);
    // A count of -1 switches the counter off and leaves "0" as its text.
    view->CountText->SetText(std::to_string(std::max(0, count)));
  }));
  AddTo(this, ctx.HasNewMissions->Subscribe(
                  [=](bool hasNew) { view->NewMarker->SetActive(hasNew && !hasCompleted->Value()); }));
}

}  // namespace town
