#pragma once

namespace town {

using WidgetIds = std::vector<std::string>;

// How a routed state meets the one on the screen: instead of it, on top of it, or taken out of it.
enum class WidgetMergeMode : uint8_t { Replace, Append, Subtract };

struct RouteOptions {
  WidgetMergeMode MergeMode = WidgetMergeMode::Replace;
  // Only its owner can end it, as with flying rewards. No step back leads to it, for by then the owner may be done.
  bool IsPassing = false;

  bool operator==(const RouteOptions&) const = default;
};

// Which widgets are to be on the screen: `Route({.Widgets = {UiWidgetIds::Backplate, UiWidgetIds::Missions}})`.
struct RouteState {
  WidgetIds Widgets;
  RouteOptions Options;
  // Called before a step back leads here, as a screen may have been set up for something else in between.
  std::shared_ptr<const std::function<void()>> SetUpAgain;

  static RouteState Empty() { return {}; }

  bool Contains(std::string_view id) const { return std::ranges::find(Widgets, id) != Widgets.end(); }
  bool operator==(const RouteState&) const = default;
};

// The router has begun to go to a state, or has arrived. When one routing overtakes another, the new one's `Started`
// comes before the old one's `Completed`.
struct RouteStateEvent {
  enum class EventType : uint8_t { Started, Completed };

  EventType Type = EventType::Started;
  WidgetIds Widgets;
  bool IsPassing = false;

  bool IsStarted() const { return Type == EventType::Started; }
  bool IsCompleted() const { return Type == EventType::Completed; }
  bool Contains(std::string_view id) const { return std::ranges::find(Widgets, id) != Widgets.end(); }
  bool operator==(const RouteStateEvent&) const = default;
};

// One widget's step within a routing.
struct RouteWidgetEvent {
  enum class EventType : uint8_t { Enabled, Disabled, ShowComplete, HideComplete };
  BOOST_DESCRIBE_NESTED_ENUM(EventType, Enabled, Disabled, ShowComplete, HideComplete)

  EventType Type = EventType::Enabled;
  std::string Widget;
};

}  // namespace town
