/*
 * Runs the billboard entity in a test game against a blank view whose one renderer carries the
 * shared poster material. The fixture hands it a single billboard under the view's id, and the
 * tests move time on and read the poster and its transition back from the renderer. Timing carries
 * the checks, so a change of the pace at which posters turn means new run lengths here.
 */
#include "game/town/attractions/billboards/BillboardsEntity.h"

#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "engine/test/TestGame.h"
#include "game/content/KeyedAssetLoader.h"

namespace town::attractions {

namespace {

struct Billboards : testing::Test {
  Billboards() {
    auto renderer = View->Owner().AddComponent<MeshRenderer>();
    renderer->SetMaterial(Shared);
    // Matches the id of the billboard in Open; that is how posters and view find each other.
    View->Id = "square";
    View->MeshRenderers = {renderer};
  }

  void Open(std::vector<std::string> posters) {
    auto config = New<BillboardsConfig>();
    auto loader = AddTo(Game, New<content::KeyedAssetLoader>());
    AddTo(Game, New<BillboardsEntity>({config, {{{"square", std::move(posters), 5}}}, loader, Refresh}));
  }

  Material& Surface() const { return *View->MeshRenderers.at(0)->SharedMaterial(); }
  std::string Poster() const { return Surface().GetTexture("_PosterMap")->Name(); }
  float Transition() const { return Surface().GetFloat("_Transition"); }

  TestGame Game;
  Ref<Material> Shared = The<Assets>().Load<Material>("materials/poster");
  Ref<ui::billboards::BillboardView> View = Game.Blank<ui::billboards::BillboardView>();
  Ref<Command<>> Refresh = New<Command<>>();
};

}  // namespace

TEST_F(Billboards, PostersTakeTurnsOnAMaterialOfTheirOwnAndGoOnAfterABreak) {
  Open({"apple", "bee", "cat"});
  Game.Run(1.2f);
  std::vector<std::string> shown;
  for (int turn = 0; turn < 4; ++turn) {
    shown.push_back(Poster());
    EXPECT_EQ(Transition(), 1);
    // A pass takes 5.7 + 1.3 = 7 seconds: the first run ends early in the next transition, with
    // the old poster still in the map, and the second ends after it.
    Game.Run(5.7f);
    EXPECT_EQ(Poster(), shown.back());
    EXPECT_LT(Transition(), 0.3f);
    Refresh->Execute();
    Game.Run(1.3f);
  }
  EXPECT_EQ(std::set(shown.begin(), shown.end()).size(), 3u);
  EXPECT_EQ(shown[3], shown[0]);
  // The shared material got no poster, so the view must have a copy.
  EXPECT_FALSE(Shared->GetTexture("_PosterMap"));

  View->Owner().SetActive(false);
  Game.Run(8);
  // Four passes have moved on four posters, and with three in turn that is shown[1]; it stays
  // while the view is inactive.
  EXPECT_EQ(Poster(), shown[1]);
  View->Owner().SetActive(true);
  Game.Run(1.2f);
  EXPECT_EQ(Poster(), shown[2]);
}

TEST_F(Billboards, ItIsSetUpOnceHoweverOftenItIsRefreshedAndEndsWithItsView) {
  View->MeshRenderers.push_back(Game.Blank<MeshRenderer>());
  Open({"apple", "bee"});
  Refresh->Execute();
  Game.Run(2);
  Refresh->Execute();
  Game.Run(1);
  // The blank renderer fails once per setup, so a single error after two refreshes proves a single
  // setup.
  EXPECT_THAT(Game.TakeErrors(), testing::ElementsAre(testing::HasSubstr("material has no required property")));

  Ref<Material> surface = &Surface();
  auto poster = surface->GetTexture("_PosterMap");
  // The fixture lets go of the view first, or its own reference would count among the survivors.
  std::exchange(View, nullptr)->Owner().Destroy();
  Game.Run(7);
  EXPECT_EQ(surface->GetTexture("_PosterMap"), poster);
  EXPECT_THAT(Game.Survivors(), testing::IsEmpty());
}

TEST_F(Billboards, ASinglePosterStays) {
  Open({"apple"});
  Game.Run(6.8f);
  EXPECT_EQ(Transition(), 1);
}

TEST_F(Billboards, OneWithoutAllItsPostersStaysBlank) {
  Open({});
  Game.ExpectError("Billboards: textures not set for square");
  Open({"apple", "no/such-poster"});
  Game.Run(2);
  // Compares addresses: without all textures the renderer keeps the shared material itself.
  EXPECT_EQ(&Surface(), Shared.Get());
}

}  // namespace town::attractions
