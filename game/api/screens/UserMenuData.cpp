/*
 * Maps the profile answer onto UserMenuData, spreading its nested objects over plain fields.
 */
#include "game/api/screens/UserMenuData.h"

#include "game/api/fields/ReadBy.h"
#include "game/api/rewards/LevelParserUtils.h"

namespace api {

void UserMenuData::Fields(engine::Fields& f) {
  using enum FieldOption;
  f("hasGlintra", HasGlintra, Required);
  f("publicName", PublicName, Required);
  // Required asks for the key and not for a value: the tests load a profile with null here and in
  // services.
  f("email", Email, Required);
  f.Through<ReadBy<Inner<std::string, "id">>>("avatar", AvatarId, NullIsMissing);
  // The avatar is read a second time, as each Inner takes one value out of the object. The same
  // goes for productsAggregate below.
  f.Through<ReadBy<Inner<bool, "isEmpty">>>("avatar", IsAvatarEmpty, NullIsMissing);
  f.Through<ReadBy<LevelParserUtils::ReadLevels>>("levelUpInfos", Levels, NullIsMissing);
  f("services", Services, Required);
  f.Through<ReadBy<Inner<int, "smallDecor">>>("productsAggregate", SmallDecorAmount, NullIsMissing);
  f.Through<ReadBy<Inner<int, "mediumDecor">>>("productsAggregate", MediumDecorAmount, NullIsMissing);
  f.Through<ReadBy<Inner<int, "vehicles">>>("productsAggregate", VehiclesAmount, NullIsMissing);
  f.Through<ReadBy<Inner<int, "people">>>("productsAggregate", PeopleAmount, NullIsMissing);
}

}  // namespace api
