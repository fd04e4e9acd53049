/*
 * Fills and opens a sheet that explains one kind of reward. An event with a type and a count first
 * gives the view its data and then routes to the widget, so the sheet comes up with its new
 * contents. The popup's normalized position is passed on to the capsule animator as it changes.
 * The entity is registered under its widget id from construction until disposal.
 */
#include "game/town/rewards/info/RewardInfoEntity.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/core/localization/Localize.h"
#include "game/town/rewards/CapsuleView.h"
#include "game/ui/capsule/RewardCapsuleHintAnimator.h"
#include "game/ui/quor/popup/PopupEntity.h"

namespace town {

COMPONENT(RewardInfoUIView)

void RewardInfoUIView::Fields(engine::Fields& f) {
  f("CapsuleAnimator", CapsuleAnimator);
  f("Capsule", _capsule);
  f("HeaderText", _headerText);
  f("DescriptionText", _descriptionText);
}

void RewardInfoUIView::SetData(const RewardLook& look, int count) {
  auto name = NameOf(look.Type);
  // Chests and promo codes show no counter, whatever the count. For other types it takes a count
  // above 0.
  bool isCounted = !name.starts_with("Merge2_Chest_") && !name.starts_with("Promo_Code_");
  _capsule->SetReward(look);
  _capsule->SetCount(count);
  _capsule->ToggleCounter(isCounted && count > 0);
  _headerText->SetText(Localize(look.HeaderKey()).ToString());
  _descriptionText->SetText(Localize(look.DescriptionKey()).ToString());
  CapsuleAnimator->Setup();
}

RewardInfoEntity::RewardInfoEntity(Ctx ctx)
    : RoutedSheet(Sheet::In(ctx.UiCommon, ctx.ViewTemplate)), _ctx(std::move(ctx)) {
  auto view = RootView<RewardInfoUIView>();
  _ctx.UiCommon->Widgets()->Add(UiWidgetIds::RewardInfo, Ref(this));
  AddTo(this, Popup().NormalizedPosition()->Subscribe([view](float open) { view->CapsuleAnimator->SetValue(open); }));
  AddTo(this, _ctx.OpenRewardInfo.Subscribe([this, view](data::RewardType type, int count) {
    view->SetData(_ctx.RewardsConfig->GetRewardLook(type), count);
    _ctx.UiCommon->Route({{UiWidgetIds::RewardInfo}, {WidgetMergeMode::Append}});
  }));
}

void RewardInfoEntity::OnDispose() { _ctx.UiCommon->Widgets()->Remove(UiWidgetIds::RewardInfo); }

}  // namespace town
