/*
 * Reads the file anew for each question, and drops ignored lines before numbering, so that what
 * Forget has counted fits later readings.
 */
#include "journeys/player/Lines.h"

namespace journeys {

std::vector<std::string> Lines::With(std::string_view part) const {
  std::vector<std::string> lines;
  std::ifstream file(_file);
  size_t number = 0;
  for (std::string line; std::getline(file, line);) {
    if (_ignored && line.find(*_ignored) != line.npos) continue;
    if (number++ >= _forgotten && line.find(part) != line.npos) lines.push_back(line);
  }
  return lines;
}

}  // namespace journeys
