#pragma once

namespace minigames::frame {

// Where an arcade game stands: ready for the first touch, being played, or over.
enum class GameState : uint8_t { Idle, Gameplay, GameOver };
BOOST_DESCRIBE_ENUM(GameState, Idle, Gameplay, GameOver)

}  // namespace minigames::frame
