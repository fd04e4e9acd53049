/*
 * Walks down the folders and turns each `.toy` file into one or more recipes. A folder receives
 * its parent's library by value and adds its own parts, so these reach the folders below it but
 * not its neighbours.
 */
#include "workshop/models/Recipe.h"

#include "engine/files/File.h"

namespace workshop {

namespace fs = std::filesystem;

namespace {

class RecipeReader {
 public:
  RecipeReader(fs::path root, fs::path top) : _root(std::move(root)), _top(std::move(top)) {}

  void ReadFolder(const fs::path& folder, Library parts) {
    // The file system lists entries in no fixed order; the set sorts them, so recipes come out in
    // the same order each time.
    std::set<fs::path> entries;
    for (auto& entry : fs::directory_iterator(_root / _top / folder)) entries.insert(folder / entry.path().filename());
    // Parts go first, as a toy or a folder may sort before the `.parts` file that it needs.
    for (auto& path : entries) {
      if (path.extension() == ".parts") parts.Add(Parse(path));
    }
    for (auto& path : entries) {
      if (path.extension() == ".toy") ReadFile(path, parts);
      if (fs::is_directory(_root / _top / path)) ReadFolder(path, parts);
    }
  }

  std::vector<Recipe> Recipes;

 private:
  std::shared_ptr<const Script> Parse(const fs::path& path) const {
    return std::make_shared<Script>(Script::Parse(_top / path, engine::ReadFile(_root / _top / path)));
  }

  void ReadFile(const fs::path& path, const Library& shared) {
    auto script = Parse(path);
    // A copy keeps the parts of this file away from the next one, while all recipes of the file
    // share it.
    auto parts = std::make_shared<Library>(shared);
    parts->Add(script);

    bool hasSeveral = std::ranges::count(script->Lines, "model", &Line::Word);
    std::vector<Line> lines;
    for (auto& line : script->Lines) {
      if (line.Word == "part" || line.Word == "let") continue;
      if (hasSeveral) AddModel(line, path.parent_path(), parts);
      if (!hasSeveral) lines.push_back(line);
    }
    if (!hasSeveral) Recipes.push_back({path.parent_path() / path.stem(), std::move(lines), parts});
  }

  void AddModel(const Line& line, const fs::path& folder, std::shared_ptr<const Library> parts) {
    if (line.Word != "model") line.Refuse("", "it belongs to none of the file's models");
    const std::string& name = line.Subject();
    // One letter between two quotes makes 3. The name becomes the end of a path, where a slash or
    // a dot would have a meaning of its own.
    if (name.size() < 3 || !name.starts_with('"') || !name.ends_with('"') || name.find_first_of("/.") != name.npos) {
      line.Refuse("name", "expected a plain name in quotes");
    }
    Recipes.push_back({folder / name.substr(1, name.size() - 2), line.Children, std::move(parts)});
  }

  fs::path _root, _top;
};

}  // namespace

std::vector<Recipe> ReadRecipes(const fs::path& root, const fs::path& folder) {
  RecipeReader reader(root, folder);
  if (fs::is_directory(root / folder)) reader.ReadFolder("", {});
  return std::move(reader.Recipes);
}

}  // namespace workshop
