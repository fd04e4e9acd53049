#pragma once

#include "standins/backend/merge/MergeRules.h"

namespace standins::backend::merge {

// An item on the board. The game gives it its id.
struct Piece {
  void Fields(engine::Fields& f);

  int Id = 0;
  std::string Item;
  // Counted from the lower left.
  IntVec2 At{0, 0};
  // What is hidden is locked, too.
  bool IsLocked = false, IsHidden = false;
  // How often it has made something since it was new or had rested, and when it did last.
  int Uses = 0;
  DateTime UsedAt;
  std::optional<DateTime> OpenedAt;
};

// A customer who waits.
struct Visit {
  struct Line {
    void Fields(engine::Fields& f);

    std::string Item;
    bool IsDelivered = false;
  };

  void Fields(engine::Fields& f);

  int Id = 0;
  std::string Order, Customer;
  std::vector<Line> Wants;
  std::vector<std::string> Rewards;
};

// The player's merge-two game.
struct MergeGame {
  void Fields(engine::Fields& f);

  // A new game, as the rules have it. It doesn't bring back the energy that was spent in the last one.
  static MergeGame Deal(const MergeRules& rules, DateTime now, const MergeGame& last);
  // Leaves only what the next one needs of it.
  void Clear();
  // Makes it fit to a content that has changed since, and to a game that starts afresh from it.
  void Resume(const MergeRules& rules, DateTime now);
  void PutIntoInventory(const Content& content, const std::string& item);
  // Lets the energy return that has by then.
  void Rest(const MergeRules& rules, DateTime now);

  bool IsBegun() const { return Slots > 0; }

  int Energy = 0;
  // When the last point returned. Nothing before the first game.
  DateTime RestedAt;
  // How unlikely it is what the game has drawn of late, as a logarithm.
  double Luck = 0;
  // Nothing that is still to be told happened before.
  DateTime Clock;
  // Items and orders are numbered together.
  int LastId = 0;
  std::vector<Piece> Pieces;
  // Rows as in `MergeRules`, for who writes a player's game by hand. They take the place of the pieces at the next
  // start.
  std::vector<std::string> Board;
  // The next one comes last.
  std::vector<std::string> Inventory;
  std::vector<Visit> Visits;
  int Slots = 0, PoolOrders = 0;
  // For each open box how many of its orders are filled, for each open pool those that came last.
  std::map<std::string, int> Boxes;
  std::map<std::string, std::vector<std::string>> Pools;
  std::vector<std::string> TutorialSteps;
};

}  // namespace standins::backend::merge
