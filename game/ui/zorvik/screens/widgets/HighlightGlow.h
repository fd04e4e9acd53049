#pragma once

#include "engine/canvas/Graphic.h"
#include "engine/tweens/Tween.h"

namespace ui::zorvik {

// How a glow looks, in points.
struct HighlightOptions {
  // How far it reaches beyond its target, and how much of that is as bright as it gets.
  float GlowSize = 20;
  float GlowSpread = 0.2f;
  // Of the target's size.
  float GraphicSizeMultiplier = 0.95f;
};

// A soft light behind something on a menu that the player should see. It breathes, and goes along with its target.
class HighlightGlow final : public Graphic {
 public:
  void OnEnable() override;
  void OnDisable() override;
  void OnLateUpdate() override;
  void OnPopulateMesh(Geometry& mesh) override;

  void Surround(Ref<RectTransform> target, const HighlightOptions& options);
  void Leave();
  // Nothing once it is leaving.
  const Ref<RectTransform>& HighlightedRect() const { return _target; }

 protected:
  Ref<Material> UsualMaterial() const override;

 private:
  // Takes the place and the size of the target.
  void Follow();

  Ref<RectTransform> _target;
  HighlightOptions _options;
  float _cornerRadius = 0;
  // From 0, breathed out, to 1.
  float _breath = 0;
  Ref<Tween> _breathing;
};

// Puts a glow behind the object of a component, or takes it away. One that is there already stays as it is.
void SetHighlight(const Ref<Component>& target, bool isOn, const HighlightOptions& options = {35, 0.5f, 0.95f});
// The one behind it, whose colour can be changed; nothing when there is none.
Ref<HighlightGlow> GetHighlight(const Ref<Component>& target);

}  // namespace ui::zorvik
