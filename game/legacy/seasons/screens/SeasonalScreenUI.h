#pragma once

#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/seasons/screens/SeasonalEventsTemplates.h"
#include "game/ui/zorvik/screens/base/ZorvikScreenUI.h"

namespace legacy {

class SeasonLookView;

// The base of all screens of seasons. Each kind says which template of `SeasonalEventTemplate` it has.
class SeasonalScreenUI : public ui::zorvik::ZorvikScreenUI {
 public:
  void Fields(engine::Fields& f) override;

  // By `TheSeasonalScreen`, before it is shown.
  void SetSeason(const SeasonalEventTemplate& season, const std::string& seasonalBusinessId);

  const std::string& GameBusinessId() const { return _season.GameBusinessId; }
  const std::string& SeasonalBusinessId() const { return _seasonalBusinessId; }

 protected:
  const SeasonalEventTemplate& Season() const { return _season; }
  // It shows this season from now on.
  virtual void Setup(const std::string& /*seasonalBusinessId*/) {}

 private:
  // May be missing.
  Ref<SeasonLookView> _look;
  SeasonalEventTemplate _season;
  std::string _seasonalBusinessId;
};

// A screen of a season, as `TheScreen` is one of the town:
//
//     TheSeasonalScreen<SeasonalOpenEventUI>("cabbo", season.SeasonalBusinessId)
//
// Without a season it is the one of the game, which goes on showing the season that it showed.
template <class T>
Ref<T> TheSeasonalScreen(const std::string& gameBusinessId, const std::string& seasonalBusinessId) {
  auto season = SeasonalEventsTemplates::Of(gameBusinessId, seasonalBusinessId);
  auto screen = The<UiStaticTemp>().Content->Get<T>(season.*T::SeasonalTemplate, season.ContentName());
  screen->SetSeason(season, seasonalBusinessId);
  return screen;
}

}  // namespace legacy
