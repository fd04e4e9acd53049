#pragma once

#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/map/purchasing/PurchaseConfig.h"

namespace town::map {

// Raises the flag for as long as a request to the backend runs. A failure is logged, and gives no answer.
template <class Answer>
Task<Answer> AwaitConfirmation(Ref<Property<bool>> isAwaitConfirm, std::function<Task<Answer>()> request) {
  isAwaitConfirm->Set(true);
  Answer answer{};
  try {
    answer = co_await request();
  } catch (const OperationCancelled&) {
  } catch (...) {
    Log::Exception();
  }
  isAwaitConfirm->Set(false);
  co_return answer;
}

// What the map gives to all four kinds of purchases.
struct PurchaseServices {
  Observable<PurchaseConfig> PurchaseMapItem;
  // Answers whether its model is there.
  std::function<Task<bool>(const PurchaseConfig&)> DownloadAsset;
  Ref<Property<bool>> IsAwaitConfirm;
  // Whether a district or a decor is being placed.
  std::function<bool()> IsEditing;
  // Tells the player that a model couldn't be had.
  std::function<void()> TellFailure;
};

// The way of every purchase: the model is downloaded, the player finds a place if the kind needs one, the backend is
// asked, and only its answer makes the item real. A purchase that comes while the map is busy with another is dropped.
class PurchaseFlow final : public BaseDisposable {
 public:
  struct Ctx {
    // Purchases of other kinds are ignored.
    data::MapItemType Type = data::MapItemType::IMMOVABLE;
    PurchaseServices Services;
    // Begins the edit that ends in `Confirm`. Without it, a purchase is confirmed as soon as its model is there.
    std::function<void(const PurchaseConfig&)> StartEditing;
    // Answers the new item, or nothing. An item of another kind counts as a failure.
    std::function<Task<Ref<data::MapItem>>(int64_t shopItemId)> Request;
    std::function<void(const Ref<data::MapItem>&)> Approved;
    // The same for a player who has gone elsewhere while the backend was asked. Not with an edit, which knows by
    // itself.
    std::function<void(const Ref<data::MapItem>&)> ApprovedLate;
  };

  explicit PurchaseFlow(Ctx ctx);

  // Buys what was begun last. When that fails, it can be confirmed again.
  Task<> Confirm();

 private:
  Task<> Begin(PurchaseConfig purchase);
  bool IsRefused(const PurchaseConfig& purchase) const;
  Task<Ref<data::MapItem>> Request(int64_t shopItemId);

  Ctx _ctx;
  PurchaseConfig _current;
};

}  // namespace town::map
