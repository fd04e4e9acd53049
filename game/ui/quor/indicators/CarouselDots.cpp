/*
 * Joins the two halves of the dots through one shared collection: the spawn logic fills it from
 * the pool to match CellCount, and the blend logic lights the dots in it according to Blend.
 */
#include "game/ui/quor/indicators/CarouselDots.h"

#include "engine/canvas/RectTransform.h"
#include "game/ui/quor/indicators/IndexersBlendLogic.h"
#include "game/ui/quor/indicators/IndexersSpawnLogic.h"

namespace ui::quor {

CarouselDots::CarouselDots(const Ctx& ctx) {
  auto dots = AddTo(this, New<Collection<Ref<IIndexerView>>>());
  auto pool = AddTo(this, New<content::TemplatePool<IndexerView>>(ctx.Dot, ctx.Row.Get(), false));
  AddTo(this,
        New<IndexersSpawnLogic<IndexerView>>({.ViewPool = pool, .CellCount = ctx.CellCount, .ActiveViews = dots}));
  AddTo(this, New<IndexersBlendLogic>({.ActiveViews = dots, .Blend = ctx.Blend}));
}

}  // namespace ui::quor
