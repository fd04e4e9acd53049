/*
 * Keeps a row of pooled cells in step with a text. Both ways to set a text first go through
 * `TakeText`, which works out the characters and their places; then the cells follow, either at
 * once or by tweens. Cells, places and `CharOf` share an index that counts from where the row
 * begins. While the width grows, each update adds at most one cell, and the end of the tween adds
 * the rest. Cells beyond the end of the text roll to `EmptyChar` and go back to the pool when they
 * have arrived.
 */
#include "game/ui/quor/text/DynamicTextView.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/random/Random.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Tweens.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/ui/quor/text/FontScaleConfig.h"

namespace ui::quor {

COMPONENT(DynamicTextView)

namespace {

bool IsDigit(char32_t character) { return character >= '0' && character <= '9'; }

}  // namespace

void DynamicTextView::CharFontStyle::Fields(engine::Fields& f) {
  f("Char", Char);
  f("FontStyle", FontStyle);
}

void DynamicTextView::Fields(engine::Fields& f) {
  f("Text", _text);
  f("Color", _color);
  f("DynamicCharTemplate", DynamicCharTemplate);
  f("MonospaceFont", MonospaceFont);
  f("FontScaleConfig", FontScaleConfig);
  f("Padding", Padding);
  f("Spacing", Spacing);
  f("CharWidth", CharWidth);
  f("FromRight", FromRight);
  f("MaxChars", MaxChars);
  f("ChangeHeightOffset", ChangeHeightOffset);
  f("ReplaceSame", ReplaceSame);
  f("DigitSeparator", DigitSeparator);
  f("SeparatorWidth", SeparatorWidth);
  f("SequenceLength", SequenceLength);
  f("SequenceChars", SequenceChars);
  f("CharSpawnMargin", CharSpawnMargin);
  f("IgnoreTimeScale", IgnoreTimeScale);
  f("LayoutDuration", LayoutDuration);
  f("LayoutExtraDurationPerChar", LayoutExtraDurationPerChar);
  f("LayoutEase", LayoutEase);
  f("CharChangeDelayRandom", CharChangeDelayRandom);
  f("CharChangeDuration", CharChangeDuration);
  f("CharChangeDurationRandom", CharChangeDurationRandom);
  f("CharTweenEase", CharTweenEase);
  f("CharTweenOvershoot", CharTweenOvershoot);
  f("CharFontStyles", CharFontStyles);
}

void DynamicTextView::OnDisable() { Cancel(_tween); }

void DynamicTextView::Init() {
  // Runs once, so later changes to the template or to `CharFontStyles` have no effect on this
  // text.
  if (_charPool) return;
  _charPool = AddTo(this, New<content::TemplatePool<DynamicCharView>>(DynamicCharTemplate, &GetRect(), false));
  _fontStyleByChar =
      std::make_shared<const ByChar<FontStyle>>(CollectByChar(CharFontStyles, &CharFontStyle::FontStyle));
}

const Ref<content::TemplatePool<DynamicCharView>>& DynamicTextView::CharPool() {
  Init();
  return _charPool;
}

void DynamicTextView::SetText(std::string_view text) {
  Init();
  Cancel(_tween);
  TakeText(text);
  GetRect().SetSize(_containerSize);
  while (_charViews.size() > _chars.size()) Release(*_charViews.back());
  while (_charViews.size() < _chars.size()) AddCell();
  // Both calls also end what the cell was doing. `SetChar` drops its callback, so a cell that was
  // about to leave isn't released after it has been given a new character.
  for (size_t i = 0; i < _chars.size(); ++i) {
    _charViews[i]->SetPlace(_places[i]);
    _charViews[i]->SetChar(CharOf(i));
  }
}

void DynamicTextView::SetTextAndAnimate(std::string_view text, const std::function<void()>& onUpdate) {
  Init();
  // Kept before `TakeText` overwrites it, to tell whether the row still has the same goal.
  Vec2 formerSize = _containerSize;
  TakeText(text);
  // Some may leave at once.
  for (size_t i = _charViews.size(); i-- > 0;) AnimateCell(i);

  // A row that began its way to the same width anew with every change would never get there.
  bool isOnItsWay = IsPlayingAnimation() && _containerSize == formerSize && GetRect().Size() != _containerSize;
  if (!isOnItsWay) {
    Cancel(_tween);
    // Going from two cells to three characters counts as 2, and a change without any coming or
    // going as 1.
    auto changes = std::abs(int(_charViews.size()) - int(_chars.size())) + 1;
    _tween = ResizeTo(this, _containerSize, LayoutDuration + LayoutExtraDurationPerChar * float(changes))
                 ->SetEase(LayoutEase)
                 ->SetTime(IgnoreTimeScale ? TimeKind::Real : TimeKind::Game);
  }
  // A tween that goes on gets the callbacks of this call as well.
  _tween->OnUpdate(this, [this, onUpdate] {
    size_t next = _charViews.size();
    float room = GetRect().Size().x - float(FromRight ? Padding.Left : Padding.Right) + CharSpawnMargin;
    // At the final width the room ends exactly where the last cell does. As the comparison is
    // strict, without a margin that cell waits for the end of the tween: at 10 points each, the
    // third one ends at 30 and doesn't fit into 30.
    if (next < _places.size() && EndOf(_places[next]) < room) Spawn();
    TryInvoke(onUpdate);
  });
  _tween->OnComplete(this, [this, onUpdate] {
    while (_charViews.size() < _chars.size()) Spawn();
    TryInvoke(onUpdate);
  });
}

void DynamicTextView::SetColor(Color color) {
  _color = color;
  for (auto& cell : _charViews) cell->SetFontColor(color);
}

void DynamicTextView::TakeText(std::string_view text) {
  // `OnEnable` passes `_text` itself, so it is read to the end before it is overwritten. The limit
  // counts code points, not bytes, and what is left in `rest` is cut off.
  std::string_view rest = text;
  _chars.clear();
  while (!rest.empty() && (MaxChars <= 0 || int(_chars.size()) < MaxChars)) _chars += TakeCodePoint(rest);
  _text = text.substr(0, text.size() - rest.size());
  CalculateLayout();
}

void DynamicTextView::CalculateLayout() {
  auto* scales = FontScaleConfig && !MonospaceFont ? &FontScaleConfig->GetScales() : nullptr;
  auto widthOf = [&](char32_t character) {
    // Without scales the iterator is only a placeholder; the next line tests `scales` before it
    // looks at it.
    auto scale = scales ? scales->find(character) : ByChar<float>::const_iterator();
    return scales && scale != scales->end() ? CharWidth * scale->second : CharWidth;
  };

  float height = GetRect().Size().y;
  // The distance from where the row begins, whichever side that is.
  float end = float(FromRight ? Padding.Right : Padding.Left);
  _places.clear();
  for (size_t i = 0; i < _chars.size(); ++i) {
    if (i > 0) end += Spacing;
    // Cell i of a row from the right follows the gap before character size - i. In "1000" that is
    // index 1 for the last cell, with three digits from there on. The first cell gives the size
    // itself, which has no gap.
    if (DigitSeparator && StartsThousands(FromRight ? _chars.size() - i : i)) end += SeparatorWidth;
    _places.push_back({{FromRight ? -end : end, 0}, {widthOf(CharOf(i)), height - float(Padding.Vertical())}});
    end += _places.back().Size.x;
  }
  _containerSize = {end + float(FromRight ? Padding.Left : Padding.Right), height};
}

// Only digits count, so that "12,5k" has no gap.
bool DynamicTextView::StartsThousands(size_t index) const {
  // Index 0 is ruled out first, as there is no character before it to look at.
  if (index == 0 || index == _chars.size() || !IsDigit(_chars[index - 1])) return false;
  auto from = _chars.begin() + int(index);
  auto digits = std::find_if_not(from, _chars.end(), IsDigit) - from;
  // In "1234567" six digits follow from index 1 and three from index 4, so the gaps are there.
  return digits > 0 && digits % 3 == 0;
}

DynamicCharView& DynamicTextView::AddCell() {
  auto& cell = *_charViews.emplace_back(_charPool->Get());
  // With pivot and anchors on the side where the row begins, cells keep their distance from it
  // while the width changes.
  Vec2 start(FromRight ? 1 : 0, 0.5);
  cell.GetRect().SetPivot(start);
  cell.GetRect().SetAnchors(start);
  cell.SetFontStyles(_fontStyleByChar);
  // `SetColor` reaches only the cells in the row, so one from the pool has to be told here.
  cell.SetFontColor(_color);
  return cell;
}

void DynamicTextView::AnimateCell(size_t index) {
  auto& cell = *_charViews[index];
  auto& random = The<Random>();
  bool isLeaving = index >= _chars.size();
  char32_t character = isLeaving ? EmptyChar : CharOf(index);
  // `Char()` is where the cell is heading, so a roll to the same character isn't asked for twice.
  // A leaving cell is exempt from `ReplaceSame`; otherwise frequent changes would keep giving it
  // new rolls.
  bool isReplaced = cell.Char() != character || (ReplaceSame && !isLeaving);

  // Who leaves does so from where it is.
  Rect place = isLeaving ? Rect{cell.GetRect().AnchoredPosition(), cell.GetRect().Size()} : _places[index];
  DynamicCharView::CharTweenParams roll;
  if (isReplaced) {
    roll = {.Sequence = CreateSequence(cell.Char(), character),
            .Offset = ChangeHeightOffset,
            .Delay = random.Float(0, CharChangeDelayRandom),
            .Duration = CharChangeDuration + random.Float(0, CharChangeDurationRandom),
            .Ease = CharTweenEase,
            .Overshoot = CharTweenOvershoot};
  }
  std::function<void()> arrived;
  // For a cell that stays, the empty callback replaces a release from an earlier call. From "100"
  // to "99" and quickly back, the third cell is thus kept.
  if (isLeaving) arrived = [this, &cell] { Release(cell); };
  cell.SetCharAndAnimate({.Place = place, .Ease = LayoutEase, .Duration = LayoutDuration}, std::move(roll),
                         IgnoreTimeScale, std::move(arrived));
}

std::u32string DynamicTextView::CreateSequence(char32_t from, char32_t to) const {
  // The second empty character keeps the length odd, as `DynamicCharView` needs it.
  if (to == EmptyChar) return {from, EmptyChar, EmptyChar};
  auto between = ToCodePoints(SequenceChars);
  // At least three and always odd: 1 becomes 3, and 4 becomes 5. Without `SequenceChars` the new
  // character itself rolls by in between.
  std::u32string sequence(size_t(std::max(SequenceLength, 3) | 1), to);
  sequence.front() = from;
  for (size_t i = 1; i + 1 < sequence.size() && !between.empty(); ++i) {
    sequence[i] = between[size_t(The<Random>().Int(0, int(between.size())))];
  }
  return sequence;
}

void DynamicTextView::Release(const DynamicCharView& cell) {
  auto found = std::ranges::find(_charViews, &cell, &Ref<DynamicCharView>::Get);
  // Copied first, since erasing makes the iterator invalid.
  Ref<DynamicCharView> released = *found;
  _charViews.erase(found);
  // In a text that is hidden, it would roll on.
  released->SetChar(EmptyChar);
  _charPool->Release(released);
}

void DynamicTextView::Spawn() {
  // The caller makes sure that there are fewer cells than characters. The cell is put in its place
  // before it is animated, so that it only rolls in and doesn't travel there from where it was
  // last used.
  size_t index = _charViews.size();
  auto& cell = AddCell();
  cell.SetPlace(_places[index]);
  cell.SetChar(EmptyChar);
  AnimateCell(index);
}

Ref<Tween> ColorTo(const Ref<DynamicTextView>& text, Color color, float duration) {
  return Tween::To(text, &DynamicTextView::GetColor, &DynamicTextView::SetColor, color, duration);
}

Ref<Tween> FadeTo(const Ref<DynamicTextView>& text, float alpha, float duration) {
  auto alphaOf = [](const DynamicTextView& text) { return text.GetColor().A; };
  // The colour is read anew at each step, so a change of it during the fade isn't undone.
  auto setAlpha = [](DynamicTextView& text, float to) { text.SetColor(text.GetColor().WithAlpha(to)); };
  return Tween::To(text, alphaOf, setAlpha, alpha, duration);
}

}  // namespace ui::quor
