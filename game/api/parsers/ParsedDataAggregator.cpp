/*
 * Gives each added parser a callback that files its answer under the parser's type; the first
 * failure or the last missing success ends the round.
 */
#include "game/api/parsers/ParsedDataAggregator.h"

#include "game/core/invoke/TryInvoke.h"

namespace api {

ParsedDataAggregator& ParsedDataAggregator::Add(std::type_index parser, Request request) {
  if (!_aggregationInProgress) _parsers.try_emplace(parser, std::move(request));
  return *this;
}

void ParsedDataAggregator::Aggregate(std::function<void()> callbackSuccess, std::function<void()> callbackFail) {
  if (_aggregationInProgress) return;
  _collectingData.clear();
  auto parsers = std::exchange(_parsers, {});
  if (parsers.empty()) return TryInvoke(callbackSuccess);

  // Set before anybody is asked, since a parser with fresh data answers inside the loop.
  _aggregationInProgress = true;
  auto isBroken = std::make_shared<bool>(false);
  auto count = parsers.size();
  for (auto& [parser, request] : parsers) {
    request([=, self = Ref(this)](std::any data, bool isSuccess) {
      // The flag belongs to this round alone, so what arrives after a failure is dropped even when
      // a new round has begun.
      if (*isBroken) return;
      if (isSuccess) self->_collectingData[parser] = std::move(data);
      *isBroken = !isSuccess;
      if (isSuccess && self->_collectingData.size() < count) return;
      self->_aggregationInProgress = false;
      TryInvoke(isSuccess ? callbackSuccess : callbackFail);
    });
  }
}

}  // namespace api
