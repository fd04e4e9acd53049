#pragma once

#include "engine/data/Records.h"
#include "standins/backend/merge/MergeGame.h"

namespace standins::backend::merge {

// Thrown for what can't have happened in this game.
class Misfit : public Failure {
 public:
  using Failure::Failure;
};

// Does once more what the player has done, and believes nothing that it can work out for itself. After a failure the
// game is in the middle of it, so give it a copy.
class Replay {
 public:
  Replay(const MergeRules& rules, MergeGame& game, DateTime now)
      : _rules(rules), _content(rules.Content()), _game(game), _now(now) {}

  // Takes the operations of a changeset.
  void Do(const Json& changes);

  // What the player has gained and done.
  int Coins = 0, Merges = 0, Orders = 0;

 private:
  using Operation = void (Replay::*)();
  static const std::map<std::string, Operation>& Operations();

  void Move();
  void Merge();
  void Spawn();
  void Sell();
  void Activate();
  void Boost();
  void Consume();
  void TakeFromInventory();
  void CreateOrder();
  void Deliver();
  void CompleteOrder();
  void CheckSlots();
  void CheckPool();
  void CheckBox();

  // What the operation at hand says.
  template <class T>
  T Told(std::string_view name) const {
    auto value = _operation->find(name);
    if (value == _operation->end()) throw Misfit(fmt::format("'{}' is missing", name));
    return FromJson<T>(*value);
  }
  // An item that it names, which must be where it says.
  Piece& Named(std::string_view name);
  Piece& Unlocked(std::string_view name);
  IntVec2 FreeCell(std::string_view name) const;
  // When it was done.
  DateTime TurnClockTo(std::string_view name);
  // The id of something new.
  int NewId(std::string_view name);

  template <class T>
  T& Find(std::vector<T>& all, int id) const;
  const Item& ItemOf(const Piece& piece) const { return _content.Get(piece.Item); }
  void Place(int id, const std::string& item, IntVec2 cell);
  void Remove(int id);
  void Reveal(IntVec2 cell);
  void CheckLuck(const std::vector<Chance>& chances, const std::string& drawn);

  void TakeFromPool(const std::string& pool, const Order& order);
  void Reward(const std::string& id);
  DateTime Earliest() const;
  void Spend(int energy, DateTime now);
  void Gain(int energy);

  const MergeRules& _rules;
  const Content& _content;
  MergeGame& _game;
  DateTime _now;
  const Json* _operation = nullptr;
};

}  // namespace standins::backend::merge
