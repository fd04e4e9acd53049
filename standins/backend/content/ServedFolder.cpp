/*
 * Finds files for made-up paths in layered folders. Read first refuses names that aren't plain,
 * then tries the layers in order and checks where each candidate really lies; FoldersIn joins the
 * names from all layers.
 */
#include "standins/backend/content/ServedFolder.h"

#include "engine/files/File.h"

namespace standins::backend {

namespace fs = std::filesystem;

namespace {

bool IsPlainName(const std::string& name) {
  // The length 3 is given because the zero byte would otherwise end the set of forbidden
  // characters. The leading dot rules out "..".
  return !name.empty() && !name.starts_with('.') && name.find_first_of(std::string_view("/\\\0", 3)) == name.npos;
}

// Also when there are links on the way.
bool IsFileInside(const fs::path& file, const fs::path& folder) {
  std::error_code error;
  fs::path way = fs::relative(file, folder, error);
  // The relative path has links resolved: one that leads to the layer's parent gives
  // "../secret.json". It is empty on an error.
  return !way.empty() && *way.begin() != ".." && fs::is_regular_file(file, error);
}

}  // namespace

ServedFolder::ServedFolder(std::vector<fs::path> layers) : _layers(std::move(layers)) {
  // An empty layer would make paths relative to the working directory.
  std::erase(_layers, fs::path());
}

std::optional<std::string> ServedFolder::Read(const Segments& path) const {
  if (!std::ranges::all_of(path, IsPlainName)) return {};
  for (auto& layer : _layers) {
    fs::path file = layer;
    for (auto& name : path) file /= name;
    if (IsFileInside(file, layer)) return engine::ReadFile(file);
  }
  return {};
}

std::set<std::string> ServedFolder::FoldersIn(const std::string& folder) const {
  std::set<std::string> names;
  for (auto& layer : _layers) {
    // With an error code, a layer that lacks the folder yields no entries instead of throwing.
    std::error_code absent;
    for (auto& entry : fs::directory_iterator(layer / folder, absent)) {
      if (entry.is_directory()) names.insert(entry.path().filename());
    }
  }
  return names;
}

}  // namespace standins::backend
