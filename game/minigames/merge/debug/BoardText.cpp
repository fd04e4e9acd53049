/*
 * Reads a board from written rows, word by word, and numbers its items as it goes, while a row's
 * place in the list gives its height.
 */
#include "game/minigames/merge/debug/BoardText.h"

namespace minigames::merge {

namespace {

// Takes the brackets off a word and tells whether it had them.
bool Unwrap(std::string& word, char opening) {
  // Needs a word that isn't empty, and takes the last letter off along with the first.
  if (word.front() != opening) return false;
  word = word.substr(1, word.size() - 2);
  return true;
}

void Place(BoardNetworkState& board, std::string word, Coord coord) {
  ItemNetworkState item{.Id = int(board.Items.size()) + 1};
  // Square brackets come off before round ones, so what is both is written "[(Tree1)]".
  if (Unwrap(word, '[')) board.Cells.push_back({coord, true});
  item.IsLocked = Unwrap(word, '(');
  if (size_t colon = word.find(':'); colon != word.npos) {
    item.Generator = {.Usages = uint32_t(std::stoul(word.substr(colon + 1)))};
    word.resize(colon);
  }
  item.MetaId = word;
  board.Items.push_back({item, coord});
}

}  // namespace

BoardNetworkState ReadBoard(const std::vector<std::string>& rows) {
  BoardNetworkState board;
  for (int row = 0; row < int(rows.size()); ++row) {
    auto words = WordsOf(rows[size_t(row)]);
    for (int column = 0; column < int(words.size()); ++column) {
      auto& word = words[size_t(column)];
      // The lowest row has y 0: of two rows, the first one gets y 1.
      if (word != "." && word != "~") Place(board, word, {column, int(rows.size()) - 1 - row});
    }
  }
  return board;
}

std::vector<std::string> WordsOf(const std::string& row) {
  std::istringstream text(row);
  return {std::istream_iterator<std::string>(text), {}};
}

}  // namespace minigames::merge
