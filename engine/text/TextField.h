#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/input/Typing.h"
#include "engine/streams/Subject.h"
#include "engine/text/Text.h"

namespace engine {

// A line that the player can write. A tap begins it; Enter ends it, and so does a touch elsewhere. Escape takes back
// what was written.
class TextField final : public Component, public IPointerClickHandler, public ITypist {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override { Show(); }
  void OnDisable() override { End(); }
  void OnUpdate() override;

  std::string GetText() const;
  // Nobody is told. What is just being written is lost.
  void SetText(std::string_view text);

  void Begin();
  void End();
  bool IsWriting() const { return _isWriting; }

  // With every letter.
  Observable<std::string> Changed() const { return _changed; }
  // The player is done, and has changed something.
  Observable<std::string> Finished() const { return _finished; }

  void OnPointerClick(PointerEvent&) override { Begin(); }
  void OnWritten(const std::string& text) override;
  void OnPressed(EditKey key) override;
  void OnWritingEnded() override { End(); }

  Ref<Text> Label;
  // Stands in the label, at the next letter.
  Ref<Graphic> Caret;
  // Shown while there is no text.
  Ref<Graphic> Hint;
  // The letters that it takes, such as "0123456789"; all of them if there are none.
  std::string Letters;
  int MostLetters = 100;
  // Whether the first key takes all that was there away, as suits numbers. That is faint until then.
  bool IsWrittenAnew = false;

 private:
  bool Takes(char32_t letter) const;
  void Change(std::u32string text, size_t caret);
  void Show();
  float CaretPlace() const;

  std::u32string _text, _before;
  size_t _caret = 0;
  bool _isWriting = false;
  // Nothing was done yet to the text that was there.
  bool _isUntouched = false;
  double _lastChange = 0;
  Subject<std::string> _changed{this}, _finished{this};
};

}  // namespace engine
