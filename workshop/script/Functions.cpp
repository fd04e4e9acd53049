/*
 * Holds the functions that formulas can call, in one table with their names and counts of
 * arguments. The parser looks a function up and checks the count while it reads the formula, so
 * the functions can index their arguments without checking again. Chance comes only from the
 * generator that is handed in, so that it follows the interpreter's seed.
 */
#include "workshop/script/Functions.h"

#include "engine/data/FieldType.h"

namespace workshop {

using namespace engine;

namespace {

using Arguments = const Value::List&;

Value Steps(Arguments a, Random&) {
  Value::List steps;
  int count = a[2].Count();
  for (int i = 0; i < count; ++i) {
    // Both ends are included: 0 to 1 in 3 steps gives 0, 0.5 and 1. A single step gives the first
    // value, and the `max` keeps it from dividing zero by zero.
    steps.push_back(std::lerp(a[0].Number(), a[1].Number(), float(i) / std::max(count - 1, 1)));
  }
  return steps;
}

// Points on an ellipse around the origin: radii, first and last angle, count.
Value Arc(Arguments a, Random& luck) {
  Value::List points;
  // Both angles get a point, so a full circle from 0 to 360 has its first point again as its last.
  Value angles = Steps({a[1], a[2], a[3]}, luck);
  for (auto& angle : angles.Items()) {
    float radians = glm::radians(angle.Number());
    Vec2 point = a[0].Pair() * Vec2(std::cos(radians), std::sin(radians));
    points.push_back(Value::List{point.x, point.y});
  }
  return points;
}

// The outline of a star that points up: outer and inner radius, count of points.
Value Star(Arguments a, Random&) {
  Value::List points;
  int count = a[2].Count() * 2;
  for (int i = 0; i < count; ++i) {
    // Sine for x and cosine for y start at the top and go clockwise. Even points take the outer
    // radius and odd ones the inner: 5 points make 10 corners, 36 degrees apart.
    float angle = glm::radians(360.0f * i / count), radius = a[i % 2].Number();
    points.push_back(Value::List{radius * std::sin(angle), radius * std::cos(angle)});
  }
  return points;
}

// Points on a spiral that rises around the y axis: radius at both ends, height, turns, count.
Value Spiral(Arguments a, Random&) {
  Value::List points;
  int count = a[3].Count();
  for (int i = 0; i < count; ++i) {
    // The way runs from 0 to 1, and radius, height and angle all follow it. One turn with a count
    // of 3 has points at 0, 180 and 360 degrees, so a smooth spiral needs many more for each turn.
    float way = float(i) / std::max(count - 1, 1), angle = glm::radians(360 * a[2].Number() * way);
    float radius = std::lerp(a[0].Pair().x, a[0].Pair().y, way);
    points.push_back(Value::List{radius * std::sin(angle), a[1].Number() * way, radius * std::cos(angle)});
  }
  return points;
}

Value Join(Arguments a, Random&) {
  Value::List all;
  for (auto& list : a) std::ranges::copy(list.Items(), std::back_inserter(all));
  return all;
}

Value Pick(Arguments a, Random& luck) {
  auto items = a[0].Items();
  // An empty list gives an empty value here, whereas an index into one throws.
  return items.empty() ? Value() : items[luck.Int(0, int(items.size()))];
}

// Parsed formulas keep references to these entries, so the table must outlive them. `angle` takes
// x before y: 0 and 1 give 90 degrees.
constexpr Function Functions[] = {
    {"sin", 1, [](Arguments a, Random&) -> Value { return std::sin(glm::radians(a[0].Number())); }},
    {"cos", 1, [](Arguments a, Random&) -> Value { return std::cos(glm::radians(a[0].Number())); }},
    {"angle", 2, [](Arguments a, Random&) -> Value { return glm::degrees(std::atan2(a[1].Number(), a[0].Number())); }},
    {"length", 2, [](Arguments a, Random&) -> Value { return std::hypot(a[0].Number(), a[1].Number()); }},
    {"sqrt", 1, [](Arguments a, Random&) -> Value { return std::sqrt(a[0].Number()); }},
    {"abs", 1, [](Arguments a, Random&) -> Value { return std::abs(a[0].Number()); }},
    {"round", 1, [](Arguments a, Random&) -> Value { return std::round(a[0].Number()); }},
    {"floor", 1, [](Arguments a, Random&) -> Value { return std::floor(a[0].Number()); }},
    {"min", 2, [](Arguments a, Random&) -> Value { return std::min(a[0].Number(), a[1].Number()); }},
    {"max", 2, [](Arguments a, Random&) -> Value { return std::max(a[0].Number(), a[1].Number()); }},
    {"count", 1, [](Arguments a, Random&) -> Value { return float(a[0].Items().size()); }},
    {"random", 2, [](Arguments a, Random& luck) -> Value { return luck.Float(a[0].Number(), a[1].Number()); }},
    {"mix", 3, [](Arguments a, Random&) -> Value { return Mix(a[0].Color(), a[1].Color(), a[2].Number()); }},
    {"light", 2, [](Arguments a, Random&) -> Value { return Mix(a[0].Color(), Color(), a[1].Number()); }},
    {"dark", 2, [](Arguments a, Random&) -> Value { return Darker(a[0].Color(), a[1].Number()); }},
    {"pick", 1, Pick},
    {"join", 2, Join},
    {"steps", 3, Steps},
    {"arc", 4, Arc},
    {"star", 3, Star},
    {"spiral", 4, Spiral},
};

}  // namespace

const Function& FindFunction(std::string_view name) {
  auto found = std::ranges::find(Functions, name, &Function::Name);
  if (found == std::end(Functions)) throw BadData(fmt::format("there is no function '{}'", name));
  return *found;
}

Color Darker(Color color, float amount) {
  // The power lowers weak channels more than strong ones, which deepens the colour. With an amount
  // of 1, a channel of 1 becomes 0.7 and one of 0.5 about 0.12. An amount of 0 changes nothing.
  auto deepen = [amount](float channel) { return std::pow(channel, 1 + 1.5f * amount) * (1 - 0.3f * amount); };
  return {deepen(color.R), deepen(color.G), deepen(color.B), color.A};
}

}  // namespace workshop
