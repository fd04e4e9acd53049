/*
 * Runs the entity with the config from the assets, taps the buttons of its panel and compares
 * toggles, rows and the stored JSON. Together the tests fix the order of precedence: a stored
 * value beats the server's, and that beats the built-in one.
 */
#include "game/config/features/FeaturesEntity.h"

#include "engine/assets/Assets.h"
#include "engine/files/Preferences.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "engine/text/Text.h"
#include "game/config/features/FeatureViews.h"
#include "game/config/features/FeaturesConfig.h"
#include "game/ui/quor/common/UiButton.h"

namespace config {

namespace {

struct FeaturesTest : testing::Test {
  // Each test calls this itself, since some must fill the preferences before the entity reads
  // them.
  void Start() {
    Features =
        AddTo(Game, New<FeaturesEntity>({.Config = The<Assets>().Load<FeaturesConfig>("config/FeaturesConfig")}));
  }

  // The word "nothing" tells a missing key from a stored empty object.
  std::string Stored() const { return The<Preferences>().Text(FeaturesEntity::PrefsKey, "nothing"); }

  static std::vector<Ref<FeatureView>> Rows() { return The<World>().FindAll<FeatureView>(); }
  static SceneObject& Part(const Ref<FeatureView>& row, std::string_view path) {
    return row->GetTransform().Find(path)->Owner();
  }
  void Tap(SceneObject& button) {
    // A frame passes first, so that rows just shown have their places before the button's centre
    // is taken.
    Game.Frame();
    auto& rect = RectOf(button);
    Game.Tap(rect.ToWorld(Vec3(rect.GetRect().Center(), 0)));
  }

  TestGame Game;
  Ref<FeaturesEntity> Features;
};

}  // namespace

TEST_F(FeaturesTest, TheServerWinsOverTheBuiltInValueInWhateverOrderTheyCome) {
  Start();
  auto blur = Features->GetFeature("camera_blur");
  auto river = Features->GetFeature("toggle-river");
  EXPECT_EQ(blur->Mode(), FeatureMode::InternalOnly);
  EXPECT_FALSE(river->CurrentValue());
  std::vector<bool> heard;
  // Subscribing reports the current value at once, so the list begins with the built-in true.
  AddTo(Game, blur->Value()->Subscribe([&](bool isOn) { heard.push_back(isOn); }));

  // A missing list adds no entry to what is heard.
  Features->AddExternalFeatures(std::nullopt);
  Features->AddExternalFeatures(FeatureValues{{"camera_blur", false}, {"toggle-river", true}, {"toggle-snail", true}});

  EXPECT_EQ(heard, (std::vector{true, false}));
  // The server's false has become the default, so the toggle doesn't count as switched by hand.
  EXPECT_FALSE(blur->IsDirty());
  EXPECT_TRUE(river->CurrentValue());
  EXPECT_TRUE(Features->GetFeature("toggle-snail")->CurrentValue());
  // Nobody had asked for this toggle before the server named it. Asking registers it internally
  // too, which makes the mode full and leaves the value true.
  EXPECT_EQ(Features->GetFeature("toggle-snail")->Mode(), FeatureMode::FullySupported);
}

TEST_F(FeaturesTest, WhatIsStoredWinsOverTheServer) {
  The<Preferences>().Set(FeaturesEntity::PrefsKey, R"({"toggle-mining":true})");
  Start();
  auto mining = Features->GetFeature("toggle-mining");
  EXPECT_TRUE(mining->CurrentValue());
  Features->AddExternalFeatures(FeatureValues{{"toggle-mining", false}});
  EXPECT_TRUE(mining->CurrentValue());
  // The stored true now differs from the server's false, which is what makes it dirty.
  EXPECT_TRUE(mining->IsDirty());
}

TEST_F(FeaturesTest, StoredNonsenseIsDropped) {
  // The JSON breaks off within a value. The whole text is dropped, so the built-in true holds.
  The<Preferences>().Set(FeaturesEntity::PrefsKey, R"({"camera_blur":fal)");
  Start();
  EXPECT_TRUE(Features->GetFeature("camera_blur")->CurrentValue());
  EXPECT_EQ(Stored(), "nothing");
}

TEST_F(FeaturesTest, ThePanelSwitchesTogglesAndStoresOnlyWhatDiffers) {
  Start();
  Features->ShowWidget();
  // Rows follow the order of registration: the second is camera_blur, the fourth toggle-daytime.
  auto blur = Rows().at(1), daytime = Rows().at(3);

  Tap(Part(blur, "Switch"));
  Tap(Part(daytime, "Switch"));
  EXPECT_EQ(Stored(), R"({"camera_blur":false,"toggle-daytime":true})");
  EXPECT_TRUE(Part(daytime, "Switch/On").IsActive());

  // Switched twice, the toggle is back at its default, so its row offers no reset and only
  // camera_blur is still stored.
  Tap(Part(daytime, "Switch"));
  EXPECT_FALSE(Part(daytime, "Reset").IsActive());
  Tap(Part(blur, "Reset"));
  EXPECT_EQ(Stored(), "nothing");
  EXPECT_TRUE(Features->GetFeature("camera_blur")->CurrentValue());

  Tap(Part(blur, "Switch"));
  Tap(The<World>().Find<FeaturesWidgetView>()->ResetButton->Owner());
  EXPECT_EQ(Stored(), "nothing");
}

TEST_F(FeaturesTest, ThePanelListsEveryToggleOnceAndInOrderAlsoWhenItIsOpenedAgain) {
  Start();
  Features->AddExternalFeatures(FeatureValues{{"served", true}});
  Features->ShowWidget();
  Features->ShowWidget();
  // Registered while the panel is open, this one gets its row from the stream of added toggles.
  Features->GetFeature("late");
  // Nine built-in toggles, then "served" at index 9 and "late" at 10; the second ShowWidget has
  // added none.
  ASSERT_EQ(Rows().size(), 11u);
  EXPECT_EQ(Part(Rows()[9], "Mode").GetComponent<Text>()->GetText(), "external");

  Tap(The<World>().Find<FeaturesWidgetView>()->CloseButton->Owner());
  EXPECT_FALSE(The<World>().Find<FeaturesWidgetView>());
  Features->ShowWidget();
  // Inactive rows are counted too: a second opening must reuse the pooled ones, not leave 11 old
  // ones beside 11 new.
  ASSERT_EQ(The<World>().FindAll<FeatureView>(World::Including::Inactive).size(), 11u);
  EXPECT_EQ(Part(Rows().front(), "Name").GetComponent<Text>()->GetText(), "external_catalog");
  EXPECT_EQ(Part(Rows().back(), "Name").GetComponent<Text>()->GetText(), "late");
}

}  // namespace config
