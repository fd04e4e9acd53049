#pragma once

#include "engine/canvas/LayoutGroup.h"
#include "game/content/TemplatePool.h"
#include "game/ui/quor/text/DynamicCharView.h"

namespace ui::quor {

class FontScaleConfig;

// A short text, mostly a number, whose characters roll to their new values when it changes. Its rectangle becomes as
// wide as the text needs, and those that come in addition appear one by one as soon as there is room for them.
//
// It may change in every frame: what is rolling doesn't stop for that.
class DynamicTextView final : public UiComponent {
 public:
  struct CharFontStyle {
    char32_t Char = 0;
    engine::FontStyle FontStyle = engine::FontStyle::Normal;

    void Fields(engine::Fields& f);
  };

  Ref<DynamicCharView> DynamicCharTemplate;

  // Whether all characters are equally wide, whatever the font would have.
  bool MonospaceFont = false;
  // May be missing.
  Ref<quor::FontScaleConfig> FontScaleConfig;
  engine::Padding Padding;
  // Between two characters.
  float Spacing = 0;
  float CharWidth = 16;
  // Whether it begins at its right end, so that units roll to units when a digit comes or goes before them.
  bool FromRight = false;
  // Longer texts are cut; 0 lets them have any length.
  int MaxChars = 0;

  // How far a character rolls to make room for the next one.
  float ChangeHeightOffset = 32;
  // Whether also those characters roll that stay the same.
  bool ReplaceSame = false;
  // Whether numbers have gaps between their thousands.
  bool DigitSeparator = false;
  float SeparatorWidth = 0;
  // How many characters a roll has, the first and the last included, and what may roll by in between.
  int SequenceLength = 3;
  std::string SequenceChars = "0123456789";
  // How much of an additional character may still be outside when it appears.
  float CharSpawnMargin = 0;
  // Whether it goes on while the game is paused.
  bool IgnoreTimeScale = false;

  // How long it takes the characters to get to their places, and how much longer the row takes for each that comes or
  // goes.
  float LayoutDuration = 0.25f;
  float LayoutExtraDurationPerChar = 0;
  TweenEase LayoutEase;
  // Each character starts a little later than the change, and takes a little longer, by up to so much.
  float CharChangeDelayRandom = 0;
  float CharChangeDuration = 0.35f;
  float CharChangeDurationRandom = 0;
  TweenEase CharTweenEase;
  float CharTweenOvershoot = UsualOvershoot;
  std::vector<CharFontStyle> CharFontStyles;

  void Fields(engine::Fields& f) override;
  void OnEnable() override { SetText(_text); }
  void OnDisable() override;

  const std::string& GetText() const { return _text; }
  // At once, whatever is rolling.
  void SetText(std::string_view text);
  // `onUpdate` is called whenever the width has changed, and at the end.
  void SetTextAndAnimate(std::string_view text, const std::function<void()>& onUpdate = {});
  // While the width changes.
  bool IsPlayingAnimation() const { return _tween && !_tween->IsOver(); }

  Color GetColor() const { return _color; }
  void SetColor(Color color);

  // Gets ready to show something; everything else does so when it is needed.
  void Init();
  const Ref<content::TemplatePool<DynamicCharView>>& CharPool();

 private:
  void TakeText(std::string_view text);
  void CalculateLayout();
  bool StartsThousands(size_t index) const;
  // The character of a cell. Cells are counted from where the row begins, and there may be more of them.
  char32_t CharOf(size_t cell) const { return _chars[FromRight ? _chars.size() - 1 - cell : cell]; }
  // How far it is from there to the far end of a cell.
  float EndOf(const Rect& place) const { return std::abs(place.Min.x) + place.Size.x; }

  DynamicCharView& AddCell();
  void AnimateCell(size_t index);
  std::u32string CreateSequence(char32_t from, char32_t to) const;
  void Release(const DynamicCharView& cell);
  void Spawn();

  std::string _text;
  Color _color;
  // The text as characters, and where the cell of each belongs.
  std::u32string _chars;
  std::vector<Rect> _places;
  Vec2 _containerSize{0, 0};

  // From where the row begins, with those behind it that are rolling away.
  std::vector<Ref<DynamicCharView>> _charViews;
  Ref<content::TemplatePool<DynamicCharView>> _charPool;
  SingleCharView::FontStyles _fontStyleByChar;
  Ref<Tween> _tween;
};

Ref<Tween> ColorTo(const Ref<DynamicTextView>& text, Color color, float duration);
Ref<Tween> FadeTo(const Ref<DynamicTextView>& text, float alpha, float duration);

}  // namespace ui::quor
