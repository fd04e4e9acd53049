/*
 * Tests the content routes through a whole backend, with files written into the test's own folder,
 * whose "served" part the backend serves. The cases cover paths that try to leave that folder,
 * catalogs and their addresses, players' pictures, and the static files in two languages.
 */
#include "engine/assets/CatalogManifest.h"
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "standins/backend/test/TestBackend.h"

namespace standins::backend {

TEST(BackendContent, NoPathLeadsOutOfTheServedFolder) {
  TestBackend backend;
  // Lies right beside "served", so a single step up from there would reach it.
  WriteFile(backend.Folder / "secret.json", "[]");
  WriteFile(backend.Folder / "served/videos/a clip.mp4", "pictures");
  // Each name in "videos/link/secret.json" is plain, so only the check that follows links can
  // refuse it.
  std::filesystem::create_directory_symlink(backend.Folder, backend.Folder / "served/videos/link");
  auto fetch = [&](const std::string& path) { return backend.SendAs("", HttpMethod::Get, path).Response; };

  EXPECT_EQ(fetch("videos/a%20clip.mp4").Body, "pictures");
  // Besides steps upward there are a zero byte, a folder, an empty path and a name too long for a
  // file. In "catalogs/..%2f../1/secret.json" the id stands for "../.." and the route drops the
  // version 1, so "served/catalogs/../../secret.json" would be the secret file.
  for (std::string path : std::initializer_list<std::string>{
           "../secret.json", "videos/../../secret.json", "%2e%2e/secret.json", "videos/..%2f..%2fsecret.json",
           "catalogs/..%2f../1/secret.json", "videos/link/secret.json", (backend.Folder / "secret.json").string(),
           "videos/a%20clip.mp4%00.png", "videos", "", std::string(5000, 'a'),
           "Solvarn/Configs/Static/Debug/..%2f..%2fassets%2fart.json", "Solvarn/Configs/Static/Other/Pigeon.json"}) {
    EXPECT_EQ(fetch(path).Status, 404) << path;
  }
}

TEST(BackendContent, ACatalogIsFoundWhereItIsListedAndItsVersionFollowsItsFiles) {
  TestBackend backend;
  // Writes only the manifest, over the one before; "a.txt" itself is never made, as the version
  // comes from the manifest alone.
  auto publish = [&](std::string_view bytes) {
    CatalogManifest manifest{.Id = "own"};
    manifest.Put("a.txt", bytes);
    WriteFile(backend.Folder / "served/catalogs/own/catalog.json", manifest.ToText());
    Json catalogs = backend.Get("v1/content-catalogs");
    return *std::ranges::find_if(catalogs, [](auto& catalog) { return catalog["id"] == "own"; });
  };

  Json first = publish("one"), second = publish("two");
  EXPECT_NE(first["contentVersion"], second["contentVersion"]);

  // The listed address still has a "{0}" where the version belongs, and the client fills it in;
  // this does the same.
  auto url = fmt::format(fmt::runtime(std::string(second["catalogUrl"])), std::string(second["contentVersion"]));
  // Send wants a path without the host, so the address and the slash after it are cut off.
  auto served = backend.Send(HttpMethod::Get, url.substr(std::strlen(TestBackend::Address) + 1)).Response.Body;
  EXPECT_EQ(CatalogManifest::Parse(served).Version(), std::string(second["contentVersion"]));
}

TEST(BackendContent, TheArcadeGamesFindTheMainCatalogWhereItAlwaysWas) {
  TestBackend backend;
  for (std::string name : {"catalog.json", "models/ball.toy"}) {
    // Each file holds its own name, so the answer shows which one was read. The route passes the
    // bytes on unparsed, so they needn't be a real manifest.
    WriteFile(backend.Folder / "served/catalogs/main" / name, "own " + name);
  }
  auto fetch = [&](const char* name) {
    return backend.SendAs("", HttpMethod::Get, fmt::format("Addressables_v189/Android/{}", name)).Response.Body;
  };
  EXPECT_EQ(fetch("catalog_0.1.json"), "own catalog.json");
  EXPECT_EQ(fetch("models/ball.toy"), "own models/ball.toy");
}

TEST(BackendContent, EachPlayersFaceIsAPictureAtTheAddressThatTheHostIsTold) {
  TestBackend backend;
  std::set<std::string> faces;
  for (auto& player : backend.Control(HttpMethod::Get, "players")) {
    std::string id = player["id"];
    std::string url = backend.Control(HttpMethod::Post, "players/" + id + "/tokens")["user"]["avatarImageUrl"];
    // An assertion that ends the test, since the cut below relies on this beginning.
    ASSERT_TRUE(url.starts_with(TestBackend::Address)) << url;
    auto picture = backend.SendAs("", HttpMethod::Get, url.substr(std::strlen(TestBackend::Address) + 1)).Response;
    // A WebP file begins with these four letters.
    EXPECT_TRUE(picture.Body.starts_with("RIFF")) << id;
    faces.insert(picture.Body);
  }
  // The set counts equal pictures once, so at least four different ones are needed, though some
  // players may share a face.
  EXPECT_GT(faces.size(), 3u);
  EXPECT_EQ(backend.SendAs("", HttpMethod::Get, "avatars/nobody").Response.Status, 404);
}

TEST(BackendContent, StaticFilesArePlainJsonInTheHostsLanguage) {
  TestBackend backend;
  for (auto& file : std::filesystem::directory_iterator(GameFolder() / "content/static")) {
    auto path = "Solvarn/Configs/Static/Production/" + file.path().filename().string();
    EXPECT_TRUE(Json::accept(backend.Send(HttpMethod::Get, path).Response.Body)) << path;
  }

  constexpr auto Tree = "Solvarn/Configs/Static/Debug/NewYearTree25.json";
  EXPECT_EQ(backend.Get(Tree)["Words"][0], "That tickles!");
  backend.Control(HttpMethod::Put, "language/ru");
  // The rule book gets its language when it is constructed, so the new one shows only after a
  // restart.
  backend.Restart();
  EXPECT_EQ(backend.Get(Tree)["Words"][0], "Щекотно!");
}

}  // namespace standins::backend
