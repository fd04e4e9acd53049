/*
 * Makes a new sample entity from the configured looks at each enabling, and has it released at
 * disabling.
 */
#include "game/tools/routes/SampleUiEntryPoint.h"

#include "engine/scene/Register.h"
#include "game/tools/routes/SampleUiEntity.h"

namespace tools {

COMPONENT(SampleUiEntryPoint)

void SampleUiEntryPoint::Fields(engine::Fields& f) { f("Config", _config); }

void SampleUiEntryPoint::OnEnable() { AddUntilDisabled(New<SampleUiEntity>({.Config = _config})); }

}  // namespace tools
