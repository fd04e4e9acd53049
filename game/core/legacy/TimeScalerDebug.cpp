/*
 * Each update writes the name of the time scaler's current status into the text linked under
 * "Text".
 */
#include "game/core/legacy/TimeScalerDebug.h"

#include "engine/data/Register.h"
#include "engine/text/Text.h"
#include "game/core/legacy/TimeScaler.h"

namespace core::legacy {

COMPONENT(TimeScalerDebug)

void TimeScalerDebug::Fields(engine::Fields& f) { f("Text", Text); }

void TimeScalerDebug::OnUpdate() { Text->SetText(NameOf(The<TimeScaler>().Status())); }

}  // namespace core::legacy
