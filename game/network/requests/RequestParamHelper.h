#pragma once

namespace network {

// Builds the arguments of a query: "platform=ANDROID&ids=1,2".
class RequestParamHelper {
 public:
  // Escapes both. An empty name or value is told in the log and left out.
  RequestParamHelper& AddParam(std::string_view name, std::string_view value);

  // Without the "?".
  const std::string& ToString() const { return _query; }

 private:
  std::string _query;
};

}  // namespace network
