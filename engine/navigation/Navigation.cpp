/*
 * In each frame in which time passes, gives a few waiting agents their way and then moves all of
 * them, each with a list of its neighbors. Agents are held as bare pointers from `Add` to `Remove`
 * and the mesh is borrowed, so both must be signed off before they die. The grid is filled anew
 * for each round of moves.
 */
#include "engine/navigation/Navigation.h"

#include <recastnavigation/DetourProximityGrid.h>

#include "engine/frame/Clock.h"
#include "engine/frame/FrameLoop.h"
#include "engine/navigation/NavAgent.h"
#include "engine/navigation/NavCorridor.h"

namespace engine {

namespace {

// A way across a large town takes a millisecond to find, and after a bake everybody may want one.
constexpr int SearchesInAFrame = 2;
// Counts the agent itself, which the grid finds too.
constexpr int MostNeighbors = 12;

}  // namespace

Navigation::Navigation() {
  The<FrameLoop>().Always(FramePhase::Tweens, [this] {
    float seconds = The<Clock>().DeltaTime();
    if (_agents.empty() || seconds <= 0) return;
    PlanWays();
    MoveAgents(seconds);
  });
}

Navigation::~Navigation() = default;

std::optional<NavPoint> Navigation::Sample(Vec3 point, float maxDistance, NavAreaMask areas) const {
  return _mesh ? _mesh->Nearest(point, maxDistance, areas) : std::nullopt;
}

void Navigation::SetMesh(const NavMesh* mesh) {
  // The same mesh may come with other polygons, so agents adapt in any case. Only another mesh
  // makes them leave their corridor first.
  bool isAnother = std::exchange(_mesh, mesh) != mesh;
  for (auto* agent : _agents) {
    if (isAnother) agent->_corridor->Leave();
    agent->AdaptToMesh();
  }
}

void Navigation::Add(NavAgent& agent) {
  _agents.push_back(&agent);
  // The first agent makes room for 2, the third for 6, the seventh for 14.
  if (_agents.size() <= _gridCapacity) return;
  _gridCapacity = 2 * _agents.size();
  _grid = std::make_unique<dtProximityGrid>();
  if (!_grid->init(int(_gridCapacity), 2 * NavAgent::Sight)) throw std::bad_alloc();
}

void Navigation::Remove(NavAgent& agent) { std::erase(_agents, &agent); }

// In turns, so that none is starved by others who keep changing their minds.
void Navigation::PlanWays() {
  // With five agents and 3 planned last, the turn goes 4, 0, 1, 2, 3.
  size_t first = _lastPlanned + 1;
  for (size_t i = 0, searches = 0; i < _agents.size() && searches < SearchesInAFrame; ++i) {
    size_t index = (first + i) % _agents.size();
    if (_agents[index]->PathStatus() != NavPathStatus::Pending) continue;
    _agents[index]->Plan();
    _lastPlanned = index;
    ++searches;
  }
}

void Navigation::MoveAgents(float seconds) {
  _grid->clear();
  // An id is a place in `_agents`, so that list must stay as it is until the last query.
  for (uint16_t id = 0; auto* agent : _agents) {
    Vec3 at = agent->_position;
    _grid->addItem(id++, at.x, at.z, at.x, at.z);
  }
  for (auto* agent : _agents) {
    Vec3 from = agent->_position - NavAgent::Sight, to = agent->_position + NavAgent::Sight;
    uint16_t ids[MostNeighbors];
    const NavAgent* neighbors[MostNeighbors];
    size_t count = 0;
    for (uint16_t id : std::span(ids, _grid->queryItems(from.x, from.z, to.x, to.z, ids, MostNeighbors))) {
      if (_agents[id] != agent) neighbors[count++] = _agents[id];
    }
    agent->Step(seconds, {neighbors, count});
  }
}

}  // namespace engine
