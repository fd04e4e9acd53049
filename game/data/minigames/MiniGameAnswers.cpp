/*
 * Binds the minigame answers to their JSON keys. A null "nextStatus" reads like a missing one and
 * leaves a status for which IsEmpty is true.
 */
#include "game/data/minigames/MiniGameAnswers.h"

namespace data {

void MiniGameSuccessData::Fields(engine::Fields& f) { f("nextStatus", NextStatus, FieldOption::NullIsMissing); }

void MiniGameFailData::Fields(engine::Fields& f) { f("nextStatus", NextStatus, FieldOption::NullIsMissing); }

void StartRandomData::Fields(engine::Fields& f) {
  f("level", Level);
  f("config", Config);
}

void GetWipeStatusResponse::Fields(engine::Fields& f) { f("status", Status, FieldOption::EnumByName); }

}  // namespace data
