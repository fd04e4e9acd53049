#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/merge/orders/emulation/EmulationStepRecord.h"
#include "game/minigames/merge/orders/emulation/EmulationUiView.h"

namespace minigames::merge {

class OrdersEntity;

// Completes orders without playing, for designers who want to see which ones follow. It lasts as long as that is
// switched on; the backend hears nothing meanwhile.
class EmulationEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<EmulationUiView> View;
    Ref<OrdersEntity> Orders;
  };

  enum class Strategy { Round, Random };
  BOOST_DESCRIBE_NESTED_ENUM(Strategy, Round, Random)

  explicit EmulationEntity(Ctx ctx);

  const std::vector<EmulationStepRecord>& History() const { return _history; }
  // Only orders of pools are completed.
  Task<> EmulateLogic(int steps);
  void ToCsvLogic() const;

 private:
  void FollowOrders();
  void ToggleStrategy();
  Ref<OrderEntity> ChooseOrder() const;
  // Shows what has come since the last time.
  void ShowRecords();
  void OnDispose() override;

  Ctx _ctx;
  Strategy _strategy = Strategy::Round;
  std::vector<EmulationStepRecord> _history;
  size_t _shown = 0;
  std::map<std::string, Color> _colorCache;
};

}  // namespace minigames::merge
