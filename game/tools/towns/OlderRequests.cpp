/*
 * Sends requests when a flag is set on a component, and writes what comes back into a text field.
 * The flags are looked at in every update and cleared as they are read, so setting one once gives
 * one request. Answers come later, when the component may be gone.
 */
#include "game/tools/towns/OlderRequests.h"

#include "engine/scene/Register.h"
#include "game/api/endpoints/PlayerRequests.h"
#include "game/api/endpoints/TownRequests.h"
#include "game/api/items/MetaParser.h"
#include "game/api/requests/Api.h"

namespace tools {

COMPONENT(TestWebReq)
COMPONENT(MetaParserTester)

void TestWebReq::Fields(engine::Fields& f) {
  f("CanApiStart", CanApiStart);
  f("CanApiTovnik", CanApiTovnik);
  f("Result", _result);
}

void TestWebReq::OnUpdate() {
  if (std::exchange(CanApiStart, false)) Send<api::ApiStart>();
  if (std::exchange(CanApiTovnik, false)) Send<api::ApiTovnik>();
}

template <class Request>
Task<> TestWebReq::Send() {
  // Tested again after the wait, before the result is written; the log line needs no component and
  // comes in either case.
  Ref<TestWebReq> self(this);
  auto response = co_await The<api::Api>().Get<Request>()->Execute();
  Log::Info("result: {}", response->Success);
  if (self) _result = fmt::format("{}: {}", ShortTypeName(typeid(Request)), response->Success);
}

void MetaParserTester::Fields(engine::Fields& f) {
  f("IdsToLoad", _idsToLoad);
  f("Load", _load);
  f("Found", _found);
}

void MetaParserTester::OnUpdate() {
  if (!std::exchange(_load, false)) return;
  auto tell = [this](const api::MetaParser::Records& records) {
    // Cleared only now, so the earlier findings stay until new ones are here.
    _found.clear();
    for (auto& [id, record] : records) {
      Log::Info("{}", id);
      // An id can come without a record and then has a dash for its key.
      _found += fmt::format("{}: {}  ", id, record ? record->AssetKey : "-");
    }
  };
  The<api::ApiData>().Get<api::MetaParser>()->RequestData(_idsToLoad, OnBehalfOf(this, tell));
}

}  // namespace tools
