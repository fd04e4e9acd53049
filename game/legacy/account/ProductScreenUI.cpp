#include "game/legacy/account/ProductScreenUI.h"

#include "engine/canvas/Graphic.h"
#include "engine/math/Mix.h"
#include "engine/text/Text.h"
#include "engine/tweens/Tweens.h"
#include "game/content/AssetKeyInfo.h"
#include "game/core/graph/StateMachine.h"
#include "game/core/localization/Localize.h"
#include "game/legacy/content/AssetPreviewLoader.h"
#include "game/legacy/regions/RegionStickers.h"
#include "game/ui/zorvik/animation/Targets.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/base/ZorvikScreen.h"

namespace legacy {

COMPONENT(GarbageButton)
COMPONENT(ProductScreenUI)

void GarbageButton::Fields(engine::Fields& f) {
  f("Button", _button);
  f("TopImage", _topImage);
  f("BottomImage", _bottomImage);
  f("TopAngle", _topAngle);
  f("BottomAngle", _bottomAngle);
  f("ClosedColor", _closedColor);
  f("OpenColor", _openColor);
}

void GarbageButton::SetOpen(float value) {
  for (auto [image, angle] : {std::pair(_topImage, _topAngle), {_bottomImage, _bottomAngle}}) {
    RectOf(*image).SetLocalAngles({0, 0, angle * value});
    image->SetColor(Mix(_closedColor, _openColor, std::clamp(value, 0.0f, 1.0f)));
  }
}

void ProductScreenUI::Fields(engine::Fields& f) {
  ZorvikScreenUI::Fields(f);
  f("Preview", _preview);
  f("Name", _name);
  f("Description", _description);
  f("RelatedElements", _relatedElements);
  f("MiningBlock", _miningBlock);
  f("RegionSticker", _regionSticker);
  f("Beside", _beside);
  f("GarbageButton", _garbageButton);
  f("SellDialogue", _sellDialogue);
  f("SellButton", _sellButton);
  f("SellCost", _sellCost);
  f("ShowCurve", _showCurve);
  f("AnimationTime", _animationTime);
}

void ProductScreenUI::OnEnable() {
  ZorvikScreenUI::OnEnable();
  AddUntilDisabled(_beside->Clicked().Subscribe([this] { Screen()->OnClose(); }));
  AddUntilDisabled(_garbageButton->Button()->Clicked().Subscribe([this] { ShowSellDialogue(!_isAsking); }));
  AddUntilDisabled(_sellButton->Clicked().Subscribe([this] { OnSellButtonClicked(); }));
}

CardType ProductScreenUI::GetCardType(const std::string& assetKey) {
  using enum content::AssetContentType;
  switch (content::AssetKeyInfo(assetKey).GetContentType()) {
    case Building: return CardType::Building;
    case Vehicle: return CardType::Vehicle;
    case Character: return CardType::Person;
    case Resource: return CardType::Resource;
    default: return CardType::Unknown;
  }
}

void ProductScreenUI::Load(Callback onComplete) {
  auto& product = LastClickedProduct;
  auto type = GetCardType(product.Meta.AssetKey);
  _preview->RequestSprite(product.Meta.AssetKey);
  _name->SetText(Localize(product.Meta.Name).ToString());
  _description->SetText(Localize(product.Meta.Description).ToString());
  for (auto& [kind, element] : _relatedElements) element->SetActive(kind == type);
  _miningBlock->SetActive(product.Meta.HasMining);
  _regionSticker->SetStickerTemplate(product.Meta.HasMining ? nullptr : product.RegionStickerTemplate);

  Cancel(_asking);
  _isAsking = false;
  ApplySellDialogue(0);
  _sellDialogue->Owner().SetActive(false);
  _sellCost->SetText(fmt::format("+{}", product.Refund));
  _garbageButton->Owner().SetActive(CanBeSold(type));
  TryInvoke(onComplete);
}

// What brings nothing back stays.
bool ProductScreenUI::CanBeSold(CardType type) const {
  bool isDecor = type == CardType::Building && LastClickedProduct.Meta.IsDecor;
  return LastClickedProduct.Refund > 0 && (type == CardType::Vehicle || isDecor);
}

void ProductScreenUI::ShowSellDialogue(bool isShown) {
  _isAsking = isShown;
  SetInteractable(false);
  _sellDialogue->Owner().SetActive(true);
  auto apply = [this](float openness) { ApplySellDialogue(openness); };
  _asking = Tween::FromTo(this, _openness, isShown ? 1.0f : 0.0f, _animationTime, apply)->SetEase(_showCurve);
  _asking->OnComplete(this, [this, isShown] {
    _sellDialogue->Owner().SetActive(isShown);
    SetInteractable(true);
  });
}

void ProductScreenUI::ApplySellDialogue(float openness) {
  constexpr float HiddenScale = 0.85f;
  _openness = openness;
  _garbageButton->SetOpen(openness);
  _sellDialogue->ApplyTime(1 - openness, false);
  _sellDialogue->GetRect().SetLocalScale(Vec3(Mix(HiddenScale, 1.0f, openness)));
}

void ProductScreenUI::OnSellButtonClicked() {
  constexpr std::pair<CardType, std::string_view> Kinds[] = {
      {CardType::Building, "IMMOVABLE"}, {CardType::Vehicle, "VEHICLE"}, {CardType::Person, "PERSON"}};
  auto* kind = std::ranges::find(Kinds, GetCardType(LastClickedProduct.Meta.AssetKey),
                                 &std::pair<CardType, std::string_view>::first);
  Log::Warning("Sell {} with id: {}", kind == std::end(Kinds) ? "" : kind->second, LastClickedProduct.ProductId);
  Screen()->OnClose();
}

void ProductScreenUI::OnCloseCallbackDefault() { core::graph::StateMachine::ChangeState("product_screen_hide"); }

}  // namespace legacy
