#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "game/api/items/MetaData.h"
#include "game/legacy/decor/DecorConfigPack.h"
#include "game/legacy/decor/DecorTypeStats.h"
#include "game/ui/zorvik/screens/base/ZorvikScreenUI.h"

namespace ui::town {
class SimpleShowHideAnimation;
}
namespace ui::zorvik {
class UIButton;
}

namespace legacy {

class DecorPreviewUiView;
class DecorTypeCounterUiView;
class RegionStickerAnimatedUiView;
class SpotView;

// Around the map while buildings change places: the one in hand, the question whether it is to stay there, and the
// region with its decors of that type.
class ShuffleScreenUI final : public ui::zorvik::ZorvikScreenUI {
 public:
  static constexpr std::string_view Template = "legacy/shuffle/Shuffle";

  struct Ctx {
    // The building in hand.
    Ref<ReadOnlyProperty<std::optional<api::MetaData>>> ActiveBuildingMeta;
    // It comes there.
    Ref<ReadOnlyCommand<Ref<SpotView>>> SpotClicked;
    Ref<ReadOnlyProperty<Ref<SceneObject>>> RegionStickerTemplate;
    std::function<DecorConfig(const std::string& decorType)> DecorTypeToConfig;
    Ref<ReadOnlyProperty<std::optional<DecorTypeStats>>> Stats;
  };

  using UIElement::Init;
  void Init(Ctx ctx);
  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  // The tick beside the question, which means the same as that above the building.
  Observable<> TickClicked() const;

  // The region comes once the screen has, and leaves before it.
  void InvokeShowActions() { ShowRegion(true); }
  void InvokeHideActions() { ShowRegion(false); }

 private:
  void ShowBuilding(const api::MetaData& building);
  void AskWhetherToStay();
  void ShowRegion(bool isShown);
  void SetRegionSticker();
  void SetStats();

  Ref<ui::town::SimpleShowHideAnimation> _questionView;
  Ref<ui::zorvik::UIButton> _tick;
  Ref<DecorPreviewUiView> _decorPreview;
  Ref<RegionStickerAnimatedUiView> _regionSticker;
  Ref<DecorTypeCounterUiView> _decorTypeCounter;

  std::optional<Ctx> _ctx;
  bool _isFirstBuilding = true;
  bool _isRegionShown = false;
  // It needs a counter of its own.
  bool _isStickerNew = false;
};

}  // namespace legacy
