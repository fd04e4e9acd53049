#pragma once

#include "engine/data/Fields.h"
#include "engine/math/Vector.h"
#include "game/minigames/match3/config/Directions.h"
#include "game/minigames/match3/config/PieceType.h"
#include "game/minigames/match3/config/TaskType.h"
#include "game/minigames/match3/levels/CellMap.h"

namespace match3 {

// What lies in or over a cell when a level starts. The last digit of a name is its number of layers.
enum class LockCode {
  None = 0,
  Stone1 = 11,
  Stone2 = 12,
  Stone3 = 1,
  Tape1 = 21,
  Tape2 = 2,
  Infection = 3,
  Carpet = 4,
  Web1 = 51,
  Web2 = 5,
  Stucco1 = 61,
  Stucco2 = 6
};

// A goal.
struct ElementTypes {
  match3::TaskType TaskType = match3::TaskType::None;
  int Count = 0;

  void Fields(engine::Fields& f);
  bool operator==(const ElementTypes&) const = default;
};

struct TaskConfig {
  int MaximumNumberSteps = 0;
  std::vector<ElementTypes> Tasks;
};

// A chip that falls out of the bottom of one cell comes into the other from above.
struct Teleport {
  IntVec2 InPoint{0, 0}, OutPoint{0, 0};

  bool operator==(const Teleport&) const = default;
};

// A level as it starts. As an asset it is read from a `LevelFile`.
class LevelConfig final : public Object {
 public:
  int Width() const { return PieceTypes.Size().x; }
  int Height() const { return PieceTypes.Size().y; }
  bool HasCell(IntVec2 coord) const {
    return PieceTypes.Contains(coord) && std::ranges::count(StartingObstaclePosition, coord) == 0;
  }
  bool HasSpawner(IntVec2 coord) const { return std::ranges::count(SpawnPoints, coord) > 0; }

  // Of its file, for messages.
  std::string Name;
  match3::TaskConfig TaskConfig;
  IntVec2 Gravity = Directions::Down;
  std::vector<IntVec2> SpawnPoints;
  CellMap<LegacyPieceType> PieceTypes;
  CellMap<LockCode> LockCellMap;
  std::vector<Teleport> Teleports;
  // The holes.
  std::vector<IntVec2> StartingObstaclePosition;
  // How many of each piece a bag of new chips holds, by their codes.
  std::vector<int> DropChance;
};

// Levels in the order in which they are played. Each is read when its turn comes.
class LevelsListConfig final : public Object {
 public:
  void Fields(engine::Fields& f);

  // The first is number 1, and stands in for all below. Nothing when there is no such level.
  Ref<LevelConfig> Find(int number) const;

  // Their keys.
  std::vector<std::string> Levels;
};

}  // namespace match3
