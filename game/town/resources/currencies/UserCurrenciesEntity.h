#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/data/player/Resources.h"
#include "game/town/resources/IUserResources.h"
#include "game/town/ui/IUiCommon.h"

namespace town {

class CurrenciesWidgetUiView;

// Takes the three currencies from the backend's records, and shows them as the widget "Resources".
class UserCurrenciesEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<CurrenciesWidgetUiView> ViewTemplate;
    Ref<IUiCommon> UiCommon;
    Ref<IUserResources> UserResources;
    data::Resources InitialResources;
    Observable<data::Resources> SetCurrencies;
    std::string CurrenciesInfoUrl;
    std::function<void(const std::string&)> OpenWebView;
    std::function<void()> OnCurrencyClick;
  };

  explicit UserCurrenciesEntity(Ctx ctx);

 private:
  void SetCurrencies(const data::Resources& resources);

  Ctx _ctx;
};

}  // namespace town
