/*
 * Names the JSON keys of the onboarding file, from the whole down to a single message.
 */
#include "game/network/endpoints/TovnikOnboarding.h"

namespace network {

void Message::Fields(engine::Fields& f) {
  // The file can say `USER` here; the number 1 would be read the same way.
  f("author", Author, FieldOption::EnumByName);
  f("textKey", TextKey);
  f("buttonType", ButtonType, FieldOption::EnumByName);
  f("buttonElement", ButtonElement, FieldOption::EnumByName);
  f("bubbleElement", BubbleElement, FieldOption::EnumByName);
  f("specialElement", SpecialElement, FieldOption::EnumByName);
}

void Dialogue::Fields(engine::Fields& f) {
  f("headerKey", HeaderKey);
  f("subheaderKey", SubheaderKey);
  // A plain number, unlike the enums of a message, so no name is accepted for it.
  f("imageType", ImageType);
  f("messages", Messages);
}

void TovnikOnboarding::StepsDependencies::Fields(engine::Fields& f) {
  f("missionBusinessId", MissionBusinessId);
  f("missionBirdsBusinessId", MissionBirdsBusinessId);
  f("missionFishBusinessId", MissionFishBusinessId);
  f("shopItemId", ShopItemId);
}

void TovnikOnboarding::Fields(engine::Fields& f) {
  f("dialogues", Dialogues);
  // Key and member differ here: `stepsDependencies` fills `Dependencies`.
  f("stepsDependencies", Dependencies);
}

}  // namespace network
