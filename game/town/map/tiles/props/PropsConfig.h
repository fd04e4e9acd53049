#pragma once

#include "engine/data/Fields.h"

namespace town::map {

// How many props a district has, and which kinds are favoured.
struct PropsConfig final : Object {
  struct SizeBias {
    IntVec2 Size{};
    float Bias = 1;

    void Fields(engine::Fields& f);
  };
  struct GroupBias {
    std::string Group;
    float Bias = 1;

    void Fields(engine::Fields& f);
  };

  // Anything but 0 is the seed of every district.
  int Seed = 0;
  // The chance of a free cell to get a prop, in an empty district and in a complete one.
  float MinPopulation = 0;
  float MaxPopulation = 0;
  // So many recent choices aren't made again.
  int PropsHistorySize = 0;
  std::vector<SizeBias> SizeBiases;
  std::vector<GroupBias> GroupsBiases;
  // Tall props keep so many cells away from the side of small decors that the camera sees, and one from streets. So do
  // slim ones, which in turn are to be seen from foot to head.
  std::vector<std::string> TallGroups, SlimGroups;
  int ClearView = 0;

  void Fields(engine::Fields& f);

  // 1 for what isn't listed.
  float GetSizeBias(IntVec2 size) const;
  float GetGroupBias(const std::string& group) const;
};

}  // namespace town::map
