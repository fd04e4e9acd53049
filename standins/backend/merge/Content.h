#pragma once

#include "engine/data/Fields.h"
#include "standins/common/Engine.h"

// What there is in the merge-two game, in the very words in which the game reads it.
namespace standins::backend::merge {

// Something that may come, and how often it does.
struct Chance {
  void Fields(engine::Fields& f);

  std::string Item;
  float Weight = 1;
};

struct Generator {
  void Fields(engine::Fields& f);

  int Usages = 0;
  std::vector<Chance> Makes;
  // How long it rests once it is used up. Without a rest it is gone.
  std::optional<TimeSpan> Cooldown;
  // Energy.
  int Cost = 1;
};

struct Price {
  void Fields(engine::Fields& f) { f("price", Coins); }

  int Coins = 0;
};

// What an item is worth by itself.
struct Worth {
  static constexpr auto Coins = "CURRENCY", Energy = "ENERGY";

  void Fields(engine::Fields& f);

  std::string Type;
  int Amount = 0;
};

// The part of a wait, in percent of all of it, that a booster takes away.
struct Boost {
  void Fields(engine::Fields& f);

  int Operation = 0;
  float Percentage = 0;
};

// A chest has to be opened, which takes a while.
struct Opening {
  void Fields(engine::Fields& f) { f("duration", Duration); }

  TimeSpan Duration{};
};

struct Item {
  void Fields(engine::Fields& f);

  std::string Id, SmallIcon, LargeIcon;
  // Nothing for what can't lie on the board.
  std::optional<IntVec2> Size;
  std::optional<merge::Generator> Generator;
  // Without one it can't be sold.
  std::optional<merge::Price> Price;
  std::optional<merge::Worth> Worth;
  std::optional<merge::Boost> Boost;
  std::optional<merge::Opening> Opening;
  // The lowest leaves the inventory first.
  std::optional<int> Priority;
};

// Two alike make the next one.
struct Chain {
  void Fields(engine::Fields& f);

  std::string Id;
  std::vector<std::string> Items;
};

// What the player has for good once an order is filled.
struct Completion {
  void Fields(engine::Fields& f);

  int Slots = 0;
  std::string Pool, Box;
};

struct Order {
  void Fields(engine::Fields& f);

  std::string Id;
  int Number = 0;
  float Weight = 0;
  std::vector<std::string> Owners;
  // What is drawn from, and how many are.
  std::vector<Chance> Wants, Rewards;
  int WantedCount = 0, RewardCount = 0;
  std::optional<merge::Completion> Completion;
};

// Orders that come as their weights fit to those that are open.
struct Pool {
  void Fields(engine::Fields& f);

  std::string Id;
  std::vector<Order> Orders;
  // How many others have to come before the same one does again.
  int HistoryDepth = 5;
};

// Orders that come one after the other.
struct Box {
  void Fields(engine::Fields& f);

  std::string Id;
  std::vector<Order> Orders;
  bool IsOpenAtFirst = false;
};

struct Content {
  // Throws `BadData` for one that isn't there, or is no more.
  const Item& Get(std::string_view itemId) const;
  // Nothing for an unknown one.
  const Item* FindItem(std::string_view id) const { return Find(Items, id); }
  const Pool* FindPool(std::string_view id) const { return Find(Pools, id); }
  const Box* FindBox(std::string_view id) const { return Find(Boxes, id); }
  const Order* FindOrder(std::string_view id) const;
  // What two of these make; nothing at the end of a chain.
  const Item* FindNext(std::string_view itemId) const;

  // Another one whenever anything in it is.
  std::string Version;
  std::vector<Item> Items;
  std::vector<Chain> Chains;
  std::vector<Pool> Pools;
  std::vector<Box> Boxes;

 private:
  template <class T>
  static const T* Find(const std::vector<T>& all, std::string_view id) {
    auto found = std::ranges::find(all, id, &T::Id);
    return found == all.end() ? nullptr : &*found;
  }
};

}  // namespace standins::backend::merge
