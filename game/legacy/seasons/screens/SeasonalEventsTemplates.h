#pragma once

#include "engine/data/Fields.h"
#include "engine/math/Color.h"
#include "game/legacy/seasons/screens/SeasonalWays.h"

namespace legacy {

// How the seasons of one game look, and what their screens are made from. They share all of it, unless there is a
// template for certain seasons.
struct SeasonalEventTemplate {
  void Fields(engine::Fields& f);

  // In the player's language: "landing_button" is the entry `ui_se_cabbo_landing_button` of a game "cabbo".
  std::string TextOf(std::string_view word) const;
  // Under which its screens are kept.
  std::string ContentName() const;

  std::string GameBusinessId;
  // None stands for all.
  std::vector<std::string> SeasonalBusinessIds;

  // The place that the season is, and what stands for it where there is little room.
  std::string Picture, Icon;
  // For what lies behind pictures, and for buttons and bars.
  Color Ground, Tint;
  // The models that some of its targets bring, by their numbers.
  std::map<std::string, std::string> Items;
  SeasonalWay Way = SeasonalWay::Game;
  // By which a click on the button of its popup is reported, if it is.
  std::string WayEvent;

  // A season with a screen of its own names the template.
  std::string EventButtonView = "legacy/menus/SeasonalButton";
  std::string PopupView = "legacy/seasons/Popup";
  std::string SeasonalOpenEventUI = "legacy/seasons/Open";
  std::string SeasonalCloseEventUI = "legacy/seasons/Close";
  std::string SeasonalElapsedEventUI = "legacy/seasons/Elapsed";
};

// `assets/config/legacy/SeasonalEvents.json`
class SeasonalEventsTemplates final : public Object {
 public:
  void Fields(engine::Fields& f);

  // The first one for this season, or for an empty one the first of the game. Nothing when there is none.
  const SeasonalEventTemplate* GetTemplate(std::string_view gameBusinessId, std::string_view seasonalBusinessId) const;

  // That of the game. Throws `ArgumentError` when there is none.
  static SeasonalEventTemplate Of(std::string_view gameBusinessId, std::string_view seasonalBusinessId);

  std::vector<SeasonalEventTemplate> Templates;
};

}  // namespace legacy
