#pragma once

#include "game/minigames/merge/grid/Coord.h"

// The player's game as the backend keeps it.
namespace minigames::merge {

struct FullnessNetworkState {
  int Current = 0;
  int Capacity = 0;

  void Fields(engine::Fields& f);
};

struct EnergyNetworkState {
  DateTime LastRestoredAtUtc;
  // How long a point takes to come back.
  TimeSpan RestorePointDuration{};
  FullnessNetworkState Fullness;

  void Fields(engine::Fields& f);
};

struct GeneratorNetworkState {
  // What is left of them.
  uint32_t Usages = 0;
  std::optional<DateTime> LastActivated;

  void Fields(engine::Fields& f);
};

struct ItemNetworkState {
  // Given by the game; what it does to the item names it so.
  int Id = 0;
  std::string MetaId;
  bool IsLocked = false;
  std::optional<GeneratorNetworkState> Generator;
  std::optional<DateTime> ActivatedAt;

  void Fields(engine::Fields& f);
};

struct BoardItemNetworkState {
  ItemNetworkState Item;
  Coord Position;

  void Fields(engine::Fields& f);
};

struct BoardCellNetworkState {
  Coord Position;
  bool IsLocked = false;

  void Fields(engine::Fields& f);
};

struct BoardNetworkState {
  std::vector<BoardItemNetworkState> Items;
  std::vector<BoardCellNetworkState> Cells;

  void Fields(engine::Fields& f);
};

enum class OrderNetworkStatus { IN_PROGRESS, COMPLETED };
BOOST_DESCRIBE_ENUM(OrderNetworkStatus, IN_PROGRESS, COMPLETED)

enum class OrderItemNetworkStatus { PENDING, SUBMITTED, SKIPPED };
BOOST_DESCRIBE_ENUM(OrderItemNetworkStatus, PENDING, SUBMITTED, SKIPPED)

struct OrderItemNetworkState {
  std::string ItemMetaId;
  OrderItemNetworkStatus OrderItemStatus = OrderItemNetworkStatus::PENDING;

  void Fields(engine::Fields& f);
};

struct OrderIdNetworkState {
  int Id = 0;

  void Fields(engine::Fields& f);
};

struct OrderNetworkState {
  OrderIdNetworkState OrderId;
  std::string OrderMeta;
  std::vector<OrderItemNetworkState> OrderItemStates;
  std::vector<std::string> OrderRewards;
  OrderNetworkStatus Status = OrderNetworkStatus::IN_PROGRESS;
  std::string Owner;

  void Fields(engine::Fields& f);
};

struct OrderBoxNetworkState {
  std::string OrderBoxMetaId;
  int CurrentBoxStage = 0;
  bool IsCompleted = false;

  void Fields(engine::Fields& f);
};

struct OrderPoolNetworkId {
  std::string MetaId;

  void Fields(engine::Fields& f);
};

struct OrderPoolNetworkState {
  OrderPoolNetworkId OrderPoolId;
  // The orders that the pool has given last, oldest first.
  std::vector<std::string> OrderHistory;

  void Fields(engine::Fields& f);
};

struct OrdersNetworkState {
  std::vector<OrderNetworkState> ActiveOrders;
  std::vector<OrderBoxNetworkState> OrderBoxes;
  std::vector<OrderPoolNetworkState> OrderPools;
  int MaxConcurrentOrders = 0;
  int PoolOrdersAdded = 0;

  void Fields(engine::Fields& f);
};

struct WalletNetworkState {
  int Coins = 0;

  void Fields(engine::Fields& f);
};

struct UserNetworkState {
  // 0 when there was no answer.
  int64_t UserId = 0;
  EnergyNetworkState Energy;
  BoardNetworkState Board;
  OrdersNetworkState UserOrders;
  // The one that is taken next comes first.
  std::vector<std::string> Inventory;
  WalletNetworkState Wallet;
  // The server's time, in milliseconds since 1970.
  int64_t Timestamp = 0;

  void Fields(engine::Fields& f);
};

}  // namespace minigames::merge
