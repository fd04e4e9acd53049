#pragma once

#include "engine/test/Ear.h"
#include "journeys/hand/ArcadeBot.h"
#include "journeys/player/Player.h"

namespace journeys {

// Plays as it is told in lines such as "tap 187 700; wait 0.5; picture". `Help` lists what it can do.
class Hand {
 public:
  // Its pictures and sounds land in the folder.
  Hand(Player& player, std::filesystem::path folder);

  static std::string Help();

  // Returns what there is to say. A deed that fails ends the line, and its reason is the last that is said.
  std::string Follow(std::string_view line);

 private:
  struct Deed;
  class Words;

  static const std::vector<Deed>& Deeds();

  void Do(Words words);
  void Say(std::string_view words);
  Vec2 ReadPoint(Words& words) const;
  void MoveTo(Vec2 place, Seconds time);
  void Pinch(float factor, Seconds time);
  void TakePicture(const std::string& name);
  void TakeFilm(int pictures, Seconds gap);
  void PlayArcade(std::string_view how);
  void SaveSound();

  Player& _player;
  std::filesystem::path _folder;
  std::optional<Ear> _ear;
  std::optional<ArcadeBot> _arcadeBot;
  Vec2 _finger{};
  std::string _said;
};

}  // namespace journeys
