/*
 * Keeps a screen's season and hands it on: first the template to the look, then the id to Setup.
 */
#include "game/legacy/seasons/screens/SeasonalScreenUI.h"

#include "engine/scene/Register.h"
#include "game/legacy/seasons/screens/SeasonLookView.h"

namespace legacy {

COMPONENT(SeasonalScreenUI)

void SeasonalScreenUI::Fields(engine::Fields& f) {
  ZorvikScreenUI::Fields(f);
  f("Look", _look);
}

void SeasonalScreenUI::SetSeason(const SeasonalEventTemplate& season, const std::string& seasonalBusinessId) {
  _season = season;
  if (_look) _look->Show(season);
  // Without an id the former one stays, and Setup isn't called.
  if (seasonalBusinessId.empty()) return;
  _seasonalBusinessId = seasonalBusinessId;
  Setup(seasonalBusinessId);
}

}  // namespace legacy
