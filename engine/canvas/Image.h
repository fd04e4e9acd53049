#pragma once

#include "engine/canvas/Graphic.h"
#include "engine/draw/Sprite.h"

namespace engine {

// Something of the outline of a card that lies below it: a soft shadow, or a hard one that looks like its edge.
struct CardShadow {
  Color Ink{0, 0, 0, 0.25f};
  Vec2 Offset{0, -2};
  // How far it reaches beyond the card, and over which way it fades out.
  float Spread = 0;
  float Blur = 0;

  void Fields(engine::Fields& f);
  bool operator==(const CardShadow&) const = default;
};

// Shows a picture, or a plain card when there is none. Both may have round corners, a line around them and shadows, as
// long as they have no material of their own. Such a material can let an effect run across the whole image: the second
// texture coordinates of a sliced one, and of one without a picture, are the place in it from 0 to 1.
class Image : public Graphic {
 public:
  enum class Kind {
    Simple,  // all of the picture
    Sliced,  // its borders keep their width
    Tiled,   // it is repeated at its own size
    Filled,  // a part of it, as for progress
  };
  BOOST_DESCRIBE_NESTED_ENUM(Kind, Simple, Sliced, Tiled, Filled)

  // From the left, from below, or like the hand of a clock.
  enum class FillMethod { Horizontal, Vertical, Radial };
  BOOST_DESCRIBE_NESTED_ENUM(FillMethod, Horizontal, Vertical, Radial)

  void Fields(engine::Fields& f) override;
  void OnPopulateMesh(Geometry& mesh) override;
  Ref<Texture> MainTexture() const override;

  const Ref<Sprite>& GetSprite() const { return _sprite; }
  void SetSprite(Ref<Sprite> sprite) { Change(_sprite, std::move(sprite)); }

  void SetKind(Kind kind) { Change(_kind, kind); }

  // Whether a picture that doesn't have the proportions of the rectangle is kept whole instead of being stretched.
  bool KeepsAspect() const { return _keepsAspect; }
  void SetKeepsAspect(bool keeps) { Change(_keepsAspect, keeps); }

  // Whether the triangles of the sprite are drawn, and not its rectangle.
  bool UsesSpriteMesh() const { return _usesSpriteMesh; }
  void SetUsesSpriteMesh(bool uses) { Change(_usesSpriteMesh, uses); }

  // Whether there is anything inside the borders of a sliced picture, or inside the line around a card.
  bool FillsCenter() const { return _fillsCenter; }
  void SetFillsCenter(bool fills) { Change(_fillsCenter, fills); }

  // Makes borders and tiles smaller when it is greater.
  float PixelsPerUnitMultiplier() const { return _pixelsPerUnitMultiplier; }
  void SetPixelsPerUnitMultiplier(float multiplier) { Change(_pixelsPerUnitMultiplier, multiplier); }

  // From 0 to 1.
  float FillAmount() const { return _fillAmount; }
  void SetFillAmount(float amount) { Change(_fillAmount, std::clamp(amount, 0.0f, 1.0f)); }
  void SetFillMethod(FillMethod method) { Change(_fillMethod, method); }
  // Whether it fills from the other side, or counter-clockwise.
  void SetFillsBackwards(bool backwards) { Change(_fillsBackwards, backwards); }

  // As round as its size allows, at most.
  float CornerRadius() const { return _cornerRadius; }
  void SetCornerRadius(float radius) { Change(_cornerRadius, radius); }
  // Lies inside the edge.
  void SetLineWidth(float width) { Change(_lineWidth, width); }

 protected:
  Ref<Material> UsualMaterial() const override;
  // Whether it is drawn as a rounded shape, which needs a material for that.
  virtual bool IsCard() const {
    return !HasOwnMaterial() && (_cornerRadius > 0 || _lineWidth > 0 || !_shadows.empty());
  }

 private:
  bool FillsAround() const { return _kind == Kind::Filled && _fillMethod == FillMethod::Radial; }
  // The part that is filled, from (0, 0) to (1, 1).
  Rect FilledPart() const;
  void AddShown(Geometry& mesh, const std::array<Vertex, 4>& corners) const;
  void AddCard(Geometry& mesh, Rect area) const;
  void AddInside(Geometry& mesh, Rect area) const;

  Ref<Sprite> _sprite;
  Kind _kind = Kind::Simple;
  bool _keepsAspect = true;
  bool _usesSpriteMesh = false;
  bool _fillsCenter = true;
  float _pixelsPerUnitMultiplier = 1;

  FillMethod _fillMethod = FillMethod::Horizontal;
  float _fillAmount = 1;
  bool _fillsBackwards = false;

  float _cornerRadius = 0;
  float _lineWidth = 0;
  Color _lineColor;
  // The first one lies lowest.
  std::vector<CardShadow> _shadows;
};

}  // namespace engine
