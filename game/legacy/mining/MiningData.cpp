/*
 * Reads a mining from the backend's JSON, with its loot bundle turned into the general reward
 * type.
 */
#include "game/legacy/mining/MiningData.h"

#include "game/api/fields/ReadBy.h"

namespace legacy {

namespace {

// Its other kinds are none that a building has.
api::RewardData ReadLootBundle(const Json& data) {
  struct LootBundle {
    // Kinds that the bundle leaves out stay at zero.
    int Experience = 0, Resources = 0, GlintraPoints = 0;

    void Fields(engine::Fields& f) {
      f("experience", Experience);
      f("resources", Resources);
      f("glintraPoints", GlintraPoints);
    }
  };
  auto loot = FromJson<LootBundle>(data);
  return {.Experience = loot.Experience, .GlintraPoints = loot.GlintraPoints, .Resources = loot.Resources};
}

}  // namespace

void MiningData::Fields(engine::Fields& f) {
  using enum FieldOption;
  f("id", Id, Required);
  f("immovableMetaId", MetaId, Required);
  // Unlike the ids this may be absent, and a null counts as absent.
  f.Through<api::ReadBy<ReadLootBundle>>("lootBundle", Reward, NullIsMissing);
}

}  // namespace legacy
