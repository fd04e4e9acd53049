/*
 * Plays what follows an approved edit, a move as well as a purchase. FinalizeDecorPurchase leads
 * through it: it refreshes the ground, asks for the new progress, turns the edit mode off, waits
 * for Present and then gives the reward and the HUD. The progress from RefreshIndicators decides
 * how the districts regrow and whether a badge is shown. The entity may be disposed during a wait,
 * so IsDisposed is checked before the next step.
 */
#include "game/town/map/decors/editing/DecorFinalizeEditingLogic.h"

#include "game/town/input/InputLock.h"

namespace town::map {

namespace {

std::optional<IndicatorRefreshEvent> IndicatorOf(int64_t districtId, const std::vector<IndicatorRefreshEvent>& all) {
  auto found = std::ranges::find(all, districtId, &IndicatorRefreshEvent::DistrictId);
  return found == all.end() ? std::nullopt : std::optional(*found);
}

}  // namespace

DecorFinalizeEditingLogic::DecorFinalizeEditingLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this,
        _ctx.EditingComplete.Subscribe([this](const DecorEditingCompleteEvent& edit) { FinalizeDecorPurchase(edit); }));
}

// Takes the event by value, because the coroutine goes on after the command that sent it has
// returned.
Task<> DecorFinalizeEditingLogic::FinalizeDecorPurchase(DecorEditingCompleteEvent edit) {
  if (!_ctx.DecorUnits->Contains(edit.MapItem->Id)) {
    Log::Error("Error finalize decor purchase");
    co_return;
  }
  auto unit = _ctx.DecorUnits->Get(edit.MapItem->Id);
  for (int64_t left : edit.ChangedDistrictIds) {
    if (left != edit.DistrictId) _ctx.DecorsRefreshMap->ExecuteEach(left, std::nullopt);
  }
  _ctx.DecorClearMap->ExecuteEach(edit.DistrictId);
  // A local, so the early returns below unlock the input too. On the full way it is released by
  // hand, before the HUD opens.
  InputLock lock(_ctx.SetInputLocked);
  _ctx.OnDecorPlaced->ExecuteEach();

  auto indicators = co_await RefreshIndicators();
  if (IsDisposed()) co_return;
  RegrowLeftDistricts(edit, indicators);
  auto indicator = IndicatorOf(edit.DistrictId, indicators);
  // The ground was cleared, so it regrows also when the backend has told nothing new.
  _ctx.DecorsRefreshMap->ExecuteEach(edit.DistrictId, indicator ? std::optional(indicator->ProgressTo) : std::nullopt);
  TryInvoke(_ctx.DisableDecorEditMode);

  // A failed or cancelled presentation must not cost the player the reward, so both cases go on
  // below.
  try {
    co_await Present(unit, edit.IsPurchased, indicator);
  } catch (const OperationCancelled&) {
  } catch (...) {
    Log::Exception();
  }
  if (IsDisposed()) co_return;

  if (edit.IsPurchased) {
    _ctx.ClaimPurchaseReward->ExecuteEach({.Target = &unit->View()->GetTransform(), .MapItem = unit->MapItem()});
  }
  lock.Release();
  _ctx.OpenHud->Execute();
  _ctx.MapItemPurchased->Execute();
  _ctx.NewDecorPlaced->Execute({unit});
}

Task<std::vector<IndicatorRefreshEvent>> DecorFinalizeEditingLogic::RefreshIndicators() {
  try {
    co_return co_await TryInvoke(_ctx.GetIndicatorsRefreshTask);
  } catch (...) {
    Log::Exception();
  }
  // After a failure the list is empty: the district regrows without a progress, and no badge is
  // shown.
  co_return std::vector<IndicatorRefreshEvent>();
}

// They have regrown at once, but by their old completion, which would give other ground than the next start does.
void DecorFinalizeEditingLogic::RegrowLeftDistricts(const DecorEditingCompleteEvent& edit,
                                                    const std::vector<IndicatorRefreshEvent>& indicators) {
  for (int64_t left : edit.ChangedDistrictIds) {
    auto indicator = IndicatorOf(left, indicators);
    // A district that went from 0.5 to 0.25 regrows at 0.25, while one whose progress stayed the
    // same keeps the ground it has.
    if (left != edit.DistrictId && indicator && indicator->ProgressTo != indicator->ProgressFrom) {
      _ctx.DecorsRefreshMap->ExecuteEach(left, indicator->ProgressTo);
    }
  }
}

Task<> DecorFinalizeEditingLogic::Present(Ref<IDecorUnit> unit, bool isPurchased,
                                          std::optional<IndicatorRefreshEvent> indicator) {
  // From 1 to 1 is no growth. A purchase is then still visited by the camera but gets no badge,
  // and a move gets neither.
  bool hasGrown = indicator && indicator->ProgressTo > indicator->ProgressFrom;
  if (!isPurchased && !hasGrown) co_return;

  // The camera looks at its far corner, which brings its height into the middle.
  Ref<Transform> target = &unit->View()->GetTransform();
  // A ground of 4 by 4 gives an offset of (-2, 0, -2) from the middle.
  Vec2 ground = unit->View()->GroundSize();
  co_await TryInvoke(_ctx.FocusPurchased, target, Vec3(-ground.x / 2, 0, -ground.y / 2));
  if (IsDisposed()) co_return;

  if (hasGrown) {
    DistrictProgressShowEvent badge{indicator->ProgressFrom, indicator->ProgressTo, indicator->Tags,
                                    target->Position()};
    co_await TryInvoke(_ctx.GetShowDistrictProgressTask, badge);
  }
}

}  // namespace town::map
