#pragma once

#include "workshop/script/Script.h"

namespace workshop {

// Where a line stands and how often, as told by the fields that every line has: `at`, `turn`, `tilt`, `roll`, `scale`,
// and `row`, `stack`, `rank`, `ring`, `spokes`, `mirror`.
class Copies {
 public:
  static bool Knows(std::string_view field);

  Copies(const Line& line, const Surroundings& around);

  bool AreMany() const { return !_repeats.empty(); }
  int Count() const;
  // In the place of the line above. `around` knows which copy it is, so that each may be moved by itself.
  engine::Mat4 PlaceOf(int copy, const Surroundings& around) const;

 private:
  struct Repeat {
    size_t Kind;
    int Count;
    float Distance;
    // In degrees, for those that go round.
    float Span;
  };

  const Line& _line;
  std::vector<Repeat> _repeats;
};

// Works out a field, and tells whatever is wrong with it or with its kind as a fault of its line.
template <class Reader = std::identity>
auto ReadField(const Line& line, const Line::Field& field, const Surroundings& around, Reader reader = {}) {
  try {
    Value value = field.Formula(around);
    return std::invoke(reader, value);
  } catch (const engine::BadData& failure) {
    line.Refuse(field.Name.empty() ? field.Text : field.Name, failure.what());
  }
}

}  // namespace workshop
