/*
 * Makes one job for each catalog id found below the written or the made folder. The jobs share one
 * packer, which their closures keep alive, and its listing of all catalogs is part of each job's
 * settings, as needs may cross catalogs.
 */
#include "workshop/catalogs/CatalogJobs.h"

#include "engine/files/GameFolder.h"
#include "workshop/catalogs/CatalogPacker.h"

namespace workshop {

std::vector<Job> CatalogJobs() {
  auto& game = engine::GameFolder();
  std::filesystem::path written = "content/catalogs", made = engine::MadeFolder().lexically_relative(game) / "catalogs";
  auto packer = std::make_shared<CatalogPacker>(std::vector{game / written, game / made});

  std::vector<Job> jobs;
  for (auto& id : packer->Ids()) {
    jobs.push_back({
        .Name = fmt::format("The catalog '{}'", id),
        .Sources = {written / id, made / id, "workshop/catalogs", "engine/assets/CatalogManifest.cpp"},
        .Settings = packer->Listing(),
        .Make = [packer, id](auto& folder) { packer->Pack(id, folder / "served/catalogs" / id); },
    });
  }
  return jobs;
}

}  // namespace workshop
