/*
 * Lights up a menu element with a glow that is its sibling, placed just behind it. SetHighlight
 * finds, makes or removes that glow, so the two are linked only by their common parent and the
 * glow's reference to its target. Late in each frame the glow copies the target's place and size,
 * and its mesh is drawn from these and from an endless tween of its breath.
 */
#include "game/ui/zorvik/screens/widgets/HighlightGlow.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/draw/RoundedRect.h"
#include "engine/draw/StandardMaterials.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Tweens.h"

namespace ui::zorvik {

COMPONENT(HighlightGlow)

namespace {

// A card tells how round it is. Around a picture of any shape, a round light looks best.
float CornerRadiusOf(const RectTransform& target) {
  auto image = target.Owner().GetComponent<Image>();
  // An image without a sprite is a card even with square corners, and then gives 0. For other
  // targets half the shorter side is taken: 30 for one of 80 by 60.
  bool isCard = image && (image->CornerRadius() > 0 || !image->GetSprite());
  return isCard ? image->CornerRadius() : std::min(target.Size().x, target.Size().y) / 2;
}

}  // namespace

void HighlightGlow::OnEnable() {
  Graphic::OnEnable();
  auto breathe = [this](float breath) { Change(_breath, breath); };
  _breathing = Tween::FromTo(this, 0, 1, 0.9f, breathe)
                   ->SetEase(Ease::InOutSine)
                   ->SetLoops(Tween::Endless, Tween::Loop::BackAndForth)
                   ->SetTime(TimeKind::Real);
}

void HighlightGlow::OnDisable() {
  Graphic::OnDisable();
  Cancel(_breathing);
}

void HighlightGlow::Surround(Ref<RectTransform> target, const HighlightOptions& options) {
  _target = std::move(target);
  _options = options;
  Follow();
}

void HighlightGlow::Leave() {
  // Cleared before the object is destroyed, so that GetHighlight no longer takes this glow for the
  // target's, and a new one can be made.
  _target = nullptr;
  Owner().Destroy();
}

void HighlightGlow::OnLateUpdate() { _target ? Follow() : Leave(); }

void HighlightGlow::Follow() {
  auto& rect = RectOf(*this);
  rect.SetPivot(_target->Pivot());
  rect.SetAnchors(_target->AnchorMin(), _target->AnchorMax());
  rect.SetLocalRotation(_target->LocalRotation());
  rect.SetLocalScale(_target->LocalScale());
  rect.SetAnchoredPosition(_target->AnchoredPosition());
  rect.SetSize(_target->Size());
  // What is hidden has no light.
  Change(_cornerRadius, _target->Owner().IsActive() ? CornerRadiusOf(*_target) : -1);
}

void HighlightGlow::OnPopulateMesh(Geometry& mesh) {
  if (_cornerRadius < 0) return;
  Rect target = RectOf(*this).GetRect();
  // How far the light starts inside the target's edge. At 0.95 and a shorter side of 100, it is
  // 2.5 points on each side.
  float smaller = (1 - _options.GraphicSizeMultiplier) / 2 * std::min(target.Size.x, target.Size.y);
  // With a size of 35 the reach breathes between 24.5 and 35, and at a spread of 0.5 the bright
  // part between 12.25 and 17.5.
  float reach = _options.GlowSize * std::lerp(0.7f, 1.0f, _breath), bright = reach * _options.GlowSpread;
  // Light has no edge: it is bright close to its target, and a faint part of it reaches far.
  auto shine = [&](float size, float opacity) {
    // Half of the size widens the box, the other half goes into its blur. A reach of 35 and an
    // inset of 2.5 give an edge of 15. The corner radius grows by the same amount, so the outline
    // stays parallel to the target's.
    float edge = size / 2 - smaller;
    RoundedRect light{.Area = {target.Min - edge, target.Size + 2 * edge},
                      .CornerRadius = _cornerRadius + edge,
                      .Blur = size / 2,
                      .Tint = ToBytes(GetColor() * Color(1, 1, 1, opacity))};
    mesh.AddQuad(light.Corners());
  };
  // The wide, faint layer is laid down first and the narrow, bright one over it.
  shine(reach, 0.6f);
  shine(bright, 1);
}

Ref<Material> HighlightGlow::UsualMaterial() const { return The<StandardMaterials>().Shape; }

Ref<HighlightGlow> GetHighlight(const Ref<Component>& target) {
  auto* parent = target->GetTransform().Parent();
  // An object without a parent has no siblings, so there is nothing to find.
  for (int i = 0; parent && i < parent->ChildCount(); ++i) {
    auto glow = parent->Child(i).Owner().GetComponent<HighlightGlow>();
    if (glow && glow->HighlightedRect().Get() == &target->GetTransform()) return glow;
  }
  return {};
}

void SetHighlight(const Ref<Component>& target, bool isOn, const HighlightOptions& options) {
  if (!target) return;
  auto glow = GetHighlight(target);
  // Already as wanted: lit and to be lit, or dark and to be dark. From here on, a call to switch
  // off has a glow to remove.
  if (isOn == bool(glow)) return;
  if (!isOn) return glow->Leave();
  auto& place = target->GetTransform();
  glow = Instantiate(The<Assets>().Load<HighlightGlow>("legacy/widgets/Glow"), place.Parent());
  // Taking the target's index moves the target one further: at 2, the glow gets 2 and the target
  // 3. Later siblings are drawn on top, so the light lies behind.
  glow->GetTransform().SetSiblingIndex(place.SiblingIndex());
  // Follows the target at once, so the glow has its place before the first late update.
  glow->Surround(&RectOf(*target), options);
}

}  // namespace ui::zorvik
