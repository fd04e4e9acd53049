/*
 * Finds the template that describes the look, texts and screen names of a game's seasons. `Of`
 * loads the config and picks by game and season through `GetTemplate`; the template then builds
 * its own text keys and content name.
 */
#include "game/legacy/seasons/screens/SeasonalEventsTemplates.h"

#include "engine/assets/Assets.h"
#include "engine/scene/Register.h"
#include "game/core/localization/Localize.h"

namespace legacy {

RECORD(SeasonalEventsTemplates)

void SeasonalEventTemplate::Fields(engine::Fields& f) {
  f("GameBusinessId", GameBusinessId);
  f("SeasonalBusinessIds", SeasonalBusinessIds);
  f("Picture", Picture);
  f("Icon", Icon);
  f("Ground", Ground);
  f("Tint", Tint);
  f("Items", Items);
  f("Way", Way);
  f("WayEvent", WayEvent);
  f("EventButtonView", EventButtonView);
  f("PopupView", PopupView);
  f("SeasonalOpenEventUI", SeasonalOpenEventUI);
  f("SeasonalCloseEventUI", SeasonalCloseEventUI);
  f("SeasonalElapsedEventUI", SeasonalElapsedEventUI);
}

std::string SeasonalEventTemplate::TextOf(std::string_view word) const {
  std::string game = GameBusinessId;
  // Text keys have underscores where ids have hyphens: "my-game" and "over" give
  // `{@ui_se_my_game_over}`. The doubled braces below stand for single ones.
  std::ranges::replace(game, '-', '_');
  return core::Localize(fmt::format("{{@ui_se_{}_{}}}", game, word));
}

std::string SeasonalEventTemplate::ContentName() const {
  if (SeasonalBusinessIds.empty()) return GameBusinessId;
  // "cabbo" with the seasons "a" and "b" gives "cabbo|a,b", which keeps templates of one game for
  // different seasons apart.
  return fmt::format("{}|{}", GameBusinessId, fmt::join(SeasonalBusinessIds, ","));
}

void SeasonalEventsTemplates::Fields(engine::Fields& f) { f("Templates", Templates); }

const SeasonalEventTemplate* SeasonalEventsTemplates::GetTemplate(std::string_view gameBusinessId,
                                                                  std::string_view seasonalBusinessId) const {
  auto serves = [&](const SeasonalEventTemplate& one) {
    auto& seasons = one.SeasonalBusinessIds;
    return one.GameBusinessId == gameBusinessId &&
           (seasonalBusinessId.empty() || seasons.empty() || std::ranges::count(seasons, seasonalBusinessId) > 0);
  };
  // The first fit wins, so a template for certain seasons has to stand before the general one of
  // its game, or it is never reached.
  auto found = std::ranges::find_if(Templates, serves);
  return found == Templates.end() ? nullptr : &*found;
}

SeasonalEventTemplate SeasonalEventsTemplates::Of(std::string_view gameBusinessId,
                                                  std::string_view seasonalBusinessId) {
  auto* season = The<Assets>()
                     .Load<SeasonalEventsTemplates>("config/legacy/SeasonalEvents")
                     ->GetTemplate(gameBusinessId, seasonalBusinessId);
  // Returned as a copy, which doesn't depend on how long the loaded asset lives.
  if (season) return *season;
  throw ArgumentError(fmt::format("The season '{}' of '{}' has no screens", seasonalBusinessId, gameBusinessId));
}

}  // namespace legacy
