#pragma once

#include "game/data/map/MapItem.h"
#include "game/town/map/decors/DecorPlace.h"
#include "game/town/map/decors/units/DecorContainerView.h"

namespace town::map {

// A decor on the map: the cells that it takes, and its model.
class IDecorUnit {
 public:
  virtual ~IDecorUnit() = default;

  virtual const Ref<DecorContainerView>& View() const = 0;
  // In cells.
  virtual IntVec2 Size() const = 0;
  // Without a place it takes no cells and isn't seen.
  virtual std::optional<DecorPlace> Place() const = 0;
  // Tells the last place that the decor had, also after it has left it.
  virtual const Ref<data::ImmovableMapItem>& MapItem() const = 0;

  // Throws `ArgumentError` and changes nothing where the decor can't stand.
  virtual void SetPlace(DecorPlace place) = 0;
  virtual void UnsetPlace() = 0;
  // Takes the nearest free place and tells it. When none is near, nothing changes.
  virtual std::optional<DecorPlace> SetApproximatePlace(DecorPlace desiredPlace) = 0;
  // Until its place changes.
  virtual void SetVisibility(bool visible) = 0;
  // Takes its place again, after the grids were made anew.
  virtual void Refresh() = 0;
};

// All decors, by the ids of their map items. Asking for one that isn't there throws.
class IReadOnlyDecorUnits {
 public:
  virtual ~IReadOnlyDecorUnits() = default;

  virtual bool Contains(int64_t id) const = 0;
  virtual Ref<IDecorUnit> Get(const Ref<DecorContainerView>& view) const = 0;
  virtual Ref<IDecorUnit> Get(int64_t id) const = 0;
  virtual std::vector<Ref<IDecorUnit>> GetAll() const = 0;
};

class IDecorUnits : public IReadOnlyDecorUnits {
 public:
  // Its model must be loaded. It stands where the item says, if that says anything.
  virtual Ref<IDecorUnit> Create(Ref<data::ImmovableMapItem> mapItem) = 0;
  virtual void Remove(int64_t id) = 0;
};

// A decor that has been put down for good.
struct NewDecorPlacedEvent {
  Ref<IDecorUnit> Unit;
};

}  // namespace town::map
