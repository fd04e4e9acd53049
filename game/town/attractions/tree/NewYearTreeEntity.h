#pragma once

#include "game/config/features/IFeatures.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/network/endpoints/StaticConfigs.h"
#include "game/town/attractions/Pinatas.h"
#include "game/town/input/Interactions.h"
#include "game/town/rewards/LootFlights.h"

namespace town::attractions {

class NewYearTreeView;

// Puts up the seasonal tree. After every few taps it gives its present if that is due, and else says something.
class NewYearTreeEntity final : public BaseDisposable {
 public:
  struct Ctx {
    std::function<Task<std::optional<network::NewYearTreeConfig>>()> GetConfig;
    Ref<config::IReadOnlyFeatures> Features;
    Observable<ClickInteraction> SceneClick;
    GetPinataRewardFunction GetReward;
    GetPinataFunction GetPinata;
    LootFlights Loot;
    Ref<SceneObject> TreeTemplate;
  };

  explicit NewYearTreeEntity(Ctx ctx);

 private:
  Task<> Init();
  void UpdateTapsCount();
  Task<> OnTap(Ref<NewYearTreeView> view);
  Task<> Answer(Ref<NewYearTreeView> view);
  Task<> ShowBubble(Ref<NewYearTreeView> view);

  Ctx _ctx;
  Ref<config::Feature> _toggleState;
  // Without one, the tree only shakes.
  std::optional<network::NewYearTreeConfig> _config;
  // Never, until the backend has told.
  DateTime _nextAvailableAt = DateTime::max();
  int _tapsCount = 0;
  // Taps are ignored while it lasts.
  bool _isAnswering = false;
};

}  // namespace town::attractions
