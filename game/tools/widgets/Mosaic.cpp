/*
 * Shows tiles that glide whenever their seed, order or number changes. Every such change goes
 * through Rearrange, which notes where the faces are, makes the change, rebuilds the layout and
 * starts the faces from their old corners. The tile itself jumps to its new place, and just the
 * face inside it travels.
 */
#include "game/tools/widgets/Mosaic.h"

#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Tweens.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/zorvik/tiles/TileLayout.h"
#include "game/ui/zorvik/tiles/TileSplits.h"

namespace tools::widgets {

using ui::zorvik::ShopPreviewAlgo::MaxCount;

COMPONENT(TileView)
COMPONENT(Mosaic)

void TileView::Fields(engine::Fields& f) {
  ThingCellView::Fields(f);
  f("Face", Face);
  f("Button", Button);
}

TileView::Corners TileView::FaceCorners() const {
  auto corners = Face->WorldCorners();
  return {corners[0], corners[2]};
}

void TileView::GlideFrom(const Corners& corners) {
  constexpr float Duration = 0.45f;
  auto& place = RectOf(*this);
  Rect area = place.GetRect();
  // Measured from the tile's new rect, which counts on a face anchored to the tile's corners. If
  // the old left edge lies 30 further left, x starts at -30 and ends at 0.
  Vec4 offsets{Vec2(place.ToLocal(corners.first)) - area.Min, Vec2(place.ToLocal(corners.second)) - area.Max()};
  auto move = [this](Vec4 now) { Face->SetOffsets({now.x, now.y}, {now.z, now.w}); };
  // Set at once, so that the face doesn't show in the new place before the tween first moves it.
  move(offsets);
  Cancel(_glide);
  _glide = Tween::FromTo(this, offsets, Vec4(0), Duration, move)->SetEase(Ease::OutCubic);
}

void Mosaic::Fields(engine::Fields& f) {
  f("Catalog", _catalog);
  f("Layout", _layout);
  f("Tile", _tile);
  f("Shuffle", _shuffle);
  f("More", _more);
  f("Less", _less);
}

void Mosaic::OnStart() {
  for (int i = 0; i < MaxCount; ++i) Add();
  AddTo(this, _shuffle->Clicked().Subscribe([this] { Rearrange([this] { _layout->SetSeed(_layout->Seed() + 1); }); }));
  AddTo(this, _more->Clicked().Subscribe([this] { Add(); }));
  AddTo(this, _less->Clicked().Subscribe([this] { Remove(); }));
}

void Mosaic::Add() {
  if (_tiles.size() == MaxCount) return;
  Rearrange([this] {
    auto tile = _tiles.emplace_back(Instantiate(_tile, &_layout->GetTransform()));
    // The new tile is already counted here, so the first one takes thing 1, not 0. Sections need
    // at least three things.
    tile->Show(_catalog->Sections[_tiles.size() % _catalog->Sections.size()].Things[_tiles.size() % 3]);
    AddTo(this, tile->Button->Clicked().Subscribe(
                    [this, tile] { Rearrange([&] { tile->GetTransform().MoveToFirstSibling(); }); }));
  });
}

void Mosaic::Remove() {
  // Mosaics of fewer may leave tiles empty.
  if (_tiles.size() == 4) return;
  Rearrange([this] {
    auto& object = _tiles.back()->Owner();
    // Switched off as well, because the layout is rebuilt right after this in the same call.
    object.SetActive(false);
    object.Destroy();
    _tiles.pop_back();
  });
}

void Mosaic::Rearrange(const std::function<void()>& change) {
  std::vector<TileView::Corners> before;
  for (auto& tile : _tiles) before.push_back(tile->FaceCorners());
  change();
  RectOf(*_layout).RebuildLayout();
  for (size_t i = 0; i < _tiles.size(); ++i) {
    // A new one grows out of its middle.
    Vec3 center = RectOf(*_tiles[i]).ToWorld(Vec3(RectOf(*_tiles[i]).GetRect().Center(), 0));
    // Changes append or drop at the end of _tiles, and a tap reorders siblings but not _tiles, so
    // index i means the same tile before and after.
    _tiles[i]->GlideFrom(i < before.size() ? before[i] : TileView::Corners(center, center));
  }
}

}  // namespace tools::widgets
