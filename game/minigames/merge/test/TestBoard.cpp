/*
 * Builds the real game rules from rows of text and turns the board back into such rows, so that a
 * test can compare the two. The constructor fills a user state and hands the rules services that
 * record, so what they sync or play ends up in lists. Orders are made on request and returned to
 * the test.
 */
#include "game/minigames/merge/test/TestBoard.h"

#include "engine/data/Records.h"
#include "engine/frame/Calendar.h"
#include "game/minigames/merge/analytics/MergeAnalyticsSender.h"
#include "game/minigames/merge/debug/BoardText.h"

namespace minigames::merge {

namespace {

constexpr std::string_view EmptyCell = ".";
// The other cells of a large item.
constexpr std::string_view CoveredCell = "~";

// Hidden wins over inactive: a Tree1 that is both reads [Tree1].
std::string WordFor(const ItemEntity& item) {
  auto& id = item.Meta()->Id;
  return item.IsHidden() ? "[" + id + "]" : item.IsInactive() ? "(" + id + ")" : id;
}

std::vector<OrderItemState> LinesFor(const std::vector<std::string>& metaIds) {
  std::vector<OrderItemState> lines;
  for (auto& id : metaIds) lines.push_back({id});
  return lines;
}

}  // namespace

TestBoard::TestBoard(const std::vector<std::string>& rows, const Options& options) {
  auto now = [] { return The<Calendar>().UtcNow(); };
  UserNetworkState state;
  state.Board = ReadBoard(rows);
  state.Energy = {.LastRestoredAtUtc = now(),
                  .RestorePointDuration = std::chrono::minutes(2),
                  .Fullness = {.Current = options.Energy, .Capacity = 100}};
  state.Wallet.Coins = options.Coins;
  state.Inventory = options.Inventory;
  state.UserOrders = options.Orders;
  // Made here and not in an initializer, since _sync and _sounds are declared after Rules and
  // would not exist yet. PlaySound keeps this, so the board has to stay where it was built. The
  // first row sets the width, so the others need as many cells.
  Rules = New<GameRules>({
      .Services = {.Metas = TestMetas(options.Content, options.Customers),
                   .GetCurrentUtcTime = now,
                   .ApplicationFocus = HasFocus,
                   .Sync = _sync,
                   .Analytics = New<MergeAnalyticsSender>(Analytics),
                   .PlaySound = [this](MergeSound sound) { _sounds.push_back(sound); }},
      .BoardSize = {int(WordsOf(rows.at(0)).size()), int(rows.size())},
      .UserNetworkState = state,
  });
}

std::vector<std::string> TestBoard::Rows() const {
  auto& board = *Parts().Board;
  std::vector<std::string> rows;
  // Row 0 is the lowest, so the text starts with the highest y.
  for (int y = board.Grid->Size().y - 1; y >= 0; --y) {
    std::vector<std::string> words;
    for (int x = 0; x < board.Grid->Size().x; ++x) {
      auto item = At({x, y});
      // A Log2 at (0, 0) also fills (1, 0), but CoordOf names just the first cell, so the row
      // reads Log2 ~.
      bool isWhole = item && board.CoordOf(*item) == IntVec2(x, y);
      words.emplace_back(!item ? std::string(EmptyCell) : isWhole ? WordFor(*item) : std::string(CoveredCell));
    }
    rows.push_back(fmt::format("{}", fmt::join(words, " ")));
  }
  return rows;
}

Ref<OrderEntity> TestBoard::Order(const std::vector<std::string>& items, const std::vector<std::string>& rewards) {
  // Moves the game's own counter on, so that two orders of one test differ in their ids.
  auto& lastId = *Parts().Channels->LastStateId;
  lastId.Set(lastId.Value() + 1);
  OrderState state{.Id = lastId.Value(), .Items = LinesFor(items), .Rewards = LinesFor(rewards)};
  return New<OrderEntity>(state, nullptr, *Parts().Metas);
}

void TestBoard::Wait(TimeSpan time) { Game.Frame(std::chrono::duration<float>(time).count()); }

// Cells in their short form, everything else as it is sent.
void TestBoard::RecordedSync::AddOperation(Json operation) {
  std::vector<std::string> words;
  // Keys are dropped and values joined by blanks; an object with a position is taken for a cell.
  for (auto& [key, value] : operation.items()) {
    bool isCell = value.is_object() && value.contains("position");
    words.push_back(isCell              ? ToText(FromJson<Cell>(value))
                    : value.is_string() ? value.get<std::string>()
                                        : engine::ToText(value));
  }
  Operations.push_back(fmt::format("{}", fmt::join(words, " ")));
}

}  // namespace minigames::merge
