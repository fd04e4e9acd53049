#pragma once

namespace standins::backend {

// The segments of a request's path, unescaped.
using Segments = std::vector<std::string>;

// Paths of one kind: "v1/mini-game/{game}/status". A name in braces stands for one segment, a "*" at the end for all
// that are left.
class PathPattern {
 public:
  struct Match {
    std::map<std::string, std::string, std::less<>> Values;
    Segments Rest;
  };

  explicit PathPattern(std::string_view text);

  const std::string& Text() const { return _text; }
  std::optional<Match> Fit(const Segments& path) const;

  // For each segment, how much it leaves open. Of two patterns that fit a path, the one with less is meant.
  std::vector<int> Openness() const;

 private:
  std::string _text;
  Segments _segments;
};

}  // namespace standins::backend
