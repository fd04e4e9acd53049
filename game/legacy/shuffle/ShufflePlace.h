#pragma once

#include "engine/streams/Property.h"
#include "game/api/items/MetaData.h"
#include "game/core/entity/BaseDisposable.h"

namespace legacy {

class BuildingControllerDelegate;
class BuildingView;
class IRegionFocus;
class ShuffleHistory;
class SpotView;

// What the player does with the building that they have in hand: they put it on a spot, or in the place of another one,
// which they then have in hand instead.
class ShufflePlace final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<BuildingControllerDelegate> Buildings;
    Ref<ShuffleHistory> History;
    Ref<IRegionFocus> RegionFocus;
    // Describes the building in hand.
    Ref<Property<std::optional<api::MetaData>>> ActiveBuildingMeta;
    // The building in hand comes there.
    Ref<Command<Ref<SpotView>>> SpotClicked;
    // The player approves of where it is.
    std::function<void()> ApplyClicked;
  };

  explicit ShufflePlace(Ctx ctx) : _ctx(std::move(ctx)) {}

  const Ref<BuildingView>& ActiveBuilding() const { return _active; }

  void PickUp(const Ref<BuildingView>& building);
  void LetGo();

  // These do nothing for what has another size, nor while a building is on its way.
  void PutOn(const Ref<SpotView>& spot);
  void SwapWith(const Ref<BuildingView>& occupant);

 private:
  bool IsFitting(int size) const;
  void SetActive(const Ref<BuildingView>& building);
  void PlaceBuilding(const Ref<BuildingView>& building, const Ref<SpotView>& spot);
  void Land(const Ref<BuildingView>& building, const SpotView& spot);

  Ctx _ctx;
  Ref<BuildingView> _active;
  int _size = 0;
  bool _isAnimating = false;
};

}  // namespace legacy
