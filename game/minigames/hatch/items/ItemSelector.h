#pragma once

#include "engine/math/Ray.h"
#include "engine/streams/Property.h"
#include "engine/streams/Subject.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/hatch/items/Interactive.h"

namespace minigames::hatch {

// The player's finger: it picks up the thing that it touches, carries it above the others, and lets it fly on when it
// is lifted.
class ItemSelector final : public BaseDisposable {
 public:
  struct Ctx {
    std::vector<Ref<Interactive>> Items;
    Ref<ReadOnlyProperty<bool>> InPause;
  };

  explicit ItemSelector(Ctx ctx);

  // What a finger would pick up at this point of the screen.
  Ref<Interactive> FindItem(Vec2 point) const;
  // Nothing most of the time.
  const Ref<Interactive>& HighlightedItem() const { return _highlightedItem; }
  // Makes the finger drop what it holds. The hatch keeps what it has taken.
  void Deselect();
  // For good, as the level is over.
  void Disable();

  // Where a point of the room is seen on the floor, and so whatever is in front of it.
  static Vec3 OnFloor(Vec3 point);

  Observable<Ref<Interactive>> Selected() const { return _selected; }
  Observable<Ref<Interactive>> Deselected() const { return _deselected; }

 private:
  void OnDispose() override { Deselect(); }
  void FollowFinger();
  void Select(Vec2 point);
  void Drag(Vec2 point);

  Ctx _ctx;
  bool _isActive = true;
  Ref<Interactive> _highlightedItem;
  // With which it follows the finger.
  Vec3 _speed{0, 0, 0};
  Subject<Ref<Interactive>> _selected{this}, _deselected{this};
};

}  // namespace minigames::hatch
