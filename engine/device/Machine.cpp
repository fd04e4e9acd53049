/*
 * Answers for the machine through SDL and the stored preferences.
 */
#include "engine/device/Machine.h"

#include <SDL.h>

#include "engine/files/Preferences.h"

namespace engine {

namespace {

constexpr std::string_view IdKey = "MachineId";

bool HasWindow() { return SDL_WasInit(SDL_INIT_VIDEO) != 0; }

}  // namespace

Machine::Machine() : _memory(SDL_GetSystemRAM()) {}

std::string Machine::Id() const {
  auto& preferences = The<Preferences>();
  // Made when first asked for: four random numbers of eight hex digits each, 32 in all.
  if (preferences.Text(IdKey).empty()) {
    std::random_device chance;
    preferences.Set(IdKey, fmt::format("{:08x}{:08x}{:08x}{:08x}", chance(), chance(), chance(), chance()));
  }
  return preferences.Text(IdKey);
}

std::string Machine::Clipboard() const {
  if (!HasWindow()) return _ownClipboard;
  // SDL hands over memory that must go back through SDL_free, which happens after the text is
  // copied into the result.
  std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), SDL_free);
  return text ? text.get() : "";
}

void Machine::SetClipboard(std::string text) {
  if (HasWindow()) SDL_SetClipboardText(text.c_str());
  _ownClipboard = std::move(text);
}

}  // namespace engine
