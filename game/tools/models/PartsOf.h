#pragma once

namespace tools {

// What somebody has written in one line, such as keys with blanks between them. Two dividers in a row have an empty
// part between them.
inline std::vector<std::string> PartsOf(std::string_view line, char divider) {
  std::vector<std::string> parts;
  for (auto part : std::views::split(line, divider)) parts.emplace_back(part.begin(), part.end());
  return parts;
}

}  // namespace tools
