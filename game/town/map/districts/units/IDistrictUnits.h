#pragma once

#include "engine/streams/Dictionary.h"
#include "game/data/map/MapItem.h"
#include "game/town/map/districts/units/DistrictView.h"

namespace town::population {
class INavSurfaceView;
class ISplinePath;
struct SpawnPointConfig;
}  // namespace town::population

namespace town::map {

// How many districts of each type stand on the map. A type without any has no entry.
using DistrictCounts = Dictionary<data::DistrictType, int>;

// One district on the map.
class IDistrictUnit {
 public:
  virtual ~IDistrictUnit() = default;

  virtual const Ref<DistrictContainerView>& View() const = 0;
  virtual std::optional<IntVec2> Coord() const = 0;
  virtual const Ref<data::DistrictMapItem>& MapItem() const = 0;

  // The spot must be free. Without one the district is hidden.
  virtual void SetCoord(std::optional<IntVec2> spot) = 0;
  virtual void SetBridgesVisible(bool visible) = 0;
  // Whether its ground shows the cells.
  virtual void SetSetupMode(bool isOn) = 0;
  virtual void RefreshBridges() = 0;
  virtual void RefreshPlatform(bool isWaterEnabled) = 0;
  virtual void RefreshWater(bool isWaterEnabled) = 0;

  // Those of its bridges come before its own.
  virtual std::vector<Ref<population::ISplinePath>> GetPaths() const = 0;
  virtual std::vector<population::SpawnPointConfig> GetSpawnPoints() const = 0;
  virtual std::vector<Ref<population::INavSurfaceView>> GetNavSurfaces() const = 0;
  virtual std::vector<Ref<Collider>> GetBubbleVisibilityBounds() const = 0;
  virtual Ref<attractions::MiningIndicatorView> GetMiningIndicator() const = 0;
};

// The districts by the ids of their items.
class IReadOnlyDistrictUnits {
 public:
  virtual ~IReadOnlyDistrictUnits() = default;

  virtual bool Contains(int64_t id) const = 0;
  // Absent for an unknown id.
  virtual Ref<IDistrictUnit> Get(int64_t id) const = 0;
  virtual std::vector<Ref<IDistrictUnit>> GetAll() const = 0;
};

class IDistrictUnits : public IReadOnlyDistrictUnits {
 public:
  // Its model must have been loaded, and its id be new. A failure leaves nothing behind.
  virtual Ref<IDistrictUnit> Create(const Ref<data::DistrictMapItem>& item) = 0;
  virtual void Remove(int64_t id) = 0;
};

}  // namespace town::map
