#include "game/legacy/products/ProductsParser.h"

#include "game/api/requests/Api.h"
#include "game/api/requests/Endpoint.h"

namespace legacy {

namespace {

struct ApiMapProducts final : api::GetRequest<"v1/map/products"> {};

}  // namespace

// They are asked for until they come, and what else is in the town can be used meanwhile.
void ProductsParser::OnRequestData() { Receive(The<api::Api>().Get<ApiMapProducts>()->Execute(api::Failures::Silent)); }

void ProductsParser::OnParseJson(const Json& data) { Data = FromJson<std::vector<api::ProductData>>(data); }

}  // namespace legacy
