/*
 * Fades a frame in and out and keeps it around a spot. Show and Hide change the spot and the fade,
 * and Follow asks the spot again in each late update.
 */
#include "game/minigames/merge/tutorial/TutorialFrameUiView.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/tweens/Tweens.h"

namespace minigames::merge {

COMPONENT(TutorialFrameUiView)

void TutorialFrameUiView::Fields(engine::Fields& f) {
  f("Frame", Frame);
  f("RootGroup", RootGroup);
  f("Background", Background);
  f("BackgroundReach", BackgroundReach);
  f("Margin", Margin);
  f("FadeDuration", FadeDuration);
}

void TutorialFrameUiView::OnDisable() { Cancel(_fade); }

void TutorialFrameUiView::Show(TutorialSpot spot, bool showBackground) {
  _spot = std::move(spot);
  Background->Owner().SetActive(showBackground);
  Follow();
  Cancel(_fade);
  _fade = FadeTo(RootGroup, 1, FadeDuration);
}

void TutorialFrameUiView::Hide() {
  // Without a spot Follow does nothing, so the frame fades out where it was last and a vanished
  // target starts just one fade.
  _spot = {};
  Cancel(_fade);
  _fade = FadeTo(RootGroup, 0, FadeDuration);
}

void TutorialFrameUiView::Follow() {
  if (!_spot) return;
  auto area = _spot();
  if (!area) return Hide();
  Vec2 low(GetTransform().ToLocal(Vec3(area->Min, 0))), high(GetTransform().ToLocal(Vec3(area->Max(), 0)));
  // For a target 100 wide and a margin of 4 the frame is 108 wide, and with a reach of 1600 the
  // background is 3308.
  Vec2 size = high - low + 2 * Margin;
  Frame->SetLocalPosition(Vec3((low + high) / 2.0f, 0));
  Frame->SetSize(size);
  Background->SetLocalPosition(Frame->LocalPosition());
  Background->SetSize(size + 2 * BackgroundReach);
}

}  // namespace minigames::merge
