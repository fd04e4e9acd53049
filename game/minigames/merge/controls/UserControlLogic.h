#pragma once

#include "game/minigames/merge/rules/GameRules.h"

namespace minigames::merge {

// What a finger does to the board: the first tap selects an item and the next one uses it; dragging merges, swaps or
// moves it.
class UserControlLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<GameRules> Rules;
    // Leads from the screen to the board, in cells, also for what lies beside it.
    std::function<Vec2(Vec2 screenPos)> ScreenPosToPlace;
    // The order whose card is there.
    std::function<Ref<OrderEntity>(Vec2 screenPos)> ScreenPosToOrder;
    // What a time booster flies into that is dropped there, though it may be elsewhere.
    std::function<Ref<ItemEntity>(Vec2 place, Ref<ItemEntity> dropped)> GetTimeBoosterAttractTarget;
    float MinItemsIntersection = 0.2f;
  };

  explicit UserControlLogic(Ctx ctx);

  // A touch that stays in place is a tap. One that doesn't is a down where it began, then drags, then an up.
  void Tap(Vec2 screenPos);
  void Down(Vec2 screenPos);
  void Drag(Vec2 screenPos);
  void Up(Vec2 screenPos);

 private:
  // The place that a finger means, if it is not further beside the board than that.
  std::optional<Vec2> PlaceOnBoard(Vec2 screenPos, float margin) const;
  void Use(const Ref<ItemEntity>& item);
  void Drop(const Ref<ItemEntity>& item, Vec2 place);
  void DropOnOther(const Ref<ItemEntity>& item, const Ref<ItemEntity>& target);

  Ctx _ctx;
  const GameParts& _game;
  GameChannels& _channels;
  // What the swipe began on that is under way.
  Ref<ItemEntity> _held;
};

}  // namespace minigames::merge
