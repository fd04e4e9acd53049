/*
 * Builds the scene of one race: a root object turned by 90 degrees, below it a lane with a car for
 * each racer, and scenery on request. `Build` fills both racers before it returns, and `Player`,
 * `Bot` and `AddCountry` rely on that, since they dereference them unchecked.
 */
#include "game/minigames/racer/course/LevelDescription.h"

#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "game/minigames/racer/RacerGameProvider.h"
#include "game/minigames/racer/cars/Car.h"

namespace minigames::racer {

COMPONENT(LevelDescription)

Ref<LevelDescription> LevelDescription::Build(const RacerGameProvider& provider, const CourseText& course) {
  auto object = New<SceneObject>("Course");
  auto level = object->AddComponent<LevelDescription>();
  PutIntoScene(object);
  object->GetTransform().SetLocalAngles({0, 90, 0});
  // The rival's lane is farther away, and higher so that it is seen.
  constexpr Vec3 BotLane(0, 0.85f, 2.75f);
  level->_player = level->MakeRacer(course.Pieces, "coral", provider.PlayerTemplate, Vec3(0));
  level->_bot = level->MakeRacer(course.Pieces, "blue", provider.BotTemplate, BotLane);
  level->_botPace = course.Pace;
  return level;
}

LevelDescription::Racer LevelDescription::MakeRacer(const std::string& pieces, std::string_view paint,
                                                    const Ref<racer::Car>& car, Vec3 place) {
  auto lane = New<SceneObject>("Lane");
  PutIntoScene(lane, &GetTransform());
  lane->GetTransform().SetLocalPosition(place);
  Racer racer{racer::Lane(pieces, paint, lane->GetTransform()), Instantiate(car, &lane->GetTransform())};
  racer.Car->PutAtStart(Lane::Start);
  return racer;
}

void LevelDescription::AddCountry(const RacerGameProvider& provider) {
  constexpr float Behind = 48, Ahead = 72, Below = 1.7f;
  // Goes on until a tile would begin 72 or more past the end of the player's lane. With a lane of
  // 100 and tiles of 50 they lie at -48, 2, 52, 102 and 152. `CountryLength` must be above 0, or x
  // never gets there.
  for (float x = -Behind; x < _player->Lane.Length() + Ahead; x += provider.CountryLength) {
    Instantiate(provider.Country, &GetTransform())->GetTransform().SetLocalPosition({x, -Below, 0});
  }
}

}  // namespace minigames::racer
