// The content server: what the build has made for it, what is served as it was written, and the static files.
#include "engine/assets/CatalogManifest.h"
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "standins/backend/Backend.h"
#include "standins/backend/Route.h"
#include "standins/backend/content/ServedFolder.h"
#include "standins/common/Languages.h"

namespace standins::backend {

namespace {

constexpr std::pair<std::string_view, const char*> ContentTypes[] = {
    {".json", "application/json"}, {".png", "image/png"}, {".jpg", "image/jpeg"},
    {".webp", "image/webp"},       {".mp4", "video/mp4"}, {".webm", "video/webm"},
};

ServedFolder MadeFiles(const Call& call) {
  return ServedFolder({call.GetBackend().Settings().Overlay, MadeFolder() / "served", GameFolder() / "content/served"});
}

std::string ReadServed(const ServedFolder& folder, const Segments& path) {
  auto bytes = folder.Read(path);
  if (!bytes) throw Refusal("no-such-file", "", Refusal::NotFound);
  return std::move(*bytes);
}

HttpResponse RespondWithFile(const Call& call, const Segments& path) {
  auto known = std::ranges::find_if(ContentTypes, [&](auto& type) { return path.back().ends_with(type.first); });
  const char* type = known == std::end(ContentTypes) ? "application/octet-stream" : known->second;
  return Respond(type, ReadServed(MadeFiles(call), path));
}

HttpResponse RespondFromCatalog(const Call& call, const std::string& id, const Segments& rest) {
  Segments path{"catalogs", id};
  path.insert(path.end(), rest.begin(), rest.end());
  return RespondWithFile(call, path);
}

}  // namespace

// A version follows from what a catalog holds, so nobody has to remember to raise it.
ROUTE(Get, "v1/content-catalogs") {
  auto& address = call.GetBackend().Settings().Address;
  ServedFolder files = MadeFiles(call);
  Json catalogs = Json::array();
  for (auto& id : files.FoldersIn("catalogs")) {
    auto manifest = files.Read({"catalogs", id, std::string(CatalogManifest::FileName)});
    if (!manifest) continue;
    catalogs.push_back({
        {"id", id},
        {"catalogUrl", fmt::format("{}/catalogs/{}/{{0}}/{}", address, id, CatalogManifest::FileName)},
        {"contentVersion", CatalogManifest::Parse(*manifest).Version()},
    });
  }
  return catalogs;
}

// Only the latest version is kept. The game tells by their hashes whether files are those that it asked for.
ROUTE_OF(HttpResponse, Get, "catalogs/{id}/{version}/*", Anyone) {
  return RespondFromCatalog(call, call.Path("id"), call.RestOfPath());
}

// The arcade games ask for the main catalog at an address that never changes.
ROUTE_OF(HttpResponse, Get, "Addressables_v189/Android/*", Anyone) {
  Segments path = call.RestOfPath();
  if (path == Segments{"catalog_0.1.json"}) path = {std::string(CatalogManifest::FileName)};
  return RespondFromCatalog(call, "main", path);
}

// Players have a picture of the art package for a face.
ROUTE_OF(HttpResponse, Get, "avatars/{face}", Anyone) {
  static const Json art = ParseJson(ReadFile(GameFolder() / "assets/art.json"));
  auto face = call.Path("face");
  if (!art.contains(face)) throw Refusal("no-such-face", face, Refusal::NotFound);
  return Respond("image/webp", ReadFile(ArtFolder() / (art[face].get<std::string>() + ".webp")));
}

ROUTE_OF(HttpResponse, Get, "Solvarn/Configs/Static/{environment}/{file}", Anyone) {
  auto environment = call.Path("environment");
  if (environment != "Production" && environment != "Debug") throw Refusal("no-such-file", "", Refusal::NotFound);
  Json data = ParseJson(ReadServed(ServedFolder({GameFolder() / "content/static"}), {call.Path("file")}));
  return Respond("application/json", ToText(InLanguage(std::move(data), call.GetBackend().Rules().Language())));
}

// What the older town tells of the points in its presents. Each month it is told anew.
ROUTE_OF(Json, Get, "Solvarn/Configs/Static/Production/tovnikRewardGlintraPointsOnboardingConfig.json", Anyone) {
  using namespace std::chrono;
  year_month_day today(floor<days>(call.Now()));
  // By a morning's hours, so that the last day ends at noon.
  auto bound = [&](unsigned day, const char* time) {
    return fmt::format("{:02}/{:02}/{} {}", unsigned(today.month()), day, int(today.year()), time);
  };
  return {
      {"lowerTimeBoundUtc", bound(1, "12:00:00")},
      {"upperTimeBoundUtc", bound(unsigned((today.year() / today.month() / last).day()), "11:59:59")},
      {"countries", Json::array({"KZ"})},
      {"userLevel", 3},
      {"videoUrl", call.GetBackend().Settings().Address + "/Solvarn/Video/Prod/buildings/coffee-house.mp4"},
  };
}

// Sound banks, videos, pictures.
ROUTE_OF(HttpResponse, Get, "*", Anyone) { return RespondWithFile(call, call.RestOfPath()); }

}  // namespace standins::backend
