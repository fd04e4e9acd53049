#pragma once

namespace minigames::frame {

enum class AudioState : uint8_t { Unpause, Pause, Stop };
BOOST_DESCRIBE_ENUM(AudioState, Unpause, Pause, Stop)

// Published to whatever sounds in an arcade game.
struct AudioMessage {
  frame::AudioState AudioState = frame::AudioState::Unpause;
};

}  // namespace minigames::frame
