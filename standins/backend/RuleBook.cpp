#include "standins/backend/RuleBook.h"

#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "standins/common/Languages.h"

namespace standins::backend {

namespace {

// Puts what the workshop tells of a model in the place of each `"Model": "buildings/bakery"`.
Json WithModelFacts(Json data) {
  if (!data.is_structured()) return data;
  for (Json& part : data) part = WithModelFacts(std::move(part));
  if (data.contains("Model") && data["Model"].is_string()) {
    std::string key = data["Model"];
    data["Model"] = ParseJson(ReadFile(MadeFolder() / "facts" / (key + ".json")));
    data["Model"]["key"] = key;
  }
  return data;
}

// Puts the moves of each level in the place of a `"LevelList": "config/match3/Levels"`, which names a list of the
// game's.
Json WithLevelMoves(Json data) {
  if (!data.contains("LevelList")) return data;
  auto readAsset = [](const std::string& key) {
    return ParseJson(ReadFile(GameFolder() / "assets" / (key + ".json")));
  };
  Json list = readAsset(data["LevelList"]), moves = Json::array();
  for (auto& level : list["Levels"]) moves.push_back(readAsset(level)["Moves"]);
  data["LevelList"] = moves;
  return data;
}

// Puts the levels that explain something in the place of a `"Lessons": "match3_tutorial_steps_tovnik2"`, which names
// the file that tells the game what.
Json WithLessonLevels(Json data) {
  if (!data.contains("Lessons")) return data;
  std::string name = data["Lessons"];
  Json tutorial = ParseJson(ReadFile(GameFolder() / "content/static" / (name + ".json"))), levels = Json::array();
  for (auto& step : tutorial["RawSteps"]) levels.push_back(step["RequiredLevel"]);
  data["Lessons"] = levels;
  return data;
}

// Puts what the older town calls its models, by their own keys, in the place of each `"LentModels": ["main"]`, which
// names its catalogs. Of a model with several names, the one that tells what it is counts.
Json WithLentModels(Json data) {
  if (!data.contains("LentModels")) return data;
  Json list = ParseJson(ReadFile(GameFolder() / "content/older-town.json")), keys = Json::object();
  for (std::string catalog : data["LentModels"]) {
    for (auto& [key, model] : list.at(catalog).at("Models").items()) {
      std::string own = model;
      if (key.find(own.substr(own.find('/') + 1)) != std::string::npos) keys[own] = key;
    }
  }
  data["LentModels"] = keys;
  return data;
}

}  // namespace

RuleBook::RuleBook(const std::filesystem::path& folder, std::string language) : _language(std::move(language)) {
  for (auto& kind : RulesKinds()) {
    auto file = folder / (kind.Name + ".json");
    _rules[&kind] = kind.ReadExactly(ReadData(file), file.string());
  }
  for (auto& file : std::filesystem::directory_iterator(folder / "players")) {
    if (file.path().extension() == ".json") AddPlayer(file);
  }
}

Json RuleBook::ReadData(const std::filesystem::path& file) const {
  try {
    Json data = ParseJson(ReadFile(file));
    for (auto* complete : {WithModelFacts, WithLevelMoves, WithLessonLevels, WithLentModels}) {
      data = complete(std::move(data));
    }
    return InLanguage(std::move(data), _language);
  } catch (const BadData& failure) {
    throw BadData(fmt::format("{}: {}", file.string(), failure.what()));
  }
}

void RuleBook::AddPlayer(const std::filesystem::path& file) {
  Json state = ReadData(file);
  for (auto& record : state.items()) {
    auto* kind = FindKind(StateKinds(), record.key());
    if (!kind) throw BadData(fmt::format("{}: there is no state '{}'", file.string(), record.key()));
    kind->ReadExactly(record.value(), file.string());
  }
  _players[file.stem()] = std::move(state);
}

}  // namespace standins::backend
