/*
 * Tries the seasonal pieces of the map on a small scene read from JSON, and checks the snow's own
 * assets. The scene is built afresh in each test that needs it, and the toggles are set by hand,
 * so `SceneFeatures` itself takes no part. A decoration is followed through its loading counter
 * and the children of its mount point.
 */
#include "engine/assets/Assets.h"
#include "engine/assets/ObjectReader.h"
#include "engine/particles/ParticleRenderer.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/legacy/scene/seasons/FeatureObjects.h"
#include "game/legacy/scene/seasons/SeasonalDecoration.h"

namespace legacy {

namespace {

// "Both" stands on both lists, and "legacy/nobody" is the mount that fails to load.
// `IsShownWhileOff` turns the guest's toggle round: true hides it.
constexpr auto Corner = R"({"name": "Corner", "children": [
  {"name": "Lawn"}, {"name": "Drift", "active": false}, {"name": "Both"},
  {"name": "Winter", "legacy.FeatureObjects": {"Toggle": "snow", "ObjectsToShow": ["Drift", "Both"], "ObjectsToHide": ["Lawn", "Both"]}},
  {"name": "Guest",
   "legacy.SeasonalDecorationView": {"Toggle": "hide", "IsShownWhileOff": true, "ActivateObjects": ["Place"], "Mounts": [
     {"TemplateKey": "legacy/regions/apply", "Point": "Place"}, {"TemplateKey": "legacy/nobody", "Point": "Place"}
   ]},
   "children": [{"name": "Place"}]}
]})";

}  // namespace

// The list of what to hide wins for "Both": on gives false, off gives true, just as for "Lawn".
TEST(SceneFeatures, HideWhatIsOnBothListsWhileTheToggleIsOn) {
  TestGame game;
  auto corner = ObjectReader("corner.json").ReadOne(ParseJson(Corner));
  auto isActive = [&](const char* name) { return corner->GetTransform().Find(name)->Owner().IsActive(); };
  for (bool isOn : {true, false}) {
    corner->GetTransform().Find("Winter")->Owner().GetComponent<FeatureObjects>()->SetOn(isOn);
    EXPECT_EQ(isActive("Drift"), isOn);
    EXPECT_EQ(isActive("Lawn"), !isOn);
    EXPECT_EQ(isActive("Both"), !isOn);
  }
}

TEST(SceneFeatures, ADecorationIsThereOnceAndHoldsTheCloudsOnlyWhileItLoads) {
  TestGame game;
  auto corner = ObjectReader("corner.json").ReadOne(ParseJson(Corner));
  PutIntoScene(corner);
  auto& place = *corner->GetTransform().Find("Guest/Place");
  auto isHidden = New<Property<bool>>(true);
  auto loading = New<Property<int>>(0);
  AddTo(game, New<SeasonalDecoration>({
                  .View = corner->GetTransform().Find("Guest")->Owner().GetComponent<SeasonalDecorationView>(),
                  .Toggle = isHidden,
                  .AssetLoader = AddTo(game, New<content::KeyedAssetLoader>()),
                  .LoadingCounter = loading,
              }));
  // Subscribing already brings the first value. True hides the guest, so "Place" goes inactive and
  // no load begins.
  EXPECT_EQ(loading->Value(), 0);
  EXPECT_FALSE(place.Owner().IsActive());

  // Shown, hidden and shown again before any load can end. The 2 counts loads of the whole
  // decoration, not its mounts: the one given up keeps its share until its templates have come.
  isHidden->Set(false);
  isHidden->Set(true);
  isHidden->Set(false);
  EXPECT_EQ(loading->Value(), 2);
  // Both loads end here. The first was disposed and places nothing, the second places one template
  // and logs the other, which leaves one child.
  game.Run(0.2f);
  game.ExpectError("legacy/nobody");
  EXPECT_EQ(loading->Value(), 0);
  EXPECT_EQ(place.ChildCount(), 1);
  isHidden->Set(true);
  game.Frame();
  EXPECT_EQ(place.ChildCount(), 0);
}

TEST(SceneFeatures, SnowFallsAsWhiteByNightAsByDay) {
  TestGame game;
  for (auto [key, name] : {std::pair("legacy/camera/Snow", "Small"), std::pair("legacy/camera/Snow", "Blurred"),
                           std::pair("legacy/snowman/Snowman", "Flurry")}) {
    auto flakes =
        The<Assets>().Load<SceneObject>(key)->GetTransform().Find(name)->Owner().GetComponent<ParticleRenderer>();
    EXPECT_FALSE(flakes->SharedMaterial()->Has("_AmbientLight")) << name;
  }
}

}  // namespace legacy
