/*
 * Names the fields of the merge game's settings for the engine's records and looks up what belongs
 * to an item. Each `Fields` pairs a member with its name as text, nested settings included. The
 * two lookups share one helper and differ in what they do about an item without an entry.
 */
#include "game/minigames/merge/config/RootConfigPack.h"

#include "engine/draw/Sprite.h"
#include "engine/models/Model.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "game/minigames/merge/orders/emulation/EmulationUiView.h"

namespace minigames::merge {

RECORD(RootConfigPack)

namespace {

// Gives a default value for an unknown key and leaves the map as it is, where `operator[]` would
// add an entry.
template <class Value>
Value ValueOrNothing(const std::map<std::string, Value>& values, const std::string& key) {
  auto found = values.find(key);
  return found == values.end() ? Value() : found->second;
}

}  // namespace

void CombineHintConfig::Fields(engine::Fields& f) {
  f("HintShowPeriodMs", HintShowPeriodMs);
  f("HintLoopDurationSec", HintLoopDurationSec);
  f("HintLoopsCount", HintLoopsCount);
}

void BoosterAttractConfig::Fields(engine::Fields& f) {
  f("MaxDistance", MaxDistance);
  f("HintDistance", HintDistance);
  f("DelayMs", DelayMs);
}

void CollectFxTemplatesConfig::Fields(engine::Fields& f) {
  f("EffectTemplate", EffectTemplate);
  f("SpawnedItemTemplate", SpawnedItemTemplate);
}

// A new setting has to be named here as well as declared.
void RootConfigPack::Fields(engine::Fields& f) {
  f("OrderOwnerNames", OrderOwnerNames);
  f("SpecialItems", SpecialItems);
  f("SequencesVisuals", SequencesVisuals);
  f("CombineHintConfig", CombineHintConfig);
  f("BoosterAttractConfig", BoosterAttractConfig);
  f("MinItemsIntersection", MinItemsIntersection);
  f("ErrorSprite", ErrorSprite);
  f("ItemModels", ItemModels);
  f("ErrorModel", ErrorModel);
  f("TimeBoosterUiItemId", TimeBoosterUiItemId);
  f("FxTemplates", FxTemplates);
  f("EnergyCollectTemplates", EnergyCollectTemplates);
  f("SoundBank", SoundBank);
  f("EmulationUiView", EmulationUiView);
}

Ref<Model> RootConfigPack::GetItemModel(const std::string& itemId) const {
  auto model = ValueOrNothing(ItemModels, itemId);
  // Also covers an entry that is there but has no model set.
  return model ? model : ErrorModel;
}

Ref<SceneObject> RootConfigPack::GetFxTemplate(const std::string& itemId) const {
  return ValueOrNothing(FxTemplates, itemId);
}

}  // namespace minigames::merge
