/*
 * Builds keyboards of sounds from bank files. For each bank, SoundsPage makes a heading, a
 * keyboard and a key per event; each key then drives its own emitter. The name of a bank ties it
 * together: it is loaded, asked for its events and unloaded by it.
 */
#include "game/tools/widgets/media/SoundsPage.h"

#include "engine/assets/TextAsset.h"
#include "engine/canvas/Image.h"
#include "engine/files/File.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "engine/sound/SoundEmitter.h"
#include "engine/sound/Sounds.h"
#include "engine/text/Text.h"
#include "game/tools/widgets/WidgetPage.h"
#include "game/tools/widgets/media/MadeFiles.h"
#include "game/ui/quor/common/UiButton.h"

namespace tools::widgets {

COMPONENT(SoundKey)
COMPONENT(SoundsPage)

void SoundKey::Fields(engine::Fields& f) {
  f("Button", Button);
  f("Ground", Ground);
  f("Label", Label);
  f("Emitter", Emitter);
  f("Silent", Silent);
  f("SilentLoop", SilentLoop);
  f("Playing", Playing);
}

// Meant for one call per key: each call subscribes to the button once more.
void SoundKey::Show(const SoundEvent& event) {
  _isLoop = event.Style.IsLoop;
  // Keeps what follows the last slash. Without one, rfind gives npos, and adding 1 wraps to 0,
  // which keeps the whole path.
  Label->SetText(TitleOf(event.Path.substr(event.Path.rfind('/') + 1)));
  Emitter->Event = event.Path;
  for (auto& [name, parameter] : event.Style.Parameters) Emitter->SetParameter(name, 1);
  AddTo(this, Button->Clicked().Subscribe([this] { Press(); }));
}

void SoundKey::Press() {
  // Only a loop is stopped by a tap; any other sound is played again, even while it lasts.
  if (_isLoop && Emitter->IsPlaying()) return Emitter->Stop();
  Emitter->Play();
}

// Asked every frame, since a sound can end without a tap.
void SoundKey::OnUpdate() { Ground->SetColor(Emitter->IsPlaying() ? Playing : _isLoop ? SilentLoop : Silent); }

void SoundsPage::Fields(engine::Fields& f) {
  f("Heading", Heading);
  f("Keyboard", Keyboard);
  f("Key", Key);
}

void SoundsPage::OnStart() {
  for (auto& file : MadeFiles("catalogs", ".bank")) AddBank(file);
}

void SoundsPage::AddBank(const std::filesystem::path& file) {
  std::string name = file.stem();
  // Has to come before EventsOf, which asks for the events of this bank.
  The<Sounds>().LoadBank(*New<TextAsset>(name, ReadFile(file)));
  _banks.push_back(name);
  Instantiate(Heading, &GetRect())->SetText(TitleOf(name));
  auto keyboard = Instantiate(Keyboard, &GetRect());
  for (auto& event : The<Sounds>().EventsOf(name)) Instantiate(Key, keyboard.Get())->Show(*event);
}

void SoundsPage::OnDestroy() {
  for (auto& bank : _banks) The<Sounds>().UnloadBank(bank);
}

}  // namespace tools::widgets
