/*
 * Checks a controller with four spots in a row, from showing and tapping to placing buildings and
 * the timing of the marker wave. The scene is made from JSON text, and the singleton that comes
 * out of it is what the tests drive.
 */
#include "engine/assets/ObjectReader.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/TestGame.h"
#include "game/legacy/regions/SpotsController.h"

namespace legacy {

namespace {

using testing::ElementsAre;

// Spots a to d stand at x = 60, -20, -100 and -180; the first three have size 2 and d has size 4.
// Their position indices are 0, 0.5, 1 and, cut from 1.5, again 1.
struct FourSpots : testing::Test {
  FourSpots() {
    std::string spots;
    for (int i = 0; i < 4; ++i) {
      spots += fmt::format(R"({{"name": "{}", "Transform": {{"Position": [{}, 0, -85]}},
                                "legacy.SpotView": {{"Size": {}, "HitBox": "Marker", "Marker": "Marker", "Garden": "Garden"}},
                                "children": [{{"name": "Garden"}}, {{"name": "Marker", "BoxCollider": {{}}}}]}},)",
                           char('a' + i), 60 - 80 * i, i < 3 ? 2 : 4);
    }
    // Takes off the comma after the last spot, which JSON doesn't allow.
    spots.pop_back();
    PutIntoScene(ObjectReader("spots.json")
                     .ReadOne(ParseJson(fmt::format(
                         R"({{"name": "west2", "legacy.SpotsController": {{}}, "children": [{}]}})", spots))));
    Spots = SpotsController::Instance();
    Spots->Init(TapPerform);
    AddTo(Game, Spots->SpotsVisibilityChanged().Subscribe([this](bool isVisible) { Told.push_back(isVisible); }));
  }

  std::string Marked() {
    std::string marked;
    for (auto& [name, spot] : Spots->Spots()) {
      if (spot->Marker()->IsActive()) marked += name;
    }
    return marked;
  }

  TestGame Game;
  Ref<SpotsController> Spots;
  Ref<Command<Ref<Object>>> TapPerform = New<Command<Ref<Object>>>();
  std::vector<bool> Told;
};

}  // namespace

TEST_F(FourSpots, ShowsTheFreeOnesOfASizeAndTellsWhichIsTapped) {
  Spots->GetSpot("b")->PlaceBuilding();
  Spots->ShowSpots(2);
  // The occupied b stays unmarked, but still counts among the visible spots below.
  EXPECT_EQ(Marked(), "ac");
  EXPECT_EQ(Spots->VisibleSpots().size(), 3u);
  EXPECT_THAT(Told, ElementsAre(false, true));
  // Here d is named but has the wrong size, so only c is left.
  Spots->ShowSpots(2, std::vector<std::string>{"c", "d"});
  EXPECT_EQ(Marked(), "c");

  std::vector<std::string> tapped;
  AddTo(Game, Spots->SpotClicked().Subscribe([&](const Ref<SpotView>& spot) { tapped.push_back(spot->Name()); }));
  TapPerform->Execute(New<SceneObject>("building"));
  TapPerform->Execute(Spots->GetSpot("c"));
  EXPECT_THAT(tapped, ElementsAre("c"));
  Spots->HideSpots();
  EXPECT_EQ(Marked(), "");
}

TEST_F(FourSpots, ABuildingTakesThePlaceOfMarkerAndGarden) {
  auto spot = Spots->GetSpot("a");
  auto garden = spot->GetTransform().Find("Garden");
  EXPECT_EQ(spot->Region(), "WEST2");
  EXPECT_TRUE(garden->Owner().IsActive());
  spot->PlaceBuilding();
  EXPECT_FALSE(garden->Owner().IsActive());
  spot->RemoveBuilding();
  EXPECT_EQ(Marked(), "a") << "Also while none are shown";
  EXPECT_FALSE(garden->Owner().IsActive()) << "The marker stands there";

  spot->PlaceBuilding(true);
  EXPECT_EQ(Marked(), "a") << "It heard of nothing";
  EXPECT_FALSE(spot->IsFree());
}

TEST_F(FourSpots, MarkersAppearAsAWaveAndPulseOnlyThen) {
  Spots->ShowSpots(2);
  auto scaleOf = [&](const char* name) { return Spots->GetSpot(name)->Marker()->GetTransform().LocalScale().x; };
  // By now a has grown for 0.3 s and b for 0.05 s after its delay of 0.25 s, while c waits until
  // 0.5 s.
  Game.Run(0.3f);
  EXPECT_GT(scaleOf("a"), scaleOf("b"));
  EXPECT_EQ(scaleOf("c"), 0) << "It is farthest away";
  // Too early, and ignored: the marker has not finished growing.
  Spots->GetSpot("a")->PulseStart();
  Game.Run(0.25f);
  EXPECT_TRUE(Spots->GetSpot("a")->CanPulse());
  EXPECT_FALSE(Spots->GetSpot("c")->CanPulse());
  Spots->GetSpot("a")->PulseStart();
  // The pulse shrinks to 0.9 in 0.2 s and takes 0.4 s to grow back.
  Game.Run(0.2f);
  EXPECT_NEAR(scaleOf("a"), 0.9f, 0.02f);
  Game.Run(0.5f);
  EXPECT_FLOAT_EQ(scaleOf("a"), 1);
}

}  // namespace legacy
