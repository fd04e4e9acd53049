/*
 * Runs a table of keys through the methods of `AssetKeyInfo` and compares the answers, with the
 * key as the message of a failure. The type of a vehicle is checked apart from the table, after
 * it.
 */
#include "game/content/AssetKeyInfo.h"

namespace content {

TEST(AssetKeyInfo, TellsWhatAKeyIsAndWhetherItIsOne) {
  using enum AssetContentType;
  constexpr auto Small = BuildingSize::Small, Medium = BuildingSize::Medium, Large = BuildingSize::Large;
  // The defaults describe a key that tells nothing, so a row with a key alone, such as "a/b",
  // expects an empty name, an unknown type and no size.
  struct Case {
    std::string Key, Basename;
    AssetContentType Type = AssetContentType::Unknown;
    bool IsValid = false;
    int Size = -1;
    BuildingSize SizeClass = BuildingSize::Unknown;
  };
  // Validity and size are independent: "1_05_x" is a valid name without a size, as no letter
  // stands before its first underscore, while the preview of "house_04_b" has size 4 and is not
  // valid.
  for (auto& [key, basename, type, isValid, size, sizeClass] : std::vector<Case>{
           {"buildings/house_02_a", "house_02_a", Building, true, 2, Small},
           {"buildings/house_00_a", "house_00_a", Building, true, 2, Small},
           {"buildings/house_04_b", "house_04_b", Building, true, 4, Medium},
           {"buildings/house_07_b", "house_07_b", Building, true, 7, Medium},
           {"buildings/house_12_b", "house_12_b", Building, true, 8, Large},
           {"buildings/1_05_x", "1_05_x", Building, true},
           {"buildings/house", "house", Building},
           {"previews/buildings/house_04_b", "house_04_b", Building, false, 4, Medium},
           {"characters/female_02", "female_02", Character, true},
           {"characters/robot_x", "robot_x", Character},
           {"vehicles/bus_red", "bus_red", Vehicle, true},
           {"textures/map/ground", "ground", Texture},
           {"video/intro", "intro", Resource},
           {"a/b"},
           {"x"},
           {"buildings/"},
       }) {
    AssetKeyInfo info(key);
    EXPECT_EQ(info.Basename(), basename) << key;
    EXPECT_EQ(info.GetContentType(), type) << key;
    EXPECT_EQ(info.IsKeyValid(), isValid) << key;
    EXPECT_EQ(info.GetBuildingExactSize(), size) << key;
    EXPECT_EQ(info.GetBuildingSize(), sizeClass) << key;
  }
  EXPECT_EQ(AssetKeyInfo("vehicles/bus_red").GetVehicleType(), "bus");
  // The type is made of letters from the start of the name up to an underscore, and the digit
  // breaks that.
  EXPECT_EQ(AssetKeyInfo("vehicles/7_red").GetVehicleType(), "");
}

}  // namespace content
