#pragma once

#include "engine/data/Fields.h"
#include "engine/math/Color.h"

namespace engine {
class Model;
class SceneObject;
class Sprite;
}  // namespace engine

namespace minigames::merge {

class EmulationUiView;

// When and how a pair that can be merged is pointed out.
struct CombineHintConfig {
  // How long nothing has to happen before.
  float HintShowPeriodMs = 5000;
  float HintLoopDurationSec = 1.5f;
  // After so many loops it is another pair's turn.
  int HintLoopsCount = 2;

  void Fields(engine::Fields& f);
};

// How a time booster finds what it speeds up. Distances are in cells.
struct BoosterAttractConfig {
  // From its own cell to that of its target, for a drop anywhere to do.
  float MaxDistance = 2;
  // From the finger to what the hint points at.
  float HintDistance = 6;
  // Since the hint has shown.
  float DelayMs = 300;

  void Fields(engine::Fields& f);
};

// What burst and flying things show that energy is collected.
struct CollectFxTemplatesConfig {
  Ref<SceneObject> EffectTemplate, SpawnedItemTemplate;

  void Fields(engine::Fields& f);
};

// The designers' settings of the merge-two game.
struct RootConfigPack final : Object {
  void Fields(engine::Fields& f);

  // What an item looks like on the board; a surprise for one that has no toy yet.
  Ref<Model> GetItemModel(const std::string& itemId) const;
  // Nothing for an item that has none.
  Ref<SceneObject> GetFxTemplate(const std::string& itemId) const;

  // The customers: the names of people in the town.
  std::vector<std::string> OrderOwnerNames;
  // By its kind, the colour in which a special reward's amount is written.
  std::map<std::string, Color> SpecialItems;
  // By the chain's id, the colour of all that tells about its items; `DefaultSequenceColor` for the others.
  std::map<std::string, Color> SequencesVisuals;
  static constexpr Color DefaultSequenceColor{0.71f, 0.88f, 0.98f, 1};
  merge::CombineHintConfig CombineHintConfig;
  merge::BoosterAttractConfig BoosterAttractConfig;
  // What part of a cell a dropped item must cover to be merged with the one there.
  float MinItemsIntersection = 0.2f;
  // In the place of a picture that is missing.
  Ref<Sprite> ErrorSprite;
  // The toys of the board by the ids of their items, and the one for all others.
  std::map<std::string, Ref<Model>> ItemModels;
  Ref<Model> ErrorModel;
  // The item whose small picture stands for all that time boosters speed up.
  std::string TimeBoosterUiItemId;
  std::map<std::string, Ref<SceneObject>> FxTemplates;
  CollectFxTemplatesConfig EnergyCollectTemplates;
  std::string SoundBank;
  // Only comes while orders are tried out.
  Ref<merge::EmulationUiView> EmulationUiView;
};

}  // namespace minigames::merge
