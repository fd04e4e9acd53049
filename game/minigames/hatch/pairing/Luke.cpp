/*
 * Looks each frame at the things outside the hatch, takes in or sends back those that come over
 * it, and then pulls the seated ones into their places. A thing goes through Look and TryPutItem
 * to Take or Refuse, and when the second one arrives, Collect empties both seats and starts the
 * animations. IsInBasket keeps a seated thing out of Look, while _ignored keeps a held one from
 * being judged again in each frame.
 */
#include "game/minigames/hatch/pairing/Luke.h"

#include "engine/frame/Clock.h"
#include "engine/models/ModelRenderer.h"
#include "engine/random/Random.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "game/minigames/hatch/items/ItemSelector.h"

namespace minigames::hatch {

COMPONENT(Luke)

void Luke::Fields(engine::Fields& f) {
  f("FirstPlace", FirstPlace);
  f("SecondPlace", SecondPlace);
  f("LeftDoor", LeftDoor);
  f("RightDoor", RightDoor);
  f("Ghost", Ghost);
}

void Luke::Begin(std::vector<Ref<Interactive>> items, Ref<ItemSelector> selector) {
  _all = std::move(items);
  _selector = std::move(selector);
  AddTo(this, _selector->Selected().Subscribe([this](const Ref<Interactive>& item) { RemoveItem(item); }));
  // Once the finger lets go, nothing is ignored any more, so a thing dropped over the hatch is
  // judged anew.
  AddTo(this, _selector->Deselected().Subscribe([this] { _ignored = nullptr; }));
}

void Luke::OnUpdate() {
  for (auto& item : _all) {
    // Collected things keep IsInBasket, so they aren't taken a second time while they shrink.
    if (item && !item->IsInBasket) Look(item);
  }
  if (_items[0]) GrabItem(*_items[0], *FirstPlace);
  if (_items[1] && GrabItem(*_items[1], *SecondPlace)) Collect();
}

void Luke::Look(const Ref<Interactive>& item) {
  constexpr float Radius = 1.55f;
  // Beyond the near rim of the mat there is only the hatch.
  constexpr float EdgeOfMat = -1.7f, Low = 1;
  bool isHeld = item == _selector->HighlightedItem();
  Vec3 place = item->GetTransform().Position();
  bool isOver = glm::distance(ItemSelector::OnFloor(place), GetTransform().Position()) < Radius;
  if (isHeld) {
    // A held thing must first leave the radius before it can be tried again. Otherwise one just
    // taken out would snap back in the next frame.
    if (!isOver && item == _ignored) _ignored = nullptr;
    if (isOver && item != _ignored) TryPutItem(item);
    return;
  }
  bool isBesideMat = place.z < EdgeOfMat && place.y < Low;
  // One that is still hopping is left alone until it lands, or it would be sent off again in each
  // frame.
  if (item->IsHopping() || !(isBesideMat || (isOver && item->IsThrown()))) return;
  // What others have pushed out of the heap doesn't count.
  item->IsThrown() ? TryPutItem(item) : Refuse(item);
}

void Luke::TryPutItem(const Ref<Interactive>& item) {
  // With both seats taken, the thing is neither refused nor ignored, and can be tried again in a
  // later frame.
  if (IsFull()) return;
  if (!_items[0]) {
    Take(item, 0);
    _taken.OnNextEach(item);
  } else if (_items[0]->Name() == item->Name()) {
    Take(item, 1);
    // A pair can't be undone any more: RemoveItem knows only the first seat.
    for (auto& one : _items) one->CanBePicked = false;
  } else {
    _refused.OnNextEach(item);
    Refuse(item);
  }
}

void Luke::Take(const Ref<Interactive>& item, size_t place) {
  item->IsInBasket = true;
  // The finger has to give it up, as GrabItem moves it from now on.
  if (item == _selector->HighlightedItem()) _selector->Deselect();
  item->Hold();
  _items[place] = item;
  ShowGhost();
}

void Luke::ShowGhost() {
  static const PropertyId Faded = "_Faded";
  // The ghost is wanted only while exactly the first seat is taken, and then borrows the model and
  // the pose of the thing there.
  bool isWanted = _items[0] && !_items[1];
  Ghost->Owner().SetActive(isWanted);
  if (!isWanted) return;
  Ghost->SetModel(_items[0]->Owner().GetComponent<ModelRenderer>()->GetModel());
  Ghost->GetTransform().SetLocalRotation(FromEuler(_items[0]->EndpointBasket));
  Ghost->Overrides().SetFloat(Faded, 1);
}

void Luke::Refuse(const Ref<Interactive>& item) {
  constexpr float Side = 1.2f, Near = 0.2f, Far = 2.2f;
  if (item == _selector->HighlightedItem()) {
    // It stays in the finger. Ignoring it also means that _refused fires once, not in each frame
    // that it is held here.
    _ignored = item;
    return;
  }
  auto& luck = The<Random>();
  float x = luck.Float(-Side, Side), z = luck.Float(Near, Far);
  item->HopTo({x, 1, z});
}

void Luke::RemoveItem(const Ref<Interactive>& item) {
  if (item != _items[0]) return;
  _items[0] = nullptr;
  ShowGhost();
  item->IsInBasket = false;
  // It is still over the hatch at this moment, and would be taken right back.
  _ignored = item;
}

bool Luke::GrabItem(Interactive& item, const Transform& place) {
  constexpr float Speed = 25, Near = 0.05f;
  float way = Speed * The<Clock>().DeltaTime();
  auto& transform = item.GetTransform();
  Vec3 left = place.Position() - transform.Position();
  float distance = glm::length(left);
  // At 60 frames a second `way` is about 0.42, so a thing 1 away covers 0.42 of the rest in a
  // frame. One that is nearer than `way` is set right on the place, which also avoids a division
  // by a distance of 0.
  transform.SetPosition(distance <= way ? place.Position() : transform.Position() + left * (way / distance));
  transform.SetRotation(glm::slerp(transform.Rotation(), FromEuler(item.EndpointBasket), std::min(way, 1.0f)));
  // The distance was measured before the step, so the difference is what remains; it is negative
  // when the step was more than enough.
  return distance - way < Near;
}

void Luke::Collect() {
  // The seats are empty before anyone is told, so the hatch can take new things while this pair is
  // still falling.
  auto pair = std::exchange(_items, {});
  _startCollecting.OnNextEach(pair[1]);
  for (auto& item : pair) AnimateCleanup(item);
  OpenDoors();
}

void Luke::AnimateCleanup(const Ref<Interactive>& item) {
  constexpr float Together = 0.15f, Grown = 0.25f, Wait = 0.3f, Gone = 0.25f;
  constexpr float Larger = 1.3f, Smallest = 0.1f;
  auto& transform = item->GetTransform();
  Vec3 center = GetTransform().Position();
  center.y = transform.Position().y;
  float scale = transform.LocalScale().x;
  // Times are in seconds from the start: they meet by 0.15, have swollen by 0.25, shrink from 0.3
  // to 0.55 and are then destroyed. The doors begin to close at 0.55 too, so a change here needs
  // one in OpenDoors.
  New<Sequence>()
      ->Append(MoveTo(item, center, Together))
      ->Insert(0, ScaleTo(item, scale * Larger, Grown))
      ->Insert(Wait, ScaleTo(item, scale * Smallest, Gone))
      ->OnComplete(item, [item = item.Get()] { item->Owner().Destroy(); });
}

void Luke::OpenDoors() {
  constexpr float Opening = 0.15f, Open = 0.55f, Closing = 0.2f;
  // Nothing of them is to peep out of the pit or from below the ring.
  constexpr Vec3 Narrow{0.001f, 0.1f, 0.8f};
  for (auto& door : {LeftDoor, RightDoor}) {
    New<Sequence>()->Append(ScaleTo(door, Narrow, Opening))->Insert(Open, ScaleTo(door, 1, Closing))->SetTarget(door);
  }
}

}  // namespace minigames::hatch
