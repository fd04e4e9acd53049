/*
 * Simulates an hour of town life frame by frame and inspects each character after each frame for
 * signs of broken navigation. Meanwhile districts lose decors and sights call people together, so
 * paths change under way. The fixture keeps the set of built cells in step with the town, and a
 * diary per character carries what Inspect needs from one frame to the next.
 */
#include <gmock/gmock.h>

#include "engine/frame/Clock.h"
#include "engine/test/Allocations.h"
#include "game/town/map/test/TestTown.h"
#include "game/town/population/characters/behavior/DecorPlacedEventLogic.h"
#include "game/town/population/characters/test/TestPeople.h"

namespace town::population {
namespace {

// A dozen people in nine crowded districts, with terraces, roundabouts and ring roads among them.
struct TownLife : testing::Test {
  static constexpr int Headcount = 12;

  struct Diary {
    // RestsAt is where the character last counted as moving, and RestsSince the time of that.
    Vec3 Last{}, RestsAt{};
    double RestsSince = 0;
    Bounds Seen;
  };

  TownLife() {
    People.Settings.GetAllNavSurfaces = [this] { return Town.GetAllNavSurfaces(); };
    People.Settings.RefreshNavMeshes = Town.TilesRefreshed;
    People.Start(Game);
    NoteBuildings();
  }

  void NoteBuildings() {
    Built.clear();
    for (auto& decor : Town.Decors) {
      // A decor is stored by its middle, so a size of 4 by 2 around (5, 7) has its corner at (3,
      // 6). Rounding removes float errors before the cells are listed.
      Vec2 corner = Vec2(decor.Middle.x, decor.Middle.z) - Vec2(decor.Size) / 2.0f;
      for (IntVec2 cell : map::Cells(IntVec2(glm::round(corner)), decor.Size)) Built.emplace(cell.x, cell.y);
    }
  }

  // Without one of its decors, a district gets other paths.
  void TearDownAndRegrow(int64_t districtId) {
    // The district must have a decor left. Its id is used before the erase, which invalidates the
    // iterator, and the cells are noted again last, when the list is up to date.
    auto decor = std::ranges::find(Town.Decors, districtId, &map::TestTown::Decor::DistrictId);
    Town.Grids->GetGrid(districtId)->GetGrid()->Remove(map::GridItem(decor->Id));
    Town.Decors.erase(decor);
    Town.RefreshTiles->Execute(districtId, 1);
    NoteBuildings();
  }

  bool IsInABuilding(Vec3 place) const { return Built.contains({std::floor(place.x), std::floor(place.z)}); }

  // What has gone wrong with this one since the last frame.
  std::string_view Inspect(Vec3 place, Diary& diary) const {
    constexpr float LongestStand = 20, SteepestStairs = 0.8f, Kerb = 0.3f, LongestStep = 1.1f;
    Vec3 before = std::exchange(diary.Last, place);
    diary.Seen.Add(place);
    // Pacing about within 1 unit doesn't restart the clock, so it counts as being stuck too.
    if (glm::distance(place, diary.RestsAt) > 1) {
      diary.RestsAt = place;
      diary.RestsSince = The<Clock>().Time();
    }

    float stride = std::hypot(place.x - before.x, place.z - before.z);
    // The midpoint is tested as well, or a step across the corner of a building would go
    // unnoticed.
    if (IsInABuilding(place) || IsInABuilding((place + before) / 2.0f)) return "walks through a building";
    // A stride of 0.5 may change the height by 0.5 * 0.8 + 0.3 = 0.7 at most.
    if (std::abs(place.y - before.y) > stride * SteepestStairs + Kerb) return "walks over the wall of a terrace";
    if (stride > LongestStep) return "jumps";
    if (The<Clock>().Time() - diary.RestsSince > LongestStand) return "is stuck";
    return {};
  }

  TestGame Game;
  map::TestTown Town{Game, 3};
  TestPeople People{Game, Headcount};
  std::set<std::pair<int, int>> Built;
};

TEST_F(TownLife, InAnHourNobodyIsStuckOrWalksThroughAWall) {
  // Nobody looks at their legs.
  for (int id = 0; id < Headcount; ++id) People.Unit(id)->View()->Animator->SetEnabled(false);
  std::array<Diary, Headcount> diaries;
  bool hasClimbed = false;
  for (int minute = 0; minute < 60; ++minute) {
    // True in minutes 1, 8, 15 and so on to 57, which divided by 7 give the districts 0 to 8, each
    // once.
    if (minute % 7 == 1) TearDownAndRegrow(minute / 7);
    auto& sight = Town.Decors[minute * 7 % Town.Decors.size()];
    People.WorldEvent->Execute(MakeSightEvent(sight.Middle, sight.Size.x));
    // Without this the first frame would measure a stride from the origin and report a jump.
    for (int id = 0; id < Headcount; ++id) diaries[id].Last = People.PlaceOf(id);

    for (float second = 0; second < 60; second += Clock::LongestFrame) {
      Game.Frame(Clock::LongestFrame);
      for (int id = 0; id < Headcount; ++id) {
        Vec3 place = People.PlaceOf(id);
        hasClimbed |= place.y > 0.8f;
        if (auto fault = Inspect(place, diaries[id]); !fault.empty()) {
          FAIL() << fmt::format("In minute {}, number {} {} at {}, {}, {} ({})", minute, id, fault, place.x, place.y,
                                place.z, People.Doing(id));
        }
      }
    }
  }
  EXPECT_TRUE(hasClimbed);
  for (auto& diary : diaries) EXPECT_GT(std::min(diary.Seen.Size().x, diary.Seen.Size().z), 72) << "kept to a corner";

  // Counted after the hour, so that what is allocated at the start or on first use doesn't matter.
  auto allocations = CountAllocations([this] {
    for (int frame = 0; frame < 600; ++frame) Game.Frame(Clock::LongestFrame);
  });
  EXPECT_EQ(allocations, 0);
}

}  // namespace
}  // namespace town::population
