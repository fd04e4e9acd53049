/*
 * Turns written notation into steps timed in bars. `Line::Parse` cuts the text at '|', then ' ',
 * then '/', and `AddStep` appends a step or lengthens the last one, so words must reach it from
 * left to right. `LineField` sends data through the same parser. `CheckBeats` is a call of its
 * own, as parsing knows no beats.
 */
#include "workshop/sounds/Line.h"

#include <boost/algorithm/string.hpp>

#include "engine/data/PlainField.h"

namespace workshop::sounds {

namespace {

std::vector<std::string> SplitAt(std::string_view text, const char* signs) {
  std::vector<std::string> parts;
  return boost::split(parts, text, boost::is_any_of(signs));
}

void AddStep(std::vector<Line::Step>& steps, std::string_view word, double start, double length) {
  if (word == ".") return;
  if (word == "-") {
    // A rest adds no step, so after one the last step ends before `start` and there is nothing to
    // hold. The tolerance takes up the rounding of fractions such as thirds.
    bool isSounding = !steps.empty() && steps.back().Start + steps.back().Length > start - 1e-6;
    if (!isSounding) throw engine::BadData(fmt::format("bar {}: there is nothing for '-' to hold", int(start) + 1));
    steps.back().Length += length;
    return;
  }
  int stress = word.ends_with('!') - word.ends_with('?');
  if (stress != 0) word.remove_suffix(1);
  steps.push_back({.Start = start, .Length = length, .Words = SplitAt(word, "+"), .Stress = stress});
}

class LineField final : public engine::PlainField<Line> {
  Line From(const engine::Json& data) const override {
    std::vector<std::string> texts;
    for (auto& text : data) {
      if (!text.is_string()) engine::ThrowExpected("a line of notes", text);
      texts.push_back(text);
    }
    // Each text of a list begins a new bar. An empty list becomes an empty text, which `Parse`
    // refuses as an empty bar 1.
    return Line::Parse(boost::join(texts, "|"));
  }

  engine::Json To(const Line&) const override { throw engine::InvalidOperation("Lines are written by hand only"); }
};

}  // namespace

Line Line::Parse(std::string_view text) {
  Line line;
  for (auto& bar : SplitAt(text, "|")) {
    auto words = SplitAt(bar, " ");
    std::erase(words, "");
    if (words.empty()) throw engine::BadData(fmt::format("bar {} is empty; a rest is '.'", line.Bars.size() + 1));
    double length = 1.0 / words.size();
    for (size_t word = 0; word < words.size(); ++word) {
      auto parts = SplitAt(words[word], "/");
      for (size_t part = 0; part < parts.size(); ++part) {
        // The current bar isn't in `Bars` yet, so the size is its index. In "a | b c/d", d starts
        // at 1 + (1 + 0.5) * 0.5 = 1.75 and lasts 0.25.
        double start = line.Bars.size() + (word + double(part) / parts.size()) * length;
        AddStep(line.Steps, parts[part], start, length / parts.size());
      }
    }
    line.Bars.push_back(int(words.size()));
  }
  return line;
}

void Line::CheckBeats(int beats) const {
  for (size_t bar = 0; bar < Bars.size(); ++bar) {
    // With 4 beats, 8 steps or 2 pass and 3 fail. `beats` must not be 0; the counts that `Parse`
    // stores never are.
    if (Bars[bar] % beats == 0 || beats % Bars[bar] == 0) continue;
    throw engine::BadData(fmt::format("bar {}: {} steps don't go evenly into {} beats", bar + 1, Bars[bar], beats));
  }
}

}  // namespace workshop::sounds

template <>
const engine::FieldType& engine::FieldTypeOf<workshop::sounds::Line>() {
  static constexpr workshop::sounds::LineField type{};
  return type;
}
