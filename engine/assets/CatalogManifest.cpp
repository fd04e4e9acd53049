/*
 * Reads, writes and checks the list of a catalog's files. Parse takes JSON text through Fields and
 * refuses it unless the id, paths and hashes can serve as names on the disk; ToText goes the other
 * way through the same Fields. Put fills entries from content, and Version digests the whole text,
 * so it depends on the id and the needs as well as on the hashes.
 */
#include "engine/assets/CatalogManifest.h"

#include "engine/data/Records.h"
#include "engine/files/Hash.h"

namespace engine {

namespace {

constexpr size_t HashLength = 64, VersionLength = 12;

// Ids and hashes become the names of folders.
bool IsPlainName(std::string_view name) {
  auto isPlain = [](unsigned char c) { return std::isalnum(c) || c == '_' || c == '-'; };
  return !name.empty() && std::ranges::all_of(name, isPlain);
}

bool StaysInside(const std::string& path) {
  // The added slashes let one search cover both ends: "/etc/a" becomes "//etc/a/", "../a" becomes
  // "/../a/" and an empty path becomes "//", so each is refused.
  auto framed = "/" + path + "/";
  auto has = [&](std::string_view part) { return framed.find(part) != std::string::npos; };
  return !has("//") && !has("/./") && !has("/../") && !has({"\0", 1});
}

}  // namespace

void CatalogManifest::File::Fields(engine::Fields& f) {
  f("Hash", Hash);
  f("Size", Size);
  f("Needs", Needs);
}

void CatalogManifest::Fields(engine::Fields& f) {
  f("Id", Id);
  f("Files", Files);
}

CatalogManifest CatalogManifest::Parse(std::string_view text) {
  auto manifest = FromJsonText<CatalogManifest>(text);
  if (!IsPlainName(manifest.Id)) throw BadData("the catalog has no proper id");
  for (auto& [path, file] : manifest.Files) {
    if (!StaysInside(path)) throw BadData(fmt::format("'{:.200}' is no path inside a catalog", path));
    if (file.Hash.size() != HashLength || !IsPlainName(file.Hash) || file.Size < 0) {
      throw BadData(fmt::format("'{:.200}' has no proper hash and size", path));
    }
  }
  return manifest;
}

std::string CatalogManifest::ToText() const { return ToJsonText(*this); }

CatalogManifest::File& CatalogManifest::Put(const std::string& path, std::string_view bytes) {
  // An entry that exists already keeps its Needs; the caller can set them through the returned
  // reference.
  auto& file = Files[path];
  file.Hash = Sha256(bytes);
  file.Size = int64_t(bytes.size());
  return file;
}

std::string CatalogManifest::Version() const { return Sha256(ToText()).substr(0, VersionLength); }

std::string CatalogManifest::KeyOf(std::string_view path) {
  for (std::string_view folder : {"templates/", "scenes/"}) {
    if (path.starts_with(folder)) return std::filesystem::path(path.substr(folder.size())).replace_extension();
  }
  return std::filesystem::path(path).replace_extension();
}

}  // namespace engine
