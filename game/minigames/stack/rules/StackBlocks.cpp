/*
 * Holds the visible tower, the rectangle of its top and the block above it. Restart must come
 * first, as later blocks take their size from the top. Then CreateNextBlock brings a block,
 * GetDropResult judges it and Drop carries that out, telling of it through BlockDropped. Skipping
 * a block tells nothing.
 */
#include "game/minigames/stack/rules/StackBlocks.h"

#include "engine/random/Random.h"
#include "game/minigames/stack/rules/RectUtils.h"

namespace minigames::stack {

void StackBlocks::Restart() {
  // Cleared before the pool takes back the views, so that nobody finds a released one here.
  _ctx.CurrentBlockView->Set(nullptr);
  _ctx.BlockViewPool->ReleaseAll();
  _visibleTower.clear();
  _ctx.Variables->StackCenter->Set(Vec2(0));
  // Chosen before the blocks are made, because their tones depend on it.
  _heightColorOffset = The<Random>().Float(0, 100);

  for (size_t i = 0; i < MaxVisibleBlocks; ++i) {
    auto block = CreateBlockView(GetRandomViewId(BlockType::Normal), 0);
    // The first block lies one height below zero and later ones deeper: with a height of 0.5, at
    // -0.5, -1 and so on. Pushing to the front keeps the lowest first and the top last.
    float height = -block->Height * float(i + 1);
    block->Teleport({0, height, 0});
    block->SetTone(height + _heightColorOffset);
    _visibleTower.push_front(block);
  }
  _stackRect = _visibleTower.back()->GetRect();
}

std::string StackBlocks::GetRandomViewId(BlockType type) const {
  std::vector<std::string> ids;
  for (auto& original : _ctx.BlocksTemplates) {
    if (original->Type == type) ids.push_back(original->ViewId);
  }
  if (ids.empty()) throw Failure(fmt::format("There is no block of the type {}", NameOf(type)));
  return ids[The<Random>().Int(0, int(ids.size()))];
}

Ref<BlockView> StackBlocks::CreateBlockView(const std::string& viewId, float height) {
  auto view = _ctx.BlockViewPool->Get(viewId);
  view->Reset();
  view->SetTone(height + _heightColorOffset);
  return view;
}

void StackBlocks::CreateNextBlock(BlockType type) {
  auto& variables = *_ctx.Variables;
  // Drops the sign, so a block starts on the positive side even after a bounce. With the axis
  // along z, a way of 5 and the centre at (1, 2), it starts at x 1 and z 7.
  Vec3 axis = glm::abs(variables.Axis->Value());
  Vec2 center = variables.StackCenter->Value();
  float way = _ctx.GameConfig->LevelRect().Max().x;

  _currentType = type;
  float height = variables.StackHeight->Value();
  auto view = CreateBlockView(GetRandomViewId(type), height);
  view->SetRect(_stackRect);
  view->Teleport({axis.x * way + center.x, height, axis.z * way + center.y});
  _ctx.CurrentBlockView->Set(view);
}

void StackBlocks::SkipBlock() {
  if (auto view = _ctx.CurrentBlockView->Value()) {
    _ctx.CurrentBlockView->Set(nullptr);
    _ctx.BlockViewPool->Release(view);
  }
}

// Needs a current block. Overlap is tested first, so a near miss beside a tiny top can't count as
// perfect.
BlockDropResult StackBlocks::GetDropResult() const {
  Rect block = _ctx.CurrentBlockView->Value()->GetRect();
  if (!RectUtils::Overlaps(block, _stackRect)) return BlockDropResult::NonOverlap;
  bool isPerfect = RectUtils::IsPerfectPlacement(block, _stackRect, _ctx.GameConfig->PerfectDropThreshold);
  return isPerfect ? BlockDropResult::Match : BlockDropResult::Overlap;
}

// The cut matters for a partial overlap alone; an uncut block lands whole, and its full rectangle
// becomes the new top.
void StackBlocks::Drop(BlockDropResult result, bool isCut) {
  if (result == BlockDropResult::NonOverlap) return DropAbyss();
  if (result == BlockDropResult::Match) return DropPerfectly();
  isCut ? DropAndSlice() : Land(result);
}

void StackBlocks::DropPerfectly() {
  // Snaps to the top exactly, so small errors neither shrink the tower nor add up.
  _ctx.CurrentBlockView->Value()->SetRect(_stackRect);
  Land(BlockDropResult::Match);
}

void StackBlocks::DropAndSlice() {
  auto view = _ctx.CurrentBlockView->Value();
  // The axis is read before Land, whose listeners switch it. With the top from 0 to 4 and the
  // block from 1 to 5, 1 to 4 is kept and 4 to 5 falls.
  auto [kept, cut] = RectUtils::SliceRect(view->GetRect(), _stackRect, _ctx.Variables->Axis->Value());

  auto piece = CreateBlockView(view->ViewId, view->Position().y);
  // Must happen before the block shrinks to the kept part, while it still has its old position.
  piece->Teleport(view->Position());
  piece->SetRect(cut);
  view->SetRect(kept);

  Land(BlockDropResult::Overlap);
  // The next block's way leads past the tower, so the piece doesn't fly against it.
  piece->Kick(_ctx.Variables->Axis->Value());
}

// Tower and top stay as they were. The view isn't released here, since it still has to be seen
// falling.
void StackBlocks::DropAbyss() {
  auto view = _ctx.CurrentBlockView->Value();
  view->Kick(Vec3(0));
  _ctx.BlockDropped->Execute({view, _currentType, BlockDropResult::NonOverlap});
}

void StackBlocks::Land(BlockDropResult result) {
  auto view = _ctx.CurrentBlockView->Value();
  _visibleTower.push_back(view);
  // Listeners run before ReleaseBlock, so they still see this block as the current one, and the
  // old centre.
  _ctx.BlockDropped->Execute({view, _currentType, result});
  ReleaseBlock(view);
}

void StackBlocks::ReleaseBlock(const Ref<BlockView>& view) {
  view->Squash();
  _stackRect = view->GetRect();
  _ctx.CurrentBlockView->Set(nullptr);
  _ctx.Variables->StackCenter->Set(_stackRect.Center());
  // The oldest blocks sit at the front, so the lowest ones go back to the pool.
  while (_visibleTower.size() > MaxVisibleBlocks) {
    _ctx.BlockViewPool->Release(_visibleTower.front());
    _visibleTower.pop_front();
  }
}

}  // namespace minigames::stack
