#pragma once

#include "engine/streams/SerialDisposable.h"
#include "game/minigames/merge/tutorial/Steps.h"
#include "game/minigames/merge/tutorial/TutorialDisplayLogic.h"

namespace minigames::merge {

class ItemInfoDisplayLogic;

// A step of the tutorial while it runs: it shows the player what to do, may allow nothing else, and notices when it is
// done. With it all restrictions end.
class BaseState : public BaseDisposable {
 public:
  struct BaseCtx {
    GameParts Game;
    Ref<TutorialDisplayLogic> Display;
    Ref<SceneConfig> Scene;
    Ref<ItemInfoDisplayLogic> ItemInfo;
    // The step is done, was skipped, or can't be shown; that is all the same.
    std::function<void()> End;
  };

  BaseState(const BaseCtx& ctx, Steps step) : _ctx(ctx), _step(step) {}

  Steps Step() const { return _step; }
  // Shows it.
  void Execute();

 protected:
  virtual void Show() = 0;
  void OnDispose() override;

  void End() const { TryInvoke(_ctx.End); }
  void EndWhenItemsChange();
  // In the place of the panel. It ends this step alone, and the player may go on without the hand.
  void ShowSkipButton() const;
  // Nothing on the board can be touched but this, or nothing at all.
  void AllowOnly(std::optional<IntVec2> tappedAndTaken, std::optional<IntVec2> droppedOn = {}) const;

  const BaseCtx _ctx;

 private:
  const Steps _step;
};

// Drag one item onto another.
class SimpleMerge final : public BaseState {
 public:
  SimpleMerge(const BaseCtx& ctx, Steps step, std::vector<Ref<ItemEntity>> items)
      : BaseState(ctx, step), _items(std::move(items)) {}

 private:
  void Show() override;

  std::vector<Ref<ItemEntity>> _items;
};

// Tap a generator, until there are two of something if that is asked for.
class GeneratorTap final : public BaseState {
 public:
  GeneratorTap(const BaseCtx& ctx, Steps step, Ref<ItemEntity> generator, std::string requiredItemIdPair)
      : BaseState(ctx, step), _generator(std::move(generator)), _requiredItemIdPair(std::move(requiredItemIdPair)) {}

 private:
  void Show() override;
  void CheckExitTrigger();

  Ref<SerialDisposable> _handsReturn = AddTo(this, New<SerialDisposable>());
  Ref<ItemEntity> _generator;
  std::string _requiredItemIdPair;
};

// Claim the order that is ready.
class OrdersTap final : public BaseState {
  using BaseState::BaseState;
  void Show() override;
};

// Take something out of the inventory.
class InventoryTap final : public BaseState {
  using BaseState::BaseState;
  void Show() override;
};

// Read why nothing goes on, which takes a moment.
class ShowEnergyDepletedBubble final : public BaseState {
  using BaseState::BaseState;
  void Show() override;

  bool _forceShowTimeElapsed = false;
};

// Read what an item is good for.
class ShowItemBubble final : public BaseState {
 public:
  // The texts have the keys "merge_tutorial_NAME_title" and "..._descr".
  ShowItemBubble(const BaseCtx& ctx, Steps step, Ref<ItemEntity> item, std::string_view name, bool showIcon)
      : BaseState(ctx, step), _item(std::move(item)), _name(name), _showIcon(showIcon) {}

 private:
  void Show() override;

  Ref<ItemEntity> _item;
  std::string_view _name;
  bool _showIcon;
};

// Of these kinds, the items on the board that are free, in the order in which they came.
std::vector<Ref<ItemEntity>> FindActive(const Board& board, std::string_view metaId);

}  // namespace minigames::merge
