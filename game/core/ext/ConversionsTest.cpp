/*
 * Pins down how texts turn into numbers, truth values and enumeration members, and how single bits
 * are set and cleared in a flag value.
 */
#include "game/unused/core/ConversionHelper.h"
#include "game/unused/core/EnumUtils.h"

namespace core {

namespace {

enum class Fruit { Apple, Pear };
// Describes the members to Boost, so that their names can be matched at run time.
BOOST_DESCRIBE_ENUM(Fruit, Apple, Pear)

}  // namespace

TEST(ConversionHelper, ReadsValuesFromTexts) {
  EXPECT_EQ(ConversionHelper::ConvertFromString<int>("-12"), -12);
  EXPECT_EQ(ConversionHelper::ConvertFromString<float>("0.5"), 0.5f);
  EXPECT_EQ(ConversionHelper::ConvertFromString<bool>("True"), true);
  EXPECT_EQ(ConversionHelper::ConvertFromString<Fruit>("Pear"), Fruit::Pear);
  // A number followed by other text is refused as a whole, not read as 12.
  EXPECT_THROW(ConversionHelper::ConvertFromString<int>("12 apples"), ArgumentError);
  EXPECT_EQ(ConversionHelper::ConvertFromString<std::vector<int>>("1"), std::vector<int>()) << "No text stands for one";
}

TEST(EnumUtils, SetsAndClearsBits) {
  enum Bits { All = 0b0111 };
  // 0101 with 0010 added is 0111, and taking the same bit away gives 0101 again.
  EXPECT_EQ(EnumUtils::AddFlag(Bits(0b0101), Bits(0b0010)), All);
  EXPECT_EQ(EnumUtils::RemoveFlag(All, Bits(0b0010)), Bits(0b0101));
}

}  // namespace core
