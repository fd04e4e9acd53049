#pragma once

#include "engine/data/Fields.h"
#include "engine/math/Vector.h"
#include "game/minigames/match3/config/Directions.h"
#include "game/minigames/match3/levels/CellMap.h"
#include "game/minigames/match3/levels/LevelConfig.h"
#include "game/minigames/match3earlier/levels/PieceTypes.h"

namespace minigames::match3earlier {

namespace Directions = match3::Directions;
using match3::CellMap;

// A piece that falls out of the bottom of one cell comes into another, from above or from a side. One entry may have
// several exits: each is a portal of its own, and the first whose exit is free takes the piece.
struct Teleport {
  // Where the end is that hasn't been placed yet.
  static inline const IntVec2 Nowhere{-1, -1};

  IntVec2 InPoint = Nowhere, OutPoint = Nowhere;
  // The way that the piece goes as it comes out.
  IntVec2 OutDirection = Directions::Down;

  bool operator==(const Teleport&) const = default;
};

// An ordinary piece that the level uses, and how often it comes compared with the others.
struct DropChance {
  static constexpr double Highest = 1000;

  PieceType Type = PieceType::None;
  double Chance = 1;

  bool operator==(const DropChance&) const = default;
};

// What a step of the tutorial wants done: nothing but reading, for `None`.
enum class TypeOnboarding : uint8_t { Swap, Destroy, None, ActivateBonus };
BOOST_DESCRIBE_ENUM(TypeOnboarding, Swap, Destroy, None, ActivateBonus)

struct OnboardingData {
  match3earlier::TypeOnboarding TypeOnboarding = match3earlier::TypeOnboarding::None;
  std::optional<IntVec2> FirstPiece, SecondPiece;

  void Fields(engine::Fields& f);
  bool operator==(const OnboardingData&) const = default;
};

// A level as it starts, and as the editor changes it. It may be half-done: see `FaultsOf`.
class BoardSettingsStaticData final : public Object {
 public:
  int Width() const { return ListPieceTypes.Size().x; }
  int Height() const { return ListPieceTypes.Size().y; }
  // A hole is none.
  bool HasCell(IntVec2 coord) const {
    return ListPieceTypes.Contains(coord) && std::ranges::count(StartingObstacles, coord) == 0;
  }
  // Where pieces come in: in the top row, unless the level says otherwise.
  std::vector<IntVec2> Entrances() const;
  // Where portals begin. Several may do so in one cell.
  std::vector<IntVec2> PortalEntries() const;

  // Of its file, for messages.
  std::string Name;
  match3::TaskConfig ListTask;
  // Stored for the editor. Pieces always fall down.
  IntVec2 Gravity = Directions::Down;
  std::vector<DropChance> ListUsePieces;
  // `None` is filled as the level begins.
  CellMap<PieceType> ListPieceTypes;
  CellMap<match3::LockCode> StartingLockCellMap;
  // The holes.
  std::vector<IntVec2> StartingObstacles;
  std::vector<IntVec2> SpawnPoints;
  std::vector<Teleport> Teleports;

  // The tutorial. An empty list isn't the same as none.
  std::optional<std::vector<match3earlier::OnboardingData>> OnboardingData;
  // The page of its first step.
  int OnboardingStartNumber = 0;
  bool ForceDisableOnboarding = false;
  // One of the first levels, whose goals are introduced.
  bool IsFirstLevelList = false;

  bool CanEnableCloseButton = true;
  // Below 0, the game goes by the energy that there is.
  int AmountOfEnergyPerLevel = -1;
  bool IsHardLevel = false;
};

// Levels in the order in which they are played. Each is read when its turn comes.
class LevelsBoardStaticData final : public Object {
 public:
  void Fields(engine::Fields& f);

  int Length() const { return int(Levels.size()); }
  // They count from 0. After the last comes the first again.
  Ref<BoardSettingsStaticData> At(int index) const;

  // To another place; those in between make room.
  void MoveAfter(int from, int to);
  void Swap(int a, int b) { std::swap(Levels.at(a), Levels.at(b)); }

  // Their keys.
  std::vector<std::string> Levels;
};

}  // namespace minigames::match3earlier
