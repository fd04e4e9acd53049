#pragma once

namespace minigames::frame {

using WidgetIds = std::vector<std::string>;
// By the id of the widget that they wait for.
using WidgetCallbacks = std::map<std::string, std::function<void()>>;

// How a state meets the one on the screen: in its place, before or after it, or taken out of it.
enum class StateMergeMode : uint8_t { Replace, AddFirst, AddLast, Subtract };
// Where a step back from a state leads: to the one before it, past that one, or along a way of its own.
enum class StateHistoryMode : uint8_t { Push, Skip, Custom };
// What a state that lies a layer higher leaves behind it as a still picture, so that it needn't move out: nothing, all
// widgets that it lacks, or some of them.
enum class StateSnapshotMode : uint8_t { None, All, Custom };
// Which widgets come to lie above the others, in the order of the state.
enum class StateSortMode : uint8_t { SortByOrder, SortOnlyNew, DontSort };

// Which widgets are to be on the screen. A game declares one for each moment of play, and routes it:
//
//     Route({.WidgetsIds = {HelpButton, QuitButton, Score}});
//     Route({.WidgetsIds = {DarkTint, QuitDialogue}, .Layer = 1, .SnapshotMode = StateSnapshotMode::All});
struct RouteState {
  WidgetIds WidgetsIds;
  // 0 is the game's own. What lies over a blurred game has 1, and what lies over that has 2.
  int Layer = 0;
  StateSortMode SortMode = StateSortMode::SortByOrder;
  StateMergeMode MergeMode = StateMergeMode::Replace;
  StateHistoryMode HistoryMode = StateHistoryMode::Push;
  // The last one ends just below the state.
  std::vector<RouteState> CustomHistory;
  StateSnapshotMode SnapshotMode = StateSnapshotMode::None;
  WidgetIds CustomSnapshot;
  // Called once, when that widget has come or gone for the sake of this state. One that something else takes elsewhere
  // before calls nobody.
  WidgetCallbacks ShowCallbacks, HideCallbacks;

  bool Contains(std::string_view id) const { return std::ranges::find(WidgetsIds, id) != WidgetsIds.end(); }
};

// The first ones without those that the others have, each once.
WidgetIds Without(const WidgetIds& ids, const WidgetIds& others);

// For the log.
std::string ToString(const RouteState& state);

}  // namespace minigames::frame
