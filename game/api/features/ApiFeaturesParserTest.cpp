/*
 * Feeds answers to the parser and watches the dictionary for replaced values, so it sees both the
 * final state and which toggles were touched.
 */
#include "game/api/features/ApiFeaturesParser.h"

#include "engine/data/FieldType.h"
#include "engine/test/TestGame.h"

namespace api {

TEST(ApiFeaturesParser, SwitchesOnlyWhatIsBuiltIn) {
  TestGame game;
  auto toggles = New<FeatureToggles>();
  toggles->Add("a", false);
  toggles->Add("b", true);
  std::vector<std::string> switched;
  AddTo(game, toggles->Replaced().Subscribe([&](auto& name, bool, bool) { switched.push_back(name); }));
  ApiFeaturesParser parser(toggles);

  parser.Parse(ParseWireJson(R"({"featureToggles": {"a": true, "c": true}})"));
  EXPECT_TRUE(toggles->At("a"));
  EXPECT_EQ(toggles->Count(), 2);
  for (auto nothing : {"{}", R"({"featureToggles": null})"}) parser.Parse(ParseWireJson(nothing));
  // Only "a" was replaced: "c" isn't built in, and a missing or null list changes nothing.
  EXPECT_THAT(switched, testing::ElementsAre("a"));
  // "b" is switched off before "c" throws, and it stays off.
  EXPECT_THROW(parser.Parse(ParseWireJson(R"({"featureToggles": {"b": false, "c": null}})")), BadData);
  EXPECT_FALSE(toggles->At("b"));
}

}  // namespace api
