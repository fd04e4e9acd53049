/*
 * Tests the packer on tiny catalogs in the test game's data folder. Each call of Pack builds a new
 * packer, so it sees the files as they are at that moment, and the manifest is read back from the
 * file that was written.
 */
#include "workshop/catalogs/CatalogPacker.h"

#include "engine/files/File.h"
#include "engine/files/Hash.h"
#include "engine/files/PersistentData.h"
#include "engine/test/TestGame.h"

namespace workshop {

using namespace engine;
using testing::ElementsAre;

struct CatalogPackerTest : testing::Test {
  void Write(std::string_view path, std::string_view bytes) { WriteFile(Folder / path, bytes); }

  CatalogManifest Pack(const std::string& id) {
    CatalogPacker({Folder / "written", Folder / "made"}).Pack(id, Folder / "served");
    return CatalogManifest::Parse(ReadFile(Folder / "served/catalog.json"));
  }

  // Declared before Folder, whose initializer asks for the game's data; members are built in this
  // order.
  TestGame Game;
  std::filesystem::path Folder = The<PersistentData>().Folder();
};

TEST_F(CatalogPackerTest, ListsWhatEachFileRefersToInAnyCatalog) {
  Write("written/decors/templates/oak.json", R"({"name": "oak", /* tall */ "children": [{"Model": "models/oak"}]})");
  Write("made/decors/models/oak.model", "wood");
  // The first key belongs to two files of another catalog, and both become needs. The second
  // belongs to no file here and is left out.
  Write("made/decors/models/oak.model.needs", "signs/acorn\ncomes/with/the/game\n");
  Write("made/shop/signs/acorn.png", "picture");
  Write("made/shop/signs/acorn.json", "{}");

  auto files = Pack("decors").Files;
  EXPECT_EQ(files.size(), 2);
  EXPECT_THAT(files["templates/oak.json"].Needs, ElementsAre("models/oak.model"));
  EXPECT_THAT(files["models/oak.model"].Needs, ElementsAre("signs/acorn.json", "signs/acorn.png"));
  EXPECT_EQ(files["models/oak.model"].Hash, Sha256(ReadFile(Folder / "served/models/oak.model")));
}

TEST_F(CatalogPackerTest, RefusesBrokenDataAndTwoFilesOfOnePath) {
  Write("written/shop/prices.json", "{");
  EXPECT_THROW(Pack("shop"), Failure);
  Write("written/shop/prices.json", "{}");
  EXPECT_NO_THROW(Pack("shop"));
  // The same path now lies below both roots, so the packer's constructor throws.
  Write("made/shop/prices.json", "{}");
  EXPECT_THROW(Pack("shop"), Failure);
}

}  // namespace workshop
