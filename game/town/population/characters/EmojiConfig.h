#pragma once

namespace town::population {

enum class EmojiType : uint8_t { Happy, Sad };
BOOST_DESCRIBE_ENUM(EmojiType, Happy, Sad)

// Asks for an emoji over a character.
struct EmojiConfig {
  // The id of its map item.
  int64_t CharacterId = 0;
  bool IgnoreTap = false;
  EmojiType Type = EmojiType::Happy;
  // In seconds.
  std::optional<int> ShowTime;
  std::function<void()> OnComplete;
};

}  // namespace town::population
