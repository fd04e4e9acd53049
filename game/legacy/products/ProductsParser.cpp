#include "game/legacy/products/ProductsParser.h"

#include "game/api/requests/Api.h"
#include "game/api/requests/Endpoint.h"

namespace legacy {

namespace {

struct ApiMapProducts final : api::GetRequest<"v1/map/products"> {};

}  // namespace

void ProductsParser::OnRequestData() {
  using enum api::Failures;
  Receive(The<api::Api>().Get<ApiMapProducts>()->Execute(Data ? Silent : Reported));
}

void ProductsParser::OnParseJson(const Json& data) { Data = FromJson<std::vector<api::ProductData>>(data); }

}  // namespace legacy
