/*
 * Holds one small set of game content as JSON and serves it in two ways. TestContent and TestMetas
 * give it to rules that run without a backend, while ServeMergeGame puts the same content into the
 * answers of a fake one, so a change to the text reaches both.
 */
#include "game/minigames/merge/test/TestContent.h"

#include "engine/data/Records.h"
#include "game/minigames/merge/config/RootConfigPack.h"

namespace minigames::merge {

namespace {

// Entries refer to each other by id, so a renamed item has to be renamed in sequences, generators
// and orders too. Log2 is the one item two cells wide. ParkGen2 has two usages and a cooldown of
// one hour, Basket names no cooldown, and Chest has an activation of eight hours, with times as
// ISO 8601 durations. The weights of the two orders in Daily add up to 1, so light stands for a
// quarter.
constexpr std::string_view ContentText = R"({
  "items": [
    {"id": "Tree1", "size": {"x": 1, "y": 1}},
    {"id": "Tree2", "size": {"x": 1, "y": 1}, "destructibilityConfig": {"price": 0}},
    {"id": "Tree3", "size": {"x": 1, "y": 1}, "destructibilityConfig": {"price": 5}},
    {"id": "Log1", "size": {"x": 1, "y": 1}},
    {"id": "Log2", "size": {"x": 2, "y": 1}},
    {"id": "ParkGen1", "size": {"x": 1, "y": 1}},
    {"id": "ParkGen2", "size": {"x": 1, "y": 1}, "generatorConfig": {
      "usages": 2, "generatedItem": [{"itemMetaId": "Tree1", "weight": 1}], "cooldown": "PT1H"}},
    {"id": "Basket", "size": {"x": 1, "y": 1}, "generatorConfig": {
      "usages": 2, "generatedItem": [{"itemMetaId": "Tree2", "weight": 1}], "energyConsumption": 0}},
    {"id": "Chest", "size": {"x": 1, "y": 1}, "activationConfig": {"duration": "PT8H"}, "generatorConfig": {
      "usages": 2, "generatedItem": [{"itemMetaId": "Log1", "weight": 1}], "energyConsumption": 0}},
    {"id": "Speed", "size": {"x": 1, "y": 1}, "applicabilityConfig": {"operationType": 0, "percentage": 25}},
    {"id": "Energy", "size": {"x": 1, "y": 1}, "lootConfig": {"type": "ENERGY", "amount": 10}},
    {"id": "Coins", "lootConfig": {"type": "CURRENCY", "amount": 50}}
  ],
  "sequences": [
    {"id": "Tree", "items": ["Tree1", "Tree2", "Tree3"]},
    {"id": "Log", "items": ["Log1", "Log2"]},
    {"id": "ParkGen", "items": ["ParkGen1", "ParkGen2"]}
  ],
  "orderBoxes": [{"id": "FirstSteps", "unlockedOnStart": true, "orderSequence": [
    {"id": "first", "number": 1, "itemRequirementSlotCount": 2, "rewardSlotCount": 2,
     "itemRequirements": [{"itemMetaId": "Tree2", "weight": 1}, {"itemMetaId": "Log1", "weight": 1}],
     "orderRewards": [{"itemMetaId": "Coins", "weight": 1}, {"itemMetaId": "Chest", "weight": 1}],
     "completionConfig": {"additionalOrderCapacity": 1, "unlockedPoolBusinessId": "Daily"}}]}],
  "orderPools": [{"id": "Daily", "weightedOrders": [
    {"id": "light", "weight": 0.25, "itemRequirementSlotCount": 1, "rewardSlotCount": 1,
     "itemRequirements": [{"itemMetaId": "Tree2", "weight": 1}], "orderRewards": [{"itemMetaId": "Coins", "weight": 1}]},
    {"id": "heavy", "weight": 0.75, "itemRequirementSlotCount": 1, "rewardSlotCount": 1,
     "itemRequirements": [{"itemMetaId": "Tree3", "weight": 1}], "orderRewards": [{"itemMetaId": "Coins", "weight": 1}]}
  ]}]
})";

}  // namespace

// Parsed anew on each call, so a test may change its copy without touching another's.
FullNetworkMeta TestContent() { return FromJsonText<FullNetworkMeta>(ContentText); }

Ref<const MetaPack> TestMetas(const FullNetworkMeta& content, std::vector<std::string> customers) {
  auto config = New<RootConfigPack>();
  // The keys are the loot types that Coins and Energy have in the text above.
  config->SpecialItems = {{"CURRENCY", {}}, {"ENERGY", {}}};
  config->OrderOwnerNames = std::move(customers);
  return ResolveMetas(content, {.Config = config});
}

void ServeMergeGame(FakeTransport& servers) {
  auto content = TestContent();
  servers.Answer("meta/version", R"({"version": "v1"})");
  servers.Answer("items/meta", ToJsonText(content.Items));
  servers.Answer("items/sequence", ToJsonText(content.Sequences));
  servers.Answer("orders/pool/meta", ToJsonText(content.OrderPools));
  servers.Answer("orders/box/meta", ToJsonText(content.OrderBoxes));
  servers.Answer("game/start", "{}");
  // No board is named, which is why the game starts with an empty one.
  servers.Answer("game/state", R"({"userId": 4})");
  servers.Answer("tutorial/steps", R"({"stepIds": []})");
  servers.Answer("boards/tilemap", R"({"closedCellsSprites": {}})");
}

}  // namespace minigames::merge
