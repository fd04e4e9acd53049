#pragma once

#include "engine/tasks/Task.h"
#include "game/content/RubberTemplatePool.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class Button;
class Image;
class Material;
class Sprite;
class Text;
class Tween;
}  // namespace engine

namespace town::shop {

// The card of one item. All parts but its picture and its button may be missing, and are passed over then.
class CardUiView : public UiComponent {
 public:
  enum class Size : uint8_t { Unknown, Small, Medium, Large };
  BOOST_DESCRIBE_NESTED_ENUM(Size, Unknown, Small, Medium, Large)

  // Of badges and stickers.
  using Pool = content::RubberTemplatePool<RectTransform>;

  Size CardSize = Size::Unknown;

  void Fields(engine::Fields& f) override;

  // Takes off all that belongs to the item before, but for its description.
  virtual void Clear();
  // Before any badge or sticker is set.
  void SetPool(Ref<Pool> pool) { _pool = std::move(pool); }

  // Fades it in.
  void SetImage(Ref<Sprite> sprite);
  // Unless it comes too late: after another picture was set or asked for.
  Task<> SetImageAsync(Task<Ref<Sprite>> sprite);
  void SetHeader(std::string_view text);
  void SetDescription(std::string_view text);
  void SetHandler(std::function<void()> clicked);
  void SetImageType(Ref<Sprite> sprite, bool isBlack);

  bool CanSetStatus() const { return bool(_statusMountPoint); }
  // These show a copy of a template, or nothing.
  Ref<RectTransform> SetStatus(const Ref<RectTransform>& badge);
  void SetPartner(const Ref<RectTransform>& sticker);

  // Without a material it is the one that the card was designed with.
  void SetGradient(Ref<Material> material, bool hasFade);
  void SetFadeColor(Color color);

 protected:
  Ref<Image> _image;
  Ref<Text> _header;

 private:
  void ShowImage(Ref<Sprite> sprite);
  void Replace(Ref<RectTransform>& shown, const Ref<RectTransform>& original, const Ref<RectTransform>& mountPoint);

  Ref<Button> _button;
  Ref<Text> _description;
  Ref<RectTransform> _statusMountPoint, _partnerMountPoint;
  Ref<Image> _cardImageType;
  // The ground, and more of it behind the header.
  Ref<Image> _gradientImage, _fadeGradientImage;

  Ref<Pool> _pool;
  Ref<RectTransform> _status, _partner;
  Ref<Material> _defaultGradientMaterial;
  int _setImageCounter = 0;
  Ref<Tween> _fadeTween;
};

}  // namespace town::shop
