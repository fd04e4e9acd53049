#pragma once

namespace engine {

class Fields;

// What a catalog holds. Its files are laid out like `assets/`, and lie beside the manifest on the server.
struct CatalogManifest {
  static constexpr std::string_view FileName = "catalog.json";

  struct File {
    std::string Hash;  // SHA-256
    int64_t Size = 0;
    // The paths of the files that it refers to, in this catalog or in another.
    std::vector<std::string> Needs;

    void Fields(engine::Fields& f);
    bool operator==(const File&) const = default;
  };

  // Throws `BadData` for all but a sound manifest whose paths stay inside the catalog.
  static CatalogManifest Parse(std::string_view text);
  std::string ToText() const;

  // Lists a file, or the new content of one.
  File& Put(const std::string& path, std::string_view bytes);

  // Follows from the files, so it changes whenever one of them does.
  std::string Version() const;

  // The key by which a file is loaded: "templates/decors/oak.json" is "decors/oak", "icons/oak.png" is "icons/oak".
  static std::string KeyOf(std::string_view path);

  void Fields(engine::Fields& f);

  std::string Id;
  std::map<std::string, File> Files;
};

}  // namespace engine
