/*
 * Finds the host's texts in their own string table and writes one into the Text beside the
 * component whenever that is enabled, so a change of language shows at the next enabling.
 */
#include "standins/host/screens/Caption.h"

#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/StringTables.h"
#include "engine/text/Text.h"

namespace standins::host {

COMPONENT(Caption)

std::string HostText(const std::string& key) { return The<StringTables>().Find("StandInHostStringTable", key); }

void Caption::OnEnable() { Owner().GetComponent<Text>()->SetText(HostText(_key)); }

}  // namespace standins::host
