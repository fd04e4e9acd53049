/*
 * Ties every member of the saved game to the key that it goes by in the backend's data. Each
 * struct lists only its own pairs, and the nested states bring their own lists, so that
 * UserNetworkState leads down to the whole tree: energy, board, orders, inventory and wallet. A
 * member can be renamed without touching the data, but a changed key no longer matches what the
 * backend has.
 */
#include "game/minigames/merge/network/UserNetworkState.h"

namespace minigames::merge {

void FullnessNetworkState::Fields(engine::Fields& f) {
  f("current", Current);
  f("capacity", Capacity);
}

void EnergyNetworkState::Fields(engine::Fields& f) {
  f("lastRestoredAtUtc", LastRestoredAtUtc);
  f("restorePointDuration", RestorePointDuration);
  f("fullness", Fullness);
}

void GeneratorNetworkState::Fields(engine::Fields& f) {
  f("usages", Usages);
  f("lastActivated", LastActivated);
}

void ItemNetworkState::Fields(engine::Fields& f) {
  f("id", Id);
  // Keys don't always follow the members: IsLocked goes by "lock" here and for the cells.
  f("metaId", MetaId);
  f("lock", IsLocked);
  f("generator", Generator);
  f("activatedAt", ActivatedAt);
}

void BoardItemNetworkState::Fields(engine::Fields& f) {
  f("item", Item);
  f("position", Position);
}

void BoardCellNetworkState::Fields(engine::Fields& f) {
  f("position", Position);
  f("lock", IsLocked);
}

void BoardNetworkState::Fields(engine::Fields& f) {
  f("items", Items);
  f("cells", Cells);
}

void OrderItemNetworkState::Fields(engine::Fields& f) {
  f("itemMetaId", ItemMetaId);
  // Goes by the enumerator's name, such as "SUBMITTED", not by its number. Reordering the
  // enumerators does no harm, but renaming one changes the data.
  f("orderItemStatus", OrderItemStatus, FieldOption::EnumByName);
}

// The id sits in an object of its own, so order 9 has an "orderId" that holds an "id" of 9.
void OrderIdNetworkState::Fields(engine::Fields& f) { f("id", Id); }

void OrderNetworkState::Fields(engine::Fields& f) {
  f("orderId", OrderId);
  f("orderMeta", OrderMeta);
  f("orderItemStates", OrderItemStates);
  f("orderRewards", OrderRewards);
  f("status", Status, FieldOption::EnumByName);
  f("owner", Owner);
}

void OrderBoxNetworkState::Fields(engine::Fields& f) {
  f("orderBoxMetaId", OrderBoxMetaId);
  f("currentBoxStage", CurrentBoxStage);
  f("isCompleted", IsCompleted);
}

void OrderPoolNetworkId::Fields(engine::Fields& f) { f("metaId", MetaId); }

void OrderPoolNetworkState::Fields(engine::Fields& f) {
  f("orderPoolId", OrderPoolId);
  f("orderHistory", OrderHistory);
}

void OrdersNetworkState::Fields(engine::Fields& f) {
  f("activeOrders", ActiveOrders);
  f("orderBoxes", OrderBoxes);
  f("orderPools", OrderPools);
  f("maxConcurrentOrders", MaxConcurrentOrders);
  f("poolOrdersAdded", PoolOrdersAdded);
}

void WalletNetworkState::Fields(engine::Fields& f) { f("TOVNIK_COINS", Coins); }

void UserNetworkState::Fields(engine::Fields& f) {
  f("userId", UserId);
  f("energy", Energy);
  f("board", Board);
  f("userOrders", UserOrders);
  f("inventory", Inventory);
  f("wallet", Wallet);
  f("timestamp", Timestamp);
}

}  // namespace minigames::merge
