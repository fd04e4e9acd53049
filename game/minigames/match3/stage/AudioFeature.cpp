/*
 * Starts the theme, loads the sound bank and plays the board's sounds by name. `Init` is started
 * by the constructor and waits for the bank, while disposal can come at any point of that. `_bank`
 * therefore records whether this object has loaded one that it must unload.
 */
#include "game/minigames/match3/stage/AudioFeature.h"

#include "engine/assets/TextAsset.h"
#include "engine/sound/Sounds.h"
#include "game/core/debug/DebugPanelWrapper.h"

namespace match3 {

Task<> AudioFeature::Init() {
  if (!_ctx.AssetLoader) co_return;
  if (_ctx.MusicEmitter) _ctx.MusicEmitter->Play();
  auto bank = co_await _ctx.AssetLoader->LoadAssetAsync<TextAsset>(BankKey);
  // Nothing is recorded on this way out, so `OnDispose` unloads no bank but still gives the asset
  // back.
  if (!bank || IsDisposed()) co_return;
  The<Sounds>().LoadBank(*bank);
  _bank = bank->Name();
  AddDebugOptions();
}

void AudioFeature::AddDebugOptions() {
  auto debug = AddTo(this, New<DebugPanelWrapper>());
  // First the label in the debug panel, then the name that `PlaySound` gets.
  for (auto [name, sound] : {std::pair{"rocket", "Rocket"},
                             {"bomb", "Bomb"},
                             {"airplane", "Ship"},
                             {"cube", "Cube"},
                             {"chipDestroy", "Pickup"},
                             {"hookGrab", "HookGrabbed"},
                             {"hookRelease", "HookReleased"},
                             {"eraser", "Eraser"},
                             {"brush", "Brush"},
                             {"taskCount", "CountCoins"},
                             {"swipeLeft", "SwipeLeft"},
                             {"swipeRight", "SwipeRight"},
                             {"theme", "Theme"}}) {
    debug->AddOption(name, [this, sound] { PlaySound(sound); }, "Match3 Sounds");
  }
}

void AudioFeature::OnDispose() {
  if (_ctx.MusicEmitter) _ctx.MusicEmitter->Stop();
  // Emptied as it is read, so the bank can't be unloaded twice.
  if (auto bank = std::exchange(_bank, std::nullopt)) The<Sounds>().UnloadBank(*bank);
  // Others may keep the bank, and the board is silent from now on.
  if (auto loader = std::exchange(_ctx.AssetLoader, nullptr)) loader->UnloadAsset(BankKey);
}

void AudioFeature::PlaySound(std::string_view name) const {
  auto path = fmt::format("event:/MiniGames/Match3/{}", name);
  // A sound that isn't found is passed over in silence, such as one asked for before the bank is
  // there. The loader is null once this is disposed, which mutes it even if the bank lives on.
  if (_ctx.AssetLoader && The<Sounds>().Find(path)) The<Sounds>().Play(path);
}

}  // namespace match3
