/*
 * Keeps the boxes in order from the bottom up, shrinks the tower as it grows, and tells listeners
 * of each change. Add and Remove change the list before they announce it, so listeners find it up
 * to date.
 */
#include "game/minigames/runner/backpack/BoxPicker.h"

#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "game/minigames/runner/PartOfGap.h"
#include "game/minigames/runner/backpack/MovementBox.h"

namespace minigames::runner {

COMPONENT(BoxPicker)

void BoxPicker::OnUpdate() {
  // With so many, they are half as large. The tower's height can never reach so many boxes.
  constexpr float HalfSizeCount = 18, Settling = 0.08f;
  // No boxes give 1, nine give 0.67 and eighteen give 0.5.
  float wanted = 1 / (1 + float(_list.size()) / HalfSizeCount), size = GetTransform().LocalScale().x;
  GetTransform().SetLocalScale(Vec3(std::lerp(size, wanted, PartOfGap(Settling, The<Clock>().DeltaTime()))));
}

void BoxPicker::Add(const Ref<MovementBox>& box) {
  _list.push_back(box);
  Announce();
}

void BoxPicker::Remove(const MovementBox& box) {
  auto found = std::ranges::find(_list, &box, &Ref<MovementBox>::Get);
  if (found == _list.end()) return;
  // Losing the third of five boxes counts 3: itself and the two above. It is counted before erase
  // makes the iterator invalid.
  int lost = int(_list.end() - found);
  _list.erase(found, _list.end());
  Announce();
  _lost.OnNext(lost);
}

void BoxPicker::Announce() {
  _updated.OnNext();
  _collectedBoxes->Set(int(_list.size()));
}

}  // namespace minigames::runner
