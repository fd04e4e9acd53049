#pragma once

namespace legacy {

// Asks the main menu to show or hide the Glintra plaque: `The<MessageBroker>().Publish(ShowHidePlaqueMessage::Hide)`.
// Who has only covered the menu has it return: that shows it if it was there before, and still belongs there.
enum class ShowHidePlaqueMessage : uint8_t { Show, Hide, Return };

}  // namespace legacy
