#pragma once

#include "game/content/TemplatePool.h"
#include "game/town/promocodes/PromocodesOpenedFrom.h"
#include "game/town/promocodes/PromocodesUiView.h"
#include "game/town/ui/IUiCommon.h"
#include "game/town/ui/widgets/RoutedSheet.h"

namespace analytics {
class IReportAnalytics;
}

namespace town::UiWidgetIds {
inline constexpr auto Promocodes = "Promocodes";
}

namespace town::promocodes {

// The sheet with the player's promo codes. They are read when the town opens, and whenever the sheet does.
class PromocodesEntity final : public RoutedSheet {
 public:
  struct Ctx {
    PromocodesLogic::Ctx Logic;
    Ref<PromocodesUiView> ViewTemplate;
    Ref<IUiCommon> UiCommon;
    Ref<analytics::IReportAnalytics> Analytics;
    Observable<PromocodesOpenedFrom> OpenPromocodes;
    std::function<void(const std::string&)> OpenWebView;
    Ref<Command<SoundType>> PlaySound;
    std::function<void(host::NativeHapticType)> PlayHaptic;
  };

  explicit PromocodesEntity(Ctx ctx);

  void Enable() override;
  void Disable() override;

 private:
  void OnDispose() override;
  void Open(PromocodesOpenedFrom source);
  Task<> Refresh();
  void SpawnCell(const PromocodesCellViewData& promocode);
  void ClearCells();

  Ctx _ctx;
  Ref<PromocodesUiView> _view = RootView<PromocodesUiView>();
  Ref<PromocodesLogic> _logic;
  Ref<content::TemplatePool<PromocodesCellView>> _cellViews;
  std::vector<Ref<IDisposable>> _cellHandlers;
  // Only the latest opening gets its cards.
  int _openings = 0;
};

}  // namespace town::promocodes
