/*
 * Holds the buildings that the workshop has already made against their own facts, so the jobs must
 * have run before. The files below `facts/buildings` decide what is tested: each gives a key,
 * under which the finished template is loaded, built as a scene object and measured.
 */
#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "engine/draw/Mesh.h"
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/models/ModelRenderer.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/TestGame.h"
#include "workshop/run/Job.h"

namespace workshop {

namespace {

using namespace engine;

// Of what the workshop has really made.
struct Decors : testing::Test {
  Decors() { The<Assets>().AddFolder(MadeFolder() / "catalogs/tovnik2_decors"); }

  static Ref<SceneObject> Build(const std::string& key) { return Instantiate(The<Assets>().Load<SceneObject>(key)); }

  TestGame Game;
};

TEST_F(Decors, EachCanBeBuiltAndHasAllThatTheShopShows) {
  auto facts = FilesBelow(MadeFolder() / "facts/buildings");
  // Without any facts the loop would check nothing and still pass.
  ASSERT_FALSE(facts.empty());
  for (auto& file : facts) {
    std::string key = "buildings" / file.stem();
    SCOPED_TRACE(key);
    Json told = ParseJson(ReadFile(MadeFolder() / "facts/buildings" / file));
    auto decor = Build(key);
    const Model& model = *decor->GetComponent<ModelRenderer>()->GetModel();

    // The bounds reach out from the middle, so a `sizeX` of 4 allows an edge from 1.3 to 2.7.
    EXPECT_NEAR(model.Bounds().Max.x, told["sizeX"].get<int>() / 2.0f, 0.7f);
    EXPECT_NEAR(model.Bounds().Min.y, -0.23f, 0.02f) << "the town lifts it by this much";
    EXPECT_NE(model.Data().StandIn.Area.Size, Vec2(0));
    EXPECT_GT(decor->GetTransform().Find("Colliders")->ChildCount(), 0);
    EXPECT_TRUE(The<Assets>().FindFile("previews/" + key + ".png"));
    // The shop has its own copy of the picture in a folder that isn't added to the assets here, so
    // it is looked for on the disk.
    EXPECT_TRUE(std::filesystem::exists(MadeFolder() / "catalogs/shop/shop" / (key + ".png")));
  }
  Game.Run(0.1f);
}

TEST_F(Decors, BillboardsHaveASurfaceForPosters) {
  for (auto [key, surface] : {std::pair("buildings/supermarket", "supermarket-poster"),
                              std::pair("buildings/office-tower", "office-poster")}) {
    auto material = Build(key)->GetTransform().Find(surface)->Owner().GetComponent<MeshRenderer>()->SharedMaterial();
    EXPECT_TRUE(material->Has("_PosterMap") && material->Has("_Transition")) << key;
  }
}

}  // namespace

}  // namespace workshop
