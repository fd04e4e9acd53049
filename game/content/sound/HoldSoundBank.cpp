/*
 * Loads a text asset as a sound bank straight away and ties its unloading to the disposal of the
 * returned handle.
 */
#include "game/content/sound/HoldSoundBank.h"

#include "engine/assets/Assets.h"
#include "engine/assets/TextAsset.h"
#include "engine/sound/Sounds.h"
#include "game/core/invoke/AsDisposable.h"

namespace content {

Ref<IDisposable> HoldSoundBank(std::string_view key) {
  auto bank = The<Assets>().Load<TextAsset>(key);
  The<Sounds>().LoadBank(*bank);
  // The handle holds on to the name alone, since unloading goes by name.
  return AsDisposable([name = bank->Name()] { The<Sounds>().UnloadBank(name); });
}

}  // namespace content
