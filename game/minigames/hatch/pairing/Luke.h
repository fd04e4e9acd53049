#pragma once

#include "engine/scene/Component.h"
#include "engine/streams/Subject.h"

namespace engine {
class ModelRenderer;
}

namespace minigames::hatch {

class Interactive;
class ItemSelector;

// The hatch. The first thing that comes over it takes a seat; a second one of the same name completes the pair, and
// both fall in. Any other is sent back into the heap.
class Luke final : public Component {
 public:
  // Where the two things sit.
  Ref<Transform> FirstPlace, SecondPlace;
  Ref<Transform> LeftDoor, RightDoor;
  // Sits pale in the second place, and shows what is to come there.
  Ref<ModelRenderer> Ghost;

  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

  void Begin(std::vector<Ref<Interactive>> items, Ref<ItemSelector> selector);
  bool IsFull() const { return _items[1] != nullptr; }

  // One that is alone so far.
  Observable<Ref<Interactive>> Taken() const { return _taken; }
  // The second of a pair, when both are in their places. It is gone half a second later.
  Observable<Ref<Interactive>> StartCollecting() const { return _startCollecting; }
  // One that is no match; a finger may still hold it.
  Observable<Ref<Interactive>> Refused() const { return _refused; }

 private:
  void Look(const Ref<Interactive>& item);
  void TryPutItem(const Ref<Interactive>& item);
  void Take(const Ref<Interactive>& item, size_t place);
  void Refuse(const Ref<Interactive>& item);
  void ShowGhost();
  // The player has picked it up again.
  void RemoveItem(const Ref<Interactive>& item);

  // Answers whether it has arrived.
  static bool GrabItem(Interactive& item, const Transform& place);
  void Collect();
  void AnimateCleanup(const Ref<Interactive>& item);
  void OpenDoors();

  std::vector<Ref<Interactive>> _all;
  Ref<ItemSelector> _selector;
  std::array<Ref<Interactive>, 2> _items;
  // What a finger holds over the hatch and has just taken out of it, or knows to be no match.
  Ref<Interactive> _ignored;
  Subject<Ref<Interactive>> _taken{this}, _startCollecting{this}, _refused{this};
};

}  // namespace minigames::hatch
