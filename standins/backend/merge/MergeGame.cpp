/*
 * Deals a merge-two game from the rules, fits a stored one to the present content and clock, and
 * keeps its inventory and energy in order. Boards come as rows of words and become pieces, both
 * for a new game and for one whose rows were written by hand. A dealt game has neither its clock
 * nor its last id yet, so `Resume` has to follow `Deal`. `Clear` leaves just what the next `Deal`
 * takes over.
 */
#include "standins/backend/merge/MergeGame.h"

#include "standins/backend/RecordKind.h"

namespace standins::backend::merge {

STATE(MergeGame)

namespace {

// Takes the brackets off a word and tells whether it had them.
bool Unwrap(std::string& word, char opening) {
  if (word.front() != opening) return false;
  word = word.substr(1, word.size() - 2);
  return true;
}

// The top row comes first, so y counts down: of three rows the first has y = 2 and the last y = 0.
// An empty cell makes no piece, but still moves x on.
std::vector<Piece> PiecesOn(const std::vector<std::string>& rows) {
  std::vector<Piece> pieces;
  int y = int(rows.size());
  for (auto& row : rows) {
    --y;
    std::istringstream words(row);
    int x = 0;
    for (std::string word; words >> word; ++x) {
      if (word == ".") continue;
      Piece piece{.Id = int(pieces.size()) + 1, .At = {x, y}};
      piece.IsHidden = Unwrap(word, '[');
      // Unwraps before it looks at `IsHidden`, so that round brackets come off in any case.
      piece.IsLocked = Unwrap(word, '(') || piece.IsHidden;
      piece.Item = word;
      pieces.push_back(piece);
    }
  }
  return pieces;
}

}  // namespace

void Piece::Fields(engine::Fields& f) {
  f("Id", Id);
  f("Item", Item);
  f("At", At);
  f("IsLocked", IsLocked);
  f("IsHidden", IsHidden);
  f("Uses", Uses);
  f("UsedAt", UsedAt);
  f("OpenedAt", OpenedAt);
}

void Visit::Line::Fields(engine::Fields& f) {
  f("Item", Item);
  f("IsDelivered", IsDelivered);
}

void Visit::Fields(engine::Fields& f) {
  f("Id", Id);
  f("Order", Order);
  f("Customer", Customer);
  f("Wants", Wants);
  f("Rewards", Rewards);
}

void MergeGame::Fields(engine::Fields& f) {
  f("Energy", Energy);
  f("RestedAt", RestedAt);
  f("Luck", Luck);
  f("Clock", Clock);
  f("LastId", LastId);
  f("Pieces", Pieces);
  f("Board", Board);
  f("Inventory", Inventory);
  f("Visits", Visits);
  f("Slots", Slots);
  f("PoolOrders", PoolOrders);
  f("Boxes", Boxes);
  f("Pools", Pools);
  f("TutorialSteps", TutorialSteps);
}

MergeGame MergeGame::Deal(const MergeRules& rules, DateTime now, const MergeGame& last) {
  // A player who has had a game before keeps the time of the last point as well, so what returns
  // between two games isn't lost.
  bool isFirst = last.RestedAt == DateTime();
  MergeGame game{.Energy = isFirst ? rules.Energy : last.Energy,
                 .RestedAt = isFirst ? now : last.RestedAt,
                 .Luck = last.Luck,
                 .Pieces = PiecesOn(rules.Board),
                 .Slots = rules.Slots};
  game.Boxes[rules.FirstBox] = 0;
  return game;
}

void MergeGame::Clear() { *this = {.Energy = Energy, .RestedAt = RestedAt, .Luck = Luck}; }

void MergeGame::Resume(const MergeRules& rules, DateTime now) {
  auto& content = rules.Content();
  // Empties the rows as it reads them, or the next start would lay the same board over what was
  // played since.
  if (!Board.empty()) Pieces = PiecesOn(std::exchange(Board, {}));
  std::erase_if(Pieces, [&](auto& piece) { return !content.FindItem(piece.Item); });
  std::erase_if(Inventory, [&](auto& item) { return !content.FindItem(item); });
  std::erase_if(Visits, [&](auto& visit) {
    auto isGone = [&](auto& item) { return !content.FindItem(item); };
    return !content.FindOrder(visit.Order) || std::ranges::any_of(visit.Wants, isGone, &Visit::Line::Item) ||
           std::ranges::any_of(visit.Rewards, isGone);
  });
  Clock = now;
  // The system's clock may have been put back.
  RestedAt = std::min(RestedAt, now);
  for (auto& piece : Pieces) {
    piece.UsedAt = std::min(piece.UsedAt, now);
    if (piece.OpenedAt) piece.OpenedAt = std::min(*piece.OpenedAt, now);
  }
  // The game goes on counting from the highest that it is told.
  LastId = 0;
  // Runs after the removals, so that only ids still in use count: pieces up to 49 and a visit 50
  // give 50.
  for (auto& piece : Pieces) LastId = std::max(LastId, piece.Id);
  for (auto& visit : Visits) LastId = std::max(LastId, visit.Id);
}

void MergeGame::PutIntoInventory(const Content& content, const std::string& item) {
  auto priorityOf = [&](const std::string& id) { return content.Get(id).Priority; };
  auto priority = priorityOf(item);
  // Below the first that is more urgent. Who has no priority goes on top.
  auto above = std::ranges::find_if(Inventory, [&](auto& other) {
    auto its = priorityOf(other);
    return its && priority && *its < *priority;
  });
  // The lower number is more urgent. Into priorities 5, 3, 1 another 3 goes right before the 1,
  // and so is taken before the older 3.
  Inventory.insert(above, item);
}

void MergeGame::Rest(const MergeRules& rules, DateTime now) {
  if (Energy >= rules.Energy) return;
  // A clock that was put back gives 0 points instead of taking some away. The upper bound is above
  // 0, because a full store has returned already.
  int64_t points = std::clamp<int64_t>((now - RestedAt) / rules.Period, 0, rules.Energy - Energy);
  Energy += int(points);
  // Moves on by whole periods, so that the rest isn't lost: after 5 minutes with a period of 2,
  // two points return and one minute goes on counting.
  RestedAt += points * rules.Period;
}

}  // namespace standins::backend::merge
