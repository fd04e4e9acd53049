#pragma once

#include "game/api/parsers/ApiData.h"

namespace api {

// Asks several parsers together and goes on once all have answered, or as soon as one has failed:
//
//     auto data = New<ParsedDataAggregator>();
//     data->Add<ActionPointsParser>(false).Add<MiniGameDataParser>(true, {gameId});
//     data->Aggregate([data] { Start(data->DataOf<ActionPointsParser>()->CurrentAmount); });
//
class ParsedDataAggregator final : public Object {
 public:
  // These do nothing for a parser that was added before, or while an aggregation is running.
  template <class TParser>
  ParsedDataAggregator& Add(bool forceRequest) {
    return Add(typeid(TParser), [=](Report report) {
      The<ApiData>().Get<TParser>()->AggregateData(forceRequest, Reporter<TParser>(std::move(report)));
    });
  }
  template <class TParser>
  ParsedDataAggregator& Add(bool forceRequest, typename TParser::Args args) {
    return Add(typeid(TParser), [=](Report report) {
      The<ApiData>().Get<TParser>()->AggregateData(forceRequest, args, Reporter<TParser>(std::move(report)));
    });
  }

  // Asks those that have been added, and forgets them. One of the two is called, maybe at once; neither while another
  // aggregation is running, nor when a parser never answers, as without a network.
  void Aggregate(std::function<void()> callbackSuccess, std::function<void()> callbackFail = {});

  // What a parser has told; empty when it had nothing, or has failed.
  template <class TParser>
  std::optional<typename TParser::Record> DataOf() const {
    auto data = _collectingData.find(typeid(TParser));
    if (data == _collectingData.end()) return {};
    return std::any_cast<const std::optional<typename TParser::Record>&>(data->second);
  }

 private:
  // Of the data, an optional record, and whether it came.
  using Report = std::function<void(std::any data, bool isSuccess)>;
  using Request = std::function<void(Report)>;

  template <class TParser>
  static auto Reporter(Report report) {
    return [report = std::move(report)](const std::optional<typename TParser::Record>& data, bool isSuccess) {
      report(data, isSuccess);
    };
  }

  ParsedDataAggregator& Add(std::type_index parser, Request request);

  tsl::ordered_map<std::type_index, Request> _parsers;
  std::map<std::type_index, std::any> _collectingData;
  bool _aggregationInProgress = false;
};

}  // namespace api
