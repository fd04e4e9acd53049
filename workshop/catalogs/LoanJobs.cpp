/*
 * Reads which models and files each catalog borrows and makes one job per catalog to copy them. A
 * lent model keeps its files under its own name, and a second template under the loan's key refers
 * to it, enlarged or shrunk where the key tells the size of a plot. The list is read when the jobs
 * are made; the lenders' folders are searched only when a job runs.
 */
#include "workshop/catalogs/LoanJobs.h"

#include <re2/re2.h>

#include "engine/data/Records.h"
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"

namespace workshop {

using namespace engine;
namespace fs = std::filesystem;

namespace {

const fs::path List = "content/older-town.json";
// The catalogs whose models are lent.
constexpr const char* Lenders[] = {"tovnik2_decors", "tovnik2_citizens"};

struct Loans {
  void Fields(engine::Fields& f) {
    f("Models", Models);
    f("Files", Files);
  }

  // By the key under which a model is lent, its own.
  std::map<std::string, std::string> Models;
  // Files and folders by their place in the catalog, each as seen from `MadeFolder()`.
  std::map<std::string, std::string> Files;
};

// The first lender with such a template wins, so the order of Lenders decides when both have one.
fs::path FolderOfModel(const std::string& model) {
  for (auto lender : Lenders) {
    auto catalog = MadeFolder() / "catalogs" / lender;
    if (fs::exists(catalog / "templates" / (model + ".json"))) return catalog;
  }
  throw Failure(fmt::format("{}: there is no model '{}' to be lent", List.native(), model));
}

// Buildings fill their plots on the region map, which are larger than the present town's cells.
float ScaleFor(const std::string& key, const std::string& model) {
  // For a key with `e_08_` in it and a model whose longer side is 6, the scale is 0.95 * 12 / 6 =
  // 1.9. With a side of 4 it would be 2.85 and is held at 2.2.
  constexpr float Filled = 0.95f, Most = 2.2f;
  static const std::map<std::string, float> widths{{"02", 3}, {"04", 6}, {"08", 12}, {"10", 12}};
  std::string size;
  // Keys without two digits in this place keep the model's size. Digits that the table lacks make
  // `at` throw below.
  if (!re2::RE2::PartialMatch(key, R"([a-z]_(\d{2})_)", &size)) return 1;
  auto facts = ParseJson(ReadFile(MadeFolder() / "facts" / (model + ".json")));
  float cells = std::max(facts.at("sizeX").get<float>(), facts.at("sizeY").get<float>());
  return std::min(Most, Filled * widths.at(size) / cells);
}

void Copy(const fs::path& from, const fs::path& to) {
  fs::create_directories(to.parent_path());
  // A loan may be a whole folder, hence the recursion.
  fs::copy(from, to, fs::copy_options::recursive | fs::copy_options::overwrite_existing);
}

void LendModel(const std::string& key, const std::string& model, const fs::path& catalog) {
  fs::path home = FolderOfModel(model);
  for (auto file : {"templates/" + model + ".json", model + ".model"}) Copy(home / file, catalog / file);
  // Only the preview is filed under the new key. Template and model keep their names, since the
  // new template refers to the old one.
  Copy(home / "previews" / (model + ".png"), catalog / "previews" / (key + ".png"));

  Json lent = {{"name", fs::path(key).filename().native()}};
  // The scale goes on a child, which leaves the root of the lent object at its natural scale.
  if (float scale = ScaleFor(key, model); scale != 1) {
    Json child = {{"template", model}, {"Transform", {{"Scale", {scale, scale, scale}}}}};
    lent["children"] = Json::array({child});
  } else {
    // People and vehicles are moved by what is on the model itself.
    lent["template"] = model;
  }
  WriteFile(catalog / "templates" / (key + ".json"), ToText(lent));
}

void Lend(const Loans& loans, const fs::path& catalog) {
  for (auto& [key, model] : loans.Models) LendModel(key, model, catalog);
  for (auto& [place, made] : loans.Files) Copy(MadeFolder() / made, catalog / place);
}

}  // namespace

std::vector<Job> LoanJobs() {
  auto made = MadeFolder().lexically_relative(GameFolder());
  std::vector<Job> jobs;
  for (auto& [id, loans] : FromJson<std::map<std::string, Loans>>(ParseJson(ReadFile(GameFolder() / List)))) {
    Job& job = jobs.emplace_back();
    job.Name = fmt::format("What the catalog '{}' has of others", id);
    job.Sources = {List, "workshop/catalogs", made / "facts"};
    for (auto lender : Lenders) job.Sources.push_back(made / "catalogs" / lender);
    for (auto& [place, file] : loans.Files) job.Sources.push_back(made / file);
    // Takes copies, because the parsed map is gone once this loop ends, long before the job runs.
    job.Make = [id = id, loans = loans](auto& folder) { Lend(loans, folder / "catalogs" / id); };
  }
  return jobs;
}

}  // namespace workshop
