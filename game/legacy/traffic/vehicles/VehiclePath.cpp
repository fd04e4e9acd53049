/*
 * Keeps a place on a route as an index and a distance along that path, which Advance changes and
 * GetPathAhead only reads.
 */
#include "game/legacy/traffic/vehicles/VehiclePath.h"

#include "game/legacy/traffic/roads/CurvePath.h"

namespace legacy {

VehiclePath::VehiclePath(Route route, float distance) : _route(std::move(route)), _distance(distance) {
  if (_route.empty()) throw ArgumentError("A vehicle needs a way");
}

bool VehiclePath::Advance(float step) {
  _distance += step;
  while (_distance > _route[_index]->Length()) {
    // At the end of the route the index stays on the last path, with the distance beyond its
    // length.
    if (_index + 1 == _route.size()) return false;
    _distance -= _route[_index++]->Length();
  }
  return true;
}

VehiclePath::Place VehiclePath::GetPathAhead(float offset) const {
  size_t index = _index;
  float distance = _distance + offset;
  while (index + 1 < _route.size() && distance > _route[index]->Length()) distance -= _route[index++]->Length();
  return {*_route[index], distance};
}

}  // namespace legacy
