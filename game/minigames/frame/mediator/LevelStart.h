#pragma once

namespace minigames::frame {

// What has come of asking the backend to start a level. Only the last has cost anything.
enum class LevelStart : uint8_t {
  // The backend has declined, or said nothing for too long.
  Refused,
  NoEnergy,
  Started
};
BOOST_DESCRIBE_ENUM(LevelStart, Refused, NoEnergy, Started)

}  // namespace minigames::frame
