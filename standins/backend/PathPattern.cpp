/*
 * Splits a pattern at its slashes and compares it with a path segment by segment, collecting what
 * the names in braces and the "*" stand for.
 */
#include "standins/backend/PathPattern.h"

namespace standins::backend {

PathPattern::PathPattern(std::string_view text) : _text(text) {
  std::istringstream rest(_text);
  for (std::string segment; std::getline(rest, segment, '/');) _segments.push_back(segment);
}

std::optional<PathPattern::Match> PathPattern::Fit(const Segments& path) const {
  Match match;
  auto given = path.begin();
  for (auto& wanted : _segments) {
    if (given == path.end()) return {};
    if (wanted == "*") {
      match.Rest.assign(given, path.end());
      return match;
    }
    if (wanted.starts_with('{')) {
      // Cuts off the braces: "{coins}" is stored as "coins".
      match.Values[wanted.substr(1, wanted.size() - 2)] = *given;
    } else if (wanted != *given) {
      return {};
    }
    ++given;
  }
  if (given != path.end()) return {};
  return match;
}

std::vector<int> PathPattern::Openness() const {
  std::vector<int> openness;
  // Gives 0, 0, 0 for "test/trade/crash" and 0, 0, 1 for "test/trade/{coins}", so the first
  // compares as less.
  for (auto& segment : _segments) openness.push_back(segment == "*" ? 2 : segment.starts_with('{'));
  return openness;
}

}  // namespace standins::backend
