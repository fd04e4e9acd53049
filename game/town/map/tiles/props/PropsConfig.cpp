/*
 * Gives the settings of the props their field names and looks up the biases by which
 * DistrictPropsProvideLogic multiplies a prop's weight.
 */
#include "game/town/map/tiles/props/PropsConfig.h"

#include "engine/scene/Register.h"

namespace town::map {

RECORD(PropsConfig)

void PropsConfig::SizeBias::Fields(engine::Fields& f) {
  f("Size", Size);
  f("Bias", Bias);
}

void PropsConfig::GroupBias::Fields(engine::Fields& f) {
  f("Group", Group);
  f("Bias", Bias);
}

void PropsConfig::Fields(engine::Fields& f) {
  f("Seed", Seed);
  f("MinPopulation", MinPopulation);
  f("MaxPopulation", MaxPopulation);
  f("PropsHistorySize", PropsHistorySize);
  f("SizeBiases", SizeBiases);
  f("GroupsBiases", GroupsBiases);
  f("TallGroups", TallGroups);
  f("SlimGroups", SlimGroups);
  f("ClearView", ClearView);
}

float PropsConfig::GetSizeBias(IntVec2 size) const {
  // The size must match exactly, so {2, 1} doesn't stand for {1, 2}. If one is listed twice, the
  // first entry counts.
  auto listed = std::ranges::find(SizeBiases, size, &SizeBias::Size);
  return listed == SizeBiases.end() ? 1 : listed->Bias;
}

float PropsConfig::GetGroupBias(const std::string& group) const {
  auto listed = std::ranges::find(GroupsBiases, group, &GroupBias::Group);
  // A listed bias of 0 shuts the whole group out, whereas an unlisted group keeps its weight.
  return listed == GroupsBiases.end() ? 1 : listed->Bias;
}

}  // namespace town::map
