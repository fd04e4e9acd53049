#include "game/api/player/Coins.h"

#include "game/api/player/ResourcesParser.h"
#include "game/api/screens/MainScreenParser.h"

namespace api {

void CoinsInfo::Fields(engine::Fields& f) { f("resourcesAmount", Count, FieldOption::Required); }

CoinsEntity::CoinsEntity(const Ref<Coins>& coins) {
  auto parser = The<ApiData>().Get<ResourcesParser>();
  auto count = coins->Count;
  AddTo(this, parser->DataChanged().Subscribe(
                  [count](const UserResourcesData& resources) { count->Set(resources.ResourcesAmount); }));
  // The town opens with its screen, while the coins themselves may still be on their way.
  AddTo(this, The<ApiData>().Get<MainScreenParser>()->DataChanged().Subscribe([=](const MainScreenData& screen) {
    if (!parser->GetLoadedData()) count->Set(screen.Resources);
  }));
  AddTo(this,
        count->Changes().Subscribe([parser](int amount) { parser->SetData({.ResourcesAmount = amount}, false); }));
}

}  // namespace api
