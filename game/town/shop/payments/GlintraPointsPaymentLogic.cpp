/*
 * Runs one payment at a time against the backend. PurchaseItem posts the intent and starts the
 * expiration; Poll then asks again and again, by timers whose lengths come with the answer. Every
 * outcome goes through End, which stops the timers and reports the result.
 */
#include "game/town/shop/payments/GlintraPointsPaymentLogic.h"

#include <boost/uuid/random_generator.hpp>
#include <boost/uuid/uuid_io.hpp>
#include <charconv>

#include "engine/streams/Timers.h"
#include "game/core/invoke/TryInvoke.h"

namespace town::shop {

namespace {

// What is no number is no time.
Observable<> TimerOf(std::string_view milliseconds) {
  // Stays 0 if nothing can be parsed or the number doesn't fit; "1500" gives 1.5 seconds.
  int count = 0;
  std::from_chars(milliseconds.data(), milliseconds.data() + milliseconds.size(), count);
  return Timer(std::max(count, 0) / 1000.0);
}

}  // namespace

Task<> GlintraPointsPaymentLogic::PurchaseItem(int64_t shopItemId) {
  Log::Info("Enter purchase: + {}", shopItemId);
  if (_isRunning->Value()) co_return;
  // Set before the first wait, so that a second call in the meantime stops at the check above.
  _isRunning->Set(true);
  std::string requestId = to_string(boost::uuids::random_generator()());
  auto intent = network::ShopGlintraPurchaseRequest(_ctx.NetworkClient).PostAsync({requestId, shopItemId});
  _pollingData = co_await intent;
  if (IsDisposed()) co_return;
  if (!_pollingData) co_return End(false);
  _expiration->Set(TimerOf(_pollingData->PollingParams.ExpirationTime).Subscribe([this] { End(false); }));
  PollAfter(_interval, _pollingData->PollingParams.Interval);
}

Task<> GlintraPointsPaymentLogic::Poll() {
  int poll = ++_polls;
  // If poll 1 gets no answer in time, this starts poll 2; a late answer to 1 then finds _polls at
  // 2 and is dropped.
  PollAfter(_timeout, _pollingData->PollingParams.Timeout);
  auto question = network::ShopPollPurchaseRequest(_ctx.NetworkClient).GetAsync(_pollingData->TransactionId);
  auto result = co_await question;
  if (IsDisposed() || poll != _polls) co_return;
  if (result && result->Status == data::PollingStatus::IN_PROGRESS) {
    PollAfter(_interval, _pollingData->PollingParams.Interval);
  } else {
    // A request without a result ends the payment as unpaid, just like a status that is neither in
    // progress nor completed.
    End(result && result->Status == data::PollingStatus::COMPLETED);
  }
}

void GlintraPointsPaymentLogic::PollAfter(const Ref<SerialDisposable>& timer, const std::string& milliseconds) {
  timer->Set(TimerOf(milliseconds).Subscribe([this] { Poll(); }));
}

void GlintraPointsPaymentLogic::End(bool isPaid) {
  // Makes the answer to a poll still under way out of date, so it can't end the payment a second
  // time.
  ++_polls;
  for (auto& timer : {_expiration, _interval, _timeout}) timer->Set(nullptr);
  // Comes before OnEnded, so whoever is told finds the payment over and could start another.
  _isRunning->Set(false);
  TryInvoke(_ctx.OnEnded, isPaid);
}

}  // namespace town::shop
