/*
 * Runs FeaturesEntity on a dictionary that plays the server, and works the switches through the
 * panel as a developer would. The cases differ in who decides: the server's value, a developer's
 * stored choice, or neither. A name must be in Served before Start if the entity is to know it,
 * since names are registered only at construction.
 */
#include "game/legacy/config/features/FeaturesEntity.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/PointerEvent.h"
#include "engine/files/Preferences.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "engine/text/Text.h"
#include "game/config/features/FeatureViews.h"
#include "game/config/features/FeaturesConfig.h"
#include "game/ui/quor/common/UiButton.h"

namespace legacy {

namespace {

constexpr auto Stored = "Features_toggle-mining";

struct OlderFeaturesTest : testing::Test {
  void Start() {
    Features =
        AddTo(Game, New<FeaturesEntity>({.Config = The<Assets>().Load<config::FeaturesConfig>("config/FeaturesConfig"),
                                         .Features = Served}));
  }
  bool IsOn(const std::string& name) { return Features->GetFeatureEnabled(name)->Value(); }

  // In the panel, where each row begins with its name.
  void Tap(const std::string& name, const char* button) {
    PointerEvent click;
    // Does nothing if an earlier tap has left the panel open, so the rows found are those of a
    // single panel.
    Features->ShowWidget();
    for (auto& row : The<World>().FindAll<config::FeatureView>()) {
      if (row->GetTransform().Find("Name")->Owner().GetComponent<Text>()->GetText() != name) continue;
      row->GetTransform().Find(button)->Owner().GetComponent<ui::quor::UiButton>()->OnPointerClick(click);
    }
  }

  TestGame Game;
  Ref<Dictionary<std::string, bool>> Served = New<Dictionary<std::string, bool>>();
  Ref<FeaturesEntity> Features;
};

}  // namespace

TEST_F(OlderFeaturesTest, TheServerDecidesUntilADeveloperDoes) {
  Served->Add("toggle-mining", false);
  Start();
  EXPECT_FALSE(IsOn("toggle-mining"));
  Served->Set("toggle-mining", true);
  EXPECT_TRUE(IsOn("toggle-mining"));

  Tap("toggle-mining", "Switch");
  EXPECT_FALSE(IsOn("toggle-mining"));
  // The 7 is what comes back if nothing is stored, so a 0 proves that the choice of off was
  // written.
  EXPECT_EQ(The<Preferences>().Int(Stored, 7), 0);
  Served->Set("toggle-mining", true);
  EXPECT_FALSE(IsOn("toggle-mining"));

  Tap("toggle-mining", "Reset");
  // The reset brings back the value that the server set in the meantime, not the false from the
  // start.
  EXPECT_TRUE(IsOn("toggle-mining"));
  EXPECT_FALSE(The<Preferences>().Has(Stored));
}

TEST_F(OlderFeaturesTest, WhatOnlyOneSideKnowsHasRulesOfItsOwn) {
  The<Preferences>().Set("Features_toggle-pigeon", 1);
  Served->Add("only-served", true);
  Start();
  EXPECT_TRUE(IsOn("toggle-mining")) << "on by itself";
  EXPECT_TRUE(IsOn("toggle-pigeon")) << "switched on here";
  EXPECT_FALSE(IsOn("only-served")) << "until it is told again";
  // The row of an unknown toggle has no handler for its switch, so this changes nothing.
  Tap("only-served", "Switch");
  Tap("toggle-pigeon", "Reset");
  // The server didn't name this one, and its reset leaves the developer's choice in place.
  EXPECT_TRUE(IsOn("toggle-pigeon"));
  EXPECT_FALSE(IsOn("only-served"));
  Served->Set("only-served", true);
  EXPECT_TRUE(IsOn("only-served"));

  // It comes after Start, so even the replacement that follows finds no Feature to change.
  Served->Add("late", true);
  Served->Set("late", true);
  EXPECT_FALSE(IsOn("late"));
}

}  // namespace legacy
