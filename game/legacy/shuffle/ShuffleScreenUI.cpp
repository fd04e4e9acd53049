/*
 * Shows the building in hand, asks whether it is to stay once a spot is chosen, and shows the
 * region's sticker with a counter. A new building in hand brings up the preview, and a clicked
 * spot replaces that with the question; both are followed only while the screen is enabled. The
 * sticker and counter follow subscriptions from Init, but change only while the screen is enabled.
 * Init has to precede OnEnable, which otherwise subscribes to nothing.
 */
#include "game/legacy/shuffle/ShuffleScreenUI.h"

#include "engine/scene/Instantiate.h"
#include "game/legacy/decor/DecorPreviewUiView.h"
#include "game/legacy/decor/DecorTypeCounterUiView.h"
#include "game/legacy/regions/RegionStickers.h"
#include "game/ui/town-common/SimpleShowHideAnimation.h"
#include "game/ui/zorvik/common/UIButton.h"

namespace legacy {

COMPONENT(ShuffleScreenUI)

void ShuffleScreenUI::Fields(engine::Fields& f) {
  ZorvikScreenUI::Fields(f);
  f("QuestionView", _questionView);
  f("Tick", _tick);
  f("DecorPreview", _decorPreview);
  f("RegionSticker", _regionSticker);
  f("DecorTypeCounter", _decorTypeCounter);
}

void ShuffleScreenUI::Init(Ctx ctx) {
  _ctx = std::move(ctx);
  AddTo(this, _ctx->RegionStickerTemplate->Subscribe([this] { SetRegionSticker(); }));
  AddTo(this, _ctx->Stats->Subscribe([this] { SetStats(); }));
}

Observable<> ShuffleScreenUI::TickClicked() const { return _tick->Clicked(); }

void ShuffleScreenUI::OnEnable() {
  ZorvikScreenUI::OnEnable();
  if (!_ctx) return;
  // Reset before subscribing, so that a value delivered at once is treated as the first.
  _isFirstBuilding = true;
  _decorPreview->ResetToShown();
  _questionView->ResetToHide();
  _questionView->Owner().SetActive(false);
  AddUntilDisabled(_ctx->ActiveBuildingMeta->Subscribe([this](const std::optional<api::MetaData>& building) {
    if (building) ShowBuilding(*building);
  }));
  AddUntilDisabled(_ctx->SpotClicked->Subscribe([this] { AskWhetherToStay(); }));
}

void ShuffleScreenUI::ShowBuilding(const api::MetaData& building) {
  auto decor = TryInvoke(_ctx->DecorTypeToConfig, building.DecorType);
  // The first building finds no question on the screen, so there is nothing to hide. Later ones
  // bring the preview back in its place.
  if (std::exchange(_isFirstBuilding, false)) return _decorPreview->PlayShowPreview(building.AssetKey, decor);
  _decorPreview->PlayChangePreview(building.AssetKey, decor);
  _decorPreview->PlayShowTween();
  _questionView->PlayHide([this] { _questionView->Owner().SetActive(false); });
}

void ShuffleScreenUI::AskWhetherToStay() {
  _decorPreview->PlayHideTween();
  _questionView->Owner().SetActive(true);
  _questionView->PlayShow();
}

void ShuffleScreenUI::ShowRegion(bool isShown) {
  // Kept even without a context, so that the choice isn't lost.
  _isRegionShown = isShown;
  if (!_ctx) return;
  SetRegionSticker();
  // Needed even after SetRegionSticker, which updates the stats only if the sticker is new.
  SetStats();
}

void ShuffleScreenUI::SetRegionSticker() {
  if (!IsEnabled()) return;
  auto sticker = _isRegionShown ? _ctx->RegionStickerTemplate->Value() : nullptr;
  _isStickerNew = _regionSticker->SetStickerTemplate(sticker);
  if (_isStickerNew) SetStats();
}

void ShuffleScreenUI::SetStats() {
  if (!IsEnabled()) return;
  auto stats = _isRegionShown ? _ctx->Stats->Value() : std::nullopt;
  if (!stats) return _regionSticker->SetCounter(nullptr);
  // The flag outlives calls without stats, as they return above. If a sticker comes first and its
  // stats later, those stats still get a new counter, and the next ones reuse it.
  bool isNew = std::exchange(_isStickerNew, false) || !_regionSticker->Counter();
  if (isNew) _regionSticker->SetCounter(Instantiate(_decorTypeCounter, &GetTransform()));
  _regionSticker->Counter().As<DecorTypeCounterUiView>()->SetLook(*stats, isNew);
}

}  // namespace legacy
