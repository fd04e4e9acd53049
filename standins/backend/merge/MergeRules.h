#pragma once

#include "standins/backend/merge/Content.h"

// What designers write of the merge-two game, in `data/MergeRules.json`.
namespace standins::backend::merge {

// What an item can do beside being merged.
struct ItemRule {
  void Fields(engine::Fields& f);

  // What it makes and how often it does, for so much energy each time. Then it rests, or is gone.
  std::map<std::string, float> Makes;
  int Uses = 0, Cost = 1;
  std::optional<TimeSpan> Rest;
  // How long it takes to open.
  std::optional<TimeSpan> Opens;
  // What it is worth.
  int Energy = 0;
  // What part of a wait it takes away, in percent.
  float Saves = 0;
};

// The items of a chain go by its name and their place in it: "Tree3".
struct ChainRule {
  void Fields(engine::Fields& f);

  int Length = 0;
  // Of its items, the lowest leave the inventory first.
  std::optional<int> Priority;
  // Customers want these, and what is too much can be sold.
  bool IsGoods = false;
  // By their places.
  std::map<int, ItemRule> Items;
};

struct OrderRule {
  void Fields(engine::Fields& f);

  // Players' games refer to it, so it may not change.
  std::string Id;
  // Of an order in a pool: how dear it is, up to 1.
  float Weight = 0;
  std::vector<std::string> Wants;
  // Beside the coins.
  std::vector<std::string> Gives;
  // Places for orders, and a pool and a box that the player has from then on.
  int Slots = 0;
  std::string Pool, Box;
};

struct MergeRules {
  void Fields(engine::Fields& f);

  // The same for all, made when it is first asked for. Throws `BadData` for an item that isn't there.
  const merge::Content& Content() const;

  // A point of energy returns in each period.
  int Energy = 0;
  TimeSpan Period{};
  int Slots = 0;
  // What an order pays for each tap that it takes.
  int CoinsPerTap = 0;
  // The rows from the top, with a word for each cell: "Tree1" lies there, "(Tree1)" is locked, "[Tree1]" is hidden as
  // well, and "." is nothing.
  std::vector<std::string> Board;
  tsl::ordered_map<std::string, ChainRule> Chains;
  std::vector<std::string> Customers;
  // The box that is there from the beginning.
  std::string FirstBox;
  tsl::ordered_map<std::string, std::vector<OrderRule>> Boxes, Pools;

 private:
  mutable std::shared_ptr<const merge::Content> _content;
};

}  // namespace standins::backend::merge
