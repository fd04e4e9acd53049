/*
 * Takes the right edge of the fill into the local space of each text in every late update, and
 * colours what lies left of it with LeftColor.
 */
#include "game/minigames/merge/ui/counters/SplitColorText.h"

#include "engine/text/Text.h"

namespace minigames::merge {

COMPONENT(SplitColorText)

void SplitColorText::Fields(engine::Fields& f) {
  f("FillRect", FillRect);
  f("Texts", Texts);
  f("LeftColor", LeftColor);
}

void SplitColorText::OnLateUpdate() {
  Vec3 edge = FillRect->ToWorld(Vec3(FillRect->GetRect().Max().x, 0, 0));
  for (auto& text : Texts) text->SetSplit(TextSplit{.Edge = text->GetTransform().ToLocal(edge).x, .Left = LeftColor});
}

}  // namespace minigames::merge
