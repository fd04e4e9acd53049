/*
 * Checks opening, choosing and marking of regions on a small map parsed from JSON, and the region
 * lists and the sticker card by themselves. On the map a test builds the entity, feeds it player
 * data through the parser, lets the game run until the camera has looked, and reads the shared
 * properties and the scene. A tutorial has to be set up before the entity is built, which reads
 * the flag in its constructor.
 */
#include "engine/assets/ObjectReader.h"
#include "engine/draw/Renderer.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/TestGame.h"
#include "game/api/player/UserParser.h"
#include "game/legacy/regions/MapRegionsView.h"
#include "game/legacy/regions/RegionConfigPack.h"
#include "game/legacy/regions/RegionStickers.h"
#include "game/legacy/regions/RegionTapes.h"
#include "game/legacy/regions/RegionsEntity.h"
#include "game/legacy/regions/RegionsVisibility.h"
#include "game/legacy/regions/SpotsController.h"
#include "game/minigames/frame/mediator/TutorialFlow.h"

namespace legacy {

namespace {

using RegionsConstants::RegionList;
using testing::ElementsAre;

// The centre lies below the camera and the east beside it. Each has a spot and a tape.
constexpr auto TwoRegions = R"({"name": "Map", "children": [
  {"name": "Camera", "tag": "MainCamera", "Transform": {"Position": [0, 50, 0], "Angles": [90, 0, 0]}, "Camera": {}},
  {"name": "Regions", "legacy.MapRegionsView": {"RegionDetectView": "."}, "legacy.RegionDetectView": {"CastMask": "Region", "CastDistance": 100}},
  {"name": "Center", "children": [
    {"name": "Ground", "layer": "Region", "BoxCollider": {"Size": [40, 1, 40]}},
    {"name": "Open", "active": false},
    {"name": "Closed"},
    {"name": "View", "legacy.RegionView": {
      "Name": "CENTER", "ObjectsToShow": ["Open"], "ObjectsToHide": ["Closed"], "CheckColliders": ["Ground"]
    }},
    {"name": "Tape", "legacy.RegionTapesView": {"Region": "CENTER"}, "MeshRenderer": {"Materials": ["materials/footprint"]}},
    {"name": "Spot1", "legacy.SpotView": {"Size": 2, "HitBox": "Mark", "Marker": "Mark"}, "children": [
      {"name": "Mark", "BoxCollider": {}, "MeshRenderer": {"Materials": ["materials/footprint"]}}
    ]}
  ]},
  {"name": "East", "Transform": {"Position": [-54, 0, 0]}, "children": [
    {"name": "Ground", "layer": "Region", "BoxCollider": {"Size": [40, 1, 40]}},
    {"name": "View", "legacy.RegionView": {"Name": "EAST", "CheckColliders": ["Ground"]}},
    {"name": "Spot2", "legacy.SpotView": {"Size": 2, "HitBox": "Mark", "Marker": "Mark"}, "children": [
      {"name": "Mark", "BoxCollider": {}, "MeshRenderer": {"Materials": ["materials/footprint"]}}
    ]}
  ]}
]})";

// Holds the properties that the entity writes or listens to, so that a test can set or read them
// from outside. The tests call MakeRegions before Open, which lets the views subscribe before the
// regions are told.
struct MapWithRegions : testing::Test {
  void Open(std::vector<std::string> regions) {
    The<api::ApiData>().Get<api::UserParser>()->SetData({.AvailableRegions = std::move(regions)}, true);
  }

  template <class T>
  std::vector<Ref<T>> All() {
    return The<World>().FindAll<T>(World::Including::Inactive);
  }

  Ref<SceneObject> Find(const char* path) { return &Map->GetTransform().Find(path)->Owner(); }
  float OpacityOf(const char* path) {
    return Find(path)->GetComponent<Renderer>()->SharedMaterial()->GetFloat("_Opacity");
  }

  Ref<RegionsEntity> MakeRegions() {
    auto configs = New<RegionConfigPack>();
    // Only CENTER has a sticker, so an expected null for CENTER must come from a rule and not from
    // the lack of one.
    configs->Add("CENTER", Sticker);
    auto regions = New<RegionsEntity>({.Configs = configs,
                                       .Map = All<MapRegionsView>().at(0),
                                       .Tapes = All<RegionTapesView>(),
                                       .Spots = All<SpotView>(),
                                       .OpenedRegions = Opened,
                                       .ChosenRegion = Chosen,
                                       .ChosenStickerTemplate = ChosenSticker,
                                       .AllowStickers = New<Property<bool>>(),
                                       .CameraMoved = CameraMoved,
                                       .IsSpotsVisible = AreSpotsVisible});
    regions->GrabAllRegionViews();
    return AddTo(Game, regions);
  }

  // Declared first, so that it exists when Map's initializer puts the tree into the scene, and is
  // destroyed last, after the references below it.
  TestGame Game;
  Ref<SceneObject> Sticker = New<SceneObject>("Sticker");
  Ref<SceneObject> Map = [] {
    auto map = ObjectReader("map.json").ReadOne(ParseJson(TwoRegions));
    PutIntoScene(map);
    return map;
  }();
  Ref<Property<RegionList>> Opened = New<Property<RegionList>>();
  Ref<Property<std::string>> Chosen = New<Property<std::string>>();
  Ref<Property<Ref<SceneObject>>> ChosenSticker = New<Property<Ref<SceneObject>>>();
  Ref<Command<>> CameraMoved = New<Command<>>();
  Ref<Property<bool>> AreSpotsVisible = New<Property<bool>>(false);
};

}  // namespace

// SIDES alone stands for four regions, but gives way when EAST is named beside it, and HILL is
// dropped from the list. Asked for NORTH with CENTER and SOUTH open, the second function adds
// EAST, which comes before NORTH, and leaves out what is open; RAILWAY brings no others along.
TEST(RegionsConstants, ReadTheBackendsListAndOpenAllThatComesBefore) {
  using namespace RegionsConstants;
  EXPECT_THAT(GetOpenedRegions({"SIDES"}), ElementsAre("SOUTH", "EAST", "NORTH", "WEST"));
  EXPECT_THAT(GetOpenedRegions({"SIDES", "EAST"}), ElementsAre("EAST"));
  EXPECT_THAT(GetOpenedRegions({"HILL", "CENTER"}), ElementsAre("CENTER"));

  EXPECT_THAT(GetRegionsToOpen("NORTH", {"CENTER", "SOUTH"}), ElementsAre("EAST", "NORTH"));
  EXPECT_THAT(GetRegionsToOpen("RAILWAY", {}), ElementsAre("RAILWAY"));
}

// The list has AIRPORT in front both times, yet CENTER is told first. Each change tells all opened
// regions again, and so CENTER appears in both rounds.
TEST(RegionsVisibility, TellsTheOrderedOnesFirstAndTheAirportByItsNeighbour) {
  auto opened = New<Property<RegionList>>();
  std::vector<std::string> told;
  TestGame game;
  auto visibility = AddTo(game, New<RegionsVisibility>({.Regions = opened}));
  AddTo(game, visibility->ShowRegion().Subscribe([&](const std::string& name) { told.push_back(name); }));

  opened->Set({"AIRPORT", "CENTER"});
  EXPECT_THAT(std::exchange(told, {}), ElementsAre("CENTER", "AIRPORT_WITHOUT_NORTH"));
  opened->Set({"AIRPORT", "NORTH", "CENTER"});
  EXPECT_THAT(told, ElementsAre("CENTER", "NORTH", "AIRPORT_WITH_NORTH"));
}

TEST_F(MapWithRegions, OpenOnceThePlayerIsKnownAndStayAsTheyAre) {
  auto regions = MakeRegions();
  EXPECT_FALSE(regions->IsRegionOpen("CENTER"));
  // An empty list must not use up the one time that regions are taken over.
  Open({});
  Open({"CENTER"});
  EXPECT_TRUE(regions->IsRegionOpen("CENTER"));
  EXPECT_FALSE(regions->IsRegionOpen(""));
  EXPECT_TRUE(Find("Center/Open")->IsActive());
  EXPECT_FALSE(Find("Center/Closed")->IsActive());

  Open({"CENTER", "EAST"});
  EXPECT_FALSE(regions->IsRegionOpen("EAST")) << "They open with a reload";
}

TEST_F(MapWithRegions, TheOneUnderTheCameraIsChosenUnlessAFeatureFocusesAnother) {
  auto regions = MakeRegions();
  Open({"CENTER"});
  Game.Run(0.6f);
  EXPECT_EQ(Chosen->Value(), "CENTER");
  EXPECT_EQ(ChosenSticker->Value(), Sticker);
  // The east's ground is 40 wide around x = -54, so it reaches from -74 to -34 and has -60 in it.
  // The centre's ends at 20, which leaves 30 outside both.
  EXPECT_EQ(regions->DetectByWorld({-60, 3, 5}), "EAST");
  EXPECT_EQ(regions->DetectByWorld({30, 3, 5}), "");

  regions->FocusRegion("EAST");
  EXPECT_EQ(regions->FocusedRegion(), "EAST");
  EXPECT_FALSE(ChosenSticker->Value()) << "It is closed";
  // The camera stays where it is; the message alone ends the focus, and the region below the
  // camera, still CENTER, is chosen again.
  CameraMoved->Execute();
  EXPECT_EQ(Chosen->Value(), "CENTER");
}

TEST_F(MapWithRegions, ATapeAndBrightMarkersShowWhichOneIsChosenWhileSpotsAreShown) {
  auto regions = MakeRegions();
  Open({"CENTER", "EAST"});
  Game.Run(0.6f);
  // CENTER is chosen by now, but while spots aren't shown its tape stays invisible and its marker
  // at half opacity.
  EXPECT_EQ(OpacityOf("Center/Tape"), 0);
  EXPECT_NEAR(OpacityOf("Center/Spot1/Mark"), 0.5f, 0.01f);

  AreSpotsVisible->Set(true);
  Game.Run(0.4f);
  EXPECT_EQ(OpacityOf("Center/Tape"), 1);
  EXPECT_NEAR(OpacityOf("Center/Spot1/Mark"), 1, 0.01f);
  EXPECT_NEAR(OpacityOf("East/Spot2/Mark"), 0.5f, 0.01f);

  // The second choice waits until the first fade has ended.
  regions->FocusRegion("WEST");
  Game.Run(0.1f);
  regions->FocusRegion("EAST");
  // Long enough for the rest of the first fade and the whole second one. The camera's look at 1.5
  // s falls into it and finds CENTER again, yet EAST stays chosen.
  Game.Run(0.8f);
  EXPECT_EQ(OpacityOf("Center/Tape"), 0);
  EXPECT_NEAR(OpacityOf("Center/Spot1/Mark"), 0.5f, 0.01f);
  EXPECT_NEAR(OpacityOf("East/Spot2/Mark"), 1, 0.01f);
}

TEST_F(MapWithRegions, NoneIsChosenDuringTheTutorial) {
  The<minigames::frame::TutorialFlow>().PlayingTutorial = true;
  auto regions = MakeRegions();
  Open({"CENTER"});
  // CENTER is open and has a sticker, and is focused as well as under the camera, so the tutorial
  // alone keeps it from being chosen.
  regions->FocusRegion("CENTER");
  Game.Run(0.6f);
  EXPECT_EQ(Chosen->Value(), "");
  EXPECT_EQ(regions->RegionNameToStickerTemplate("CENTER"), nullptr);
}

TEST(RegionStickers, ACardTurnsToTheLastOneAskedForAndSkipsThoseBetween) {
  TestGame game;
  auto card = game.Blank<RegionStickerAnimatedUiView>();
  auto shown = [&] {
    std::string names;
    for (auto& object : The<World>().FindAll<RectTransform>()) {
      // The stickers have names of one letter, which sets them apart from other rects in the
      // scene.
      if (object->Owner().Name().size() == 1) names += object->Owner().Name();
    }
    return names;
  };
  auto sticker = [](const char* name) { return New<SceneObject>(name, New<RectTransform>()); };
  auto a = sticker("A"), b = sticker("B"), c = sticker("C");
  EXPECT_TRUE(card->SetStickerTemplate(a));
  EXPECT_FALSE(card->SetStickerTemplate(b));
  EXPECT_FALSE(card->SetStickerTemplate(c));
  game.Run(0.35f);
  EXPECT_THAT(shown(),
              testing::AllOf(testing::HasSubstr("A"), testing::HasSubstr("C"), testing::Not(testing::HasSubstr("B"))));
  game.Run(0.35f);
  EXPECT_FALSE(card->SetStickerTemplate(c)) << "It is there";
}

}  // namespace legacy
