#pragma once

#include <typeindex>

#include "game/town/gameevents/IGameEvent.h"

// Makes a class of game events known that keeps its state in the preferences, under the key that it names in
// `static constexpr std::string_view PreferenceKey`. The line stands in its .cpp file.
#define STORED_GAME_EVENT(Event) \
  [[maybe_unused]] static const bool isStored##Event = town::GameEventPrefsUtils::Register<Event>();

namespace town {

// Marks an event whose stored state belongs to one player.
class IUserDependentGameEvent {};

namespace GameEventPrefsUtils {

struct EventType {
  std::type_index Type;
  std::string_view PreferenceKey;
  bool IsUserDependent = false;
};

std::vector<EventType>& RegisteredTypes();

template <class Event>
constexpr std::string_view GetPrefKey() {
  return Event::PreferenceKey;
}

template <std::derived_from<IGameEvent> Event>
bool Register() {
  RegisteredTypes().push_back({typeid(Event), GetPrefKey<Event>(), std::derived_from<Event, IUserDependentGameEvent>});
  return true;
}

// The stored events that are an `IGameEvent`, which all are, or an `IUserDependentGameEvent`.
template <class Interface>
  requires std::same_as<Interface, IGameEvent> || std::same_as<Interface, IUserDependentGameEvent>
std::vector<EventType> GetGameEventTypes() {
  auto types = RegisteredTypes();
  if (std::same_as<Interface, IUserDependentGameEvent>) std::erase_if(types, std::not_fn(&EventType::IsUserDependent));
  return types;
}

}  // namespace GameEventPrefsUtils

}  // namespace town
