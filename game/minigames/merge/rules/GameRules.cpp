/*
 * Builds a playable game from a saved state. The shared parts come first, then the saved items are
 * put on the board, then the actions and last the orders are made. Nearly all of them work on the
 * same _parts and talk through its Channels, so each step relies on what the earlier ones have put
 * there.
 */
#include "game/minigames/merge/rules/GameRules.h"

#include "game/minigames/merge/actions/ActivateItemGameActionLogic.h"
#include "game/minigames/merge/actions/BoostItemGameActionLogic.h"
#include "game/minigames/merge/actions/ClaimOrderGameActionLogic.h"
#include "game/minigames/merge/actions/CombineItemsGameActionLogic.h"
#include "game/minigames/merge/actions/CreateItemGameActionLogic.h"
#include "game/minigames/merge/actions/EnergyItemGameActionLogic.h"
#include "game/minigames/merge/actions/GiveItemToOrderGameActionLogic.h"
#include "game/minigames/merge/actions/MoveItemGameActionLogic.h"
#include "game/minigames/merge/actions/RemoveItemGameActionLogic.h"
#include "game/minigames/merge/actions/SelectItemGameActionLogic.h"
#include "game/minigames/merge/actions/SellItemGameActionLogic.h"
#include "game/minigames/merge/actions/SwapItemsGameActionLogic.h"
#include "game/minigames/merge/actions/TakeFromInventoryGameActionLogic.h"
#include "game/minigames/merge/actions/UseGridGeneratorGameActionLogic.h"
#include "game/minigames/merge/items/EncounteredItemsTrackLogic.h"
#include "game/minigames/merge/items/InactiveItemsTrackLogic.h"
#include "game/minigames/merge/orders/OrdersEntity.h"

namespace minigames::merge {

GameRules::GameRules(Ctx ctx) : _parts(ctx.Services) {
  MakeParts(ctx);
  FillBoard(ctx.UserNetworkState.Board);
  MakeActions();
  Orders = Make<OrdersEntity>(ctx.UserNetworkState.UserOrders);
}

void GameRules::MakeParts(const Ctx& ctx) {
  // Channels and Board head the list because the later parts and the handlers below reach for them
  // through _parts.
  _parts.Channels = AddTo(this, New<GameChannels>());
  _parts.Board = AddTo(this, New<Board>(ctx.BoardSize));
  _parts.Combo = AddTo(this, New<MergeComboLogic>());
  _parts.Energy = AddTo(this, New<EnergyEntity>({
                                  .State = ctx.UserNetworkState.Energy,
                                  .GetCurrentUtcTime = ctx.Services.GetCurrentUtcTime,
                                  .NoteEnergyIsDepleted =
                                      [this] {
                                        // The handler captures this and reads _parts when it is
                                        // called, not when it is made. So it uses whatever
                                        // PlayHaptic and PlaySound are at that moment.
                                        _parts.Channels->EnergyIsDepleted->ExecuteEach();
                                        TryInvoke(_parts.PlayHaptic, HapticCue::NoEnergy);
                                        TryInvoke(_parts.PlaySound, MergeSound::NotEnoughEnergy);
                                      },
                              }));
  _parts.Currency =
      AddTo(this, New<CurrencyEntity>({.Coins = ctx.UserNetworkState.Wallet.Coins,
                                       .QuestPredictCurrencyObtained = ctx.Services.QuestPredictCurrencyObtained}));
  _parts.Inventory =
      AddTo(this, New<InventoryEntity>({
                      .Metas = ctx.Services.Metas,
                      .Save = ctx.UserNetworkState.Inventory,
                      .Analytics = ctx.Services.Analytics,
                      .PlaySoundItemTake = [this] { TryInvoke(_parts.PlaySound, MergeSound::TakeFromInventory); },
                  }));
  // These three are kept in _parts rather than in public fields, which puts them within reach of
  // the actions made later. Creation has to exist before FillBoard, which uses it for every saved
  // item.
  _parts.Selection = Make<SelectItemGameActionLogic>();
  _parts.Removal = Make<RemoveItemGameActionLogic>();
  _parts.Creation = Make<CreateItemGameActionLogic>();
}

void GameRules::FillBoard(const BoardNetworkState& board) {
  // The saved items are turned into states as of the current time, so the clock in _parts has to
  // work already during construction.
  for (auto& [item, coord] : ItemStatesOf(board, _parts.GetCurrentUtcTime())) {
    _parts.Creation->CreateExistingOnBoard(item, coord);
  }
  // Both trackers are made after the saved items have been placed, too late for any event about
  // them. They get the Board as well as the Channels, so they can read there what already lies on
  // it.
  AddTo(this, New<InactiveItemsTrackLogic>(_parts.Board, _parts.Channels));
  EncounteredItems = AddTo(this, New<EncounteredItemsTrackLogic>(_parts.Board, _parts.Channels));
}

void GameRules::MakeActions() {
  Move = Make<MoveItemGameActionLogic>();
  Swap = Make<SwapItemsGameActionLogic>();
  Combine = Make<CombineItemsGameActionLogic>();
  UseGenerator = Make<UseGridGeneratorGameActionLogic>();
  Boost = Make<BoostItemGameActionLogic>();
  ConsumeEnergy = Make<EnergyItemGameActionLogic>();
  Activate = Make<ActivateItemGameActionLogic>();
  Sell = Make<SellItemGameActionLogic>();
  TakeFromInventory = Make<TakeFromInventoryGameActionLogic>();
  // The inner action is owned by this object like the others, but only ClaimOrder is given it: an
  // item goes into an order as part of a claim.
  ClaimOrder = Make<ClaimOrderGameActionLogic>(Make<GiveItemToOrderGameActionLogic>());
}

}  // namespace minigames::merge
