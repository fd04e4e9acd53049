#pragma once

namespace legacy {

// Asks the main menu to show or hide the Glintra plaque: `The<MessageBroker>().Publish(ShowHidePlaqueMessage::Hide)`.
enum class ShowHidePlaqueMessage : uint8_t { Show, Hide };

}  // namespace legacy
