/*
 * Colours the star by mixing the colours of two categories, and repeats this whenever the scroll
 * position or the number of pages changes. The blend names two pages by index, their categories
 * are looked up in the collection, and the view finds a colour for each.
 */
#include "game/ui/zorvik/screens/widgets/GlowStar.h"

#include "engine/canvas/Graphic.h"

namespace ui::zorvik {

COMPONENT(GlowStarView)

void GlowStarView::CategoryColor::Fields(engine::Fields& f) {
  f("Category", Category);
  f("Color", Color);
}

void GlowStarView::Fields(engine::Fields& f) {
  f("Graphics", _graphics);
  f("Colors", _colors);
}

void GlowStarView::SetBlend(const std::string& left, const std::string& right, float blend) {
  auto *from = ColorOf(left), *to = ColorOf(right);
  if (!from || !to) return;
  Color color = Mix(*from, *to, blend);
  // Only the hue is taken over; each graphic keeps its own alpha, so faint layers stay faint.
  for (auto& graphic : _graphics) graphic->SetColor(color.WithAlpha(graphic->Alpha()));
}

// The pointer leads into the list itself and holds as long as the list isn't changed.
const Color* GlowStarView::ColorOf(const std::string& category) const {
  auto color = std::ranges::find(_colors, category, &CategoryColor::Category);
  return color == _colors.end() ? nullptr : &color->Color;
}

GlowStarBlend::GlowStarBlend(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.Blend->Subscribe([this] { Show(); }));
  AddTo(this, _ctx.DataCategories->CountChanged().Subscribe([this] { Show(); }));
}

void GlowStarBlend::Show() {
  auto& blend = _ctx.Blend->Value();
  auto& categories = *_ctx.DataCategories;
  // While the pages are being made anew, some may be missing.
  if (!_ctx.StarView->IsRunning() || blend.RightIndex >= categories.Count()) return;
  _ctx.StarView->SetBlend(categories.At(blend.LeftIndex), categories.At(blend.RightIndex), blend.Value);
}

}  // namespace ui::zorvik
