#pragma once

#include "engine/assets/CatalogManifest.h"

namespace workshop {

// Packs catalogs for the content server. The files of one lie in the folder of its id, below any of the roots.
//
// A file needs all that it names by key, in whichever catalog that lies. In a JSON file any text may be such a key; a
// file of another kind has them in FILE.needs beside it, one in each line.
class CatalogPacker {
 public:
  explicit CatalogPacker(const std::vector<std::filesystem::path>& roots);

  std::vector<std::string> Ids() const;
  // The paths of all files of all catalogs, one in each line: what a manifest follows from, besides its own files.
  std::string Listing() const;

  // Writes the manifest and the files into a folder.
  void Pack(const std::string& id, const std::filesystem::path& folder) const;

 private:
  std::vector<std::string> NeedsOf(const std::string& path, const std::filesystem::path& source) const;

  // For each catalog its files by their paths in it.
  std::map<std::string, std::map<std::string, std::filesystem::path>> _sources;
  std::map<std::string, std::set<std::string>> _pathsByKey;
};

}  // namespace workshop
