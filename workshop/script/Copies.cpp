/*
 * Turns the placing fields of a line into a count of copies and a matrix for each of them. The
 * constructor works out the repeats once. `PlaceOf` then splits the number of a copy into one
 * index for each repeat, and works out the other placing fields anew, so that they may depend on
 * the copy.
 */
#include "workshop/script/Copies.h"

namespace workshop {

using namespace engine;

namespace {

enum class Repeating { Along, Around, Mirrored };

struct RepeatKind {
  std::string_view Field;
  Repeating How;
  Vec3 Axis;
  Vec3 Outwards{0, 0, 0};
};

// Repeats nest in this order, however the line orders them. The first varies fastest: in a row of
// 2 with a ring of 3, copy 3 has index 1 in the row and 3 / 2 = 1 in the ring.
const RepeatKind RepeatKinds[] = {
    {"row", Repeating::Along, {1, 0, 0}},
    {"rank", Repeating::Along, {0, 0, 1}},
    {"stack", Repeating::Along, {0, 1, 0}},
    {"ring", Repeating::Around, {0, 1, 0}, {0, 0, 1}},
    {"spokes", Repeating::Around, {0, 0, 1}, {0, 1, 0}},
    {"mirror", Repeating::Mirrored, {1, 0, 0}},
    {"mirrorZ", Repeating::Mirrored, {0, 0, 1}},
};

constexpr std::string_view PlacingFields[] = {"at", "turn", "tilt", "roll", "scale"};

Mat4 Moved(Vec3 way) { return glm::translate(Mat4(1), way); }

}  // namespace

bool Copies::Knows(std::string_view field) {
  return std::ranges::count(PlacingFields, field) || std::ranges::count(RepeatKinds, field, &RepeatKind::Field);
}

Copies::Copies(const Line& line, const Surroundings& around) : _line(line) {
  for (size_t kind = 0; kind < std::size(RepeatKinds); ++kind) {
    const Line::Field* field = line.Find(RepeatKinds[kind].Field);
    if (!field) continue;
    _repeats.push_back(ReadField(line, *field, around, [kind](const Value& value) {
      if (RepeatKinds[kind].How == Repeating::Mirrored) return Repeat{kind, value.IsTrue() ? 2 : 1, 0, 0};
      Vec3 numbers = value.Point();
      return Repeat{kind, Value(numbers.x).Count(), numbers.y, numbers.z};
    }));
  }
}

int Copies::Count() const {
  int count = 1;
  // Multiplied in 64 bits and capped, so that the product can't overflow an int.
  for (auto& repeat : _repeats) count = std::min<int64_t>(int64_t(count) * repeat.Count, INT32_MAX);
  return count;
}

Mat4 Copies::PlaceOf(int copy, const Surroundings& around) const {
  auto read = [&](std::string_view name, auto reader, auto otherwise) {
    const Line::Field* field = _line.Find(name);
    return field ? ReadField(_line, *field, around, reader) : otherwise;
  };

  Mat4 mirrored(1), place = Moved(read("at", &Value::Point, Vec3(0)));
  for (auto& [kindIndex, count, distance, span] : _repeats) {
    const RepeatKind& kind = RepeatKinds[kindIndex];
    // Four copies stand at -1.5, -0.5, 0.5 and 1.5 distances from the middle. A stack uses the
    // plain index instead, and so grows upwards from its place.
    float index = copy % count, fromMiddle = index - (count - 1) * 0.5f;
    copy /= count;
    if (kind.How == Repeating::Mirrored) {
      mirrored = glm::scale(mirrored, 1.0f - 2 * index * kind.Axis);
    } else if (kind.How == Repeating::Along) {
      place *= Moved(kind.Axis * distance * (kind.Axis.y > 0 ? index : fromMiddle));
    } else {
      // A span includes both ends: 90 degrees for 4 copies gives -45, -15, 15 and 45. Without one
      // the circle is closed, and 4 copies stand at 0, 90, 180 and 270, with none twice.
      float angle = span != 0 ? span * fromMiddle / std::max(count - 1, 1) : 360 * index / count;
      place = glm::rotate(place, glm::radians(angle), kind.Axis) * Moved(kind.Outwards * distance);
    }
  }

  Vec3 angles{read("tilt", &Value::Number, 0.0f), read("turn", &Value::Number, 0.0f),
              read("roll", &Value::Number, 0.0f)};
  // The mirror comes leftmost, so that it flips the offset of `at` as well as the shape.
  return glm::scale(mirrored * place * glm::mat4_cast(FromEuler(angles)), read("scale", &Value::Triple, Vec3(1)));
}

}  // namespace workshop
