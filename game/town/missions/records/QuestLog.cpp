/*
 * Binds the records of the quest log to the names of their serialized fields. QuestLog is the
 * root: its missions bind their nested spec, texts and opening data in turn, each through its own
 * Fields. Two small queries on a mission's section and view elements stand beside the bindings.
 */
#include "game/town/missions/records/QuestLog.h"

#include "game/data/map/Meta.h"

namespace town::missions {

void ClientParameters::Fields(engine::Fields& f) {
  f("predictionType", PredictionType);
  f("buttonLink", ButtonLink);
  // The key is what the other side knows, and it may differ from the member: buttonState fills
  // Button, progressUnits fills ProgressType.
  f("buttonState", Button);
  f("buttonKey", ButtonKey);
  f("counterState", Counter);
  f("viewElements", ViewElements);
  f("progressUnits", ProgressType);
  f("characterImageKey", CharacterImageKey);
}

void MissionSpec::Fields(engine::Fields& f) {
  f("category", Category);
  f("specBusinessId", SpecBusinessId);
  f("lootPackage", LootPackage);
  f("inGameTemplate", InGameTemplate);
  f("section", Section);
  f("clientParameters", ClientParameters);
}

void ExternalServiceLink::Fields(engine::Fields& f) {
  f("link", Link);
  f("text", Text);
}

void MissionTexts::Fields(engine::Fields& f) {
  f("name", Name);
  f("description", Description);
  f("hint", Hint);
  f("externalServiceLink", ExternalServiceLink);
}

void OpeningMeta::Fields(engine::Fields& f) {
  f("displayMetaId", DisplayMetaId);
  f("openingLevel", OpeningLevel);
}

void UnlockingMeta::Fields(engine::Fields& f) { f("metaId", MetaId); }

void QuestLogMission::Fields(engine::Fields& f) {
  f("id", Id);
  f("status", Status);
  f("progress", Progress);
  f("missionType", MissionType);
  f("missionPool", MissionPool);
  f("missionBoxName", MissionBoxName);
  f("missionSpec", MissionSpec);
  f("missionTextsView", MissionTexts);
  // RequiredLevel reads through this optional record, so a mission without it asks for no level.
  f("openingMetaView", OpeningMeta);
  f("unlockingMeta", UnlockingMeta);
}

// HasTag takes a run of tags, so the one section is passed as a run of length 1.
bool QuestLogMission::IsSpecial() const { return data::HasTag({&MissionSpec.Section, 1}, "special"); }

bool QuestLogMission::HasViewElement(std::string_view name) const {
  return std::ranges::count(MissionSpec.ClientParameters.ViewElements, name) > 0;
}

void QuestMeta::Fields(engine::Fields& f) {
  f("id", Id);
  f("assetKey", AssetKey);
}

void QuestLog::Fields(engine::Fields& f) {
  f("missions", Missions);
  f("metas", Metas);
}

void MissionVelkoData::Fields(engine::Fields& f) { f("missionId", Id); }

}  // namespace town::missions
