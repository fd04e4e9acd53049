/*
 * Collects what the keyboard writes and hands it to the current typist in the input phase of the
 * next frame.
 */
#include "engine/input/Typing.h"

#include "engine/frame/FrameLoop.h"

namespace engine {

Typing::Typing() {
  The<FrameLoop>().Always(FramePhase::Input, [this] { Deliver(); });
}

void Typing::Begin(const Ref<ITypist>& typist) {
  // The new typist is in place first, so an `End` by the old one can't remove it.
  auto before = std::exchange(_typist, typist).Lock();
  if (before && before != typist) before->OnWritingEnded();
}

void Typing::End(const ITypist& typist) {
  if (_typist.Lock().Get() == &typist) _typist = nullptr;
}

void Typing::Write(std::string text) {
  _reports.emplace_back([text = std::move(text)](ITypist& typist) { typist.OnWritten(text); });
}

void Typing::Press(EditKey key) {
  _reports.emplace_back([key](ITypist& typist) { typist.OnPressed(key); });
}

void Typing::Deliver() {
  for (auto& report : std::exchange(_reports, {})) {
    // Looked up for each report, as one may change the typist; without one the report is dropped.
    if (auto typist = _typist.Lock()) report(*typist);
  }
}

}  // namespace engine
