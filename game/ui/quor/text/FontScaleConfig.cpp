/*
 * Turns a configured list of width factors into a lookup by character, built on the first request
 * and kept, so later changes to the list don't reach it.
 */
#include "game/ui/quor/text/FontScaleConfig.h"

#include "engine/scene/Register.h"

namespace ui::quor {

RECORD(FontScaleConfig)

void FontScaleConfig::CharScale::Fields(engine::Fields& f) {
  f("Char", Char);
  f("Scale", Scale);
}

void FontScaleConfig::Fields(engine::Fields& f) {
  f("FontAsset", _fontAsset);
  f("Scales", _scales);
}

const ByChar<float>& FontScaleConfig::GetScales() {
  if (!_cachedScales) _cachedScales = CollectByChar(_scales, &CharScale::Scale);
  return *_cachedScales;
}

}  // namespace ui::quor
