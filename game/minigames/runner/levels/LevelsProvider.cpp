/*
 * Turns the text of a level into checked pieces of road. Read splits the text into words, has
 * ReadPiece make rows and a bend of each, and keeps a running heading and height, so the word that
 * breaks a rule is named in the BadData. The length of the level and the height at its end can
 * only be judged after the last word.
 */
#include "game/minigames/runner/levels/LevelsProvider.h"

#include "engine/scene/Register.h"

namespace minigames::runner {

RECORD(LevelsProvider)

namespace {

constexpr std::pair<char, TypeTurn> Turns[] = {
    {'<', TypeTurn::Left}, {'>', TypeTurn::Right}, {'^', TypeTurn::Up}, {'_', TypeTurn::Down}};

// The cast is needed because std::isupper is undefined for negative values, which a plain char may
// hold.
bool IsHarmless(char sign) { return !std::isupper(uint8_t(sign)); }

[[noreturn]] void Refuse(std::string_view word, std::string_view reason) {
  throw BadData(fmt::format("The piece '{}' can't be played: {}", word, reason));
}

}  // namespace

void LevelsProvider::Fields(engine::Fields& f) {
  f("Pieces", Pieces);
  f("Levels", Levels);
}

std::vector<LevelPiece> LevelsProvider::Read(int level) const {
  constexpr size_t PiecesWithoutTraps = 3;
  std::vector<LevelPiece> pieces;
  std::istringstream words(Levels.at(size_t(level - 1)));
  int heading = 0, height = 0;
  for (std::string word; words >> word;) {
    auto piece = ReadPiece(word);
    bool isHarmless = std::ranges::all_of(piece.Rows, [](auto& row) { return std::ranges::all_of(row, IsHarmless); });
    // The piece isn't in the list yet, so the size is its index: traps may come from the fourth
    // word on.
    if (pieces.size() < PiecesWithoutTraps && !isHarmless) Refuse(word, "it has a trap, and comes too early for one");
    heading += piece.Turn == TypeTurn::Right ? 1 : piece.Turn == TypeTurn::Left ? -1 : 0;
    // Rights count 1 and lefts -1: three rights in a row reach 3 and are refused, while right,
    // left, right ends at 1.
    if (std::abs(heading) > 2) Refuse(word, "the road would come back to itself");
    height += piece.Turn == TypeTurn::Up ? 1 : piece.Turn == TypeTurn::Down ? -1 : 0;
    if (height < 0) Refuse(word, "the road would lead into the ground");
    pieces.push_back(std::move(piece));
  }
  if (pieces.size() != PiecesInLevel) {
    throw BadData(fmt::format("Level {} has {} pieces instead of {}", level, pieces.size(), PiecesInLevel));
  }
  if (height > 0) throw BadData(fmt::format("Level {} ends on a hill", level));
  return pieces;
}

LevelPiece LevelsProvider::ReadPiece(std::string_view word) const {
  std::string_view name = word;
  LevelPiece piece;
  for (auto [sign, turn] : Turns) {
    if (name.ends_with(sign)) piece.Turn = turn;
  }
  // The bend has to go before the look-up: "~saw>" becomes "~saw", and then "saw".
  if (piece.Turn != TypeTurn::Center) name.remove_suffix(1);
  bool isMirrored = name.starts_with('~');
  if (isMirrored) name.remove_prefix(1);

  auto found = Pieces.find(std::string(name));
  if (found == Pieces.end()) Refuse(word, "there is none of this name");
  // The last row drawn is the nearest to the player, so it becomes Rows[0].
  piece.Rows.assign(found->second.rbegin(), found->second.rend());
  bool hasRightShape = piece.Rows.size() == LevelPiece::Length &&
                       std::ranges::all_of(piece.Rows, [](auto& row) { return row.size() == LevelPiece::Lanes; });
  if (!hasRightShape) Refuse(word, "it needs ten rows of five signs");
  size_t meals = 0;
  for (auto& row : piece.Rows) {
    meals += size_t(std::ranges::count(row, LevelPiece::Meal));
    // Mirroring swaps the lanes, "o...." to "....o", and leaves the bend as it was written.
    if (isMirrored) std::ranges::reverse(row);
  }
  if (meals != LevelPiece::Meals) Refuse(word, "it needs three meals");
  return piece;
}

}  // namespace minigames::runner
