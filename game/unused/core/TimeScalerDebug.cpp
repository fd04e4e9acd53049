/*
 * Writes the name of the time scaler's status into a text at each update, and needs `Text` to be
 * set.
 */
#include "game/unused/core/TimeScalerDebug.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/core/time/TimeScaler.h"

namespace core {

COMPONENT(TimeScalerDebug)

void TimeScalerDebug::Fields(engine::Fields& f) { f("Text", Text); }

void TimeScalerDebug::OnUpdate() { Text->SetText(NameOf(The<TimeScaler>().Status())); }

}  // namespace core
