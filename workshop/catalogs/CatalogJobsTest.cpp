/*
 * Loads each template of the packed catalogs by itself, from a fake server that answers out of the
 * made folder. First all manifests are read for their keys; then memory and stored files are
 * emptied after each load, so that nothing fetched for one template can help the next.
 */
#include "engine/assets/AssetLoader.h"
#include "engine/assets/Catalog.h"
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/files/PersistentData.h"
#include "engine/scene/SceneObject.h"
#include "engine/test/Await.h"
#include "engine/test/FakeTransport.h"

namespace workshop {

using namespace engine;

// In the game a missing dependency hides for as long as something else happens to have fetched the file.
TEST(PackedCatalogs, EveryTemplateComesWithAllThatItNeeds) {
  TestGame game;
  auto folder = MadeFolder() / "served/catalogs";
  New<FakeTransport>()->On("", [&](HttpLine& line) {
    // The leading slash has to go, because joining a folder with an absolute path would drop the
    // folder.
    line.Answer({.Body = ReadFile(folder / UnescapeUrl(Url::OfWeb(line.Request().Url).Path()).substr(1))});
  });
  std::set<std::string> keys;
  for (auto& entry : std::filesystem::directory_iterator(folder)) {
    auto manifest = entry.path() / CatalogManifest::FileName;
    if (!std::filesystem::exists(manifest)) continue;
    Await(game, Catalog::Load("https://content.test/" + entry.path().filename().native()));
    for (auto& [path, file] : CatalogManifest::Parse(ReadFile(manifest)).Files) {
      if (path.starts_with("templates/")) keys.insert(CatalogManifest::KeyOf(path));
    }
  }
  // Without any keys the loop below would pass and prove nothing.
  ASSERT_FALSE(keys.empty());

  for (auto& key : keys) {
    SCOPED_TRACE(key);
    auto handle = The<AssetLoader>().Load<SceneObject>(key);
    Await(game, handle->GetTask());
    handle->Dispose();
    The<Assets>().UnloadUnused();
    std::filesystem::remove_all(The<PersistentData>().PathOf("catalogs"));
  }
}

}  // namespace workshop
