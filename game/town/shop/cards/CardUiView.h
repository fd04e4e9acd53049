#pragma once

#include "engine/streams/Command.h"
#include "engine/tasks/Task.h"
#include "game/content/RubberTemplatePool.h"
#include "game/core/view/UiComponent.h"
#include "game/town/shop/ShopEvents.h"
#include "game/town/shop/cards/CardData.h"
#include "game/town/shop/filters/MetaFilterSort.h"

namespace engine {
class Button;
class Image;
class Material;
class Sprite;
class Text;
class Tween;
}  // namespace engine

namespace town::shop {

enum class CardSizeClass : uint8_t { Unknown, Small, Medium, Large };
BOOST_DESCRIBE_ENUM(CardSizeClass, Unknown, Small, Medium, Large)

struct ShopCardClickEvent {
  shop::CardData CardData;
  ShopCategory Category = ShopCategory::None;
  CardPartner Partner = CardPartner::None;
  MetaFilterSort FilterSort;
  ShopNavigationSource ClickedFrom = ShopNavigationSource::Unknown;
  int CardIndex = 0;
  CardSizeClass CardSize = CardSizeClass::Unknown;
};

// The card of one item. All parts but its picture and its button may be missing, and are passed over then.
class CardUiView : public UiComponent {
 public:
  using Size = CardSizeClass;
  // Of badges and stickers.
  using Pool = content::RubberTemplatePool<RectTransform>;

  Size CardSize = Size::Unknown;

  void Fields(engine::Fields& f) override;

  // Takes off all that belongs to the item before, but for its description.
  virtual void Clear();
  // Before any badge or sticker is set.
  void SetPool(Ref<Pool> pool) { _pool = std::move(pool); }

  void SetImage(Ref<Sprite> sprite, bool fadesIn = true);
  // Unless it comes too late: after another picture was set or asked for.
  Task<> SetImageAsync(Task<Ref<Sprite>> sprite);
  void SetHeader(std::string_view text);
  void SetDescription(std::string_view text);
  // Until it is cleared, a tap tells this event there.
  void SetClick(const ShopCardClickEvent& click, Ref<Command<ShopCardClickEvent>> clicked);
  // The same event goes to others, or to nobody.
  void SetClickListeners(Ref<Command<ShopCardClickEvent>> clicked) { _clicked = std::move(clicked); }
  void SetImageType(Ref<Sprite> sprite, bool isBlack);

  bool CanSetStatus() const { return bool(_statusMountPoint); }
  // These show a copy of a template, or nothing.
  Ref<RectTransform> SetStatus(const Ref<RectTransform>& badge);
  Ref<RectTransform> SetPartner(const Ref<RectTransform>& sticker);

  // Without a material it is the one that the card was designed with.
  void SetGradient(Ref<Material> material, bool hasFade);
  void SetFadeColor(Color color);

 protected:
  Ref<Image> _image;
  Ref<Text> _header;

 private:
  void ShowImage(Ref<Sprite> sprite, bool fadesIn);
  void Replace(Ref<RectTransform>& shown, const Ref<RectTransform>& original, const Ref<RectTransform>& mountPoint);

  Ref<Button> _button;
  Ref<Text> _description;
  Ref<RectTransform> _statusMountPoint, _partnerMountPoint;
  Ref<Image> _cardImageType;
  // The ground, and more of it behind the header.
  Ref<Image> _gradientImage, _fadeGradientImage;

  ShopCardClickEvent _click;
  Ref<Command<ShopCardClickEvent>> _clicked;
  bool _hearsButton = false;
  Ref<Pool> _pool;
  Ref<RectTransform> _status, _partner;
  Ref<Material> _defaultGradientMaterial;
  int _setImageCounter = 0;
  Ref<Tween> _fadeTween;
};

}  // namespace town::shop
