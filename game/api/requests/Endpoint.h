#pragma once

#include <boost/pfr/core.hpp>

#include "game/api/requests/ApiRequest.h"
#include "game/network/requests/BaseRequest.h"

namespace api {

// An endpoint is one line, or a few where its address depends on more than what it is told:
//
//     struct ApiGetPinata final : GetRequest<"v1/pinatas/{}", RequestApiGetPinata> {};
//
// Each pair of braces stands for a field of the body, in their order. Whatever a value holds, it stays within its
// place.
template <HttpMethod Verb, network::PathText Address, class TRequestBody, class TResponse>
class Endpoint : public ApiRequest<TRequestBody, TResponse> {
 protected:
  HttpMethod Method() const override { return Verb; }

  std::string Path() const override {
    if constexpr (std::string_view(Address.Letters).find('{') == std::string_view::npos) {
      return Address.Letters;
    } else {
      return std::apply([](auto&... fields) { return network::SubPath(Address.Letters, fields...).Text(); },
                        boost::pfr::structure_tie(this->Body));
    }
  }
};

template <network::PathText Address, class TRequestBody = RequestBodyEmpty, class TResponse = ApiResponse>
using GetRequest = Endpoint<HttpMethod::Get, Address, TRequestBody, TResponse>;
template <network::PathText Address, class TRequestBody = RequestBodyEmpty, class TResponse = ApiResponse>
using PostRequest = Endpoint<HttpMethod::Post, Address, TRequestBody, TResponse>;
template <network::PathText Address, class TRequestBody = RequestBodyEmpty, class TResponse = ApiResponse>
using PutRequest = Endpoint<HttpMethod::Put, Address, TRequestBody, TResponse>;
template <network::PathText Address, class TRequestBody = RequestBodyEmpty, class TResponse = ApiResponse>
using DeleteRequest = Endpoint<HttpMethod::Delete, Address, TRequestBody, TResponse>;

}  // namespace api
