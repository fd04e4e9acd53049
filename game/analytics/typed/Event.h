#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Ref.h"
#include "engine/data/Json.h"
#include "game/analytics/counts/AnalyticsExtensions.h"

// The words that the catalogue of typed events is written in.
namespace analytics {

// Takes events out of the game.
class ITracker {
 public:
  virtual ~ITracker() = default;
  virtual void TrackEvent(std::string_view eventName, Json parameters) = 0;
};

// A text as the argument of a template.
template <size_t Size>
struct Literal {
  consteval Literal(const char (&text)[Size]) { std::ranges::copy(text, Letters); }
  constexpr operator std::string_view() const { return {Letters, Size - 1}; }

  char Letters[Size];
};

// One value of an event under its key. An absent one is sent as null, a member of an enumeration by its spelling.
template <Literal Key, class T>
class Parameter {
 public:
  Parameter() = default;
  template <std::convertible_to<T> Given = T>
  Parameter(Given value) : _value(std::move(value)) {}

  void PutInto(Json& parameters) const { parameters[std::string_view(Key)] = Written(_value); }

 private:
  template <class Value>
  static Json Written(const Value& value) {
    if constexpr (std::is_enum_v<Value>) {
      return EnumSpellings(value);
    } else if constexpr (requires { value.has_value(); }) {
      return value ? Json(*value) : Json();
    } else {
      return value;
    }
  }

  T _value{};
};

// clang-format off
template <Literal Key> using Bool     = Parameter<Key, bool>;
template <Literal Key> using Int      = Parameter<Key, int32_t>;
template <Literal Key> using Long     = Parameter<Key, int64_t>;
template <Literal Key> using Double   = Parameter<Key, double>;
template <Literal Key> using Text     = Parameter<Key, std::optional<std::string>>;
template <Literal Key> using TextList = Parameter<Key, std::optional<std::vector<std::string>>>;
template <Literal Key> using IntMap   = Parameter<Key, std::optional<Counts>>;
template <Literal Key> using Map      = Parameter<Key, Json>;
// clang-format on

// Puts parameters and groups of them into the map of their event, in this order.
template <class... Parameters>
void PutAll(Json& parameters, const Parameters&... values) {
  (values.PutInto(parameters), ...);
}

// Stamps the parameters with the version of their definition and hands them over.
void Track(ITracker& tracker, std::string_view eventName, Json parameters);

template <Literal Name, class... Parameters>
class Event {
 public:
  explicit Event(const Ref<ITracker>& tracker) : _tracker(tracker) {}

  void operator()(const Parameters&... values) const {
    auto parameters = Json::object();
    PutAll(parameters, values...);
    Track(*_tracker, Name, std::move(parameters));
  }

 private:
  const Ref<ITracker>& _tracker;
};

}  // namespace analytics
