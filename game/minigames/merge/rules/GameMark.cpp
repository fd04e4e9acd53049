/*
 * Reduces a running game and a saved one to the same kind of mark, so that the two can be compared
 * or kept as text.
 */
#include "game/minigames/merge/rules/GameMark.h"

#include "game/minigames/merge/orders/OrdersEntity.h"
#include "game/minigames/merge/rules/GameRules.h"

namespace minigames::merge {

std::string ToText(const GameMark& mark) {
  std::string text;
  // The sets are sorted, so equal marks give equal text. Item 3, activated at (1, 0), and order 7
  // give "3:1:0! 7".
  for (auto& item : mark.Items) {
    text += fmt::format("{}:{}:{}{} ", item.Id, item.X, item.Y, item.IsActivated ? "!" : "");
  }
  return text + fmt::format("{}", fmt::join(mark.Orders, " "));
}

GameMark MarkOf(const GameRules& game) {
  GameMark mark;
  for (auto& [id, item] : *game.Parts().Board->Items) {
    // An item without a place is still counted, at (-1, -1), which is no cell of the board.
    auto cell = game.Parts().Board->CoordOf(*item).value_or(IntVec2(-1, -1));
    mark.Items.insert({id, cell.x, cell.y, item->Activation() && item->Activation()->Time()});
  }
  for (auto& order : *game.Orders->ActiveOrders()) mark.Orders.insert(order->Id());
  return mark;
}

GameMark MarkOf(const UserNetworkState& saved) {
  GameMark mark;
  for (auto& [item, cell] : saved.Board.Items) {
    mark.Items.insert({item.Id, cell.X, cell.Y, item.ActivatedAt.has_value()});
  }
  for (auto& order : saved.UserOrders.ActiveOrders) mark.Orders.insert(order.OrderId.Id);
  return mark;
}

}  // namespace minigames::merge
