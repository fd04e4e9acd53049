#pragma once

#include "engine/data/Fields.h"

namespace data {

// How often and for how long to ask about a payment: milliseconds, written as texts.
struct PollingParams {
  std::string Interval;
  std::string Timeout;
  std::string ExpirationTime;

  void Fields(engine::Fields& f);
};

// A payment in Glintra points that has been begun.
struct PollingData final : Object {
  std::string TransactionId;
  data::PollingParams PollingParams;

  void Fields(engine::Fields& f);
};

enum class PollingStatus { IN_PROGRESS, COMPLETED, FAILED };
BOOST_DESCRIBE_ENUM(PollingStatus, IN_PROGRESS, COMPLETED, FAILED)

struct PollingResult final : Object {
  PollingStatus Status = PollingStatus::IN_PROGRESS;

  void Fields(engine::Fields& f);
};

}  // namespace data
