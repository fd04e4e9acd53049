/*
 * Looks up gravities in both directions, splits lines into tokens and lays a board out as text.
 */
#include "game/minigames/match3/levels/LevelTokens.h"

#include <sstream>

#include "game/minigames/match3/levels/CellMap.h"

namespace match3::LevelTokens {

std::optional<IntVec2> FindGravity(std::string_view name) {
  for (auto& [known, direction] : Gravities) {
    if (known == name) return direction;
  }
  return std::nullopt;
}

std::string_view NameOfGravity(IntVec2 direction) {
  for (auto& [name, known] : Gravities) {
    if (known == direction) return name;
  }
  // An unknown direction gets the first name, `Down`.
  return Gravities[0].first;
}

std::vector<std::string> WordsOf(const std::string& line) {
  std::istringstream words(line);
  // Runs of blanks count as one, so padded columns read back as the same tokens, and a blank line
  // gives none.
  return {std::istream_iterator<std::string>(words), {}};
}

std::vector<std::string> SpellRows(IntVec2 size, const std::function<std::string(IntVec2 coord)>& tokenAt) {
  CellMap<std::string> tokens(size);
  size_t widest = 0;
  for (IntVec2 coord : tokens.GetCoords()) {
    tokens.At(coord) = tokenAt(coord);
    // The width must be known before the first row is written, hence two passes.
    widest = std::max(widest, tokens.At(coord).size());
  }
  std::vector<std::string> rows(size.y);
  for (IntVec2 coord : tokens.GetCoords()) {
    rows[size.y - 1 - coord.y] += fmt::format("{}{:{}}", coord.x > 0 ? " " : "", tokens.At(coord), widest);
  }
  return rows;
}

}  // namespace match3::LevelTokens
