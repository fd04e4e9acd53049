/*
 * Tests the rules for adding, setting and removing components, the life of entities, and loops
 * over a filter whose members change meanwhile. `Number` tells entities apart by value; `Tired` is
 * an empty mark that the filter excludes.
 */
#include "engine/ecs/EcsWorld.h"

#include <gmock/gmock.h>

namespace engine {
namespace {

using testing::ElementsAre;

struct Number {
  int Value = 0;
};
struct Tired {};

TEST(EcsWorld, AddingNeverOverwritesAndSettingDoes) {
  EcsWorld world;
  auto entity = world.AddComp(Number{1});
  EXPECT_FALSE(world.AddComp(entity, Number{2}));
  EXPECT_EQ(world.GetComp<Number>(entity).Value, 1);
  world.SetComp(entity, Number{3});
  EXPECT_EQ(world.GetComp<Number>(entity).Value, 3);
  EXPECT_THROW(world.GetComp<Tired>(entity), InvalidOperation);
}

TEST(EcsWorld, AnEntityDiesWithItsLastComponentAndItsNameIsNeverAnothers) {
  EcsWorld world;
  auto old = world.AddComp(Number{1});
  world.AddComp(old, Tired());
  EXPECT_EQ(world.PeekComp<Number>(old).Value, 1);
  EXPECT_TRUE(world.IsAlive(old));
  world.DelComp<Tired>(old);

  auto heir = world.AddComp(Number{2});
  // The slot is used again, so only the generation keeps the two names apart below.
  ASSERT_EQ(heir.Index, old.Index);
  EXPECT_FALSE(world.IsAlive(old));
  EXPECT_FALSE(world.AddComp(old, Tired()));
  EXPECT_FALSE(world.DelComp<Number>(old));
  world.DelEntity(old);
  EXPECT_EQ(world.GetComp<Number>(heir).Value, 2);
  EXPECT_FALSE(world.HasComp<Tired>(heir));
  EXPECT_EQ(world.EntityCount(), 1);
}

TEST(EcsWorld, AFilterGoesInTheOrderOfJoiningAndBearsChangesMeanwhile) {
  EcsWorld world;
  std::vector<EcsEntity> all{world.AddComp(Number{0})};
  // The first entity was there before the filter and the others come after it, so both ways of
  // joining are tried.
  auto& awake = world.Filter<Number>(Without<Tired>());
  for (int i = 1; i < 4; ++i) all.push_back(world.AddComp(Number{i}));
  auto visit = [&](std::function<void(int)> act) {
    std::vector<int> seen;
    for (auto entity : awake) act(seen.emplace_back(world.GetComp<Number>(entity).Value));
    return seen;
  };

  auto meddle = [&](int value) {
    if (value != 1) return;
    world.DelEntity(all[2]);
    world.AddComp(Number{4});
    world.AddComp(all[0], Tired());
    world.DelComp<Tired>(all[0]);
    // Two have left and two have joined: 4 - 1 + 1 - 1 + 1 = 4.
    EXPECT_EQ(awake.Count(), 4);
  };
  // The new 4 and the returned 0 stand behind the end that this loop began with.
  EXPECT_THAT(visit(meddle), ElementsAre(0, 1, 3));
  // 0 lost its old place by leaving, even for a moment, and now comes last.
  EXPECT_THAT(visit([](int) {}), ElementsAre(1, 3, 4, 0));
}

}  // namespace
}  // namespace engine
