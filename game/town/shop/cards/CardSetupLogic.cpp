#include "game/town/shop/cards/CardSetupLogic.h"

#include "engine/draw/Material.h"
#include "engine/draw/Sprite.h"
#include "game/town/shop/cards/CardDetailUIView.h"
#include "game/town/shop/cards/CardPriceUiView.h"

namespace town::shop {

namespace {

template <class Key, class Value>
Value Find(const std::map<Key, Value>& table, const Key& key) {
  auto found = table.find(key);
  return found == table.end() ? Value() : found->second;
}

std::span<const std::string> TagsOf(const CardData& card) {
  return card.Meta ? card.Meta->Tags : std::span<const std::string>();
}

Color GetColorByTag(const CardData& card, const std::map<std::string, Color>& colors, Color usual) {
  for (auto& tag : TagsOf(card)) {
    if (colors.contains(tag)) return colors.at(tag);
  }
  return usual;
}

bool IsDistrict(const CardData& card) { return card.Meta && card.Meta->Type == data::MapItemType::DISTRICT; }

bool HasSticker(const ShopCardCtx& card) {
  bool isPlainSection = card.CurrentScreen == ShopNavigationSource::ShopDashboard &&
                        (card.Category == ShopCategory::Tovnik || card.Category == ShopCategory::Secrets);
  return !IsDistrict(card.CardData) && card.CardData.Currency != ShopCurrency::Glintra && !isPlainSection;
}

}  // namespace

CardSetupLogic::CardSetupLogic(Ctx ctx)
    : _ctx(std::move(ctx)), _pool(Add(New<CardUiView::Pool>(_ctx.UiPoolParent.Get(), false))) {}

void CardSetupLogic::FillCardView(const ShopCardCtx& card) {
  if (!card.CardUiView) return;
  auto& view = *card.CardUiView;
  auto& item = card.CardData;
  auto& config = *_ctx.Config;
  view.Clear();
  view.SetPool(_pool);

  ShopCardClickEvent click{item,       card.Category, card.Partner, card.FilterSort, card.NavigationSource,
                           card.Index, view.CardSize};
  view.SetHandler(OnBehalfOf(this, [this, click] { TryInvoke(_ctx.ShopCardClicked, click); }));

  bool isGlintra = card.Category == ShopCategory::Glintra;
  std::string header = isGlintra || IsDistrict(item) ? "<color=white>" + item.Name + "</color>" : item.Name;
  view.SetHeader(header);
  view.SetDescription(item.Description);
  view.SetImageType(Find(config.ShopCardTypes, item.CardType), !isGlintra);
  if (view.CanSetStatus()) SetStatus(view, item);

  auto partner = Find(config.DetailPartnerConfigs, item.Partner);
  view.SetPartner(HasSticker(card) ? partner.StickerTemplate : nullptr);
  view.SetFadeColor(GetColorByTag(item, config.FadeColorsByMetaTag, config.DefaultHeaderFadeColor));
  view.SetGradient(GetBackgroundMaterial(card, partner),
                   item.VideoOffset.empty() && card.CurrentScreen != ShopNavigationSource::ShopCategory);

  if (item.AssetKey.empty()) return view.SetImage(config.LoadingSprite);
  if (item.VideoOffset.empty()) SetPicture(view, item);
  if (auto detail = card.CardUiView.As<CardDetailUIView>()) SetupDetailCard(*detail, item, header);
}

void CardSetupLogic::SetStatus(CardUiView& view, const CardData& card) const {
  auto& config = *_ctx.Config;
  if (card.Status == CardStatus::Opened) view.SetStatus(config.OpenedCardStatusTemplate);
  if (card.Status == CardStatus::Placed) view.SetStatus(config.PlacedCardStatusTemplate);
  if (card.Status == CardStatus::Locked) view.SetStatus(config.LockedCardStatusTemplate);
  if (card.Status != CardStatus::CanBuy) return;

  auto price = Find(config.PriceStatusTemplates, card.Currency);
  if (!price) return Log::Error("can't get CardPriceUiView by currency {}", NameOf(card.Currency));
  view.SetStatus(&price->GetRect())->Owner().GetComponent<CardPriceUiView>()->SetAmount(card.Price);
}

void CardSetupLogic::SetPicture(CardUiView& view, const CardData& card) const {
  view.SetImage(_ctx.Config->LoadingSprite);
  view.SetImageAsync(TryInvoke(_ctx.TryLoadSprite, "shop/" + card.AssetKey));
}

void CardSetupLogic::SetupDetailCard(CardDetailUIView& view, const CardData& card, const std::string& header) const {
  card.VideoOffset.empty() ? view.ShowPicture() : view.ShowVideo(card.AssetKey, header);
  view.SetDistrictProgress(card.DisplayedDistrictProgress);
  view.SetExperience(card.Experience);
  view.SetHeaderShadow(GetColorByTag(card, _ctx.Config->ShadowColorsByMetaTag, _ctx.Config->DefaultHeaderShadowColor));
}

Ref<Material> CardSetupLogic::GetBackgroundMaterial(const ShopCardCtx& card, const DetailPartnerConfig& partner) const {
  auto& config = *_ctx.Config;
  if (card.CardData.LootPack) return config.LootPackGradientMaterial;
  if (auto byTag = map::FindByTag(config.MaterialsByMetaTag, TagsOf(card.CardData)).Material) return byTag;

  bool isThemed = card.Category != ShopCategory::Pinned &&
                  (card.Category == ShopCategory::Secrets || card.CardData.Partner == CardPartner::Glintra);
  if (auto theme = Find(config.CategoryGradientMaterials, card.Category); theme && isThemed) return theme;

  if (card.CurrentScreen == ShopNavigationSource::ShopCard) return partner.DetailCardBackgroundGradientMaterial;
  return card.CardUiView->CardSize == CardUiView::Size::Large ? partner.LargeSizeCardBackgroundGradientMaterial
                                                              : partner.SmallSizeCardBackgroundGradientMaterial;
}

}  // namespace town::shop
