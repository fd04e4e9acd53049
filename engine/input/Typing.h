#pragma once

#include "engine/base/Runtime.h"
#include "engine/base/WeakRef.h"

namespace engine {

// What a keyboard has beside letters that matters to a text.
enum class EditKey { Backspace, Delete, Left, Right, Home, End, Enter, Escape };

// Who takes what the player writes.
class ITypist {
 public:
  virtual ~ITypist() = default;
  virtual void OnWritten(const std::string& text) = 0;
  virtual void OnPressed(EditKey key) = 0;
  // Somebody else is written to now.
  virtual void OnWritingEnded() = 0;
};

// The keyboard as a thing to write with. While somebody is written to, its keys mean nothing to the rest of the game.
class Typing final : public Module {
 public:
  Typing();

  void Begin(const Ref<ITypist>& typist);
  // If it is this one who is written to.
  void End(const ITypist& typist);
  bool IsActive() const { return bool(_typist); }

  // The reports of the keyboard. They take effect at the start of the next frame.
  void Write(std::string text);
  void Press(EditKey key);

 private:
  void Deliver();

  WeakRef<ITypist> _typist;
  std::vector<std::function<void(ITypist&)>> _reports;
};

}  // namespace engine
