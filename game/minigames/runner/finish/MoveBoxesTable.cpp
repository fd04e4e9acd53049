/*
 * Serves the tower on the table. `PrepareMove` takes over the boxes and starts a flight, whose end
 * sets `_canMove`; from then on `OnUpdate` slides the lowest moving box to the next plate, and
 * `PutDown` leaves some there and picks the next lowest. This goes on until either boxes or plates
 * run out, and then `_finished` fires.
 */
#include "game/minigames/runner/finish/MoveBoxesTable.h"

#include "engine/frame/Clock.h"
#include "engine/math/StepTowards.h"
#include "engine/scene/Register.h"
#include "engine/sound/Sounds.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "game/minigames/runner/backpack/AnimationBoxesSwinging.h"
#include "game/minigames/runner/backpack/BoxPicker.h"
#include "game/minigames/runner/backpack/MovementBox.h"
#include "game/minigames/runner/hero/HeroTag.h"

namespace minigames::runner {

COMPONENT(MoveBoxesTable)

void MoveBoxesTable::Fields(engine::Fields& f) {
  f("Plates", Plates);
  f("PlateGap", PlateGap);
  f("PlateHeight", PlateHeight);
  f("BoxesPerPlate", BoxesPerPlate);
  f("Speed", Speed);
}

// Needs at least one box, as it takes the front of the list. Moving the bottom one moves the whole
// tower.
void MoveBoxesTable::PrepareMove(const HeroTag& hero) {
  constexpr float Rise = 1.1f;
  _boxes = hero.BoxPicker->List();
  hero.BoxPicker->Owner().GetComponent<AnimationBoxesSwinging>()->StopAnimation();
  auto& bottom = _boxes.front();
  bottom->GetTransform().SetParent(&GetTransform().Root());
  Vec3 before = PlaceOfPlate(-1), above = before + Vec3(0, Rise, 0);
  // Splits the time by distance, so that both parts go equally fast. With 3.3 units to fly and 1.1
  // to sink, the share is 0.75: 0.94 of 1.25 seconds, then 0.31.
  float shareUp = 1 - Rise / (glm::distance(bottom->GetTransform().Position(), above) + Rise);
  New<Sequence>()
      ->Append(MoveTo(bottom, above, Speed * shareUp)->SetEase(Ease::Linear))
      ->Append(MoveTo(bottom, before, Speed * (1 - shareUp))->SetEase(Ease::Linear))
      ->OnComplete(this, [this] { _canMove = true; });
}

Vec3 MoveBoxesTable::PlaceOfPlate(int plate) const {
  return GetTransform().ToWorld({0, PlateHeight, PlateGap * float(plate)});
}

Vec3 MoveBoxesTable::EndPosition() const {
  auto& box = *_boxes[_box];
  return PlaceOfPlate(_plate) + Vec3(0, box.BoxHeight * box.GetTransform().WorldScale().y, 0);
}

void MoveBoxesTable::OnUpdate() {
  if (!_canMove) return;
  auto& place = _boxes[_box]->GetTransform();
  Vec3 end = EndPosition(), next = StepTowards(place.Position(), end, Speed * The<Clock>().DeltaTime());
  place.SetPosition(next);
  // The comparison is exact: it counts on the last step landing on the end itself.
  if (next == end) PutDown();
}

void MoveBoxesTable::PutDown() {
  The<Sounds>().Play("event:/MiniGames/Runner/TableTouch");
  auto& served = *_boxes[_box];
  _box += size_t(BoxesPerPlate);
  int plate = _plate++;
  _canMove = _box < _boxes.size() && _plate < Plates;
  // Each box hangs on the one below. What is left after the last plate stays on top of it.
  if (_canMove) _boxes[_box]->GetTransform().SetParent(&GetTransform().Root());
  // The next box has left `served` by now, or the moving tower would grow too. A pile left over on
  // the last plate keeps its size.
  if (_canMove || _box >= _boxes.size()) Grow(served);
  _multiplierObtained.OnNext(plate);
  if (!_canMove) _finished.OnNext();
}

void MoveBoxesTable::Grow(MovementBox& lowest) const {
  constexpr float Size = 0.6f, Duration = 0.35f;
  Ref<Transform> place = &lowest.GetTransform();
  float size = place->LocalScale().x, height = lowest.BoxHeight;
  if (size >= Size) return;
  // The underside stays on the plate while the box grows around it: at a height of 1, going from
  // 0.4 to 0.6 lifts its position by 0.2.
  Vec3 plate = place->Position() - Vec3(0, height * size, 0);
  Tween::FromTo(&lowest, size, Size, Duration, [=](float now) {
    place->SetLocalScale(Vec3(now));
    place->SetPosition(plate + Vec3(0, height * now, 0));
  })->SetEase(Ease::OutBack);
}

}  // namespace minigames::runner
