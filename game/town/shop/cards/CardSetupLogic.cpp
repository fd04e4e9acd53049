/*
 * Turns an item and the place where it is shown into calls on a card view. FillCardView empties
 * the view, then sets its click, texts, badge, sticker, background and picture, with additions for
 * detail and video cards. Looks come from the config, by tag, category, currency or partner. Badge
 * copies are shared through one pool, and pictures through a table of load tasks, so a card can be
 * refilled at little cost.
 */
#include "game/town/shop/cards/CardSetupLogic.h"

#include "engine/draw/Material.h"
#include "engine/draw/Sprite.h"
#include "game/town/shop/cards/CardDetailUIView.h"
#include "game/town/shop/cards/CardPriceUiView.h"
#include "game/town/shop/cards/CardVideoUIView.h"
#include "game/town/shop/cards/ShoppingExtensions.h"

namespace town::shop {

namespace {

template <class Key, class Value>
Value Find(const std::map<Key, Value>& table, const Key& key) {
  // A missing key gives a default value, which is null for a Ref; callers test for that.
  auto found = table.find(key);
  return found == table.end() ? Value() : found->second;
}

// A view of the Meta's own tags and not a copy, so it may be used only while that Meta lives. Loot
// packs, which have no Meta, give an empty one.
std::span<const std::string> TagsOf(const CardData& card) {
  return card.Meta ? card.Meta->Tags : std::span<const std::string>();
}

Color GetColorByTag(const CardData& card, const std::map<std::string, Color>& colors, Color usual) {
  // The order of the item's tags decides: if its first and second tag both have a color, the first
  // one's is taken.
  for (auto& tag : TagsOf(card)) {
    if (colors.contains(tag)) return colors.at(tag);
  }
  return usual;
}

bool IsDistrict(const CardData& card) { return card.Meta && card.Meta->Type == data::MapItemType::DISTRICT; }

bool HasWhiteHeader(const ShopCardCtx& card) {
  return card.Category == ShopCategory::Glintra || IsDistrict(card.CardData);
}

bool HasSticker(const ShopCardCtx& card) {
  // In Tovnik and Secrets the dashboard shows no stickers, yet the same item may have one on the
  // category's own screen.
  bool isPlainSection = card.CurrentScreen == ShopNavigationSource::ShopDashboard &&
                        (card.Category == ShopCategory::Tovnik || card.Category == ShopCategory::Secrets);
  return !IsDistrict(card.CardData) && card.CardData.Currency != ShopCurrency::Glintra && !isPlainSection;
}

}  // namespace

CardSetupLogic::CardSetupLogic(Ctx ctx)
    : _ctx(std::move(ctx)), _pool(AddTo(this, New<CardUiView::Pool>(_ctx.UiPoolParent.Get(), false))) {
  // Every card is given this one command, so refilling a card adds no subscription.
  AddTo(this, _clicked->Subscribe([this](const ShopCardClickEvent& click) { TryInvoke(_ctx.ShopCardClicked, click); }));
}

void CardSetupLogic::FillCardView(const ShopCardCtx& card) {
  if (!card.CardUiView) return;
  auto& view = *card.CardUiView;
  auto& item = card.CardData;
  auto& config = *_ctx.Config;
  // Clear has to come before SetPool: it returns the old badge and sticker to the pool they were
  // taken from.
  view.Clear();
  view.SetPool(_pool);

  // A placeholder gets no click. Clear has dropped the former listeners, so a tap on it tells
  // nobody.
  if (!item.IsBlank()) SetClick(card);

  bool isGlintra = card.Category == ShopCategory::Glintra;
  _header = item.Name;
  // The name "Cat" becomes "<color=white>Cat</color>".
  if (HasWhiteHeader(card)) _header.insert(0, "<color=white>").append("</color>");
  view.SetHeader(_header);
  view.SetDescription(item.Description);
  view.SetImageType(Find(config.ShopCardTypes, item.CardType), !isGlintra);
  if (view.CanSetStatus() && !item.IsBlank()) SetStatus(view, item);

  auto* partner = ShoppingExtensions::FindLook(*config.Partners, item.Partner);
  if (partner && !partner->IsOwn && HasSticker(card)) SetSticker(view, *partner);
  view.SetFadeColor(GetColorByTag(item, config.FadeColorsByMetaTag, config.DefaultHeaderFadeColor));
  view.SetGradient(GetBackgroundMaterial(card, partner),
                   item.VideoOffset.empty() && card.CurrentScreen != ShopNavigationSource::ShopCategory);

  auto detail = card.CardUiView.As<CardDetailUIView>();
  // Runs for a placeholder too, before the return below, since that is what hides the block of
  // details.
  if (detail) SetupDetailCard(*detail, item, _header);
  if (item.IsBlank()) return view.SetImage(config.LoadingSprite);
  auto video = card.CardUiView.As<CardVideoUIView>();
  // An item with a video still gets its picture on a card that can't play one. On a detail card
  // the video was already started by SetupDetailCard, so only the preview card is left to do.
  bool playsVideo = !item.VideoOffset.empty() && (video || detail);
  if (!playsVideo) SetPicture(view, item);
  if (playsVideo && video) video->SetVideoPreview(item.AssetKey, item.VideoOffset);
}

void CardSetupLogic::SetClick(const ShopCardCtx& card) {
  _click.CardData = card.CardData;
  _click.Category = card.Category;
  _click.Partner = card.Partner;
  _click.FilterSort = card.FilterSort;
  _click.ClickedFrom = card.NavigationSource;
  _click.CardIndex = card.Index;
  _click.CardSize = card.CardUiView->CardSize;
  // The view copies the event, so the shared _click can be overwritten for the next card.
  card.CardUiView->SetClick(_click, _clicked);
}

void CardSetupLogic::SetStatus(CardUiView& view, const CardData& card) const {
  auto& config = *_ctx.Config;
  if (card.Status == CardStatus::Opened) view.SetStatus(config.OpenedCardStatusTemplate);
  if (card.Status == CardStatus::Placed) view.SetStatus(config.PlacedCardStatusTemplate);
  if (card.Status == CardStatus::Locked) view.SetStatus(config.LockedCardStatusTemplate);
  // A card with the status None ends here without a badge.
  if (card.Status != CardStatus::CanBuy) return;

  auto price = Find(config.PriceStatusTemplates, card.Currency);
  if (!price) return Log::Error("can't get CardPriceUiView by currency {}", NameOf(card.Currency));
  // The amount goes to the copy that SetStatus returns, not to the template. That copy exists
  // because FillCardView has checked CanSetStatus first.
  view.SetStatus(&price->GetRect())->Owner().GetComponent<CardPriceUiView>()->SetAmount(card.Price);
}

void CardSetupLogic::SetSticker(CardUiView& view, const PartnerLook& partner) const {
  // Null if the card has no place for a sticker.
  auto sticker = view.SetPartner(&_ctx.Config->StickerTemplate->GetRect());
  if (sticker) sticker->Owner().GetComponent<PartnerSignView>()->Show(partner);
}

void CardSetupLogic::SetPicture(CardUiView& view, const CardData& card) {
  // The entry is made before loading ends, so a second card with the same key waits for the same
  // task instead of starting another.
  auto& picture = _pictures[card.AssetKey];
  if (!picture) picture = TryInvoke(_ctx.TryLoadSprite, "shop/" + card.AssetKey);
  // A card that is scrolled back into sight doesn't look as if it were loading.
  if (picture && picture.IsDone() && picture.Result()) return view.SetImage(picture.Result(), false);
  // Must precede SetImageAsync: each SetImage makes earlier requests stale, so in reverse order
  // the loaded picture would be dropped.
  view.SetImage(_ctx.Config->LoadingSprite);
  if (picture) view.SetImageAsync(picture);
}

void CardSetupLogic::SetupDetailCard(CardDetailUIView& view, const CardData& card, const std::string& header) const {
  card.VideoOffset.empty() ? view.ShowPicture() : view.ShowVideo(card.AssetKey, header);
  view.SetAboutVisible(!card.IsBlank());
  view.SetDistrictProgress(card.DisplayedDistrictProgress);
  view.SetExperience(card.Experience);
  view.SetHeaderShadow(GetColorByTag(card, _ctx.Config->ShadowColorsByMetaTag, _ctx.Config->DefaultHeaderShadowColor));
}

// The first match wins: loot pack, tag, category theme, deep gradient, partner. Null makes
// SetGradient use the card's designed material.
Ref<Material> CardSetupLogic::GetBackgroundMaterial(const ShopCardCtx& card, const PartnerLook* partner) const {
  auto& config = *_ctx.Config;
  if (card.CardData.LootPack) return config.LootPackGradientMaterial;
  // A placeholder in the Glintra category counts as having a white header, but doesn't get the
  // deep look.
  bool isDeep = HasWhiteHeader(card) && !card.CardData.IsBlank();
  auto& byTags = isDeep ? config.DeepMaterialsByMetaTag : config.MaterialsByMetaTag;
  if (auto byTag = map::FindByTag(byTags, TagsOf(card.CardData)).Material) return byTag;

  // Secrets themes each of its items; other categories but Pinned theme only those of the partner
  // Glintra.
  bool isThemed = card.Category != ShopCategory::Pinned &&
                  (card.Category == ShopCategory::Secrets || card.CardData.Partner == CardPartner::Glintra);
  if (auto theme = Find(config.CategoryGradientMaterials, card.Category); theme && isThemed) return theme;
  if (isDeep) return config.DeepGradientMaterial;

  return partner ? partner->CardMaterial : nullptr;
}

}  // namespace town::shop
