/*
 * Makes one item from a generator on the board. `TryUseGenerator` checks cooldown, cell, energy
 * and room before it changes anything; `Execute` then reports the try, whether it worked or not.
 */
#include "game/minigames/merge/actions/UseGridGeneratorGameActionLogic.h"

#include "game/minigames/merge/actions/CreateItemGameActionLogic.h"

namespace minigames::merge {

void UseGridGeneratorGameActionLogic::Execute(Ref<ItemEntity> item) {
  if (!item || !item->Generator()) return;
  // Asked before the use, which may change the answer.
  bool isLastUse = item->Generator()->WillDestroyOnNextUse();
  auto made = TryUseGenerator(*item);

  auto idOf = [](auto& meta) { return meta ? std::optional(meta->Id) : std::nullopt; };
  // The next item and the energy are read after the try, so they tell what is left. A failed try
  // is never reported as a destruction.
  _game.Analytics->SendGeneratorUsed(item->Meta()->Id, idOf(made), idOf(item->Generator()->NextItem()),
                                     made && isLastUse, _game.Energy->Current()->Value());
}

Ref<const ItemMeta> UseGridGeneratorGameActionLogic::TryUseGenerator(const ItemEntity& item) {
  auto& generator = *item.Generator();
  if (!generator.CanUse()) {
    Play(MergeSound::GeneratorOnCooldown);
    return nullptr;
  }
  auto cell = _board.CellOf(item);
  if (!cell) return nullptr;
  if (!_game.Energy->CanSpend(generator.EnergyConsumption())) {
    _game.Energy->NoteEnergyIsDepleted();
    return nullptr;
  }
  // The room is sought for the next item before `TryUse` hands it out, starting from the
  // generator's own cell.
  auto place = _board.FindPlaceFor(*generator.NextItem(), cell->Coord);
  if (!place) {
    NoteBoardIsFull();
    return nullptr;
  }

  // With its last use the generator itself may leave the board.
  bool isLastUse = generator.WillDestroyOnNextUse();
  auto meta = generator.TryUse();
  Play(HapticCue::GeneratorUse);
  // A generator that costs no energy sounds like a box.
  Play(generator.EnergyConsumption() > 0 ? MergeSound::GeneratorUse : MergeSound::BoxUse);
  _game.Combo->BreakCombo();
  _game.Energy->TrySpend(generator.EnergyConsumption());
  auto made = _game.Creation->CreateNewOnBoard(meta, *place, cell->Coord);
  _channels.ItemGeneratorUsed->ExecuteEach(item.Id(), isLastUse);
  _game.Sync->GenerateItem(*cell, made->Id(), meta->Id, {.Coord = *place}, _game.GetCurrentUtcTime());
  return meta;
}

}  // namespace minigames::merge
