#pragma once

#include "engine/streams/Command.h"
#include "game/minigames/stack/StackGameConfig.h"
#include "game/minigames/stack/StackGameplayVariables.h"
#include "game/minigames/stack/blocks/BlockView.h"

namespace minigames::stack {

using BlockPool = content::TemplatePool<BlockView>;

// Whether a block covers a part of the tower's top, all of it, or nothing.
enum class BlockDropResult : uint8_t { Overlap, Match, NonOverlap };
BOOST_DESCRIBE_ENUM(BlockDropResult, Overlap, Match, NonOverlap)

struct BlockDropInfo {
  Ref<BlockView> View;
  BlockType Type = BlockType::Normal;
  BlockDropResult Result = BlockDropResult::Overlap;
};

// The tower, and the block that travels above it.
class StackBlocks final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<StackGameConfig> GameConfig;
    std::vector<Ref<BlockView>> BlocksTemplates;
    Ref<BlockPool> BlockViewPool;
    // Nothing while no block travels or falls.
    Ref<Property<Ref<BlockView>>> CurrentBlockView;
    Ref<StackGameplayVariables> Variables;
    Ref<Command<BlockDropInfo>> BlockDropped;
  };

  explicit StackBlocks(Ctx ctx) : _ctx(std::move(ctx)) {}

  // Begins a tower. What is seen below its first block is there already.
  void Restart();
  void CreateNextBlock(BlockType type);
  // Takes away the one that travels.
  void SkipBlock();

  BlockDropResult GetDropResult() const;
  void Drop(BlockDropResult result, bool isCut);

 private:
  static constexpr size_t MaxVisibleBlocks = 15;

  void DropPerfectly();
  void DropAndSlice();
  void DropAbyss();
  // The block has become the tower's top.
  void Land(BlockDropResult result);
  void ReleaseBlock(const Ref<BlockView>& view);

  std::string GetRandomViewId(BlockType type) const;
  Ref<BlockView> CreateBlockView(const std::string& viewId, float height);

  Ctx _ctx;
  std::deque<Ref<BlockView>> _visibleTower;
  BlockType _currentType = BlockType::Normal;
  // The tower's top.
  Rect _stackRect;
  // Each tower begins with another colour.
  float _heightColorOffset = 0;
};

}  // namespace minigames::stack
