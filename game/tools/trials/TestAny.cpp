/*
 * Hashes one fixed JSON text twice, once as parsed data and once as a plain string, and puts the
 * results of both runs side by side in a field and in the log.
 */
#include "game/tools/trials/TestAny.h"

#include "engine/scene/Register.h"
#include "game/tools/trials/ObjectActivationHelper.h"

namespace tools {

COMPONENT(ObjectActivationHelper)
COMPONENT(TestAny)

void TestAny::Fields(engine::Fields& f) {
  f("Execute", _execute);
  f("Hashes", _hashes);
}

void TestAny::OnUpdate() {
  if (std::exchange(_execute, false)) HashTest();
}

std::string TestAny::GetTestJSON() {
  return R"({
  "id": 0,
  "metaId": 0,
  "product": {"id": 0, "instanceId": 0, "spotName": "string"},
  "status": "string",
  "userId": 0
})";
}

void TestAny::HashTest() {
  _hashes.clear();
  for (int run : {0, 1}) {
    std::string text = GetTestJSON();
    size_t ofData = std::hash<Json>()(ParseJson(text)), ofText = std::hash<std::string>()(text);
    Log::Info("hash({}): {}, string Hash: {}", run, ofData, ofText);
    // Only the low 16 bits of each hash are kept here, so two that look equal in the field may
    // still differ in the log.
    _hashes += fmt::format("{:x} {:x}  ", uint16_t(ofData), uint16_t(ofText));
  }
}

}  // namespace tools
