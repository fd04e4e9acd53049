/*
 * Clears or ends all parsers at once, walking a copy or a detached collection so that parsers may
 * be added meanwhile.
 */
#include "game/api/parsers/ApiData.h"

#include "engine/base/Log.h"
#include "engine/base/Snapshot.h"

namespace api {

void ApiData::ClearAllData() {
  for (auto& [type, parser] : Snapshot(_parsers)) parser->ClearData();
}

void ApiData::EndAll() {
  auto ending = std::exchange(_parsers, {});
  // A parser that fails to end is logged, and the others still end.
  for (auto& [type, parser] : ending) LogFailures([&] { parser->Dispose(); });
}

}  // namespace api
