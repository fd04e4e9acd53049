/*
 * Turns what the player does into JSON operations, one for each call. The public methods only pick
 * the name of the operation and its fields. `Add` joins the two and hands the result to the
 * virtual `AddOperation`, so the deriving class decides what becomes of it and when. No state is
 * kept and no argument is checked here, and operations reach `AddOperation` in the order of the
 * calls.
 */
#include "game/minigames/merge/network/IUserSync.h"

#include "engine/data/Records.h"

namespace minigames::merge {

namespace {

// Starts from an explicit array, so an empty list gives [] and not null. The order stays, and an
// id that occurs twice is listed twice.
Json MetaIdsOf(const std::vector<OrderItemState>& items) {
  auto ids = Json::array();
  for (auto& item : items) ids.push_back(item.ItemMetaId);
  return ids;
}

}  // namespace

void IUserSync::Move(const Cell& from, const Cell& to) { Add("MOVE", {{"from", ToJson(from)}, {"to", ToJson(to)}}); }

void IUserSync::Merge(const Cell& from, const Cell& to, int newItemId) {
  Add("MERGE", {{"from", ToJson(from)}, {"to", ToJson(to)}, {"newItemClientId", newItemId}});
}

// `now` comes from the caller and is fixed in the operation, so sending it later doesn't shift the
// time.
void IUserSync::GenerateItem(const Cell& generator, int newItemId, const std::string& newItemMetaId,
                             const Cell& newItemCell, DateTime now) {
  Add("SPAWN", {{"from", ToJson(generator)},
                {"to", ToJson(newItemCell)},
                {"id", newItemMetaId},
                {"clientId", newItemId},
                {"now", ToJson(now)}});
}

void IUserSync::SellItem(const Cell& cell) { Add("SELL", {{"soldItemCords", ToJson(cell)}}); }

void IUserSync::ActivateItem(const Cell& cell, DateTime now) {
  Add("ACTIVATE_ITEM", {{"coord", ToJson(cell)}, {"time", ToJson(now)}});
}

void IUserSync::ApplyBooster(const Cell& booster, const Cell& target) {
  Add("APPLY_TO", {{"from", ToJson(booster)}, {"to", ToJson(target)}});
}

void IUserSync::ConsumeEnergy(const Cell& cell) { Add("CONSUME_ITEM", {{"from", ToJson(cell)}}); }

void IUserSync::InventoryPop(const Cell& to, int itemId) {
  Add("POP_INVENTORY", {{"to", ToJson(to)}, {"newItemClientId", itemId}});
}

// A box order has no weight, but "weightCap" is still sent, as null.
void IUserSync::CreateBoxOrder(const OrderState& order) { CreateOrder("BOX_ORDER", order, order.BoxId, nullptr); }

// Here "weightCap" is an object with the single field "weight", and the source is the pool in
// place of the box.
void IUserSync::CreatePoolOrder(const OrderState& order, const std::string& poolId, float weight) {
  CreateOrder("POOL_ORDER", order, poolId, {{"weight", ToJson(weight)}});
}

void IUserSync::CreateOrder(std::string_view type, const OrderState& order, const std::string& source, Json weightCap) {
  Add("CREATE_ORDER", {{"id", order.Id},
                       {"type", type},
                       {"source", source},
                       {"meta", order.MetaId},
                       {"items", MetaIdsOf(order.Items)},
                       {"rewards", MetaIdsOf(order.Rewards)},
                       {"owner", order.Owner},
                       {"weightCap", std::move(weightCap)}});
}

void IUserSync::SubmitItemToOrder(int itemId, int orderId) {
  Add("SUBMIT_ITEM", {{"itemClientId", itemId}, {"orderClientId", orderId}});
}

void IUserSync::CompleteOrder(int orderId) { Add("COMPLETE_ORDER", {{"orderClientId", orderId}}); }

void IUserSync::UpdateOrderCapacity(int newCapacity) {
  Add("UPGRADE_ORDER_CAPACITY", {{"newOrderCapacity", newCapacity}});
}

void IUserSync::UnlockOrderPool(const std::string& poolMetaId) {
  Add("UNLOCK_ORDER_POOL", {{"orderPoolMetaBusinessId", poolMetaId}});
}

void IUserSync::UnlockOrderBox(const std::string& boxMetaId) {
  Add("UNLOCK_ORDER_BOX", {{"orderBoxMetaBusinessId", boxMetaId}});
}

void IUserSync::Add(std::string_view type, Json fields) {
  Json operation = {{"operation", type}};
  // The fields come second, so "operation" stays in front: `CompleteOrder(5)` gives
  // {"operation":"COMPLETE_ORDER","orderClientId":5}. A field that was itself called "operation"
  // would replace the type.
  operation.update(fields);
  AddOperation(std::move(operation));
}

}  // namespace minigames::merge
