/*
 * Models the onboarding file as dialogues found by key, each with header, image type and messages,
 * beside the ids that the steps depend on. A message tells who speaks and which button or elements
 * go with it, through enums that the file can give by name.
 */
#pragma once

#include "engine/data/Fields.h"

namespace network {

// Files may also give enumerators by number, so inserting one before others would change what
// those numbers mean.
enum class Author : uint8_t { ARCHITECT, USER };
// Boost.Describe knows just the enumerators listed here, so one added to the enum alone would have
// no name to be read by.
BOOST_DESCRIBE_ENUM(Author, ARCHITECT, USER)

enum class ButtonType : uint8_t { NONE, MESSAGE, ARROW };
BOOST_DESCRIBE_ENUM(ButtonType, NONE, MESSAGE, ARROW)

enum class ButtonElement : uint8_t { NONE, MISSIONS };
BOOST_DESCRIBE_ENUM(ButtonElement, NONE, MISSIONS)

enum class BubbleElement : uint8_t { NONE, USERPROFILE, MINIGAMES, FISH, BIRDS, ENTERTAINMENT, PROFIT, MISSIONS };
BOOST_DESCRIBE_ENUM(BubbleElement, NONE, USERPROFILE, MINIGAMES, FISH, BIRDS, ENTERTAINMENT, PROFIT, MISSIONS)

enum class SpecialElement : uint8_t { NONE, PROFIT, ENTERTAINMENT };
BOOST_DESCRIBE_ENUM(SpecialElement, NONE, PROFIT, ENTERTAINMENT)

// One line of a dialogue.
struct Message {
  // The type is written with its namespace because the member of the same name hides it inside the
  // struct.
  network::Author Author = network::Author::ARCHITECT;
  std::string TextKey;
  network::ButtonType ButtonType = network::ButtonType::NONE;
  network::ButtonElement ButtonElement = network::ButtonElement::NONE;
  network::BubbleElement BubbleElement = network::BubbleElement::NONE;
  network::SpecialElement SpecialElement = network::SpecialElement::NONE;

  void Fields(engine::Fields& f);
};

struct Dialogue {
  std::string HeaderKey;
  std::string SubheaderKey;
  int ImageType = 0;
  std::vector<Message> Messages;

  void Fields(engine::Fields& f);
};

// The static file with what the architect tells a new player.
struct TovnikOnboarding {
  // The missions and the offer that the steps lead to.
  struct StepsDependencies {
    std::string MissionBusinessId;
    std::string MissionBirdsBusinessId;
    std::string MissionFishBusinessId;
    int64_t ShopItemId = 0;

    void Fields(engine::Fields& f);
  };

  tsl::ordered_map<std::string, Dialogue> Dialogues;
  StepsDependencies Dependencies;

  void Fields(engine::Fields& f);
};

}  // namespace network
