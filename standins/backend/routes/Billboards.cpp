/*
 * Tells the game which posters its billboards show and for how long, straight from the rules.
 */
#include "standins/backend/Route.h"

namespace standins::backend {

namespace {

struct BillboardRules {
  struct Billboard {
    void Fields(engine::Fields& f) {
      f("Id", Id);
      f("Posters", Posters);
      f("Seconds", Seconds);
    }

    std::string Id;
    // Keys of textures.
    std::vector<std::string> Posters;
    // For how long each is shown.
    float Seconds = 8;
  };

  void Fields(engine::Fields& f) { f("Billboards", Billboards); }

  std::vector<Billboard> Billboards;
};

}  // namespace

RULES(BillboardRules)

ROUTE(Get, "v1/tovnik/billboards") {
  // An explicit array, so that rules without billboards give an empty list and not null.
  Json billboards = Json::array();
  for (auto& billboard : call.Rules<BillboardRules>().Billboards) {
    // The seed is drawn for each billboard separately and again at each request, so two replies
    // may differ in it.
    billboards.push_back({
        {"id", billboard.Id},
        {"textureKeys", billboard.Posters},
        {"showTimeSeconds", billboard.Seconds},
        {"texturesRandomizationSeed", call.Luck().Int(0, 1'000'000)},
    });
  }
  return {{"billboards", billboards}};
}

}  // namespace standins::backend
