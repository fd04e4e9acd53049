#pragma once

namespace minigames::merge {

// What the tutorial teaches, in this order. The backend and the device know the steps by their names, and reports by
// their numbers.
enum class Steps : uint8_t {
  Step1_SimpleMerge = 1,
  Step2_SimpleMerge,
  Step3_GeneratorTap,
  Step4_SimpleMerge,
  Step5_SimpleMerge,
  Step6_ClaimOrder,
  Step7_GeneratorTap,
  Step8_SimpleMerge,
  Step9_SimpleMerge,
  Step10_TakeFromInventory,
  Step11_EnergyDepleted,
  Step12_TimeBooster,
  Step13_EnergyItem,
  Step14_ChestItem,
  Step15_DestructibleGenerator
};
BOOST_DESCRIBE_ENUM(Steps, Step1_SimpleMerge, Step2_SimpleMerge, Step3_GeneratorTap, Step4_SimpleMerge,
                    Step5_SimpleMerge, Step6_ClaimOrder, Step7_GeneratorTap, Step8_SimpleMerge, Step9_SimpleMerge,
                    Step10_TakeFromInventory, Step11_EnergyDepleted, Step12_TimeBooster, Step13_EnergyItem,
                    Step14_ChestItem, Step15_DestructibleGenerator)

// These come first, one after the other, and leave the player nothing else to do.
constexpr bool IsMandatory(Steps step) { return step <= Steps::Step6_ClaimOrder; }

}  // namespace minigames::merge
