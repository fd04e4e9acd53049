/*
 * Drives everything from one flag, whether the help is open. The two buttons set it, and the
 * sound, the views and the game's pause follow it through subscriptions.
 */
#include "game/minigames/frame/help/OnboardEntity.h"

#include "engine/streams/MessageBroker.h"
#include "game/content/TemplateContent.h"
#include "game/minigames/frame/visit/AudioMessage.h"

namespace minigames::frame {

OnboardEntity::OnboardEntity(const OnboardBoot& boot) {
  // A subscription is told the current value at once, so a new help begins by publishing
  // `Unpause`.
  AddTo(this, _onboardActive->Subscribe([](bool isOpen) {
    The<MessageBroker>().Publish(AudioMessage{isOpen ? AudioState::Pause : AudioState::Unpause});
  }));

  auto button = AddTo(this, content::AsTemplateContent(boot.OnboardButton, boot.UIRoot.Get()))->Get();
  auto panel = AddTo(this, content::AsTemplateContent(boot.OnboardPanel, boot.UIRoot.Get()))->Get();
  AddTo(this, button->Button->Clicked().Subscribe([this] { _onboardActive->Set(true); }));
  AddTo(this, panel->ContinueButton->Clicked().Subscribe([this] { _onboardActive->Set(false); }));
  // For the same reason the panel is hidden from the start, and both views must exist by now.
  AddTo(this, _onboardActive->Subscribe([button, panel, others = boot.VisibleObjects](bool isOpen) {
    panel->Owner().SetActive(isOpen);
    button->Owner().SetActive(!isOpen);
    for (auto& object : others) object->SetActive(!isOpen);
  }));
  if (boot.Pause) boot.Pause->Init(_onboardActive);
}

}  // namespace minigames::frame
