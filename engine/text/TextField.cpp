/*
 * Lets the player edit one line, kept as code points so that the caret counts letters and not
 * bytes. Begin takes hold of the typing, edits then go through Change, and Show brings label, hint
 * and caret in line with the state. End lets go of the typing and tells Finished if the text
 * differs from the one kept in _before.
 */
#include "engine/text/TextField.h"

#include "engine/base/Utf8.h"
#include "engine/canvas/Canvases.h"
#include "engine/frame/Clock.h"
#include "engine/input/Input.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"

namespace engine {

COMPONENT(TextField)

void TextField::Fields(engine::Fields& f) {
  f("Label", Label);
  f("Caret", Caret);
  f("Hint", Hint);
  f("Letters", Letters);
  f("MostLetters", MostLetters);
  f("IsWrittenAnew", IsWrittenAnew);
}

std::string TextField::GetText() const { return ToUtf8(_text); }

void TextField::SetText(std::string_view text) {
  // The kept text follows, so that End doesn't take this for a change by the player.
  _text = _before = ToCodePoints(text);
  _caret = _text.size();
  if (Label) Show();
}

void TextField::Begin() {
  // Another tap in the same field leaves the text and the caret alone.
  if (std::exchange(_isWriting, true)) return;
  _before = _text;
  _caret = _text.size();
  _isUntouched = true;
  The<Typing>().Begin(this);
  Show();
}

void TextField::End() {
  // Cleared first, so that a call that comes back through OnWritingEnded does nothing.
  if (!std::exchange(_isWriting, false)) return;
  The<Typing>().End(*this);
  Show();
  // After Escape the two are equal and nobody is told.
  if (std::exchange(_before, _text) != _text) _finished.OnNext(GetText());
}

void TextField::OnUpdate() {
  if (!_isWriting) return;
  auto isElsewhere = [this](const Pointer& pointer) {
    if (pointer.Phase != PointerPhase::Pressed) return false;
    auto* touched = The<Canvases>().FindTouched(pointer.Position);
    return !touched || !touched->GetTransform().IsWithin(GetTransform());
  };
  if (std::ranges::any_of(The<Input>().Pointers(), isElsewhere)) return End();

  constexpr double Blink = 1;
  double sinceChange = The<Clock>().RealTime() - _lastChange;
  // Shown in the first half of each round since the last change: at 0.3 yes, at 0.7 no, at 1.2
  // again. Each edit restarts the round, so the caret is seen while keys come in.
  Caret->SetAlpha(std::fmod(sinceChange, Blink) < Blink / 2 ? 1 : 0);
}

bool TextField::Takes(char32_t letter) const {
  // This also drops a line break that comes as a letter.
  bool isControl = letter < U' ' || letter == 0x7F;
  return !isControl && (Letters.empty() || std::ranges::count(ToCodePoints(Letters), letter) > 0);
}

void TextField::OnWritten(const std::string& text) {
  bool isAnew = IsWrittenAnew && _isUntouched;
  auto changed = isAnew ? U"" : _text;
  size_t caret = isAnew ? 0 : _caret;
  for (char32_t letter : ToCodePoints(text)) {
    // A letter that isn't taken is left out, and those after it still go in.
    if (Takes(letter) && int(changed.size()) < MostLetters) changed.insert(caret++, 1, letter);
  }
  Change(std::move(changed), caret);
}

void TextField::OnPressed(EditKey key) {
  auto without = [this](size_t index) {
    auto text = _text;
    // Behind the last letter there is nothing to take, so Delete changes nothing there.
    if (index < text.size()) text.erase(index, 1);
    return text;
  };
  bool isDeleting = key == EditKey::Backspace || key == EditKey::Delete;
  if (IsWrittenAnew && _isUntouched && isDeleting) return Change(U"", 0);
  size_t left = _caret - (_caret > 0), right = std::min(_caret + 1, _text.size());
  switch (key) {
    case EditKey::Backspace: return _caret > 0 ? Change(without(left), left) : void();
    case EditKey::Delete: return Change(without(_caret), _caret);
    case EditKey::Left: return Change(_text, left);
    case EditKey::Right: return Change(_text, right);
    case EditKey::Home: return Change(_text, 0);
    case EditKey::End: return Change(_text, _text.size());
    case EditKey::Escape: Change(_before, _before.size()); return End();
    case EditKey::Enter: return End();
  }
}

void TextField::Change(std::u32string text, size_t caret) {
  _isUntouched = false;
  _caret = caret;
  // Moves of the caret come here too, with the same text. They end the untouched state and restart
  // the blinking, but Changed stays silent.
  bool isChanged = std::exchange(_text, std::move(text)) != _text;
  Show();
  if (isChanged) _changed.OnNext(GetText());
}

void TextField::Show() {
  constexpr float Faint = 0.4f;
  Label->SetText(GetText());
  if (IsWrittenAnew) Label->SetAlpha(_isWriting && _isUntouched ? Faint : 1);
  if (Hint) Hint->Owner().SetActive(_text.empty() && !_isWriting);
  Caret->Owner().SetActive(_isWriting);
  if (!_isWriting) return;
  _lastChange = The<Clock>().RealTime();
  // The label must have its new text by now, as CaretPlace reads its characters.
  Caret->GetTransform().SetLocalPosition({CaretPlace(), 0, 0});
}

float TextField::CaretPlace() const {
  auto& letters = Label->Characters();
  if (letters.empty()) return Label->Bounds().Min.x;
  bool isBehind = _caret >= letters.size();
  auto& letter = isBehind ? letters.back() : letters[_caret];
  auto& glyph = letter.Shown.Glyph;
  // Goes from the left edge of the ink back to where the letter starts: with the corner at 12, ink
  // from 0.1, no offset and an em of 20, that is 10. Behind the last letter, its advance is added.
  float start = letter.Corners[0].x - (glyph.Ink.Min.x + glyph.Offset.x) * letter.Em;
  return isBehind ? start + glyph.Advance * letter.Em : start;
}

}  // namespace engine
