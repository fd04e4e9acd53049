/*
 * Shows the panel and turns its buttons into purchases. The constructor creates the view, hides
 * its panel and subscribes to the buttons; a click then draws a random item and sends it to the
 * purchase command.
 */
#include "game/town/map/purchasing/DevPurchaseUiEntity.h"

#include "game/content/TemplateContent.h"
#include "game/core/debug/DebugPanelWrapper.h"
#include "game/ui/quor/common/UiButton.h"

namespace town::map {

DevPurchaseUiEntity::DevPurchaseUiEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  _view = AddTo(this, content::AsTemplateContent(_ctx.UiTemplate))->Get();
  _view->Panel->SetActive(false);

  auto onClick = [this](const Ref<ui::quor::UiButton>& button, std::function<void()> action) {
    // The subscription belongs to this entity, since the actions capture `this` and must not run
    // after it is gone.
    AddTo(this, button->Clicked().Subscribe(std::move(action)));
  };
  onClick(_view->PurchaseCharacter, [this] { Purchase(_ctx.DevMapItems->RandomCharacter()); });
  onClick(_view->PurchaseVehicle, [this] { Purchase(_ctx.DevMapItems->RandomVehicle()); });
  onClick(_view->PurchaseDecor, [this] { Purchase(_ctx.DevMapItems->RandomDecor()); });
  onClick(_view->PurchaseDistrict, [this] { Purchase(_ctx.DevMapItems->RandomDistrict()); });
  onClick(_view->Close, [this] { _view->Panel->SetActive(false); });
  onClick(_view->Open, [this] { _view->Panel->SetActive(true); });

  auto debugPanel = AddTo(this, New<DebugPanelWrapper>());
  auto open = [this, debugPanel = debugPanel.Get()] {
    _view->Panel->SetActive(true);
    debugPanel->HideDebugPanel();
  };
  debugPanel->AddOption("Purchase", open, "Default");
}

void DevPurchaseUiEntity::Purchase(const Ref<data::MapItem>& item) {
  // The town may have no item of the kind, and then the click does nothing. `IsWanted` stays
  // unset, so the purchase goes on wherever the player is.
  if (item) _ctx.PurchaseMapItem->Execute({.Meta = item->Meta, .ShopItemId = item->ShopItemId});
}

}  // namespace town::map
