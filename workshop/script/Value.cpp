/*
 * Gives out what a value holds as the kind that is asked for, or throws through `Refuse`. `Pair`,
 * `Triple` and `Point` go through `Items` and `Number`, so a single value and a list take the same
 * path. Comparison and messages use `ToJson`, and so see its rounding.
 */
#include "workshop/script/Value.h"

#include "engine/data/FieldType.h"

namespace workshop {

using namespace engine;

// An empty list or text is true as well.
bool Value::IsTrue() const {
  if (auto flag = std::get_if<bool>(&_held)) return *flag;
  if (auto number = std::get_if<float>(&_held)) return *number != 0;
  return !IsNone();
}

float Value::Number() const {
  if (auto flag = std::get_if<bool>(&_held)) return *flag;
  auto number = std::get_if<float>(&_held);
  // Infinity is no number here, so the result of `1/0` is refused when it is used.
  if (!number || !std::isfinite(*number)) Refuse("a number");
  return *number;
}

int Value::Count() const {
  constexpr float Most = 100'000;
  float count = std::round(Number());
  // Checked before the cast, as a float beyond the range of an int has no defined result. 2.6
  // counts as 3, -0.4 as 0.
  if (count < 0 || count > Most) Refuse("a count");
  return int(count);
}

Color Value::Color() const {
  auto color = std::get_if<engine::Color>(&_held);
  if (!color) Refuse("a colour");
  return *color;
}

const std::string& Value::Text() const {
  auto text = std::get_if<std::string>(&_held);
  if (!text) Refuse("a text in quotes");
  return *text;
}

std::span<const Value> Value::Items() const {
  if (auto list = std::get_if<SharedList>(&_held)) return **list;
  // Points at this value itself, so the span must not outlive it.
  return {this, 1};
}

Vec2 Value::Pair() const {
  auto items = Items();
  if (items.empty() || items.size() > 2) Refuse("one number or two");
  // With one item front and back are the same, so 2 gives (2,2).
  return {items.front().Number(), items.back().Number()};
}

Vec3 Value::Triple() const {
  // 2 gives (2,2,2) here but (2,0,0) from `Point`.
  if (!IsList()) return Vec3(Number());
  if (Items().size() != 3) Refuse("one number or three");
  return Point();
}

Vec3 Value::Point() const {
  auto items = Items();
  if (items.size() > 3) Refuse("up to three numbers");
  Vec3 point(0);
  for (size_t i = 0; i < items.size(); ++i) point[i] = items[i].Number();
  return point;
}

Json Value::ToJson() const {
  if (auto flag = std::get_if<bool>(&_held)) return *flag;
  if (auto color = std::get_if<engine::Color>(&_held)) return ToText(*color);
  if (auto text = std::get_if<std::string>(&_held)) return *text;
  if (auto number = std::get_if<float>(&_held)) {
    // As people wrote it, not as near as a float comes to it.
    double rounded = std::round(*number * 1e4) / 1e4;
    // 2.00001 becomes the integer 2. The bound keeps the cast within an int.
    return rounded == std::round(rounded) && std::abs(rounded) < 1e9 ? Json(int(rounded)) : Json(rounded);
  }
  if (IsNone()) return nullptr;
  Json list = Json::array();
  for (auto& item : Items()) list.push_back(item.ToJson());
  return list;
}

void Value::Refuse(std::string_view expected) const {
  throw BadData(fmt::format("expected {}, not {}", expected, IsNone() ? "none" : ToText(ToJson())));
}

}  // namespace workshop
