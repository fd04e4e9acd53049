/*
 * Turns a count or a fraction into the right edge of a fill, and can blend between two counts.
 * Counts end in the fraction overload, which needs both the fill and the reference rect. The
 * animated bar goes through the count overload, so its texts move along with the fill; its start,
 * end and target have to be set before the first blend.
 */
#include "game/minigames/frame/widgets/elements/ProgressBar.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"

namespace minigames::frame {

COMPONENT(ProgressBar)
COMPONENT(ProgressBarAnim)

void ProgressBar::Fields(engine::Fields& f) {
  f("ProgressFill", ProgressFill);
  f("WidthReferenceRect", WidthReferenceRect);
  f("CompleteFill", CompleteFill);
  f("CurrentText", CurrentText);
  f("TargetText", TargetText);
}

void ProgressBar::OnAwake() {
  if (!ProgressFill) Log::Error("Progress fill image is null");
  if (!WidthReferenceRect) Log::Error("Width reference rect is null");
}

void ProgressBar::SetProgress(int current, int target) {
  // The inner max keeps the clamp's range valid for a negative target. 12 of 10 reads "10" and
  // "/10".
  current = std::clamp(current, 0, std::max(target, 0));
  SetText(std::to_string(current), fmt::format("/{}", target));
  SetProgress(target < 1 ? 0 : float(current) / float(target));
}

void ProgressBar::SetProgress(float fraction) {
  fraction = std::clamp(fraction, 0.0f, 1.0f);
  Vec2 full = WidthReferenceRect->Size();
  // The right edge is pulled back by the part that is missing: a quarter of a width of 200 gives
  // an offset of -150.
  ProgressFill->SetOffsets(ProgressFill->OffsetMin(), {(fraction - 1) * full.x, 0});
  // Very little is a dot, and no upright line.
  float width = fraction * full.x;
  // With a full size of 200 by 20, a fraction of 0.05 is 10 wide, so the height is scaled by 0.5.
  ProgressFill->SetLocalScale({1, width < full.y ? width / full.y : 1, 1});
  if (CompleteFill) CompleteFill->Owner().SetActive(fraction == 1);
  // Without a CompleteFill to take its place, the fill stays active at 0 and at 1 too.
  ProgressFill->Owner().SetActive(!CompleteFill || (fraction > 0 && fraction < 1));
}

void ProgressBar::SetText(std::string_view current, std::string_view target) {
  if (CurrentText) CurrentText->SetText(current);
  if (TargetText) TargetText->SetText(target);
}

void ProgressBarAnim::SetInitialValues(int start, int end, int target) {
  _currentProgressStart = start;
  _currentProgressEnd = end;
  _targetProgress = target;
}

void ProgressBarAnim::SetBlend(float blend) {
  float value = glm::mix(float(_currentProgressStart), float(_currentProgressEnd), std::clamp(blend, 0.0f, 1.0f));
  // Halves go to the even neighbour.
  SetProgress(int(std::nearbyint(value)), _targetProgress);
}

}  // namespace minigames::frame
